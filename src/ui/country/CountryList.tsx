/*
 * Lists the countries that fit a search and reports the code of the pressed one. The options are
 * filtered first, then the row for no country is put in front if allowed, and the list draws the
 * result. Choice and search text belong to the caller.
 */
import { useDeferredValue, useMemo } from 'react';
import { FlatList } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { CountryOptionRow } from './CountryOptionRow';
import { type CountryOption, filterCountryOptions, useCountryOptions } from './countryOptions';

interface CountryListProps {
  selectedCountry: string;
  search: string;
  onSelect: (code: string) => void;
  allowedCountryCodes?: readonly string[];
  allowEmpty: boolean;
}

/** The countries that match the search, as rows of one height, so that the list never measures them. */
export function CountryList({ selectedCountry, search, onSelect, allowedCountryCodes, allowEmpty }: CountryListProps) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  // This one height goes both to the rows and to the list's layout. If the two differed, scroll
  // positions would drift from what is drawn.
  const rowHeight = getRowHeight(useScreenSize().fontScale);

  const options = useCountryOptions(allowedCountryCodes);
  // Typing stays fluent: the field updates at once, while the filtering may lag behind by a
  // render.
  const deferredSearch = useDeferredValue(search);
  const matches = useMemo(() => filterCountryOptions(options, deferredSearch), [options, deferredSearch]);
  // The extra row joins after the filtering, so it stays on top whatever is searched. The footer
  // therefore looks at the matches: with no match, "no results" still appears below that row.
  const rows = useMemo(() => {
    // The empty code makes this row the chosen one while the selected country is the empty text.
    const noCountry: CountryOption = { code: '', name: t('settings.account.profile.countryNone'), searchKey: '' };
    return allowEmpty ? [noCountry, ...matches] : matches;
  }, [allowEmpty, matches, t]);

  // A new choice leaves the rows array unchanged, so extraData is what makes the list draw its
  // rows again. At a height of 64, row 3 begins at 192.
  return (
    <FlatList
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingBottom: getBottomSafeAreaPadding({ bottomInset: bottom }) }}
      data={rows}
      extraData={selectedCountry}
      keyExtractor={({ code }) => code}
      renderItem={({ item }) => (
        <CountryOptionRow
          code={item.code}
          name={item.name}
          height={rowHeight}
          isSelected={item.code === selectedCountry}
          onSelect={onSelect}
        />
      )}
      getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
      initialNumToRender={10}
      maxToRenderPerBatch={8}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      ListFooterComponent={
        matches.length === 0 ? (
          <SizableText padding="4" color="textMuted">
            {t('search.noResults')}
          </SizableText>
        ) : undefined
      }
    />
  );
}

/** Rows grow with the reader's font scale, so that their two lines always fit. */
function getRowHeight(fontScale: number): number {
  // At scale 1 the minimum of 64 wins over 52; at 1.5 the row is 78 high.
  return Math.max(64, Math.ceil(52 * fontScale));
}
