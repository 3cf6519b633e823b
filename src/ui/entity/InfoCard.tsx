import type { LucideIcon } from 'lucide-react-native';
import type { ReactElement } from 'react';
import { type ColorTokens, SizableText, useTheme, View, XStack, YStack } from 'tamagui';

interface InfoCardProps {
  icon: LucideIcon;
  label: string;
  value: string | ReactElement;
  backgroundColor?: ColorTokens;
  valueColor?: ColorTokens;
  /** Share of the row, for example "48%" to lay cards two by two; an equal share when absent. */
  flexBasis?: number | `${number}%`;
}

/** One fact about a record, such as its release date, as a small card. */
export function InfoCard({
  icon: Icon,
  label,
  value,
  backgroundColor = 'surfaceMuted',
  valueColor,
  flexBasis = 0,
}: InfoCardProps) {
  const theme = useTheme();
  return (
    <YStack
      flexGrow={1}
      flexShrink={1}
      flexBasis={flexBasis}
      minWidth={0}
      minHeight={96}
      justifyContent="space-between"
      padding="3"
      borderRadius="3"
      backgroundColor={backgroundColor}
    >
      <XStack alignItems="center" gap="2">
        <View flexShrink={0}>
          <Icon size={18} color={theme.textMuted.val} />
        </View>
        <SizableText size="2" color="textMuted" flexShrink={1} numberOfLines={1}>
          {label}
        </SizableText>
      </XStack>
      {typeof value === 'string' ? (
        <SizableText size="4" fontWeight="700" color={valueColor ?? 'color'} numberOfLines={1}>
          {value}
        </SizableText>
      ) : (
        value
      )}
    </YStack>
  );
}
