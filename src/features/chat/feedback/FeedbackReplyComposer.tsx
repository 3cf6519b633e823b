import { useState } from 'react';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { TICKET_MESSAGE_MAX_LENGTH } from '@/domain/enums/feedback';
import type { FeedbackTicket } from '@/domain/records/feedback';
import { useToast } from '@/ui/toast/useToast';
import { MessageComposer } from '../timeline/MessageComposer';
import { useAddFeedbackTicketMessage } from './mutations';

export function FeedbackReplyComposer({ ticket, onSent }: { ticket: FeedbackTicket; onSent: () => void }) {
  const { t } = useAppTranslation();
  const { alert } = useToast();
  const { mutate, isPending } = useAddFeedbackTicketMessage(ticket.id);
  const [text, setText] = useState('');

  if (ticket.status === 'closed') {
    return (
      <SizableText size="3" lineHeight="18px" color="textMuted" text="center" py="1">
        {t('feedback.detail.closedInfo')}
      </SizableText>
    );
  }

  const send = () =>
    mutate(text.trim(), {
      onSuccess: () => {
        setText('');
        onSent();
      },
      onError: () => alert({ title: t('error'), message: t('feedback.detail.replyError'), preset: 'error' }),
    });

  return (
    <MessageComposer
      value={text}
      onChangeText={setText}
      onSend={send}
      placeholder={t('feedback.detail.replyPlaceholder')}
      maxLength={TICKET_MESSAGE_MAX_LENGTH}
      isLoading={isPending}
    />
  );
}
