import { View, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { SearchField } from '@/ui/forms/SearchField';
import { BackButton } from '@/ui/layout/BackButton';

interface SearchHeaderProps {
  query: string;
  setQuery: (query: string) => void;
  /** Without it, Back leaves the screen. */
  onBack?: () => void;
}

/** The head of both search screens, ready for typing when they open. */
export function SearchHeader({ query, setQuery, onBack }: SearchHeaderProps) {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="1" pl="1" pr={16} py="2">
      <BackButton onPress={onBack} />
      <View flex={1} minW={0}>
        <SearchField autoFocus value={query} onChangeText={setQuery} placeholder={t('searchPlaceholder')} />
      </View>
    </XStack>
  );
}
