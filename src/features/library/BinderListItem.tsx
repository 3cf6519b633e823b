/*
 * Draws one binder as a pressable row: a coloured cover with an initial, the name, an optional
 * line with a badge and the artist, the number of cards with the binder's age, and a few
 * overlapping card pictures. Everything is derived from the `binder` passed in, so the row keeps
 * no state of its own about it.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Binder } from '@/domain/records/binders';
import { formatRelativeTime } from '@/ui/dates/relativeTime';
import { useTimedText } from '@/ui/dates/useTimedText';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { getInitial } from '@/ui/image/initial';
import { Badge } from '@/ui/text/Badge';
import { getCoverColor } from './binders/coverColor';
import { countFilledSlots } from './binders/pageModel';

const PREVIEW_COUNT = 3;

/** One card may lie in several slots. */
const getBinderPreviewAvatarKey = (url: string, index: number) => `${url}-${index}`;

/**
 * Empty slots are dropped before the cut, cards without a picture after it. If one of the first
 * three cards has no picture, two previews appear and no fourth card takes its place.
 */
const getPreviewImages = ({ pages }: Binder) =>
  pages
    .flatMap(({ slots }) => slots.flatMap(({ photocard }) => photocard ?? []))
    .slice(0, PREVIEW_COUNT)
    .flatMap(({ imageVariants, image }) => resolveImageForSurface('avatar', imageVariants, image) ?? []);

/** A binder as a row of a list, which gives it its side margins. A press opens the binder. */
export const BinderListItem = memo(function BinderListItem({ binder }: { binder: Binder }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  // The age grows while `binder` stays the same, so it is given as a function that can be run
  // again.
  const age = useTimedText(() => formatRelativeTime(binder.createdAt));
  // The border has the colour of the page, which makes a gap appear between pictures that overlap.
  // These are theme values, so they can't live in the static styles below.
  const previewColors = { borderColor: theme.background.val, backgroundColor: theme.surfaceMuted.val };

  return (
    <BareButton
      width="100%"
      justify="flex-start"
      gap="3"
      py="1-5"
      rounded="3"
      onPress={() => navigate(routes.binder(binder.id))}
    >
      <Cover binder={binder} />
      <YStack flex={1} minW={0} items="flex-start" gap="0-5">
        <SizableText size="5" lineHeight="21px" fontWeight="600" text="left" numberOfLines={2}>
          {binder.name}
        </SizableText>
        {binder.isPhysical || binder.artist ? (
          <XStack maxW="100%" items="center" gap="2">
            {binder.isPhysical ? <Badge label={t('binder.physical.badge')} /> : null}
            {binder.artist ? (
              <SizableText shrink={1} size="3" lineHeight="19px" color="textMuted" numberOfLines={1}>
                {binder.artist.name}
              </SizableText>
            ) : null}
          </XStack>
        ) : null}
        <SizableText size="2" lineHeight="17px" color="textMuted" text="left">
          {`${t('binder.photocardCount', { count: countFilledSlots(binder) })} • ${age}`}
        </SizableText>
      </YStack>
      <XStack>
        {getPreviewImages(binder).map((url, index) => (
          <AppImage
            key={getBinderPreviewAvatarKey(url, index)}
            uri={url}
            containerStyle={[styles.preview, previewColors, index > 0 && styles.overlapping]}
          />
        ))}
      </XStack>
    </BareButton>
  );
});

/**
 * Hidden from screen readers, since the initial only repeats the name beside it. The dark strip, 8
 * wide, runs down the left edge like a spine, and the initial is centred in the 52 that remain of
 * the 60.
 */
function Cover({ binder }: { binder: Binder }) {
  return (
    <XStack
      aria-hidden
      width={60}
      height={80}
      items="center"
      style={[styles.cover, { backgroundColor: getCoverColor(binder) }]}
    >
      <View width={8} height="100%" bg="rgba(0,0,0,0.22)" />
      <SizableText flex={1} fontSize={26} lineHeight="34px" fontWeight="700" color="white" text="center">
        {getInitial(binder.name)}
      </SizableText>
    </XStack>
  );
}

/**
 * The corners on the spine side are rounder by less, 4 against 10, and `overflow` clips the dark
 * strip to them. Each preview after the first is pulled 17 to the left and so adds 15 to the
 * width: three take 32 + 15 + 15 = 62.
 */
const styles = StyleSheet.create({
  cover: { borderRadius: 10, borderTopLeftRadius: 4, borderBottomLeftRadius: 4, overflow: 'hidden' },
  preview: { width: 32, height: 44, borderRadius: 7, borderWidth: 2 },
  overlapping: { marginLeft: -17 },
});
