import { router } from 'expo-router';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import type { Proposal } from '@/domain/enums/proposals';
import { Button } from '@/ui/forms/Button';
import { useGoBack } from '@/ui/layout/useGoBack';
import { StateLayout } from '@/ui/states/StateLayout';
import { getOutcomeTexts, type ProposalTexts } from './ProposalKind';

interface ConfirmationProps {
  /** The status with which the service has stored the record. */
  proposal: Proposal;
  texts: ProposalTexts;
  returnToSelection: boolean;
  returnToArtist: boolean;
}

export function CatalogueProposalConfirmation({
  proposal,
  texts,
  returnToSelection,
  returnToArtist,
}: ConfirmationProps) {
  const { t } = useAppTranslation();
  const goBack = useGoBack();
  const { title, message } = getOutcomeTexts(texts, proposal);
  // Back to the list if the form was opened from it. The way to a select leads over a form that is not sent yet.
  const leave = returnToSelection ? router.replace : router.dismissTo;
  return (
    <StateLayout icon={CircleCheck} tone="success" title={t(title)} text={t(message)}>
      {(returnToSelection || returnToArtist) && (
        <Button variant="outlined" onPress={goBack}>
          {returnToSelection ? t('scan.returnToSelection') : t('back')}
        </Button>
      )}
      <Button theme="active" onPress={() => leave(routes.scanProposals())}>
        {t('scan.myProposals')}
      </Button>
    </StateLayout>
  );
}
