/*
 * Turns the state of a scan into what stands under the photo: a spinner with or without a progress
 * bar, a pause notice, an error card or the matches. `ScanResults` chooses by phase and keeps no
 * state of its own; its buttons call back to the screen, which scans, retries or opens a proposal.
 * The error card also serves the screen directly when a preview cannot be shown.
 */
import type { TFunction } from 'i18next';
import CircleX from 'lucide-react-native/icons/circle-x';
import type { ReactNode } from 'react';
import { SizableText, styled, useTheme, View, XStack, YStack } from 'tamagui';
import { getServiceMessage } from '@/core/api/ApiError';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { PhotocardResume } from '@/features/collection/statuses/PhotocardResume';
import { Button } from '@/ui/forms/Button';
import { ProgressFill } from '@/ui/motion/ProgressFill';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { getScanUploadPreparationErrorMessage } from '../photos/ScanUploadPreparationError';
import type { ScanView } from './processing/scanMachine';

const Card = styled(YStack, { gap: '3', p: 16, rounded: 12, borderWidth: 1, borderColor: 'borderMuted' });

export function ScanErrorCard({ message, onRetry }: { message: string; onRetry: () => void }) {
  const { t } = useAppTranslation();
  // The icon takes a plain colour value, so the theme token is resolved here.
  const ink = useTheme().dangerText.val;
  return (
    <Card borderColor="transparent" bg="dangerBg">
      <XStack role="alert" gap="2">
        <View shrink={0}>
          <CircleX size={20} color={ink} />
        </View>
        <SizableText flex={1} size="4" lineHeight="20px" color="dangerText">
          {message}
        </SizableText>
      </XStack>
      <Button theme="active" onPress={onRetry}>
        {t('retry')}
      </Button>
    </Card>
  );
}

function Working({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <YStack items="center" gap="3">
      <XStack role="status" items="center" gap="3">
        <AppSpinner size="large" color="primary" aria-hidden />
        <SizableText shrink={1} size="5" lineHeight="22px" fontWeight="600">
          {text}
        </SizableText>
      </XStack>
      {children}
    </YStack>
  );
}

function ProgressBar({ progress }: { progress: number }) {
  const { t } = useAppTranslation();
  // Rounded once for all uses, so that the text, the accessible value and the bar agree: 0.426
  // gives 43 in the label and 0.43 as the fill.
  const percent = Math.round(progress * 100);
  const text = t('scan.progress', { progress: percent });
  return (
    <YStack role="progressbar" aria-label={text} aria-valuenow={percent} self="stretch" items="center" gap="1-5">
      <View position="relative" self="stretch" height={6} overflow="hidden" rounded={1000} bg="surfaceStrong">
        <ProgressFill progress={percent / 100} duration={250} color="primary" />
      </View>
      <SizableText size="2" color="textMuted">
        {text}
      </SizableText>
    </YStack>
  );
}

/**
 * Goes from the most specific words to the most general. A string is what the service said about a
 * failed job; an empty one counts as nothing said. Errors of the upload's preparation come next,
 * then those with a message from the service, and the general text is left for the rest.
 */
const describeFailure = (error: unknown, t: TFunction): string =>
  (typeof error === 'string' && error) ||
  getScanUploadPreparationErrorMessage(error, t) ||
  getServiceMessage(error) ||
  t('scan.error');

interface ScanResultsProps extends ScanView {
  /**
   * Starts over with a new upload. It is offered after a completed scan, where the machine does
   * not react to a retry.
   */
  onScan: () => void;
  /**
   * Serves the timed-out and failed phases, and keeps an upload that has already arrived.
   */
  onRetry: () => void;
  onPropose: () => void;
  /** A match has been given a status or a quantity. */
  onMatchAction?: () => void;
}

/** How a scan stands, and what can be done with its outcome. */
export function ScanResults({
  phase,
  matches,
  error,
  progress,
  onScan,
  onRetry,
  onPropose,
  onMatchAction,
}: ScanResultsProps) {
  const { t } = useAppTranslation();

  switch (phase) {
    case 'idle':
      return null;
    // The phase is also the end of the translation key, as in `scan.uploading`, so renaming a
    // state of the machine changes the key looked up here.
    case 'uploading':
    case 'retrying':
      return <Working text={t(`scan.${phase}`)} />;
    // This phase covers the first submission as well as a queued job, so the bar already stands at
    // 0 before there is a job to ask about.
    case 'waiting':
    case 'analyzing':
    case 'finalizing':
      return (
        <Working text={t(`scan.${phase}`)}>
          <ProgressBar progress={progress} />
        </Working>
      );
    // Has no button, because polling resumes by itself when the app is active again.
    case 'paused':
      return (
        <Card role="status" gap="1">
          <Heading level={3}>{t('scan.paused')}</Heading>
          <SizableText lineHeight="21px" color="textMuted">
            {t('scan.pausedHint')}
          </SizableText>
        </Card>
      );
    case 'timed_out':
      return <ScanErrorCard message={t('scan.timeout')} onRetry={onRetry} />;
    case 'error':
      return <ScanErrorCard message={describeFailure(error, t)} onRetry={onRetry} />;
    case 'completed':
      // Proposing stays possible with matches too, since none of them may be the right card.
      return matches.length > 0 ? (
        <YStack gap="3">
          <Heading level={2}>{t('scan.matches')}</Heading>
          {matches.map(({ photocard }) => (
            <PhotocardResume key={photocard.id} photocard={photocard} size="small" onAction={onMatchAction} />
          ))}
          <Button variant="outlined" onPress={onPropose}>
            {t('scan.noneOfThese')}
          </Button>
        </YStack>
      ) : (
        <Card>
          <SizableText role="status" lineHeight="21px" text="center">
            {t('scan.noMatchesHint')}
          </SizableText>
          <YStack gap="2">
            <Button theme="active" onPress={onPropose}>
              {t('scan.proposePhotocard')}
            </Button>
            <Button variant="outlined" onPress={onScan}>
              {t('scan.scanAgain')}
            </Button>
          </YStack>
        </Card>
      );
  }
}
