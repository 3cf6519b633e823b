import { YStack } from 'tamagui';
import { Button } from '@/ui/forms/Button';
import { AppSheet } from './AppSheet';
import type { SheetControlProps } from './ModalSheet';

interface SortSheetProps<Sort extends string> extends SheetControlProps {
  options: readonly { value: Sort; label: string }[];
  sort: Sort;
  /** The owner stores the choice and closes the sheet. */
  onSortChange: (sort: Sort) => void;
}

/** Offers the orders of a list, with the present one marked. */
export function SortSheet<Sort extends string>({ options, sort, onSortChange, ...sheet }: SortSheetProps<Sort>) {
  return (
    <AppSheet {...sheet} showTitle>
      <YStack role="radiogroup" aria-label={sheet.label} gap="2">
        {options.map(({ value, label }) => (
          <Button
            key={value}
            role="radio"
            aria-checked={value === sort}
            size="lg"
            theme={value === sort ? 'active' : null}
            onPress={() => onSortChange(value)}
          >
            {label}
          </Button>
        ))}
      </YStack>
    </AppSheet>
  );
}
