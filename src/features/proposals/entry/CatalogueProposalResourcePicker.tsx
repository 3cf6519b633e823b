/*
 * Draws the page on which a collector chooses what kind of catalogue record to propose. The rows
 * come from a constant table, and pressing one navigates to the catalogue proposal route with that
 * row's resource. Nothing is loaded or remembered here, as the choice travels on in the route
 * alone.
 */
import Building2 from 'lucide-react-native/icons/building-2';
import Disc3 from 'lucide-react-native/icons/disc-3';
import Gift from 'lucide-react-native/icons/gift';
import MicVocal from 'lucide-react-native/icons/mic-vocal';
import User from 'lucide-react-native/icons/user';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { ScanPage, ScanPageBody } from '@/features/scan/ScanPage';
import { SettingsListItem } from '@/ui/settings/SettingsListItem';
import { SettingsGroup } from '@/ui/settings/SettingsSection';
import { Note } from '@/ui/text/Note';

/**
 * Rows appear in this order, and `resource` doubles as the React key, so it has to stay unique.
 * The same values must be accepted by `resourceSchema` in proposalLink.ts: a kind unknown there is
 * read as undefined, which leads straight back to this page.
 */
const choices = [
  { resource: 'album', icon: Disc3, title: 'scan.proposeAlbumTitle', subtitle: 'scan.proposeAlbumEntry' },
  { resource: 'artist', icon: MicVocal, title: 'scan.proposeArtistTitle', subtitle: 'scan.proposeArtistEntry' },
  { resource: 'member', icon: User, title: 'scan.proposeMemberTitle', subtitle: 'scan.proposeMemberEntry' },
  { resource: 'label', icon: Building2, title: 'scan.proposeLabelTitle', subtitle: 'scan.proposeLabelEntry' },
  { resource: 'pob', icon: Gift, title: 'scan.proposePobTitle', subtitle: 'scan.proposePobEntry' },
] as const;

export function CatalogueProposalResourcePicker() {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  return (
    <ScanPage title={t('scan.proposeCatalogue')}>
      <ScanPageBody>
        <Note>{t('scan.chooseCatalogueProposalType')}</Note>
        <SettingsGroup>
          {choices.map(({ resource, icon, title, subtitle }) => (
            <SettingsListItem
              key={resource}
              icon={icon}
              title={t(title)}
              subtitle={t(subtitle)}
              onPress={() => navigate(routes.scanCatalogueProposal(resource))}
            />
          ))}
        </SettingsGroup>
      </ScanPageBody>
    </ScanPage>
  );
}
