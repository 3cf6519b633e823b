/*
 * Draws one artist of the home feed as a card: a pressable line that leads to the artist, then a
 * strip of albums and a strip of photocards. A strip is left out, caption included, when its list
 * is empty. `StansModuleItem` splits the module's data among the smaller components, and each of
 * these resolves its own picture and does its own navigation.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { memo, type ReactNode } from 'react';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import { uniqueById } from '@/core/query/uniqueById';
import type { CatalogueLink } from '@/domain/records/catalogue';
import type { StansFeedModule } from '@/domain/records/feed';
import { formatDate } from '@/ui/dates/formatDate';
import { BareButton } from '@/ui/forms/BareButton';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Card } from '@/ui/layout/Card';
import { Heading } from '@/ui/text/Heading';
import { Strip } from '../Strip';
import { PictureTile } from './PictureTile';

/**
 * Shared by the artist line, the captions and the margin given to `Strip`, so that the three
 * change together.
 */
const PADDING = 12;
/**
 * Goes along with each navigation from this card, whether to an artist, an album or a photocard.
 */
const FROM_HERE = { source: 'home_stans_feed' };

/** One favourite artist, with their recent albums and latest cards. */
export const StansModuleItem = memo(function StansModuleItem({ module }: { module: StansFeedModule }) {
  const { t } = useAppTranslation();
  // The total comes with the module and is not the length of `photocards`, which only fills the
  // strip. Both lists pass through `uniqueById` because their ids become React keys, and equal
  // keys among siblings would clash.
  const { artist, albums, photocards, photocardsTotal } = module.data;
  return (
    <Card mx="4" mt={12} overflow="hidden">
      <ArtistLine artist={artist} photocardsTotal={photocardsTotal} />
      {/* Keyed, so that a card that is recycled for another artist begins its strips at the start. */}
      {albums.length > 0 && (
        <CaptionedStrip key={`${artist.id}:albums`} caption={t('stansAlbums')}>
          {uniqueById(albums).map((album) => (
            <StansAlbumTile key={`album-${album.id}`} album={album} />
          ))}
        </CaptionedStrip>
      )}
      {photocards.length > 0 && (
        <CaptionedStrip key={`${artist.id}:photocards`} caption={t('stansLatestPhotocards')}>
          {uniqueById(photocards).map((photocard) => (
            <StansPhotocardTile key={`pc-${photocard.id}`} photocard={photocard} />
          ))}
        </CaptionedStrip>
      )}
    </Card>
  );
});

/**
 * The whole line is one button. Its label joins the name and the translated count, so the avatar
 * is hidden from screen readers, as it would add nothing.
 */
function ArtistLine({ artist, photocardsTotal }: Pick<StansFeedModule['data'], 'artist' | 'photocardsTotal'>) {
  const { t } = useAppTranslation();
  // The icon takes a plain colour and not a theme token, hence `.val` below.
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const image = resolveImageForSurface('avatar', artist.imageVariants, artist.image);
  return (
    <BareButton
      aria-label={`${artist.name}, ${t('stansPhotocardsCount', { count: photocardsTotal })}`}
      gap={12}
      p={PADDING}
      rounded={12}
      opacity="press:0.8"
      onPress={() => navigate(routes.artist(artist.publicId), FROM_HERE)}
    >
      <View aria-hidden>
        <UserAvatar user={{ image, username: artist.name }} size={48} />
      </View>
      <YStack flex={1} minW={0}>
        <Heading level={2} text="left" numberOfLines={1}>{`${artist.name} `}</Heading>
        <SizableText size="3" lineHeight="18px" color="textMuted" text="left">
          {t('stansPhotocardsCount', { count: photocardsTotal })}
        </SizableText>
      </YStack>
      <ChevronRight size={18} color={theme.textMuted.val} />
    </BareButton>
  );
}

/**
 * The side padding sits on the caption and not on the stack, because the strip gets its margin as
 * a prop; padding around both would come on top of that margin.
 */
function CaptionedStrip({ caption, children }: { caption: string; children: ReactNode }) {
  return (
    <YStack gap="1-5" pb={PADDING}>
      <SizableText px={PADDING} size="3" lineHeight="18px" fontWeight="600" color="textMuted">
        {caption}
      </SizableText>
      <Strip margin={PADDING}>{children}</Strip>
    </YStack>
  );
}

/**
 * Albums are square and show their name, while photocards are upright and show a date.
 */
function StansAlbumTile({ album }: { album: CatalogueLink }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  return (
    <PictureTile
      uri={resolveImageForSurface('list', album.imageVariants, album.image)}
      width={100}
      height={100}
      name={album.name}
      label={t('a11y.albumCover', { name: album.name })}
      onPress={() => navigate(routes.album(album.publicId), FROM_HERE)}
    />
  );
}

/**
 * No name is shown for a card, so its creation date serves both as the visible note and in the
 * label. The route takes the card's `id`, where artists and albums are opened by `publicId`.
 */
function StansPhotocardTile({ photocard }: { photocard: StansFeedModule['data']['photocards'][number] }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const date = formatDate(photocard.createdAt, 'PP');
  return (
    <PictureTile
      uri={resolveImageForSurface('list', photocard.imageVariants, photocard.image)}
      width={80}
      height={120}
      note={date}
      label={t('a11y.photocardContent', { date })}
      onPress={() => navigate(routes.photocard(photocard.id), FROM_HERE)}
    />
  );
}
