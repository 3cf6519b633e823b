import CircleCheck from 'lucide-react-native/icons/circle-check';
import { memo } from 'react';
import { SizableText, useTheme, View, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { joinNames } from '@/domain/joinNames';
import type { Artist } from '@/domain/records/catalogue';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';

interface ArtistTileProps {
  artist: Artist;
  width: number;
  isChosen: boolean;
  onToggle: (artistId: string) => void;
}

/** An artist to choose, with a veil and a check mark once chosen. */
export const ArtistTile = memo(function ArtistTile({ artist, width, isChosen, onToggle }: ArtistTileProps) {
  const { t } = useAppTranslation();
  const tile = useTheme().surfaceMuted.val;
  const { id, name, image, imageVariants, parents } = artist;

  return (
    <BareButton
      role="checkbox"
      aria-checked={isChosen}
      aria-label={name}
      width={width}
      flexDirection="column"
      items="stretch"
      justify="flex-start"
      gap="1-5"
      onPress={() => onToggle(id)}
    >
      <View position="relative" rounded="4" borderWidth={1} borderColor="borderMuted" overflow="hidden">
        <AppImage
          uri={resolveImageForSurface('grid', imageVariants, image)}
          imageStyle={{ width: '100%', aspectRatio: 1 }}
          backgroundColor={tile}
        />
        {isChosen && (
          <View position="absolute" inset={0} items="center" justify="center" bg="rgba(0,0,0,0.4)">
            <CircleCheck size={32} color="#ffffff" />
          </View>
        )}
      </View>
      <YStack>
        <SizableText fontSize="3" lineHeight="18px" fontWeight="600" text="center" numberOfLines={1}>
          {name}
        </SizableText>
        {parents && parents.length > 0 && (
          <SizableText fontSize="2" lineHeight="16px" color="textMuted" text="center" numberOfLines={1}>
            {t('artist.subunitOf', { artist: joinNames(parents) })}
          </SizableText>
        )}
      </YStack>
    </BareButton>
  );
});
