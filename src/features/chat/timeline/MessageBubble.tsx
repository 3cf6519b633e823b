/*
 * Draws one message as a bubble, with its text or its photocard above the time. `useBubbleLook`
 * gives the side and the colours. A long-press handler makes the whole bubble pressable, and the
 * same handler serves the card inside and the browser's context menu.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ChatMessage } from '@/domain/records/chat';
import { bubbleStyles, useBubbleLook } from './bubbleLook';
import { PhotocardAttachmentBubble } from './PhotocardAttachmentBubble';
import { formatMessageTime } from './timelineItems';

interface MessageBubbleProps {
  message: ChatMessage;
  isMe: boolean;
  onLongPress?: (message: ChatMessage) => void;
}

export const MessageBubble = memo(function MessageBubble({ message, isMe, onLongPress }: MessageBubbleProps) {
  const { frame, ink, quietInk } = useBubbleLook(isMe);
  // Undefined without a handler. Spreading that into the card adds nothing, and the check below
  // then chooses the plain view.
  const hold = onLongPress && { delayLongPress: 300, onLongPress: () => onLongPress(message) };

  const content = (
    <>
      {message.attachment?.kind === 'photocard' ? (
        <PhotocardAttachmentBubble attachment={message.attachment} isMe={isMe} {...hold} />
      ) : (
        <Text style={[bubbleStyles.text, ink]}>{message.content}</Text>
      )}
      <Text style={[styles.time, quietInk]}>{formatMessageTime(message.createdAt)}</Text>
    </>
  );
  if (!hold) return <View style={frame}>{content}</View>;

  // What a long press is to a finger, the right button is to a mouse and the menu key to a keyboard.
  const browserMenu = {
    onContextMenu: (event: { preventDefault: () => void }) => {
      // Otherwise the browser would open its own menu over whatever the handler shows.
      event.preventDefault();
      hold.onLongPress();
    },
  };
  return (
    <Pressable {...hold} {...browserMenu} style={({ pressed }) => [frame, pressed && bubbleStyles.pressed]}>
      {content}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  time: { alignSelf: 'flex-end', fontFamily: 'Inter', fontSize: 11, lineHeight: 14, fontVariant: ['tabular-nums'] },
});
