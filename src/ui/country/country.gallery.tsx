/*
 * Shows flags in two sizes and the country picker with and without limits. The picker holds
 * neither its choice, its search text nor whether it is open, so each example keeps all three. Its
 * button shows the current code and opens the sheet.
 */
import { useState } from 'react';
import { XStack, YStack } from 'tamagui';
import { Button } from '@/ui/forms/Button';
import type { GallerySection } from '@/ui/gallery';
import { CountryFlag } from './CountryFlag';
import { CountryPickerSheet } from './CountryPickerSheet';

const ASIAN_CODES = ['KR', 'JP', 'CN', 'TW', 'TH'];

interface PickerExampleProps {
  label: string;
  initialCountry: string;
  allowedCountryCodes?: string[];
  allowEmpty?: boolean;
}

/**
 * The remaining props go to the picker untouched. One that is left out stays absent, so the
 * picker's own default applies, such as allowing no country.
 */
function PickerExample({ label, initialCountry, ...limits }: PickerExampleProps) {
  const [open, setOpen] = useState(false);
  const [country, setCountry] = useState(initialCountry);
  const [search, setSearch] = useState('');
  return (
    <>
      <Button onPress={() => setOpen(true)}>{`${label}: ${country || '-'}`}</Button>
      <CountryPickerSheet
        {...limits}
        open={open}
        onOpenChange={setOpen}
        selectedCountry={country}
        search={search}
        onSearchChange={setSearch}
        onSelect={(code) => {
          // The sheet leaves both steps to its caller: storing the code and closing.
          setCountry(code);
          setOpen(false);
        }}
      />
    </>
  );
}

export const sections: GallerySection[] = [
  {
    title: 'Country flags',
    render: () => (
      <XStack gap="3" alignItems="center">
        <CountryFlag countryCode="KR" />
        <CountryFlag countryCode="DE" />
        <CountryFlag countryCode="BR" width={48} height={36} borderRadius={6} />
      </XStack>
    ),
  },
  {
    title: 'Country picker',
    // The second example starts with no country, shown as "-". Its list has no row for that, so
    // nothing is ticked until the first choice.
    render: () => (
      <YStack gap="3">
        <PickerExample label="Any country or none" initialCountry="KR" />
        <PickerExample label="Five countries" initialCountry="" allowedCountryCodes={ASIAN_CODES} allowEmpty={false} />
      </YStack>
    ),
  },
];
