import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { isChosen, isLimitReached, isOptionDisabled } from './choices';
import { LoadMoreOptions, type OptionsPaging } from './LoadMoreOptions';
import { OptionRow } from './OptionRow';
import { EmptyOptions, LoadingOptions } from './OptionsPlaceholder';
import { OptionsQueryStatus, type OptionsQueryState } from './OptionsQueryStatus';
import type { SelectOption } from './selectOption';

export interface DropdownOptionsProps extends OptionsQueryState, OptionsPaging {
  /** The options loaded so far, in the order to show them. */
  options: readonly SelectOption[];
  /** The first load of the options is under way. */
  isLoading: boolean;
  /** The chosen records, in the order in which they were chosen. */
  values: readonly SelectOption[];
  /** The most records that may be chosen; no limit when absent. */
  maxSelections?: number;
  search: string;
  onToggle: (option: SelectOption) => void;
}

/** What the dropdown lists: the options, or why there are none. */
export function DropdownOptions({
  options,
  isLoading,
  values,
  maxSelections,
  search,
  onToggle,
  ...query
}: DropdownOptionsProps) {
  const { t } = useAppTranslation();
  if (options.length === 0) {
    if (isLoading) return <LoadingOptions />;
    if (!query.isError && !query.isPaused && !query.isFetching) return <EmptyOptions search={search} />;
  }

  const disabledReason = isLimitReached(values, maxSelections) ? t('multiSelect.maxSelectionsReached') : undefined;
  return (
    <>
      {options.map((option) => (
        <OptionRow
          key={option.id}
          option={option}
          isChosen={isChosen(values, option)}
          isDisabled={isOptionDisabled(values, option, maxSelections)}
          disabledReason={disabledReason}
          onToggle={onToggle}
        />
      ))}
      {/* Here it moves no option under the finger, and a failed page shows where one waits for it. */}
      <OptionsQueryStatus {...query} />
      <LoadMoreOptions {...query} />
    </>
  );
}
