import { useEffect, useRef, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useToast } from '@/ui/toast/useToast';
import { type ReasonOption, ReportFormFields } from './ReportFormFields';
import { ReportSheetActions } from './ReportSheetActions';
import { ReportSheetLayout } from './ReportSheetLayout';

type TextName =
  | 'title'
  | 'subtitle'
  | 'reasonLabel'
  | 'reasonRequired'
  | 'commentLabel'
  | 'commentPlaceholder'
  | 'submit'
  | 'successTitle'
  | 'successMessage';

interface ReportSheetProps<Reason extends string> {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  texts: Record<TextName, string>;
  reasonOptions: readonly ReasonOption<Reason>[];
  /** The comment comes trimmed, and not at all when that leaves nothing. */
  send: (report: { reason: Reason; comment?: string }) => Promise<unknown>;
  describeFailure: (error: unknown) => string;
}

/**
 * A whole report, from the draft to the toast, which shows even when the sheet is gone by then. The draft outlasts
 * closing and failures: give the sheet the `key` of what it reports.
 */
export function ReportSheet<Reason extends string>({
  open,
  onOpenChange,
  texts,
  reasonOptions,
  send,
  describeFailure,
}: ReportSheetProps<Reason>) {
  const { t } = useAppTranslation();
  const { toast } = useToast();
  const [reason, setReason] = useState<Reason>();
  const [comment, setComment] = useState('');

  /** Changes with every opening and closing, and when the sheet goes. */
  const turn = useRef(0);
  useEffect(() => {
    if (!open) return;
    turn.current += 1;
    return () => void (turn.current += 1);
  }, [open]);

  const showFailure = (message: string) => toast({ title: t('error'), message, preset: 'error', haptic: 'error' });

  const { run: submit, isBusy: isPending } = useGuardedAction(async () => {
    if (!reason) return showFailure(texts.reasonRequired);
    const ownTurn = turn.current;
    try {
      await send({ reason, comment: comment.trim() || undefined });
      toast({ title: texts.successTitle, message: texts.successMessage, haptic: 'success' });
      // The next report may be half written by now.
      setReason((current) => (current === reason ? undefined : current));
      setComment((current) => (current === comment ? '' : current));
      if (turn.current === ownTurn) onOpenChange(false);
    } catch (error) {
      showFailure(describeFailure(error));
    }
  });

  return (
    <ReportSheetLayout
      open={open}
      onOpenChange={onOpenChange}
      title={texts.title}
      subtitle={texts.subtitle}
      footer={
        <ReportSheetActions
          cancelLabel={t('cancel')}
          submitLabel={texts.submit}
          isPending={isPending}
          submitDisabled={isPending || !reason}
          onCancel={() => onOpenChange(false)}
          onSubmit={() => void submit()}
        />
      }
    >
      <ReportFormFields
        reason={reason}
        onReasonChange={setReason}
        reasonLabel={texts.reasonLabel}
        reasonOptions={reasonOptions}
        comment={comment}
        onCommentChange={setComment}
        commentLabel={texts.commentLabel}
        commentPlaceholder={texts.commentPlaceholder}
      />
    </ReportSheetLayout>
  );
}
