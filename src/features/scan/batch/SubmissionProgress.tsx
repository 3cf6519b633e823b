/*
 * Shows how far a batch has come: a heading with the count of submitted photos, a line on the one
 * being sent, and a card for each photo that is left. Everything is derived from `items` on
 * render, and no state is kept here. The one way back is `onRetry`, which gets the id of a single
 * failed photo.
 */
import type { TFunction } from 'i18next';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Button } from '@/ui/forms/Button';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { Heading } from '@/ui/text/Heading';
import { getScanUploadPreparationErrorTranslationKeyForCode } from '../photos/ScanUploadPreparationError';
import { BatchItemCard } from './BatchPhoto';
import type { ContributionFailure, ContributionItem, ContributionStatus } from './contributionItem';

/**
 * Typed as a full `Record`, so a status added to `ContributionStatus` doesn't compile until it has
 * a label here.
 */
const getStatusLabels = (t: TFunction): Record<ContributionStatus, string> => ({
  pending: t('scan.submissionPending'),
  uploading: t('scan.submissionUploading'),
  creating: t('scan.submissionCreating'),
  submitted: t('scan.submissionSubmitted'),
  failed: t('scan.submissionFailed'),
});

/**
 * Tries the texts in turn: the one for a preparation error's code, filled in with the minimum
 * dimension, then the failure's own message, then a text looked up by code, with the general error
 * as its default. Because of `||`, an empty message counts as none.
 */
function getFailureText(t: TFunction, { code, message, minimumDimension }: ContributionFailure): string {
  const key = getScanUploadPreparationErrorTranslationKeyForCode(code);
  return key
    ? t(key, { minimum: minimumDimension })
    : message || t(`scan.submissionErrors.${code}`, t('errors.default'));
}

const isInFlight = ({ status }: ContributionItem) => status === 'uploading' || status === 'creating';

interface SubmissionProgressProps {
  items: readonly ContributionItem[];
  isSubmitting: boolean;
  onRetry: (itemIds: string[]) => void;
}

/** The photos that are still to be submitted; each leaves the list when it is. */
export function SubmissionProgress({ items, isSubmitting, onRetry }: SubmissionProgressProps) {
  const { t } = useAppTranslation();
  const labels = getStatusLabels(t);
  // Numbers are given before the submitted photos are filtered out, so a photo keeps its number as
  // others leave. Of three photos with the first submitted, the cards say 2 and 3, and the heading
  // counts 1 of 3.
  const open = items
    .map((item, index) => ({ item, index: index + 1 }))
    .filter(({ item }) => item.status !== 'submitted');
  // Undefined while no photo is uploading or creating, for instance between runs; the line on the
  // current photo is then left out.
  const current = open.find(({ item }) => isInFlight(item));

  // The status region holds just the heading and the current line, so screen readers announce
  // progress without reading out the cards. On a card, the spinner goes before the retry button,
  // which needs a retryable `lastError` and is disabled during a run.
  return (
    <YStack gap="3">
      <YStack role="status" gap="1">
        <Heading level={2}>
          {t('scan.batchProgress', {
            submitted: items.length - open.length,
            total: items.length,
          })}
        </Heading>
        {current ? (
          <SizableText size="3" color="textMuted">
            {t('scan.submissionCurrentItem', {
              index: current.index,
              status: labels[current.item.status],
            })}
          </SizableText>
        ) : null}
      </YStack>
      {open.map(({ item, index }) => (
        <BatchItemCard
          key={item.id}
          photo={item}
          position={index}
          details={
            <SizableText size="3" lineHeight="20px" color={item.status === 'failed' ? 'danger' : 'textMuted'}>
              {labels[item.status]}
            </SizableText>
          }
          accessory={
            isInFlight(item) ? (
              <AppSpinner aria-hidden />
            ) : item.lastError?.retryable ? (
              <Button variant="outlined" px="3" disabled={isSubmitting} onPress={() => onRetry([item.id])}>
                {t('retry')}
              </Button>
            ) : null
          }
        >
          {item.lastError ? (
            <SizableText size="2" lineHeight="18px" color="danger">
              {getFailureText(t, item.lastError)}
            </SizableText>
          ) : null}
        </BatchItemCard>
      ))}
    </YStack>
  );
}
