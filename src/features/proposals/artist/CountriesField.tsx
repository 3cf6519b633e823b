/*
 * Offers a short fixed list of countries plus 'INTL', with a search that runs locally over code
 * and name.
 */
import { useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useCountryOptions } from '@/ui/country/countryOptions';
import { MultiSelectField } from '@/ui/forms/MultiSelectField';

const ARTIST_COUNTRIES = ['KR', 'JP', 'CN', 'TW', 'TH'];

/**
 * 'INTL' is added at the end by hand, with its own translation, instead of going through
 * `useCountryOptions`.
 */
function useArtistCountryOptions() {
  const { t } = useAppTranslation();
  const countries = useCountryOptions(ARTIST_COUNTRIES).map(({ code, name }) => ({ id: code, name }));
  return [...countries, { id: 'INTL', name: t('countries.INTL') }];
}

/**
 * Chosen codes are looked up in the unfiltered options, so a search doesn't affect their names. A
 * stored code that isn't on offer is kept and shown as the code itself.
 */
export function CountriesField({ codes, onChange }: { codes: string[]; onChange: (codes: string[]) => void }) {
  const { t } = useAppTranslation();
  const [search, setSearch] = useState('');
  const options = useArtistCountryOptions();

  return (
    <MultiSelectField
      label={t('scan.artistCountries')}
      placeholder={t('scan.artistCountriesPlaceholder')}
      options={options.filter(({ id, name }) => `${id} ${name}`.toLowerCase().includes(search.trim().toLowerCase()))}
      isLoading={false}
      maxSelections={20}
      values={codes.map((code) => options.find(({ id }) => id === code) ?? { id: code, name: code })}
      onSelect={(chosen) => onChange(chosen.map(({ id }) => id))}
      searchValue={search}
      onSearchChange={setSearch}
    />
  );
}
