import { useState } from 'react';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { SearchField } from '@/ui/forms/SearchField';
import { HeaderDragSheet } from '@/ui/sheet/HeaderDragSheet';
import { SheetTitleRow } from '@/ui/sheet/SheetTitleRow';
import { CountryList } from './CountryList';

interface CountryPickerSheetProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** The chosen code, or the empty text for no country. */
  selectedCountry: string;
  search: string;
  onSearchChange: (search: string) => void;
  /** Receives the picked code, or the empty text for "No country". The caller stores it and closes the sheet. */
  onSelect: (code: string) => void;
  /** Limits the list to these codes. */
  allowedCountryCodes?: readonly string[];
  /** Whether the list begins with "No country"; true when absent. */
  allowEmpty?: boolean;
}

/** A sheet in which the user searches and picks one country. */
export function CountryPickerSheet({
  open,
  onOpenChange,
  selectedCountry,
  search,
  onSearchChange,
  onSelect,
  allowedCountryCodes,
  allowEmpty = true,
}: CountryPickerSheetProps) {
  const { t } = useAppTranslation();
  // Building 250 rows would make the opening stutter: they wait until the sheet stands.
  const [isListShown, setIsListShown] = useState(false);

  return (
    <HeaderDragSheet
      open={open}
      onOpenChange={onOpenChange}
      label={t('settings.account.profile.country')}
      onSettled={setIsListShown}
      header={
        <YStack paddingHorizontal="4" paddingBottom="2">
          <SheetTitleRow title={t('settings.account.profile.country')} onClose={() => onOpenChange(false)} />
          <SizableText size="3" lineHeight="18px" color="textMuted">
            {t('settings.account.profile.countryVisibilityHint')}
          </SizableText>
        </YStack>
      }
    >
      <YStack paddingHorizontal="4" paddingVertical="2">
        <SearchField
          value={search}
          onChangeText={onSearchChange}
          placeholder={t('settings.account.profile.countrySearchPlaceholder')}
        />
      </YStack>
      {isListShown ? (
        <CountryList
          selectedCountry={selectedCountry}
          search={search}
          onSelect={onSelect}
          allowedCountryCodes={allowedCountryCodes}
          allowEmpty={allowEmpty}
        />
      ) : (
        <SizableText padding="4" color="textMuted">
          {t('loading')}
        </SizableText>
      )}
    </HeaderDragSheet>
  );
}
