import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { ScreenHeader } from './ScreenHeader';

interface ProposalHeaderProps {
  /** "Propose Photocard" when absent. */
  title?: string;
  onBack: () => void;
}

/** The head of the scan and proposal screens. */
export function ProposalHeader({ title, onBack }: ProposalHeaderProps) {
  const { t } = useAppTranslation();
  return <ScreenHeader title={title ?? t('scan.proposeTitle')} onBack={onBack} />;
}
