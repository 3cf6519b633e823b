import type { ComponentProps } from 'react';
import { SizableText, YStack } from 'tamagui';
import { AppTextArea } from './AppTextArea';
import { FieldLabel } from './FieldLabel';

type CountedTextFieldProps = ComponentProps<typeof AppTextArea> & { label: string; value: string; maxLength: number };

/** A field of several lines under its label, which shows how much of its length is used: "12/500". */
export function CountedTextField({ label, ...field }: CountedTextFieldProps) {
  return (
    <YStack gap="1-5">
      <FieldLabel aria-hidden>{label}</FieldLabel>
      <AppTextArea aria-label={label} rows={4} minH={108} textAlignVertical="top" {...field} />
      <SizableText size="2" color="textMuted" self="flex-end">
        {`${field.value.length}/${field.maxLength}`}
      </SizableText>
    </YStack>
  );
}
