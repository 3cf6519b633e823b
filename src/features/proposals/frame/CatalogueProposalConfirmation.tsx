import { router } from 'expo-router';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { routes } from '@/core/navigation/routes';
import { Proposal } from '@/domain/enums/proposals';
import { useGoBack } from '@/ui/layout/useGoBack';
import { StateLayout } from '@/ui/states/StateLayout';
import type { ProposalTexts } from './ProposalKind';

interface ConfirmationProps {
  /** The status with which the service has stored the record. */
  proposal: Proposal;
  texts: ProposalTexts;
  returnToSelection: boolean;
  returnToArtist: boolean;
}

/** Replaces the screen, so that Back doesn't lead to a finished form. */
const openProposals = () => router.replace(routes.scanProposals());

export function CatalogueProposalConfirmation({
  proposal,
  texts,
  returnToSelection,
  returnToArtist,
}: ConfirmationProps) {
  const { t } = useAppTranslation();
  const goBack = useGoBack();
  const isAdded = proposal === Proposal.Approved;
  return (
    <StateLayout
      icon={CircleCheck}
      tone="success"
      title={t(isAdded ? texts.added : texts.submitted)}
      text={t(isAdded ? texts.addedMessage : texts.submittedMessage)}
    >
      {(returnToSelection || returnToArtist) && (
        <Button variant="outlined" onPress={goBack}>
          {returnToSelection ? t('scan.returnToSelection') : t('back')}
        </Button>
      )}
      <Button theme="active" onPress={openProposals}>
        {t('scan.myProposals')}
      </Button>
    </StateLayout>
  );
}
