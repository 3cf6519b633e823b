/*
 * Tells the user that the installed version is too old, and offers the store or another check. It
 * decides nothing itself: the version check works out whether to show it and passes in the minimal
 * version, the note and the state of the request. Standing on the blocking screen, it also makes
 * the phone's Back button leave the app.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Paragraph, Separator, SizableText, useTheme, YStack } from 'tamagui';
import { APP_VERSION } from '@/core/config';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { PatchNote } from '@/domain/records/releases';
import { openMobileStore } from '@/features/engagement/storeLinks';
import { Button } from '@/ui/forms/Button';
import { RetryButton } from '@/ui/refresh/RetryButton';
import { Heading } from '@/ui/text/Heading';
import { BlockingScreen } from '../startup/BlockingScreen';

type RequiredUpdateScreenProps = {
  minimalVersion: string;
  /**
   * Null leaves the box out; the rest of the screen stands without it.
   */
  patchNote: PatchNote | null;
  /**
   * What it resolves to doesn't matter here: a new answer arrives as new props, or takes the
   * screen away when the installed version is accepted.
   */
  onRetry: () => Promise<unknown>;
  /**
   * Follows the request and not the press, so a check that began elsewhere locks the button and
   * changes its text as well.
   */
  isRetrying: boolean;
};

/**
 * Needs nothing from props or state, so one handler serves all renders.
 */
const handleOpenStore = handleAsyncAction(openMobileStore, 'RequiredUpdateScreen.openMobileStore');

export function RequiredUpdateScreen({ minimalVersion, patchNote, onRetry, isRetrying }: RequiredUpdateScreenProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();

  return (
    <BlockingScreen>
      <YStack gap="5" width="100%" maxWidth={480}>
        <YStack gap="2">
          <Heading level={1} fontSize="9" lineHeight="9">
            {t('requiredUpdate.title')}
          </Heading>
          <Paragraph size="4" color="textMuted">
            {t('requiredUpdate.description')}
          </Paragraph>
        </YStack>

        <YStack
          gap="1"
          padding="4"
          borderRadius="5"
          borderWidth={1}
          borderColor="borderMuted"
          backgroundColor="surfaceSubtle"
        >
          <SizableText size="4">{t('requiredUpdate.installedVersion', { version: APP_VERSION })}</SizableText>
          <SizableText size="4">{t('requiredUpdate.minimalVersion', { version: minimalVersion })}</SizableText>
        </YStack>

        {patchNote && <PatchNoteBox note={patchNote} />}

        <YStack gap="3">
          <Button theme="active" size="lg" onPress={handleOpenStore}>
            {t('requiredUpdate.openStore')}
          </Button>
          <RetryButton
            variant="outlined"
            icon={<RefreshCw size={16} color={theme.color?.val} />}
            onRetry={onRetry}
            disabled={isRetrying}
            aria-busy={isRetrying}
          >
            {isRetrying ? t('requiredUpdate.retrying') : t('requiredUpdate.retry')}
          </RetryButton>
        </YStack>
      </YStack>
    </BlockingScreen>
  );
}

/**
 * The title carries the note's own version, which is not compared with the minimal one shown above
 * it.
 */
function PatchNoteBox({ note }: { note: PatchNote }) {
  const { t } = useAppTranslation();

  // The separator comes and goes with the longer text, so a note with only a summary doesn't end
  // in a bare line. `pre-wrap` keeps the line breaks of that text, which a browser would otherwise
  // fold into spaces.
  return (
    <YStack gap="2" padding="4" borderRadius="5" borderWidth={1} borderColor="borderMuted">
      <SizableText size="4" fontWeight="700">
        {t('requiredUpdate.patchNoteTitle', { version: note.version })}
      </SizableText>
      <Paragraph size="3" color="textMuted">
        {note.summary}
      </Paragraph>
      {note.content && (
        <>
          <Separator marginVertical="1" borderColor="borderMuted" />
          <Paragraph size="3" color="textMuted" whiteSpace="pre-wrap">
            {note.content}
          </Paragraph>
        </>
      )}
    </YStack>
  );
}
