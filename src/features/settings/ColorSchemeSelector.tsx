/*
 * Lists the theme's colour schemes in a select, each with its translated name and a swatch, and
 * leaves the chosen value to the caller.
 */
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { OptionSelect } from '@/ui/forms/OptionSelect';
import { type ColorScheme, colorSchemes } from '@/ui/theme/themes';

type ColorSchemeSelectorProps = { value: ColorScheme; onChange: (scheme: ColorScheme) => void };

export function ColorSchemeSelector({ value, onChange }: ColorSchemeSelectorProps) {
  const { t } = useAppTranslation();
  // The swatch's colour name is the scheme plus 9, so a scheme called blue needs a colour blue9 in
  // the theme.
  const options = colorSchemes.map((scheme) => ({
    value: scheme,
    label: t(`settings.colorSchemes.${scheme}`),
    mark: <View width={20} height={20} borderRadius={6} backgroundColor={`${scheme}9`} />,
  }));
  return (
    <OptionSelect
      ariaLabel={t(`settings.colorSchemes.${value}`)}
      value={value}
      options={options}
      onChange={onChange}
      sheetHeight={50}
    />
  );
}
