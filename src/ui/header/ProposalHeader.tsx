import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BackButton } from '@/ui/layout/BackButton';
import { Heading } from '@/ui/text/Heading';

interface ProposalHeaderProps {
  /** "Propose Photocard" when absent. */
  title?: string;
  onBack: () => void;
}

/** The head of the scan and proposal screens, whose routes have none. The screen keeps it clear of the status bar. */
export function ProposalHeader({ title, onBack }: ProposalHeaderProps) {
  const { t } = useAppTranslation();
  return (
    <XStack minH={56} items="center" gap="2" pl={4} pr={16}>
      <BackButton onPress={onBack} />
      <Heading level={1} flex={1} fontSize={17} lineHeight="22px" fontWeight="600" numberOfLines={2}>
        {title ?? t('scan.proposeTitle')}
      </Heading>
    </XStack>
  );
}
