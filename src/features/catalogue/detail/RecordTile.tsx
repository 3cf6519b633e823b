import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import type { CatalogueLink } from '@/domain/records/catalogue';
import { BareButton } from '@/ui/forms/BareButton';
import { AppImage } from '@/ui/image/AppImage';
import { type ImageSurface, resolveImageForSurface } from '@/ui/image/imageVariants';

const GAP = 12;

interface RecordTileProps {
  record: CatalogueLink;
  surface?: ImageSurface;
  /** Of the picture, width to height. */
  aspectRatio?: number;
  nameLines?: number;
  /** What screen readers say after the name; empty parts are left out. */
  spoken?: (string | undefined)[];
  onPress: () => void;
  /** Below the name. */
  children?: ReactNode;
}

/** A member, album or artist as a picture with its name, as wide as its place. */
export function RecordTile({
  record,
  surface = 'list',
  aspectRatio = 1,
  nameLines = 1,
  spoken = [],
  onPress,
  children,
}: RecordTileProps) {
  const theme = useTheme();
  return (
    <BareButton
      aria-label={[record.name, ...spoken].filter(Boolean).join(', ')}
      position="relative"
      flexDirection="column"
      items="stretch"
      justify="flex-start"
      gap="2"
      rounded={12}
      onPress={onPress}
    >
      <AppImage
        uri={resolveImageForSurface(surface, record.imageVariants, record.image)}
        backgroundColor={theme.surfaceMuted.val}
        // The edge keeps a white cover apart from the page.
        containerStyle={{
          aspectRatio,
          borderRadius: 12,
          borderWidth: StyleSheet.hairlineWidth,
          borderColor: theme.borderMuted.val,
        }}
      />
      <YStack gap="0-5">
        <SizableText size="3" lineHeight="18px" fontWeight="700" text="left" numberOfLines={nameLines}>
          {/* The blanks keep the lines apart as words where voice control compares them with the label. */}
          {`${record.name} `}
        </SizableText>
        {children}
      </YStack>
    </BareButton>
  );
}

/** One muted line below a tile's name. */
export function TileCaption({ children }: { children: string | undefined }) {
  if (!children) return null;
  return (
    <SizableText size="2" lineHeight="16px" color="textMuted" text="left" numberOfLines={1}>
      {`${children} `}
    </SizableText>
  );
}

interface TileRowProps<Item> {
  items: readonly Item[];
  columns: number;
  renderTile: (item: Item) => ReactNode;
}

/** One line of a grid, side margins included. The tiles of a short line keep the width of a full one's. */
export function TileRow<Item>({ items, columns, renderTile }: TileRowProps<Item>) {
  return (
    <XStack px={16 - GAP / 2} pb="4">
      {items.map((item, column) => (
        // Keyed by place, so that a recycled row keeps its tiles.
        <View key={column} width={`${100 / columns}%`} px={GAP / 2}>
          {renderTile(item)}
        </View>
      ))}
    </XStack>
  );
}
