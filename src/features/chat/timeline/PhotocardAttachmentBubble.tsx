/*
 * Draws the photocard inside a message bubble: picture or placeholder, title, subtitle and the
 * sender's note. `resolvePhotocardMessagePresentation` decides what can be shown and whether the
 * card opens. A card that opens is a button that records the event and navigates to the photocard;
 * otherwise the same content stands in a plain view. The bubble's background and the time come
 * from `MessageBubble` around it, so only the inks are taken from the look here.
 */
import { Pressable, type PressableProps, StyleSheet, Text, View } from 'react-native';
import { useTheme } from 'tamagui';
import { trackCustomEvent } from '@/core/analytics/track';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { PhotocardAttachment } from '@/domain/records/chat';
import { AppImage } from '@/ui/image/AppImage';
import { bubbleStyles, useBubbleLook } from './bubbleLook';
import { resolvePhotocardMessagePresentation } from './photocardPresentation';

/** The card takes the touches that fall on it, so it gets the bubble's long press too. */
interface PhotocardAttachmentBubbleProps extends Pick<PressableProps, 'onLongPress' | 'delayLongPress'> {
  attachment: PhotocardAttachment;
  isMe: boolean;
}

/**
 * `hold` gathers the long-press props, which are absent when the message can't be reported.
 */
export function PhotocardAttachmentBubble({ attachment, isMe, ...hold }: PhotocardAttachmentBubbleProps) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  const navigate = useNavigateIntent();
  const { ink, quietInk } = useBubbleLook(isMe);
  const { photocardId, note } = attachment;
  const { canOpen, imageUri, title, subtitle } = resolvePhotocardMessagePresentation(attachment);

  const content = (
    <>
      {imageUri ? (
        <AppImage uri={imageUri} backgroundColor={theme.surfaceMuted.val} containerStyle={styles.picture} />
      ) : (
        <View style={[styles.picture, styles.missing, { backgroundColor: theme.surfaceMuted.val }]}>
          <Text style={[bubbleStyles.small, styles.centred, { color: theme.textMuted.val }]}>
            {t('chat.photocard.unavailable')}
          </Text>
        </View>
      )}
      {title ? (
        <Text numberOfLines={1} style={[bubbleStyles.bold, ink]}>
          {/* The blanks keep the lines apart where they are read as one text. */}
          {`${title} `}
        </Text>
      ) : null}
      {subtitle ? (
        <Text numberOfLines={1} style={[bubbleStyles.small, quietInk]}>
          {`${subtitle} `}
        </Text>
      ) : null}
      {note ? <Text style={[bubbleStyles.text, styles.note, ink]}>{note}</Text> : null}
    </>
  );
  // A plain view takes no touches, so a long press on it reaches the bubble around it and `hold`
  // isn't needed. The check of `photocardId` also narrows its type for the code below.
  if (!canOpen || !photocardId) return <View style={styles.card}>{content}</View>;

  // `viewer_role` tells who opened the card: on one's own message the viewer is the sender.
  const open = () => {
    trackCustomEvent('photocard_dm_opened', {
      photocard_id: photocardId,
      source: 'chat',
      viewer_role: isMe ? 'sender' : 'recipient',
    });
    navigate(routes.photocard(photocardId), { preserveBackStack: true, source: 'photocard_dm' });
  };
  return (
    <Pressable
      {...hold}
      role="button"
      // A label hides the texts inside from a screen reader, and the note is the message.
      aria-label={[t('chat.photocard.open'), title, subtitle, note].filter(Boolean).join(', ')}
      onPress={open}
      style={({ pressed }) => [styles.card, pressed && bubbleStyles.pressed]}
    >
      {content}
    </Pressable>
  );
}

/**
 * Picture and placeholder share a fixed frame, 180 wide and 180 / 0.7 ≈ 257 high, so a row's
 * height doesn't depend on when or whether the image loads.
 */
const styles = StyleSheet.create({
  card: { width: 180, paddingTop: 4 },
  picture: { width: 180, aspectRatio: 0.7, borderRadius: 8, marginBottom: 8 },
  missing: { justifyContent: 'center', padding: 12 },
  centred: { textAlign: 'center' },
  note: { marginTop: 6 },
});
