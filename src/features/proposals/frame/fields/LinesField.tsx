import { AppTextArea } from '@/ui/forms/AppTextArea';
import { ProposalField } from './ProposalField';

interface LinesFieldProps {
  label: string;
  placeholder: string;
  maxLength: number;
  value: string;
  onChangeText: (text: string) => void;
}

/** An optional list that is typed one entry to a line. */
export function LinesField({ label, ...field }: LinesFieldProps) {
  return (
    <ProposalField label={label} optional>
      <AppTextArea aria-label={label} rows={3} minH={96} textAlignVertical="top" {...field} />
    </ProposalField>
  );
}
