/*
 * Leads from a message to a report on its sender. The target and the open state are kept apart, so
 * closing the sheet leaves it mounted with its target.
 */
import { useCallback, useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ChatMessage } from '@/domain/records/chat';
import { useConfirm } from '@/ui/alert/useConfirm';
import type { ReportTarget } from '../reports/userReport';
import { UserReportSheet } from '../reports/UserReportSheet';

/** `reportMessage` asks first and then opens `reportSheet`, empty each time. */
export function useMessageReport() {
  const { t } = useAppTranslation();
  const confirm = useConfirm();
  // `opening` is the sheet's key: reporting the same message twice gives 1 and then 2, and so a
  // fresh sheet.
  const [report, setReport] = useState<{ target: ReportTarget; opening: number }>();
  const [isOpen, setIsOpen] = useState(false);

  const reportMessage = useCallback(
    async ({ id, conversationId, senderId }: ChatMessage) => {
      const isConfirmed = await confirm({
        title: t('userReport.messageAction'),
        message: t('userReport.messageConfirm'),
        confirmText: t('userReport.action'),
        isDestructive: true,
      });
      // A message without a sender has nobody to report.
      if (!isConfirmed || !senderId) return;
      const target = { reportedUserId: senderId, conversationId, reportedMessageId: id };
      // Counting from the previous state keeps `report` out of the callback's dependencies.
      setReport((previous) => ({ target, opening: (previous?.opening ?? 0) + 1 }));
      setIsOpen(true);
    },
    [confirm, t],
  );

  const reportSheet = report && (
    <UserReportSheet key={report.opening} {...report.target} open={isOpen} onOpenChange={setIsOpen} />
  );
  return { reportMessage, reportSheet };
}
