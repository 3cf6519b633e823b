/*
 * Shows the cover palette as swatches, five to a row, and marks the one that equals `value`. It
 * keeps no choice of its own: a press hands the palette's string to `onChange`, and the mark moves
 * when the new `value` comes in.
 */
import Check from 'lucide-react-native/icons/check';
import { View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { describeActive } from '@/ui/choices/describeActive';
import { BareButton } from '@/ui/forms/BareButton';

/**
 * Entries must be in lowercase to be marked as chosen. The first is the default of a new binder,
 * and ten of them fill the two rows.
 */
export const COVER_COLORS = [
  '#6366f1',
  '#8b5cf6',
  '#ec4899',
  '#ef4444',
  '#f97316',
  '#eab308',
  '#22c55e',
  '#06b6d4',
  '#3b82f6',
  '#64748b',
] as const;

interface CoverColorFieldProps {
  /** A colour outside the palette marks no swatch. */
  value: string;
  onChange: (color: string) => void;
}

export function CoverColorField({ value, onChange }: CoverColorFieldProps) {
  const { t } = useAppTranslation();
  return (
    <XStack flexWrap="wrap" rowGap="2">
      {COVER_COLORS.map((color, index) => {
        // Only `value` is lowered: '#6366F1' marks the first swatch.
        const isChosen = color === value.toLowerCase();
        // Counted from 1. The number tells the swatches apart for a screen reader, which can't see
        // the colour.
        const label = t('binder.colorOptionLabel', { number: index + 1 });
        return (
          // Two even rows at any width.
          <View key={color} width="20%" items="center">
            <BareButton
              aria-label={isChosen ? t('binder.colorOptionSelected', { label }) : label}
              {...describeActive(isChosen)}
              width={44}
              height={44}
              rounded={12}
              bg={color}
              borderWidth={isChosen ? 3 : 1}
              borderColor={isChosen ? 'color' : 'borderMuted'}
              scale="press:0.95"
              onPress={() => onChange(color)}
            >
              {isChosen ? (
                <View p={3} rounded={1000} bg="rgba(0,0,0,0.55)">
                  <Check size={14} strokeWidth={3} color="white" />
                </View>
              ) : null}
            </BareButton>
          </View>
        );
      })}
    </XStack>
  );
}
