/*
 * The foot of a ticket's thread: a composer for a reply, or a notice once the ticket is closed.
 * The draft is emptied only after success, so a reply that failed can be sent again as it stands.
 */
import { useState } from 'react';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { TICKET_MESSAGE_MAX_LENGTH } from '@/domain/enums/feedback';
import type { FeedbackTicket } from '@/domain/records/feedback';
import { MessageComposer } from '../timeline/MessageComposer';
import { useAddFeedbackTicketMessage } from './mutations';

export function FeedbackReplyComposer({ ticket, onSent }: { ticket: FeedbackTicket; onSent: () => void }) {
  const { t } = useAppTranslation();
  const [{ text, edits }, setDraft] = useState({ text: '', edits: 0 });
  // Emptying the draft counts as an edit too. Two changes give 2, and a retry of the untouched
  // draft keeps that 2; after success it becomes 3, so the same words typed again pass as a new
  // reply.
  const changeText = (changed: string) => setDraft({ text: changed, edits: edits + 1 });
  const { mutate, isPending } = useAddFeedbackTicketMessage(ticket.id, edits);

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
        changeText('');
        onSent();
      },
    });

  return (
    <MessageComposer
      value={text}
      onChangeText={changeText}
      onSend={send}
      placeholder={t('feedback.detail.replyPlaceholder')}
      maxLength={TICKET_MESSAGE_MAX_LENGTH}
      isLoading={isPending}
    />
  );
}
