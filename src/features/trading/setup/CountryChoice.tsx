/*
 * A form button that shows the chosen country and opens a sheet to pick another. The parent owns
 * the chosen code; only the sheet's open state and the search text live here. A pick closes the
 * sheet and goes to the parent, which decides whether to save it or just keep it in a form.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { SizableText, useTheme, View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { TRADING_COUNTRY_CODES } from '@/domain/countries';
import { CountryFlag } from '@/ui/country/CountryFlag';
import { CountryPickerSheet } from '@/ui/country/CountryPickerSheet';
import { BareButton } from '@/ui/forms/BareButton';
import { formControlStyle } from '@/ui/forms/formControlStyle';
import { AppSpinner } from '@/ui/states/AppSpinner';

interface CountryChoiceProps {
  /** The empty text for none. */
  value: string;
  disabled: boolean;
  /**
   * Also disables the button, so no second country can be picked while one is being saved.
   */
  isSaving?: boolean;
  /** Opens the picker with what was last searched for. */
  keepsSearch?: boolean;
  /** Called for the country that is already chosen, too. */
  onChange: (countryCode: string) => void;
}

/** One of the countries where trading is offered. */
export function CountryChoice({ value, disabled, isSaving = false, keepsSearch, onChange }: CountryChoiceProps) {
  const { t } = useAppTranslation();
  const muted = useTheme().textMuted.val;
  const [isOpen, setIsOpen] = useState(false);
  const [search, setSearch] = useState('');

  // The search is cleared on opening rather than on closing, which covers each way the sheet can
  // be closed, with or without a pick.
  const open = () => {
    if (!keepsSearch) setSearch('');
    setIsOpen(true);
  };
  const choose = (countryCode: string) => {
    setIsOpen(false);
    onChange(countryCode);
  };

  // An unknown translation falls back to the code itself. The flag has an empty label because the
  // name stands beside it, and the box of 20 by 20 keeps the text in place when the spinner
  // replaces the arrow.
  return (
    <>
      <BareButton {...formControlStyle} gap="3" disabled={disabled || isSaving} onPress={open}>
        {value ? <CountryFlag countryCode={value} accessibilityLabel="" /> : null}
        <SizableText flex={1} size="4" lineHeight="20px" text="left">
          {value ? t(`countries.${value}`, value) : t('trading.setup.country')}
        </SizableText>
        <View width={20} height={20}>
          {isSaving ? <AppSpinner aria-label={t('saving')} /> : <ChevronDown size={20} color={muted} />}
        </View>
      </BareButton>
      <CountryPickerSheet
        open={isOpen}
        onOpenChange={setIsOpen}
        selectedCountry={value}
        search={search}
        onSearchChange={setSearch}
        onSelect={choose}
        allowedCountryCodes={TRADING_COUNTRY_CODES}
        allowEmpty={false}
      />
    </>
  );
}
