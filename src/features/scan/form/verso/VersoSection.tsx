/*
 * Lays out the choice of a card's back: the three modes as chips, then what the chosen mode needs.
 * It holds no state; the mode and the selected back come in as props and presses go out through
 * callbacks, so the choice changes only when the owner passes new props. The same props object is
 * spread into the upload or the select view, whose prop types it extends.
 */
import { XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { playSelectionHaptic } from '@/platform/haptics';
import { Chip } from '@/ui/choices/Chip';
import { Button } from '@/ui/forms/Button';
import { FieldLabel } from '@/ui/forms/FieldLabel';
import type { SelectOption } from '@/ui/forms/multi-select/selectOption';
import { Note } from '@/ui/text/Note';
import { VersoPicture } from './VersoPicture';
import { VersoSelectView, type VersoSelectViewProps } from './VersoSelectView';
import type { VersoMode } from './versoState';
import { VersoUploadView, type VersoUploadViewProps } from './VersoUploadView';

export interface VersoSectionProps extends VersoUploadViewProps, VersoSelectViewProps {
  versoMode: VersoMode;
  onSetVersoMode: (mode: VersoMode) => void;
  /** The back that the card has now is marked for removal. */
  removeVerso?: boolean;
  /** Without it, there is no button for that. */
  onRemoveVerso?: () => void;
  selectedAlbums: readonly SelectOption[];
  /**
   * Null while nothing is selected; the preview shows only when this is set and the mode is
   * 'select'.
   */
  selectedExistingVersoUrl: string | null;
  onSelectedVersoError?: () => void;
  onSelectedVersoLoad?: () => void;
}

/**
 * A chip reports its mode even when that one is already chosen, so `onSelect` must tolerate a
 * repeat, as setMode in useVersoChoice does by returning early.
 */
function VersoModeToggle({ versoMode, onSelect }: { versoMode: VersoMode; onSelect: (mode: VersoMode) => void }) {
  const { t } = useAppTranslation();
  const choice = (mode: VersoMode, label: string) => (
    <Chip
      role="radio"
      label={label}
      selected={mode === versoMode}
      onPress={() => {
        playSelectionHaptic();
        onSelect(mode);
      }}
    />
  );
  return (
    <XStack role="radiogroup" aria-label={t('scan.verso')} flexWrap="wrap" columnGap="2">
      {choice('none', t('scan.versoNone'))}
      {choice('upload', t('scan.versoUpload'))}
      {choice('select', t('scan.versoPick'))}
    </XStack>
  );
}

/** How a card gets its back. The owner holds the choice, loads the existing backs, and picks and uploads. */
export function VersoSection(props: VersoSectionProps) {
  const { t } = useAppTranslation();
  const { versoMode, onRemoveVerso, selectedAlbums, selectedExistingVersoUrl } = props;

  // Without a chosen album there is nothing to list backs for, so a note takes the place of the
  // select view. The preview does not depend on the albums, and keeps the selected back visible
  // when it is not among those listed.
  return (
    <YStack gap="2">
      <YStack gap="0-5">
        <FieldLabel>{t('scan.verso')}</FieldLabel>
        <VersoModeToggle versoMode={versoMode} onSelect={props.onSetVersoMode} />
      </YStack>
      {onRemoveVerso && (
        <Button variant="outlined" color="danger" disabled={props.removeVerso} onPress={onRemoveVerso}>
          {t('changeProposal.removeVerso')}
        </Button>
      )}
      {versoMode === 'upload' && <VersoUploadView {...props} />}
      {versoMode === 'select' &&
        (selectedAlbums.length > 0 ? <VersoSelectView {...props} /> : <Note>{t('scan.versoNeedAlbums')}</Note>)}
      {versoMode === 'select' && selectedExistingVersoUrl ? (
        <XStack items="center" gap="3">
          <VersoPicture
            uri={selectedExistingVersoUrl}
            onError={props.onSelectedVersoError}
            onLoad={props.onSelectedVersoLoad}
          />
          <Note>{t('scan.versoSelected')}</Note>
        </XStack>
      ) : null}
    </YStack>
  );
}
