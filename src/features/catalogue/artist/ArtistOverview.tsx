/*
 * Composes the part of the artist page above its tabs: the hero with a link to the label, the
 * status and facts, the ways to propose records, the moderators, a warning and the related
 * artists. It is drawn from the one `artist` it is given, and only the moderators are handed just
 * an id, to be read separately. Parts that depend on missing data leave themselves out, so the
 * height varies from artist to artist.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Flag from 'lucide-react-native/icons/flag';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Users from 'lucide-react-native/icons/users';
import { memo } from 'react';
import { ScrollView } from 'react-native';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { ArtistDetail, CatalogueLink } from '@/domain/records/catalogue';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { formatDate } from '@/ui/dates/formatDate';
import { InfoCard } from '@/ui/entity/InfoCard';
import { BareButton } from '@/ui/forms/BareButton';
import { Heading } from '@/ui/text/Heading';
import { DetailHero } from '../detail/DetailHero';
import { HeadlineFact } from '../detail/HeadlineFact';
import { RecordTile } from '../detail/RecordTile';
import { useDetailPrefetchIntent } from '../useDetailPrefetchIntent';
import { ArtistCatalogueProposalActions } from './ArtistCatalogueProposalActions';
import { ArtistModerators } from './ArtistModerators';

/**
 * The memo below compares this object by reference. It must stay the same one while nothing has
 * changed, and a change must bring a new object, or the old overview stays on screen.
 */
type ArtistProps = { artist: ArtistDetail };

/** All that stands above the tabs. Memoised, as the page is drawn again with every letter of a search. */
export const ArtistOverview = memo(function ArtistOverview({ artist }: ArtistProps) {
  const { t } = useAppTranslation();
  return (
    <>
      <ArtistHero artist={artist} />
      <YStack gap="4" p={16} pb="2">
        <ArtistStats artist={artist} />
        <ArtistCatalogueProposalActions artist={artist} />
        <ArtistModerators artistId={artist.id} />
        {artist.problematic ? <ArtistWarning /> : null}
        <ArtistRelated title={t('artist.parent_group')} artists={artist.parents} />
        <ArtistRelated title={t('artist.sub_units')} artists={artist.children} />
      </YStack>
    </>
  );
});

function ArtistHero({ artist }: ArtistProps) {
  const navigate = useNavigateIntent();
  // Not every artist has a label, and without one the hero gets no button. The button is 44 high
  // for the finger but the visible chip only 28. Margins of -6 above and below let it take up 32
  // in the layout, so the larger touch area doesn't push its neighbours away.
  const { label } = artist;
  return (
    <DetailHero record={artist} look="portrait">
      {label ? (
        <BareButton
          minH={44}
          maxW="100%"
          my={-6}
          rounded={22}
          onPress={() => navigate(routes.label(label.publicId), { source: 'artist_hero_label_chip' })}
        >
          <XStack shrink={1} minH={28} items="center" gap="0-5" pl="3" pr="2" rounded={14} bg="rgba(0,0,0,0.6)">
            <SizableText size="2" fontWeight="600" color="white" shrink={1} numberOfLines={1}>
              {label.name}
            </SizableText>
            <ChevronRight size={14} color="white" />
          </XStack>
        </BareButton>
      ) : null}
    </DetailHero>
  );
}

/**
 * Only the presence of `disbandDate` decides between active and disbanded, in both the text and
 * its tone; the date itself isn't shown. A debut that formats to nothing becomes '?', so the card
 * isn't left blank. Country codes serve as keys, so each may occur only once in an artist's list.
 */
function ArtistStats({ artist: { debutDate, disbandDate, countries } }: ArtistProps) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="2">
      <HeadlineFact
        icon={Users}
        label={t('artist.status')}
        value={disbandDate ? t('artist.disbanded') : t('artist.active')}
        tone={disbandDate ? 'danger' : 'success'}
      />
      <XStack gap="2">
        <InfoCard icon={CalendarDays} label={t('artist.debut')} value={formatDate(debutDate, 'P') || '?'} />
        <InfoCard
          icon={Flag}
          label={t('artist.origin')}
          value={
            <XStack flexWrap="wrap" gap="1-5" py={3}>
              {countries.map((code) => (
                <CountryFlag key={code} countryCode={code} />
              ))}
            </XStack>
          }
        />
      </XStack>
    </YStack>
  );
}

function ArtistWarning() {
  const { t } = useAppTranslation();
  // Resolved from the theme, as the icon needs the colour itself, while the text beside it can
  // name the token.
  const color = useTheme().dangerText.val;
  return (
    <XStack items="center" gap="3" p="3" rounded={12} bg="dangerBg">
      <TriangleAlert size={20} color={color} />
      <SizableText flex={1} size="3" lineHeight="19px" color="dangerText">
        {t('artist.problematic_warning')}
      </SizableText>
    </XStack>
  );
}

/**
 * Used for both parent groups and sub-units. The line's -16 margins cancel the 16 of padding
 * around the overview, and its own padding of 16 puts the first tile back in line with the
 * heading. The three numbers have to change together.
 */
function ArtistRelated({ title, artists }: { title: string; artists: CatalogueLink[] | undefined }) {
  const { openArtist } = useDetailPrefetchIntent();
  // Leaves out the heading too, for an absent list as for an empty one, so no title stands over an
  // empty line.
  if (!artists?.length) return null;
  return (
    <YStack gap="1">
      <Heading level={2}>{title}</Heading>
      {/* Reaches over the page's margins, so that the line scrolls from edge to edge. */}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={{ marginHorizontal: -16 }}
        contentContainerStyle={{ gap: 12, paddingHorizontal: 16, paddingVertical: 4 }}
      >
        {artists.map((artist) => (
          <View key={artist.id} width={116}>
            <RecordTile record={artist} onPress={() => openArtist(artist.publicId, 'artist_related_artist_card')} />
          </View>
        ))}
      </ScrollView>
    </YStack>
  );
}
