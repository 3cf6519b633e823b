import { View } from 'tamagui';
import { OptionSelect } from '@/ui/forms/OptionSelect';
import { type ColorScheme, colorSchemes } from '@/ui/theme/themes';

type ColorSchemeSelectorProps = { value: ColorScheme; onChange: (scheme: ColorScheme) => void };

const options = colorSchemes.map((scheme) => ({
  value: scheme,
  label: scheme,
  mark: <View width={20} height={20} borderRadius={6} backgroundColor={`${scheme}9`} />,
}));

export function ColorSchemeSelector({ value, onChange }: ColorSchemeSelectorProps) {
  return <OptionSelect ariaLabel={value} value={value} options={options} onChange={onChange} sheetHeight={50} />;
}
