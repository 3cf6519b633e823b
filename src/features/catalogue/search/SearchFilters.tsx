/*
 * Draws a sideways-scrolling row of chips that act as one radio group. The choice belongs to the
 * caller: a press only hands the chip's key up, and the check mark moves once the new
 * `activeFilter` comes back down.
 */
import Check from 'lucide-react-native/icons/check';
import { ScrollView } from 'react-native';
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { Chip } from '@/ui/choices/Chip';
import { type SearchFilter, searchKinds, searchTypes } from './kinds';

/**
 * Holds translation keys rather than texts, so it can be built once at load and still follow the
 * language. "All" leads, then the kinds in the order of `searchTypes`.
 */
const filters: { key: SearchFilter; labelKey: string }[] = [
  { key: 'all', labelKey: 'search.filters.all' },
  ...searchTypes.map((key) => ({ key, labelKey: searchKinds[key].labelKey })),
];

interface SearchFiltersProps {
  activeFilter: SearchFilter;
  setActiveFilter: (filter: SearchFilter) => void;
}

export function SearchFilters({ activeFilter, setActiveFilter }: SearchFiltersProps) {
  const { t } = useAppTranslation();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={{ flexGrow: 0, flexShrink: 0 }}
    >
      <XStack role="radiogroup" aria-label={t('common.filterBy')} gap="2" px={16} py={2}>
        {filters.map(({ key, labelKey }) => (
          <Chip
            key={key}
            role="radio"
            label={t(labelKey)}
            selected={key === activeFilter}
            icon={key === activeFilter ? Check : undefined}
            onPress={() => setActiveFilter(key)}
          />
        ))}
      </XStack>
    </ScrollView>
  );
}
