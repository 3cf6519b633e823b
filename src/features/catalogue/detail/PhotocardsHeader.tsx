/*
 * Draws a section title with a filter button at its right. It holds no filter state: the caller
 * says whether filters are active, which changes only the button's look, and opens the filter
 * itself when the button is pressed.
 */
import ListFilter from 'lucide-react-native/icons/list-filter';
import { XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { getToggleLook } from '@/ui/choices/toggleLook';
import { Button } from '@/ui/forms/Button';
import { Heading } from '@/ui/text/Heading';

interface PhotocardsHeaderProps {
  hasActiveFilters: boolean;
  onOpenFilter: () => void;
}

/** The title above an album's or a member's cards, with the way to their filter. */
export function PhotocardsHeader({ hasActiveFilters, onOpenFilter }: PhotocardsHeaderProps) {
  const { t } = useAppTranslation();
  return (
    <XStack items="center" gap="3">
      <Heading level={2} flex={1}>
        {t('album.photocards')}
      </Heading>
      <Button {...getToggleLook(hasActiveFilters)} icon={ListFilter} onPress={onOpenFilter}>
        {t('common.filter')}
      </Button>
    </XStack>
  );
}
