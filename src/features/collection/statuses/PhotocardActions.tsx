/*
 * Shows a button for each card status, and a sheet with a quantity row for each. Both read from
 * `useUserPhotocardStatuses`, and both hand their changes to `useUserPhotocardChanges` along with
 * the same callbacks, which tell the outcome in a toast. The proposal decides between two forms:
 * either all statuses can be raised and lowered, or only the statuses that the card already has
 * are listed, and they can only be given up.
 */
import { useState } from 'react';
import { Separator, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ALL_CARD_STATUSES } from '@/domain/enums/photocards';
import type { Proposal } from '@/domain/enums/proposals';
import type { UserPhotocardStatusChange } from '@/domain/records/collection';
import { Button } from '@/ui/forms/Button';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { RetryNotice } from '@/ui/states/RetryNotice';
import { Note } from '@/ui/text/Note';
import { useToast } from '@/ui/toast/useToast';
import { useUserPhotocardChanges } from './mutations';
import { canAssignPhotocardStatus, getUserPhotocardQuantity } from './quantities';
import { QuantityRow } from './QuantityRow';
import { useUserPhotocardStatuses } from './queries';
import { StatusButton } from './StatusButton';

export interface PhotocardActionsProps {
  photocardId: string;
  proposal?: Proposal;
  /** Only the large form has a button for the quantities; a long press on a status opens them in both. */
  size?: 'large' | 'small';
  /** Told of every change that the service has confirmed. */
  onAction?: () => void;
}

/** Where a collector says how many copies of a card they have, want, are getting or would trade. */
export function PhotocardActions({ photocardId, proposal, size = 'large', onAction }: PhotocardActionsProps) {
  const { t } = useAppTranslation();
  // `isKnown` decides whether the sheet shows numbers. Until it is true the rows get `undefined`
  // and not 0, so that a quantity still unread doesn't look like no copies.
  const { data, error, isLoading, isKnown, readAnew } = useUserPhotocardStatuses(photocardId);
  // It doesn't wait for the first read, which may have the database to open.
  const { addCopy, takeCopy, removeCard, isPending: isBusy } = useUserPhotocardChanges(photocardId);
  const tellOutcome = useOutcomeToasts(onAction);
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  const isAssignable = canAssignPhotocardStatus(proposal);
  // For a card that can't be assigned, the list is empty until `data` arrives, and the button for
  // the quantities stays hidden with it.
  const rowStatuses = isAssignable ? ALL_CARD_STATUSES : (data?.statuses ?? []);
  const sheetTitle = t('photocard.manageQuantities');

  // Serves the button and the long press alike. The sheet opens at once with what is known, and
  // the new read runs beside it without being awaited.
  const openSheet = () => {
    setIsSheetOpen(true);
    void readAnew();
  };

  // A card that isn't approved has just been given up.
  if (isSheetOpen && rowStatuses.length === 0) setIsSheetOpen(false);

  // In the sheet, the minus button takes one copy of an assignable card but calls `removeCard` for
  // any other. The retry notice replaces the hint only if an error comes while nothing is known;
  // when a later read fails over known quantities, the rows and the hint stay.
  return (
    <YStack gap="2">
      {isAssignable ? (
        <XStack px={2} rounded="3" borderWidth={1} borderColor="borderMuted" bg="surfaceSubtle">
          {ALL_CARD_STATUSES.map((status) => (
            <StatusButton
              key={status}
              status={status}
              quantity={getUserPhotocardQuantity(data?.quantities, status)}
              disabled={isBusy}
              isTight={size === 'small'}
              onPress={() => addCopy(status, tellOutcome)}
              onLongPress={openSheet}
            />
          ))}
        </XStack>
      ) : null}
      {size === 'large' && rowStatuses.length > 0 ? (
        <Button variant="outlined" disabled={isBusy} aria-busy={isBusy || isLoading} onPress={openSheet}>
          {sheetTitle}
        </Button>
      ) : null}
      <AppSheet open={isSheetOpen} onOpenChange={setIsSheetOpen} label={sheetTitle} showTitle>
        {error && !isKnown ? (
          <RetryNotice text={t('errors.default')} onRetry={readAnew} />
        ) : (
          <Note mt="-3">{t('photocard.manageQuantitiesHint')}</Note>
        )}
        <Separator borderColor="borderMuted" />
        {rowStatuses.map((status) => (
          <QuantityRow
            key={status}
            status={status}
            quantity={isKnown ? getUserPhotocardQuantity(data?.quantities, status) : undefined}
            isAssignable={isAssignable}
            onAdd={() => addCopy(status, tellOutcome)}
            onTake={() => (isAssignable ? takeCopy : removeCard)(status, tellOutcome)}
          />
        ))}
      </AppSheet>
    </YStack>
  );
}

/**
 * Builds the pair of callbacks that goes with each change, so a press on a status button and a
 * step in the sheet are reported in the same way.
 */
function useOutcomeToasts(onAction: (() => void) | undefined) {
  const { t } = useAppTranslation();
  const { toast } = useToast();

  // Chooses the words from the answer and not from the button pressed. An active status with
  // quantity 1 is told as added, and one with quantity 3 as updated, with the number in the
  // message.
  const describe = ({ active, quantity, ...change }: UserPhotocardStatusChange) => {
    const status = t(`photocard.status.${change.status}`);
    // Comes first because an inactive status counts as removed whatever quantity the answer
    // carries.
    if (!active || quantity === 0) {
      const message = t('photocard.removedFromStatus', { status });
      return { title: t('photocard.removed'), message, preset: 'none' } as const;
    }
    if (quantity === 1) return { title: t('photocard.added'), message: t('photocard.addedToStatus', { status }) };
    return {
      title: t('photocard.quantityUpdatedTitle'),
      message: t('photocard.quantityUpdatedMessage', { status, quantity }),
    };
  };

  // The toast is shown before `onAction` runs. A failure gets one general text, whatever its
  // cause, and leaves `onAction` uncalled.
  return {
    onSuccess: (answer: UserPhotocardStatusChange) => {
      toast({ ...describe(answer), haptic: 'success', topic: 'status-change' });
      onAction?.();
    },
    onError: () => toast({ title: t('error'), message: t('photocard.actionFailed'), preset: 'error', haptic: 'error' }),
  };
}
