/*
 * Holds the chosen tab and the search text, and hands them to the list as its filters. A tab takes
 * effect at once, while the text is trimmed and debounced first so that typing doesn't start a
 * request for each letter. The clear button and the list's empty text share one flag for whether
 * anything is filtered.
 */
import { useState } from 'react';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { userProposalStatuses } from '@/domain/enums/proposals';
import { ScanPage } from '@/features/scan/ScanPage';
import { SegmentedTabs } from '@/ui/choices/SegmentedTabs';
import { BareButton } from '@/ui/forms/BareButton';
import { SearchField } from '@/ui/forms/SearchField';
import { Note } from '@/ui/text/Note';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { ProposalList } from './ProposalList';

const SEARCH_DELAY_MS = 350;
/**
 * Each value is also the end of a translation key, so a new status turns into a tab by itself but
 * needs a text under scan.proposalStatus.
 */
const TABS = ['all', ...userProposalStatuses] as const;

/** "My proposals": all that the collector has proposed, and how each review stands. */
export function ScanProposalsScreen() {
  const { t } = useAppTranslation();
  const [tab, setTab] = useState<(typeof TABS)[number]>('all');
  const [text, setText] = useState('');
  // Trimmed before the delay, so typing a space after "quilt" leaves the value as it was and
  // starts no new search.
  const search = useDebouncedValue(text.trim(), SEARCH_DELAY_MS);
  // Reads the text as typed, not the delayed search, so the clear button reacts with the first
  // letter. A text of spaces alone doesn't count as a filter.
  const hasFilters = tab !== 'all' || text.trim() !== '';

  // Resetting the two inputs is enough, since search and hasFilters are derived from them.
  const clearFilters = () => {
    setTab('all');
    setText('');
  };

  return (
    <ScanPage title={t('scan.myProposals')}>
      <YStack gap="2" px={16} pt="3" pb="1" borderBottomWidth={1} borderColor="borderMuted">
        <Note>{t('scan.myProposalsSubtitle')}</Note>
        <SearchField
          aria-label={t('scan.searchProposals')}
          placeholder={t('scan.searchProposalsPlaceholder')}
          maxLength={100}
          value={text}
          onChangeText={setText}
        />
        <SegmentedTabs
          tabs={TABS.map((value) => ({ value, label: t(`scan.proposalStatus.${value}`) }))}
          value={tab}
          onChange={setTab}
        />
        <BareButton
          self="flex-end"
          minH={44}
          px="2"
          rounded="3"
          disabled={!hasFilters}
          aria-disabled={!hasFilters}
          onPress={clearFilters}
        >
          <SizableText size="3" fontWeight="600" color={hasFilters ? 'primary' : 'textMuted'}>
            {t('scan.clearProposalFilters')}
          </SizableText>
        </BareButton>
      </YStack>
      <ProposalList status={tab === 'all' ? undefined : tab} search={search} hasFilters={hasFilters} />
    </ScanPage>
  );
}
