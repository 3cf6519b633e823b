/*
 * Shows a captioned date picker, with an alert below it when the value held is not a valid date.
 * The value belongs to the parent: changes are passed up, and nothing is corrected here.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { dateText } from '@/domain/schemas/fields';
import { AppDateField } from '@/ui/forms/AppDateField';
import { FormAlert } from '@/ui/forms/FormAlert';
import { ProposalField } from './ProposalField';

interface DateFieldProps {
  label: string;
  value: string;
  onChange: (value: string) => void;
  required?: boolean;
}

/**
 * Empty text raises no alert, even with required set, so a missing date is not reported here.
 */
export function DateField({ label, value, onChange, required = false }: DateFieldProps) {
  const { t } = useAppTranslation();
  // The picker gives only real days, but a stored record may hold another.
  const isInvalid = value !== '' && !dateText.safeParse(value).success;
  return (
    <ProposalField label={label} required={required} optional={!required}>
      <AppDateField accessibilityLabel={label} value={value} onValueChange={onChange} required={required} />
      {isInvalid && <FormAlert>{t('scan.memberInvalidDate')}</FormAlert>}
    </ProposalField>
  );
}
