import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { FieldLabel } from '@/ui/forms/FieldLabel';
import { FormHint } from '../../FormHint';

/** For a control that draws its own caption. */
export const markRequired = (label: string) => `${label} *`;

interface ProposalFieldProps {
  /** Left out for a control that draws its own. */
  label?: string;
  required?: boolean;
  optional?: boolean;
  children: ReactNode;
}

/** A control under its caption. The control names itself to screen readers. */
export function ProposalField({ label, required = false, optional = false, children }: ProposalFieldProps) {
  const { t } = useAppTranslation();
  return (
    <YStack gap="1-5">
      {label ? <FieldLabel>{required ? markRequired(label) : label}</FieldLabel> : null}
      {children}
      {optional && <FormHint>{t('scan.optionalAlbumField')}</FormHint>}
    </YStack>
  );
}
