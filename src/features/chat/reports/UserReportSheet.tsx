/*
 * Fits the general report sheet to reports on users: it chooses the texts, lists the reasons and
 * posts the result. The target alone decides whether the sheet speaks of a message or a profile.
 * The body is built by the same rule, so what the reader sees and what is sent agree.
 */
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { userReportReasons } from '@/domain/enums/reports';
import { ReportSheet } from '@/ui/report/ReportSheet';
import {
  buildCreateUserReportInput,
  getUserReportErrorKey,
  isMessageReportContext,
  type ReportTarget,
} from './userReport';

interface UserReportSheetProps extends ReportTarget {
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** Reports a collector or one of their messages. The draft lasts while the sheet stays mounted for the same target. */
export function UserReportSheet({ open, onOpenChange, ...target }: UserReportSheetProps) {
  const { t } = useAppTranslation();
  const { post } = useRetryableClient();
  // Takes both ids. With one of them missing, the title speaks of the profile.
  const isAboutMessage = isMessageReportContext(target);
  // The key is the message's id or else the user's, so a change of target mounts a new sheet and
  // drops the old draft.
  return (
    <ReportSheet
      key={target.reportedMessageId ?? target.reportedUserId}
      open={open}
      onOpenChange={onOpenChange}
      texts={{
        title: isAboutMessage ? t('userReport.messageTitle') : t('userReport.profileTitle'),
        subtitle: isAboutMessage ? t('userReport.messageSubtitle') : t('userReport.profileSubtitle'),
        reasonLabel: t('userReport.reasonLabel'),
        reasonRequired: t('userReport.reasonRequired'),
        commentLabel: t('userReport.commentLabel'),
        commentPlaceholder: t('userReport.commentPlaceholder'),
        submit: t('userReport.submit'),
        successTitle: t('userReport.successTitle'),
        successMessage: t('userReport.successMessage'),
      }}
      reasonOptions={userReportReasons.map((value) => ({ value, label: t(`userReport.reasons.${value}`) }))}
      send={(report) => post('/users/reports', buildCreateUserReportInput({ ...target, ...report }))}
      describeFailure={(error) => t(getUserReportErrorKey(error))}
    />
  );
}
