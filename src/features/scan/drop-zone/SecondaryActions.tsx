/*
 * Lists three ways on from the scan tab: contributing photos, proposing a catalogue entry and
 * looking at one's own proposals. The first depends on the contribution store: its text and its
 * action change together according to whether a batch is saved. All three are drawn by the same
 * row component, which takes plain texts and a press handler and knows nothing of the store or the
 * routes.
 */
import type { LucideIcon } from 'lucide-react-native';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Images from 'lucide-react-native/icons/images';
import Plus from 'lucide-react-native/icons/plus';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { BareButton } from '@/ui/forms/BareButton';
import { useContributionBatchStore } from '../batch/contributionBatchStore';

/** The ways to add to the catalogue without a scan. A saved batch is resumed; else `onStartBatch` picks a new one. */
export function SecondaryActions({ onStartBatch }: { onStartBatch: () => void }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Any stored photo counts as a saved batch, whatever its status. Since a boolean is selected,
  // changes to single photos during a submission cause no render here.
  const hasBatch = useContributionBatchStore((state) => state.items.length > 0);
  // The keys match the props of `SecondaryAction`, so that the object can be spread into it.
  const contribution = hasBatch
    ? {
        title: t('scan.resumeContribution'),
        description: t('scan.resumeContributionEntry'),
        // Goes on without the picker, so the photos of the saved batch are kept.
        onPress: () => navigate(routes.scanContribute()),
      }
    : { title: t('scan.contributeContent'), description: t('scan.contributeContentEntry'), onPress: onStartBatch };

  return (
    <YStack gap="2">
      <SecondaryAction icon={Images} {...contribution} />
      <SecondaryAction
        icon={Plus}
        title={t('scan.proposeCatalogue')}
        description={t('scan.proposeCatalogueEntry')}
        onPress={() => navigate(routes.scanCatalogueProposal())}
      />
      <SecondaryAction
        icon={ClipboardList}
        title={t('scan.myProposals')}
        description={t('scan.myProposalsEntry')}
        onPress={() => navigate(routes.scanProposals())}
      />
    </YStack>
  );
}

interface SecondaryActionProps {
  /**
   * The component itself, not an element, because the row sets size and colour.
   */
  icon: LucideIcon;
  title: string;
  description: string;
  onPress: () => void;
}

/** Has no label of its own: screen readers say its title, then its description. */
function SecondaryAction({ icon: Icon, title, description, onPress }: SecondaryActionProps) {
  const theme = useTheme();
  // The text column takes the width left beside the icon. `minW={0}` lets it shrink below the
  // length of its text, so long translations wrap instead of pushing out of the row.
  return (
    <BareButton
      justifyContent="flex-start"
      gap="3"
      paddingHorizontal={12}
      paddingVertical={10}
      borderRadius={12}
      borderWidth={1}
      borderColor="borderMuted"
      backgroundColor="surfaceSubtle hover:surfaceMuted"
      onPress={onPress}
    >
      <View width={40} height={40} items="center" justify="center" rounded={20} bg="surfaceMuted">
        <Icon size={20} color={theme.primary.val} />
      </View>
      <YStack flex={1} minW={0}>
        <SizableText size="4" lineHeight="20px" fontWeight="700" text="left">
          {title}
        </SizableText>
        <SizableText size="2" lineHeight="17px" color="textMuted" text="left">
          {description}
        </SizableText>
      </YStack>
    </BareButton>
  );
}
