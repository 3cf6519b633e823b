import { getServiceMessage } from '@/core/api/ApiError';
import { useRetryableClient } from '@/core/api/useRetryableClient';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { type EntityReportEntityType, entityReportReasons } from '@/domain/enums/reports';
import { ReportSheet } from '@/ui/report/ReportSheet';

interface EntityReportSheetProps {
  entityType: EntityReportEntityType;
  /** The record's id, not its public id. */
  entityId: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** The service tells its refusals apart by their wording alone. */
function getEntityReportErrorKey(error: unknown) {
  const message = getServiceMessage(error) ?? '';
  if (message.includes('already exists for this entity')) return 'entityReport.errors.duplicate';
  if (message.includes('does not exist')) return 'entityReport.errors.notFound';
  return 'entityReport.errors.generic';
}

/** Reports an artist, album, label or member. The draft lasts while the sheet stays mounted for the same record. */
export function EntityReportSheet({ entityType, entityId, ...sheet }: EntityReportSheetProps) {
  const { t } = useAppTranslation();
  const { post } = useRetryableClient();
  const entity = t(`entityReport.entities.${entityType}`);
  return (
    <ReportSheet
      {...sheet}
      key={entityId}
      texts={{
        title: t('entityReport.title', { entity }),
        subtitle: t('entityReport.subtitle', { entity }),
        reasonLabel: t('entityReport.reasonLabel'),
        reasonRequired: t('entityReport.reasonRequired'),
        commentLabel: t('entityReport.commentLabel'),
        commentPlaceholder: t('entityReport.commentPlaceholder'),
        submit: t('entityReport.submit'),
        successTitle: t('entityReport.successTitle'),
        successMessage: t('entityReport.successMessage'),
      }}
      reasonOptions={entityReportReasons.map((value) => ({ value, label: t(`entityReport.reasons.${value}`) }))}
      send={(report) => post('/users/entity-reports', { entityType, entityId, ...report })}
      describeFailure={(error) => t(getEntityReportErrorKey(error))}
    />
  );
}
