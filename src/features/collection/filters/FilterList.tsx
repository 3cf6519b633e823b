/*
 * Draws the rows made by `buildFilterRows` as one flat list, in which section headers and entries
 * are siblings. The rows keep no state of their own: a press plays a haptic and dispatches an
 * action, and the changed draft comes back as new rows. Because headers and entries share one
 * height, the list can compute the place of a row without laying it out.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { memo } from 'react';
import { FlatList } from 'react-native';
import { SizableText, styled, useTheme } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { FilterOption } from '@/domain/records/collection';
import { playSelectionHaptic } from '@/platform/haptics';
import { BareButton } from '@/ui/forms/BareButton';
import { CheckBox } from '@/ui/forms/CheckBox';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { Badge } from '@/ui/text/Badge';
import type { FilterDraftAction, FilterRow, FilterSection } from './filterDraft';

/**
 * Sets the height of the frame and also feeds `getItemLayout`, and the two must agree: row 10 is
 * taken to begin at 52 × 10 = 520. A gap, a separator or a taller kind of row would put the
 * offsets out.
 */
const ROW_HEIGHT = 52;

/**
 * The negative `outlineOffset` draws the outline inside the row, where neighbouring rows and the
 * edge of the list can't cover it.
 */
const RowFrame = styled(BareButton, {
  width: '100%',
  height: ROW_HEIGHT,
  justifyContent: 'flex-start',
  gap: '3',
  paddingHorizontal: '4',
  backgroundColor: 'transparent hover:surfaceSubtle press:surfaceMuted',
  outlineOffset: -2,
});

type Dispatch = (action: FilterDraftAction) => void;

/** The sections of the filter sheet. A large collection has hundreds of choices: rows of one height are never measured. */
export function FilterList({ rows, dispatch }: { rows: FilterRow[]; dispatch: Dispatch }) {
  return (
    <FlatList
      style={{ flex: 1 }}
      data={rows}
      keyExtractor={({ key }) => key}
      renderItem={({ item: row }) =>
        row.kind === 'header' ? (
          <HeaderRow row={row} dispatch={dispatch} />
        ) : (
          <EntryRow section={row.section} option={row.option} isSelected={row.isSelected} dispatch={dispatch} />
        )
      }
      getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    />
  );
}

function HeaderRow({ row, dispatch }: { row: Extract<FilterRow, { kind: 'header' }>; dispatch: Dispatch }) {
  const { t } = useAppTranslation();
  const theme = useTheme();
  // `count` is the number of entries that match the search, whereas `selectedCount` also includes
  // ticks that the search hides. With 12 entries and 3 ticks the spoken label is the title
  // followed by "12, 3"; without ticks the second number and the badge are both left out.
  const { section, count, selectedCount, isCollapsed } = row;
  const title = { artist: t('filter.artist'), member: t('filter.member'), album: t('filter.album') }[section];
  const Chevron = isCollapsed ? ChevronRight : ChevronDown;

  return (
    <RowFrame
      aria-label={selectedCount > 0 ? `${title}, ${count}, ${selectedCount}` : `${title}, ${count}`}
      aria-expanded={!isCollapsed}
      onPress={() => {
        playSelectionHaptic();
        dispatch({ type: 'toggle-section', section });
      }}
    >
      <Chevron size={20} color={theme.textMuted.val} />
      <SizableText flex={1} size="3" fontWeight="700" color="textMuted" textTransform="uppercase" text="left">
        {`${title} · ${count} `}
      </SizableText>
      {selectedCount > 0 ? <Badge tone="accent" label={selectedCount} /> : null}
    </RowFrame>
  );
}

interface EntryRowProps {
  section: FilterSection;
  option: FilterOption;
  isSelected: boolean;
  dispatch: Dispatch;
}

/**
 * Takes its values one by one instead of the whole row, because `buildFilterRows` makes new row
 * objects each time and `memo` would then never find equal props. As `dispatch` is stable and the
 * options come from the choices, a tick on one entry leaves the others as they are, unless it
 * changes which rows are listed.
 */
const EntryRow = memo(function EntryRow({ section, option, isSelected, dispatch }: EntryRowProps) {
  const theme = useTheme();
  const { id, name, image, count } = option;
  return (
    <RowFrame
      role="checkbox"
      aria-label={`${name}, ${count}`}
      aria-checked={isSelected}
      onPress={() => {
        playSelectionHaptic();
        // The template yields `toggle-artist`, `toggle-member` or `toggle-album`, which are action
        // names of the reducer. A further section needs its own case there, since an unknown
        // action leaves the draft unchanged.
        dispatch({ type: `toggle-${section}`, id });
      }}
    >
      <CheckBox isChecked={isSelected} />
      <UserAvatar aria-hidden size={32} user={{ image, displayUsername: name }} />
      <SizableText flex={1} size="4" fontWeight={isSelected ? '700' : '400'} text="left" numberOfLines={1}>
        {/* The blank keeps name and count apart where they are read as one text. */}
        {`${name} `}
      </SizableText>
      {isSelected ? <Check size={18} color={theme.primary.val} /> : null}
      <SizableText size="3" color="textMuted">
        {count}
      </SizableText>
    </RowFrame>
  );
});
