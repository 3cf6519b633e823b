/*
 * Lists a card's artists, members and albums as rows in one panel, in that order.
 * `PhotocardMetadata` flattens the three lists into entries that carry their own type and label,
 * and `MetadataEntityRow` looks up the icon, source and route by that type. A row becomes a button
 * only if the caller allows it and the entity has a public id; otherwise the same content is shown
 * without a chevron. With no entries at all, the section header goes too.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Disc from 'lucide-react-native/icons/disc-3';
import Mic from 'lucide-react-native/icons/mic-vocal';
import User from 'lucide-react-native/icons/user';
import { StyleSheet } from 'react-native';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { CatalogueLink } from '@/domain/records/catalogue';
import type { Photocard } from '@/domain/records/photocards';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { SectionHeader } from '@/ui/text/SectionHeader';
import { DetailPanel } from './DetailPanel';

/**
 * The keys do double duty: they index `routes` as well when a row is pressed, so each must also
 * name a route builder there that takes a public id.
 */
const kinds = {
  artist: { icon: Mic, source: 'photocard_metadata_artist' },
  member: { icon: User, source: 'photocard_metadata_member' },
  album: { icon: Disc, source: 'photocard_metadata_album' },
} as const;

interface MetadataEntityRowProps {
  label: string;
  entity: CatalogueLink;
  type: keyof typeof kinds;
  /**
   * Permission only: a row without a `publicId` stays plain even when this is true.
   */
  interactive: boolean;
}

function MetadataEntityRow({ label, entity, type, interactive }: MetadataEntityRowProps) {
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const { icon: Icon, source } = kinds[type];
  // The icon of the row's kind takes the picture's place when this comes out empty.
  const uri = resolveImageForSurface('avatar', entity.imageVariants, entity.image);
  // The route is built from `publicId`, so a row without one has nowhere to go. The chevron and
  // the button both hang on this one value and can't disagree.
  const leadsOn = interactive && Boolean(entity.publicId);

  // Built once and then either returned bare or wrapped, so that both forms look alike apart from
  // the chevron.
  const row = (
    <XStack grow={1} shrink={1} items="center" gap="3" px="4" py="2">
      <View
        position="relative"
        width={40}
        height={40}
        items="center"
        justify="center"
        rounded={1000}
        overflow="hidden"
        bg="surfaceMuted"
      >
        {uri ? (
          <AppImage uri={uri} containerStyle={StyleSheet.absoluteFill} />
        ) : (
          <Icon size={18} color={theme.textMuted.val} />
        )}
      </View>
      <YStack flex={1} minW={0}>
        <SizableText size="2" lineHeight="18px" color="textMuted" text="left">
          {label}
        </SizableText>
        <SizableText size="4" lineHeight="20px" fontWeight="600" text="left">
          {entity.name}
        </SizableText>
      </YStack>
      {leadsOn ? <ChevronRight size={18} color={theme.textSubtle.val} /> : null}
    </XStack>
  );
  // Returning the row without a button also keeps screen readers from announcing a control that
  // does nothing.
  if (!leadsOn) return row;
  return (
    <BareButton
      bg="transparent hover:surfaceMuted"
      outlineOffset={-2}
      onPress={() => navigate(routes[type](entity.publicId), { source })}
    >
      {row}
    </BareButton>
  );
}

type PhotocardMetadataProps = Partial<Pick<Photocard, 'artists' | 'members' | 'albums'>> & {
  /** The rows open their pages. */
  interactive?: boolean;
};

/** Whose card it is and where it comes from. */
export function PhotocardMetadata({
  artists = [],
  members = [],
  albums = [],
  interactive = true,
}: PhotocardMetadataProps) {
  const { t } = useAppTranslation();
  // Ids are only told apart within a kind, so the type goes into the React key: an artist and an
  // album that both have id `7` become `artist:7` and `album:7`. The defaults above turn undefined
  // lists into empty ones, but not null.
  const rows = [
    ...artists.map((entity) => ({ entity, type: 'artist' as const, label: t('photocard.artist') })),
    ...members.map((entity) => ({ entity, type: 'member' as const, label: t('photocard.member') })),
    ...albums.map((entity) => ({ entity, type: 'album' as const, label: t('photocard.album') })),
  ];
  if (rows.length === 0) return null;

  return (
    <YStack>
      <SectionHeader title={t('photocard.details')} />
      <DetailPanel py="1">
        {rows.map((row) => (
          <MetadataEntityRow key={`${row.type}:${row.entity.id}`} {...row} interactive={interactive} />
        ))}
      </DetailPanel>
    </YStack>
  );
}
