/*
 * Shows the existing backs as a row that scrolls sideways, with a button for the next page at its
 * end. Loading, paging and the selection belong to the caller; this view picks between spinner,
 * retry button, empty note and row from the flags it gets. A press reports the photocard's id
 * together with the image address, so the caller need not look the back up again.
 */
import { ScrollView } from 'react-native';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Verso } from '@/domain/records/catalogue';
import { playSelectionHaptic } from '@/platform/haptics';
import { BareButton } from '@/ui/forms/BareButton';
import { Button } from '@/ui/forms/Button';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Note } from '@/ui/text/Note';
import { VersoPicture } from './VersoPicture';

export interface VersoSelectViewProps {
  existingVersos: readonly Verso[];
  isLoadingExistingVersos: boolean;
  hasMoreVersos: boolean;
  fetchingMoreVersos: boolean;
  versosError: boolean;
  onLoadMoreVersos: () => void;
  /**
   * `unknown` lets the caller return a promise or nothing.
   */
  onRetryVersos: () => unknown;
  selectedExistingPhotocardId: string | null;
  onSelectExistingVerso: (photocardId: string, imageUrl: string) => void;
}

/** The backs that the chosen albums have so far. */
export function VersoSelectView({
  existingVersos,
  isLoadingExistingVersos,
  hasMoreVersos,
  fetchingMoreVersos,
  versosError,
  onLoadMoreVersos,
  onRetryVersos,
  selectedExistingPhotocardId,
  onSelectExistingVerso,
}: VersoSelectViewProps) {
  const { t } = useAppTranslation();
  // A back whose image is empty or only spaces has nothing to show, so it is left out.
  const versos = existingVersos.filter(({ image }) => image.trim() !== '');

  // The order matters: while loading or after a failure the list may be empty too, and must not
  // read as if no backs existed.
  if (isLoadingExistingVersos) return <AppSpinner />;
  if (versosError) {
    return (
      <RetryButton variant="outlined" self="flex-start" onRetry={onRetryVersos}>
        {t('retry')}
      </RetryButton>
    );
  }
  if (versos.length === 0) return <Note>{t('scan.versoNoExisting')}</Note>;

  // With 'handled', a tap on a back counts even while the keyboard is open, instead of only
  // closing it.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ alignItems: 'center', gap: 8 }}
    >
      {versos.map(({ id, photocardId, image }) => {
        // Selection goes by `photocardId`, while `id` only keys the row; null matches no back.
        const isSelected = photocardId === selectedExistingPhotocardId;
        return (
          <BareButton
            key={id}
            role="radio"
            aria-label={t('scan.verso')}
            aria-checked={isSelected}
            rounded={8}
            opacity="1 press:0.7"
            onPress={() => {
              playSelectionHaptic();
              onSelectExistingVerso(photocardId, image);
            }}
          >
            <VersoPicture uri={image} isSelected={isSelected} />
          </BareButton>
        );
      })}
      {hasMoreVersos && (
        <Button variant="outlined" aria-label={t('loadMore')} disabled={fetchingMoreVersos} onPress={onLoadMoreVersos}>
          {fetchingMoreVersos ? <AppSpinner aria-hidden /> : t('loadMore')}
        </Button>
      )}
    </ScrollView>
  );
}
