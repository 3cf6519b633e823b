/*
 * One pressable row of the country list, with flag, name, code and a tick when chosen.
 */
import Check from 'lucide-react-native/icons/check';
import { memo } from 'react';
import { SizableText, styled, useTheme, View, YStack } from 'tamagui';
import { BareButton } from '@/ui/forms/BareButton';
import { CountryFlag } from './CountryFlag';

const RowFrame = styled(BareButton, {
  width: '100%',
  justifyContent: 'flex-start',
  gap: '3',
  paddingHorizontal: '4',
  backgroundColor: 'transparent hover:surfaceSubtle press:surfaceMuted',
});

interface CountryOptionRowProps {
  /** The empty text for the row that stands for no country. */
  code: string;
  name: string;
  /**
   * Must equal the height that the list uses to compute its offsets.
   */
  height: number;
  isSelected: boolean;
  /**
   * Takes the code, so that the list can hand the same function to each row. A closure per row
   * would be new at every render and defeat the memo.
   */
  onSelect: (code: string) => void;
}

/** One country of the picker. */
export const CountryOptionRow = memo(function CountryOptionRow({
  code,
  name,
  height,
  isSelected,
  onSelect,
}: CountryOptionRowProps) {
  const theme = useTheme();
  // Without a code, a blank box of 24 by 18, the flag's default size, keeps the name in line with
  // the others, and the line for the code is left out.
  return (
    <RowFrame role="radio" height={height} onPress={() => onSelect(code)} aria-label={name} aria-checked={isSelected}>
      {code ? <CountryFlag countryCode={code} /> : <View width={24} height={18} />}
      <YStack flex={1} minWidth={0}>
        <SizableText size="5" fontWeight={isSelected ? '700' : '400'} textAlign="left" numberOfLines={1}>
          {name}
        </SizableText>
        {code ? (
          <SizableText size="2" lineHeight="16px" color="textMuted" textAlign="left">
            {code}
          </SizableText>
        ) : null}
      </YStack>
      {isSelected ? <Check size={20} color={theme.primary.val} /> : null}
    </RowFrame>
  );
});
