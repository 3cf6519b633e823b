import { useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ChatMessage } from '@/domain/records/chat';
import { randomUuid } from '@/platform/random';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { hasArrived } from '../messages/history';
import type { Draft } from '../messages/useMessages';
import { MessageComposer } from './MessageComposer';

interface ChatInputProps {
  /** Gets the trimmed text. False means that it wasn't sent, and keeps it in the field. */
  onSend: (draft: Draft) => Promise<boolean>;
  onTyping: () => void;
  /** One's own latest message in the room. */
  latestSent: ChatMessage | undefined;
  disabled: boolean;
}

/** The room's composer. It holds the text itself, so that a keystroke redraws nothing else. */
export function ChatInput({ onSend, onTyping, latestSent, disabled }: ChatInputProps) {
  const { t } = useAppTranslation();
  const [text, setText] = useState('');
  /** The text as it was sent, until it changes: the same words written anew are another message. */
  const [attempt, setAttempt] = useState<Draft & { previous: ChatMessage | undefined }>();

  const replaceText = (replacement: string) => {
    setText(replacement);
    setAttempt(undefined);
  };

  const changeText = (changed: string) => {
    replaceText(changed);
    onTyping();
  };

  const send = useGuardedAction(async () => {
    const draft = attempt ?? { content: text.trim(), messageId: randomUuid(), previous: latestSent };
    setAttempt(draft);
    if (await onSend(draft)) replaceText('');
  });

  // Only the answer was lost, and the message itself has come back.
  if (attempt && !send.isBusy && hasArrived(attempt.content, attempt.previous, latestSent)) replaceText('');

  return (
    <MessageComposer
      value={text}
      onChangeText={changeText}
      onSend={() => handleAsyncAction(send.run, 'ChatInput.handleSend')()}
      placeholder={t('chat.photocard.notePlaceholder')}
      hidePlaceholderWhenFocused
      disabled={disabled}
      isLoading={send.isBusy}
    />
  );
}
