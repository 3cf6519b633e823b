/*
 * Builds the column of sections under the current card from one photocard record. The statuses,
 * locations and report sheet take only the card's id, while attributes and metadata are drawn from
 * lists already in the record. Community counts are queried here and handed down as plain data,
 * and a pressed count comes back up as a status to navigate to. Reporting doesn't navigate: it
 * opens a sheet over the column through local state.
 */
import Flag from 'lucide-react-native/icons/flag';
import Pencil from 'lucide-react-native/icons/pencil';
import { useState } from 'react';
import { SizableText, useTheme, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Photocard } from '@/domain/records/photocards';
import { PhotocardActions } from '@/features/collection/statuses/PhotocardActions';
import { usePhotocardCommunityStats } from '@/features/collection/statuses/queries';
import { PhysicalLocations } from '@/features/library/locations/PhysicalLocations';
import { PhotocardReportSheet } from '@/features/photocards/menu/PhotocardReportSheet';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { DetailPanel } from './DetailPanel';
import { PhotocardAttributes } from './PhotocardAttributes';
import { PhotocardCommunityStats } from './PhotocardCommunityStats';
import { PhotocardMetadata } from './PhotocardMetadata';

/** All that stands below the current card, the statuses first. */
export function ActivePhotocardDetails({ photocard }: { photocard: Photocard }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const { id, proposal, artists, members, albums } = photocard;
  // The panel further down gets only the data, the loading flag and a press callback. Should the
  // query end without data, the panel renders nothing, while the section header and subtitle stay.
  const community = usePhotocardCommunityStats(id);
  // The sheet stays mounted and gets this flag as `open`; it closes by calling the setter through
  // `onOpenChange`.
  const [isReportOpen, setIsReportOpen] = useState(false);
  // Shared by the community tiles and the edit request, so that both keep the back stack and
  // differ only in path and source.
  const push = (path: string, source: string) => navigate(path, { source, preserveBackStack: true });

  return (
    <YStack gap="4" px="4" pb="5">
      <PhotocardActions photocardId={id} proposal={proposal} />
      <PhysicalLocations photocardId={id} />
      <PhotocardAttributes photocard={photocard} />
      <PhotocardMetadata artists={artists} members={members} albums={albums} />
      <YStack>
        <SectionHeader title={t('photocard.collectors')} />
        <SizableText mt="-1-5" mb="3" size="3" lineHeight="19px" color="textMuted">
          {t('photocard.collectorsSubtitle')}
        </SizableText>
        <PhotocardCommunityStats
          stats={community.data}
          isLoading={community.isLoading}
          onStatPress={(status) => push(routes.photocardCommunity(id, status), 'photocard_community_stat')}
        />
      </YStack>
      <DetailPanel>
        <SettingsListItem
          icon={Pencil}
          title={t('photocard.requestEdit')}
          onPress={() => push(routes.photocardEditProposal(id), 'photocard_request_edit')}
        />
        <SettingsListItem
          icon={Flag}
          leading={<Flag size={18} color={theme.danger.val} />}
          title={t('photocard.report.action')}
          onPress={() => setIsReportOpen(true)}
        />
      </DetailPanel>
      <PhotocardReportSheet photocardId={id} open={isReportOpen} onOpenChange={setIsReportOpen} />
    </YStack>
  );
}
