/*
 * Offers the page grids for a new binder as two radio buttons of equal width. It keeps no state:
 * the chosen format comes in as `value`, and a press hands the pressed entry of the list to
 * `onChange`.
 */
import { SizableText, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * The first entry is the one that `BinderForm` starts with, so the order matters. `as const` keeps
 * the label keys as literal types.
 */
export const BINDER_FORMATS = [
  { labelKey: 'binder.format.standard', gridRows: 3, gridCols: 3 },
  { labelKey: 'binder.format.collector', gridRows: 2, gridCols: 2 },
] as const;

export type BinderFormat = (typeof BINDER_FORMATS)[number];

interface BinderFormatFieldProps {
  value: BinderFormat;
  onChange: (format: BinderFormat) => void;
  disabled: boolean;
}

export function BinderFormatField({ value, onChange, disabled }: BinderFormatFieldProps) {
  const { t } = useAppTranslation();
  return (
    <XStack role="radiogroup" aria-label={t('binder.formatLabel')} gap="2">
      {BINDER_FORMATS.map((format) => {
        // Compares by identity, so `value` has to be an entry of `BINDER_FORMATS` itself. A copy
        // with the same rows and columns would leave both buttons unmarked.
        const isChosen = format === value;
        return (
          <BareButton
            key={format.labelKey}
            role="radio"
            aria-checked={isChosen}
            aria-disabled={disabled}
            disabled={disabled}
            flex={1}
            flexBasis={0}
            flexDirection="column"
            gap={0}
            minH={48}
            rounded="3"
            borderWidth={isChosen ? 2 : 1}
            borderColor={isChosen ? 'primary' : 'borderMuted'}
            bg="surfaceSubtle"
            onPress={() => onChange(format)}
          >
            <SizableText size="4" lineHeight="20px" fontWeight="700" color={isChosen ? 'primary' : 'color'}>
              {t(format.labelKey)}
            </SizableText>
            <SizableText size="2" lineHeight="16px" color="textMuted">
              {`${format.gridRows} x ${format.gridCols}`}
            </SizableText>
          </BareButton>
        );
      })}
    </XStack>
  );
}
