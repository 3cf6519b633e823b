import Check from 'lucide-react-native/icons/check';
import { memo, use } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { Photocard } from '@/domain/records/photocards';
import { getQuantityBadgeLabel } from '@/features/collection/statuses/quantities';
import { AppImage } from '@/ui/image/AppImage';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { getAlbumLine, getNames } from './captions';
import type { PhotocardGridStatusBadge } from './statusBadges';
import { QuantityBubble, StatusBadges } from './TileBadges';
import { TileLookContext } from './tileLook';

interface PhotocardGridItemProps {
  photocard: Photocard;
  onPress?: (photocard: Photocard) => void;
  onLongPress?: (photocard: Photocard) => void;
  /** Shown when the tile has no badge. */
  quantity?: number;
  /** One line in place of name and album. With the empty text, nothing stands below the picture. */
  primaryLabel?: string;
  statusBadges?: readonly PhotocardGridStatusBadge[];
  /** Left out where nothing can be selected. */
  selected?: boolean;
}

/** A card in a `PhotocardTileRow`. Lists recycle it for other cards, so it holds no state. */
export const PhotocardGridItem = memo(function PhotocardGridItem({
  photocard,
  onPress,
  onLongPress,
  quantity = 0,
  primaryLabel,
  statusBadges = [],
  selected,
}: PhotocardGridItemProps) {
  const look = use(TileLookContext);
  if (!look) throw new Error('A PhotocardGridItem belongs in a PhotocardTileRow');
  const { styles, onAccent, t } = look;

  const { group, name } = getNames(photocard);
  const nameLine = group ? `${group} • ${name}` : name || t('photocard.unknown');
  const albumLine = getAlbumLine(photocard);
  const statusNames = statusBadges.map(({ status }) => t(`photocard.status.${status}`));
  const quantityLabel = statusBadges.length === 0 && getQuantityBadgeLabel(quantity);

  // What a long press is to a finger, the right button is to a mouse and the menu key to a keyboard.
  const browserMenu = onLongPress && {
    onContextMenu: (event: { preventDefault: () => void }) => {
      event.preventDefault();
      onLongPress(photocard);
    },
  };

  return (
    <View style={styles.cell}>
      <Pressable
        testID="card"
        role={selected === undefined ? 'button' : 'checkbox'}
        aria-checked={selected}
        aria-label={[nameLine, primaryLabel || albumLine, ...statusNames].filter(Boolean).join(', ')}
        delayLongPress={500}
        onPress={() => onPress?.(photocard)}
        onLongPress={onLongPress && (() => onLongPress(photocard))}
        {...browserMenu}
        style={({ pressed }) => (pressed ? [styles.tile, feedback.pressed] : styles.tile)}
      >
        <AppImage
          uri={resolveImageForSurface('grid', photocard.imageVariants, photocard.image)}
          containerStyle={styles.picture}
        />
        {selected && (
          <View style={styles.selection}>
            <View style={styles.selectionMark}>
              <Check size={16} strokeWidth={3} color={onAccent} />
            </View>
          </View>
        )}
        {primaryLabel === undefined && (
          <>
            {/* A blank at the end keeps the lines apart where they are read as one text. */}
            {group ? (
              <View style={styles.names}>
                <Text style={styles.group} numberOfLines={1}>
                  {group}
                </Text>
                <Text style={styles.member} numberOfLines={1}>
                  {`\u00a0• ${name} `}
                </Text>
              </View>
            ) : (
              <Text style={styles.name} numberOfLines={1}>
                {`${nameLine} `}
              </Text>
            )}
            <Text style={styles.album} numberOfLines={1}>
              {albumLine}
            </Text>
          </>
        )}
        {primaryLabel ? (
          <Text style={styles.label} numberOfLines={1}>
            {primaryLabel}
          </Text>
        ) : null}
      </Pressable>
      {/* Beside the button: voice control finds it by the words on it, and these numbers aren't in its name. */}
      {statusBadges.length > 0 && <StatusBadges badges={statusBadges} />}
      {quantityLabel ? <QuantityBubble label={quantityLabel} isBelowMark={selected} /> : null}
    </View>
  );
});

const feedback = StyleSheet.create({ pressed: { opacity: 0.85, transform: [{ scale: 0.97 }] } });
