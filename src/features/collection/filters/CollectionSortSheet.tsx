/*
 * Offers the sort orders of a collection in a sheet: each order is paired with its translated
 * label, while the open state and the choice pass straight through to `SortSheet`.
 */
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { USER_PHOTOCARD_SORT_OPTIONS, type UserPhotocardSort } from '@/domain/enums/sorting';
import { SortSheet } from '@/ui/sheet/SortSheet';

/**
 * `satisfies` turns a sort order without a label into a type error, while `as const` keeps the
 * translation keys literal.
 */
const labelKeys = {
  added_at_desc: 'sort.addedAt',
  album_date_desc: 'sort.albumDate',
  artist_group_asc: 'sort.artistGroup',
} as const satisfies Record<UserPhotocardSort, string>;

interface CollectionSortSheetProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  sort: UserPhotocardSort;
  /** The owner stores the choice and closes the sheet. */
  onSortChange: (sort: UserPhotocardSort) => void;
}

export function CollectionSortSheet(props: CollectionSortSheetProps) {
  const { t } = useAppTranslation();
  const options = USER_PHOTOCARD_SORT_OPTIONS.map((value) => ({ value, label: t(labelKeys[value]) }));
  return <SortSheet {...props} label={t('common.sortBy')} options={options} />;
}
