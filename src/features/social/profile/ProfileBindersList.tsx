/*
 * Lists a collector's binders under a heading with their number, and puts whatever the one query
 * behind them has to report, such as loading, failure or a missing network, below the rows.
 */
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BinderListItem } from '@/features/library/BinderListItem';
import { useUserBinders } from '@/features/library/binders/queries';
import { PagedListFooter } from '@/ui/states/PagedListFooter';
import { WaitingForNetwork } from '@/ui/states/WaitingForNetwork';
import { SectionHeader } from '@/ui/text/SectionHeader';

/** The binders that a collector shows to the signed-in user. */
export function ProfileBindersList({ userId }: { userId: string }) {
  const { t } = useAppTranslation();
  const { data: binders, isLoading, isError, isPaused, refetch } = useUserBinders(userId);

  // A count of 0 becomes undefined through ||, so the heading then gets no number. The text for no
  // binders needs a loaded, empty array, not merely missing data. With binders already loaded, a
  // paused query doesn't replace the footer.
  return (
    <YStack>
      <SectionHeader title={t('profile.binders')} count={binders?.length || undefined} />
      {binders?.map((binder) => (
        <BinderListItem key={binder.id} binder={binder} />
      ))}
      {binders?.length === 0 && <SizableText color="textMuted">{t('profile.noBinders')}</SizableText>}
      {!binders && isPaused ? (
        <WaitingForNetwork onRetry={refetch} />
      ) : (
        <PagedListFooter isLoading={isLoading} isError={isError} onRetry={refetch} />
      )}
    </YStack>
  );
}
