/*
 * Lets the user turn the cards that a goal's want preview lists into wants, after a look at them.
 * The preview query supplies the cards until the user confirms; from then on a copy in state does,
 * so nothing that the mutation does to the cache alters the page. The ids that are posted come
 * from the same list that is drawn. Success leads back to the goal, while a failure drops the
 * copy, shows the error text and returns to the query's list.
 */
import { LegendList } from '@legendapp/list/react-native';
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { router, useLocalSearchParams } from 'expo-router';
import { useMemo, useState } from 'react';
import { SizableText, View, XStack, YStack } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { useStillHere } from '@/core/navigation/useStillHere';
import type { GoalWantPreview } from '@/domain/records/goals';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { chunkByColumns } from '@/ui/layout/gridColumns';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { RetryNotice } from '@/ui/states/RetryNotice';
import { GoalCardTile } from '../GoalCardTile';
import { GoalFormActions } from '../GoalFormActions';
import { GoalNote } from '../GoalNote';
import { goalWantPreviewQueryOptions, useGoalOwnerId } from '../queries';
import { addGoalWantMutationOptions } from './mutations';

const COLUMNS = 3;

export function GoalWantPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // The key ties the state below to one goal: when the route's id changes, a kept list or a failed
  // addition doesn't carry over to the next goal.
  return <GoalWantConfirmation key={id} goalId={id} />;
}

/** Shows which missing cards of a goal would become wants, and adds exactly those. */
function GoalWantConfirmation({ goalId }: { goalId: string }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const isStillHere = useStillHere();
  const userId = useGoalOwnerId();
  const preview = useQuery(goalWantPreviewQueryOptions(userId, goalId));
  const addition = useMutation(addGoalWantMutationOptions(useQueryClient()));

  // The addition empties the preview before it ends: the page would close on "No cards to add".
  const [confirmed, setConfirmed] = useState<GoalWantPreview>();
  // Undefined means that no preview has come yet, an empty array that there is nothing to add. The
  // status text depends on this difference.
  const cards = (confirmed ?? preview.data)?.cards;
  const rows = useMemo(() => chunkByColumns(cards ?? [], COLUMNS), [cards]);

  const backToGoal = () => router.dismissTo(routes.goal(goalId));

  const { run: confirm, isBusy } = useGuardedAction(async () => {
    if (!cards) return;
    // Has to come before the request, since the mutation only settles after its own invalidations
    // have run.
    setConfirmed({ cards });
    try {
      await addition.mutateAsync({ userId, goalId, photocardIds: cards.map(({ id }) => id) });
    } catch {
      // The error itself stays in the mutation and is shown through `addition.isError`. Another
      // try posts what the preview holds by then.
      return setConfirmed(undefined);
    }
    // The wait spans the request and the reading again, so the user may have moved on. Going back
    // to the goal then would take them off another screen.
    if (isStillHere()) backToGoal();
    else setConfirmed(undefined);
  });

  const renderStatus = () => {
    // Comes first because a failed refetch keeps the older cards. They stay in the list, but the
    // notice replaces their count and confirming is off.
    if (preview.isError) return <RetryNotice text={t('errors.default')} onRetry={preview.refetch} />;
    if (!cards) return preview.isPaused ? <GoalNote>{t('goals.onlineRequired')}</GoalNote> : <AppSpinner />;
    return (
      <SizableText size="5" lineHeight="22px" fontWeight="600">
        {cards.length > 0 ? t('goals.wantPreview', { count: cards.length }) : t('goals.noNewWanted')}
      </SizableText>
    );
  };

  // Each row is keyed by its first card, so no row may be empty. Labels count on across rows: the
  // third card of the second row is 1 * 3 + 2 + 1 = 6.
  return (
    <YStack flex={1}>
      <LegendList
        style={{ flex: 1 }}
        data={rows}
        extraData={rows}
        keyExtractor={(row) => row[0]!.id}
        renderItem={({ item: row, index: rowIndex }) => (
          <XStack px={12} pb="2">
            {row.map((card, column) => (
              <View key={column} width={`${100 / COLUMNS}%`} items="center" px={4}>
                <GoalCardTile
                  card={card}
                  label={t('goals.openCard', { number: rowIndex * COLUMNS + column + 1 })}
                  onPress={(id) => navigate(routes.photocard(id))}
                />
              </View>
            ))}
          </XStack>
        )}
        estimatedItemSize={184}
        recycleItems
        ListHeaderComponent={
          <YStack p={16} gap="3">
            <GoalNote>{t('goals.wantHint')}</GoalNote>
            {renderStatus()}
          </YStack>
        }
      />
      <GoalFormActions
        confirmText={t(isBusy ? 'loading' : 'goals.confirmWant')}
        canConfirm={rows.length > 0 && !preview.isError}
        isBusy={isBusy}
        errorText={addition.isError ? t('goals.wantError') : undefined}
        onConfirm={handleAsyncAction(confirm, 'GoalWantConfirmation.confirm')}
        onCancel={backToGoal}
      />
    </YStack>
  );
}
