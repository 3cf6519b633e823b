import { useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { MessageComposer } from './MessageComposer';

interface ChatInputProps {
  /** Gets the trimmed text. False means that it wasn't sent, and keeps it in the field. */
  onSend: (content: string) => Promise<boolean>;
  onTyping: () => void;
  disabled: boolean;
}

/** The room's composer. It holds the text itself, so that a keystroke redraws nothing else. */
export function ChatInput({ onSend, onTyping, disabled }: ChatInputProps) {
  const { t } = useAppTranslation();
  const [text, setText] = useState('');

  const changeText = (changed: string) => {
    setText(changed);
    onTyping();
  };

  const send = useGuardedAction(async () => {
    if (await onSend(text.trim())) setText('');
  });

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
