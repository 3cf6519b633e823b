/*
 * Draws a reduced, scrollable card page from the stored record alone: one face at a time, its
 * type, POBs and versions as badges, and its metadata. `getFaceUris` and `getAttributes` turn
 * missing fields into empty strings and empty lists, so the markup needs only simple truth tests.
 * A single flag picks the face shown, and the turn button exists only where there is a back.
 * Notices at the top and the bottom tell that the page is offline and that community data can't be
 * had.
 */
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { OfflineSyncBanner } from '@/features/offline/banner/OfflineSyncBanner';
import { getPhotocardTypeLabel } from '@/features/photocards/photocardTypeLabel';
import { describeActive } from '@/ui/choices/describeActive';
import { Button } from '@/ui/forms/Button';
import { AppImage } from '@/ui/image/AppImage';
import { BackButton } from '@/ui/layout/BackButton';
import { Badge } from '@/ui/text/Badge';
import { getFaceUris } from '../faces';
import { getAttributes } from './attributes';
import { PhotocardMetadata } from './PhotocardMetadata';

/** What the offline copy knows of a card. Nothing here asks the service. */
export function OfflinePhotocardDetail({ photocard }: { photocard: Photocard }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  // Starts on the front even when the record has only a back, so such a card opens on the
  // placeholder text and the button still reaches the picture.
  const [isBackShown, setIsBackShown] = useState(false);
  const { front, back } = getFaceUris(photocard);
  // The button that sets the flag is drawn only when `back` isn't empty, so for a given card the
  // placeholder can come up only in place of the front.
  const uri = isBackShown ? back : front;
  // Both lists are spread into one row of badges keyed by `id`, so an id must not occur twice
  // across the two.
  const { pobs, versions } = getAttributes(photocard);

  // The picture fills a fixed frame of 280 by 392 absolutely, so nothing below moves when the card
  // turns or when text takes the picture's place. Metadata rows are passed `interactive={false}`,
  // which keeps them from navigating even where an entity has a `publicId`.
  return (
    <YStack flex={1} pt={insets.top} pb={insets.bottom}>
      <XStack minH={56} items="center" px="1">
        <BackButton />
        <SizableText
          flex={1}
          mr={44}
          size="2"
          fontWeight="600"
          color="textMuted"
          text="center"
          textTransform="uppercase"
        >
          {t('offline.reducedDetail')}
        </SizableText>
      </XStack>
      <ScrollView>
        <YStack gap="4" px="4" pt="2" pb="5">
          <OfflineSyncBanner isOffline />
          <YStack items="center" gap="4">
            <View
              position="relative"
              width={280}
              height={392}
              items="center"
              justify="center"
              rounded="5"
              overflow="hidden"
              bg="surfaceMuted"
            >
              {uri ? (
                <AppImage uri={uri} transition={0} containerStyle={StyleSheet.absoluteFill} />
              ) : (
                <SizableText color="textMuted">{t('image_unavailable')}</SizableText>
              )}
            </View>
            {back ? (
              <Button
                variant="outlined"
                icon={RotateCw}
                {...describeActive(isBackShown)}
                onPress={() => setIsBackShown(!isBackShown)}
              >
                {isBackShown ? t('photocard.viewFront') : t('photocard.viewBack')}
              </Button>
            ) : null}
          </YStack>
          <XStack flexWrap="wrap" justify="center" gap="1-5">
            {photocard.type ? <Badge label={getPhotocardTypeLabel(t, photocard.type)} /> : null}
            {[...pobs, ...versions].map(({ id, name }) => (
              <Badge key={id} label={name} />
            ))}
          </XStack>
          <PhotocardMetadata
            artists={photocard.artists}
            members={photocard.members}
            albums={photocard.albums}
            interactive={false}
          />
          <XStack items="center" gap="3" p="4" rounded="3" bg="surfaceMuted">
            <WifiOff size={18} color={theme.textMuted.val} />
            <SizableText flex={1} size="3" lineHeight="19px" color="textMuted">
              {t('offline.communityUnavailable')}
            </SizableText>
          </XStack>
        </YStack>
      </ScrollView>
    </YStack>
  );
}
