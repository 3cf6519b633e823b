/*
 * Fills the shared `ReportSheet` with the texts, reasons and request for a card. The caller
 * controls `open`; the sheet hands the filled-in report to `send`, which adds the card's id and
 * posts it.
 */
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { photocardReportReasons } from '@/domain/enums/reports';
import { ReportSheet } from '@/ui/report/ReportSheet';

interface PhotocardReportSheetProps {
  photocardId: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** Reports a card to the moderators. The draft lasts while the sheet stays mounted for the same card. */
export function PhotocardReportSheet({ photocardId, ...sheet }: PhotocardReportSheetProps) {
  const { t } = useAppTranslation();
  const { post } = useRetryableClient();
  // The key ties the draft to the card: another id mounts a new sheet. Each value in
  // `photocardReportReasons` needs a text under `photocard.report.reasons`, and a failure of any
  // kind shows the same message.
  return (
    <ReportSheet
      {...sheet}
      key={photocardId}
      texts={{
        title: t('photocard.report.title'),
        subtitle: t('photocard.report.subtitle'),
        reasonLabel: t('photocard.report.reasonLabel'),
        reasonRequired: t('photocard.report.reasonRequired'),
        commentLabel: t('photocard.report.commentLabel'),
        commentPlaceholder: t('photocard.report.commentPlaceholder'),
        submit: t('photocard.report.submit'),
        successTitle: t('photocard.report.successTitle'),
        successMessage: t('photocard.report.successMessage'),
      }}
      reasonOptions={photocardReportReasons.map((value) => ({ value, label: t(`photocard.report.reasons.${value}`) }))}
      send={(report) => post('/users/photocard-reports', { photocardId, ...report })}
      describeFailure={() => t('photocard.report.errorMessage')}
    />
  );
}
