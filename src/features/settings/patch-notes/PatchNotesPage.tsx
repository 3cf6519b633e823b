/*
 * Shows the release notes as an accordion with at most one note open, below the app's version.
 * Until there is data, UnansweredQuery stands in; afterwards a failed refresh leaves the notes
 * readable. The page alone knows which note is open: an item is told through isOpen and reports a
 * press through onToggle, so opening one closes the other. Pulling down refetches the same query.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Separator, SizableText, useTheme, View, XStack, YStack } from 'tamagui';
import { getServiceMessage } from '@/core/api/ApiError';
import { APP_VERSION } from '@/core/config';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { ListedPatchNote } from '@/domain/records/releases';
import { formatDate } from '@/ui/dates/formatDate';
import { BareButton } from '@/ui/forms/BareButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { useRefreshControl } from '@/ui/refresh/useRefreshControl';
import { useThemedRefreshControl } from '@/ui/refresh/useThemedRefreshControl';
import { SettingsGroup } from '@/ui/settings/SettingsSection';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { MarkdownText } from './MarkdownText';
import { usePatchNotes } from './queries';

export function PatchNotesPage() {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  const query = usePatchNotes();
  const { isRefreshing, triggerRefresh } = useRefreshControl(query.refetch);
  const refreshControl = useThemedRefreshControl(isRefreshing, triggerRefresh);
  // Null once the reader has closed them all.
  const [chosenId, setChosenId] = useState<string | null>();
  const { data: notes, error } = query;

  // Only missing data stops here. An empty list is truthy and reaches its own message below.
  if (!notes) {
    return <UnansweredQuery query={query} errorMessage={getServiceMessage(error)} />;
  }
  // Undefined means that nothing has been pressed yet, so the first note is open, even if a
  // refresh puts another one first. Null must not fall back in the same way, which rules out `??`
  // here. With notes 'a' and 'b', 'a' starts open; pressing it stores null and closes both, and
  // pressing 'b' then stores 'b'. An empty list gives undefined, which is harmless because there
  // is no item to compare.
  const openId = chosenId === undefined ? notes[0]?.id : chosenId;

  return (
    <ScrollView refreshControl={refreshControl}>
      <YStack gap="3" p="4" style={{ paddingBottom: getBottomSafeAreaPadding({ bottomInset: bottom }) }}>
        <SizableText size="3" color="textMuted">
          {t('settings.currentAppVersion', { version: APP_VERSION })}
        </SizableText>
        <Separator borderColor="borderMuted" />
        {notes.length === 0 && (
          <SizableText py="6" color="textMuted" text="center">
            {t('settings.noPatchNotes')}
          </SizableText>
        )}
        {notes.map((note) => (
          <PatchNoteAccordionItem
            key={note.id}
            note={note}
            isOpen={note.id === openId}
            onToggle={() => setChosenId(note.id === openId ? null : note.id)}
          />
        ))}
      </YStack>
    </ScrollView>
  );
}

type PatchNoteAccordionItemProps = { note: ListedPatchNote; isOpen: boolean; onToggle: () => void };

/**
 * Keeps no state of its own. The Markdown is mounted only while the note is open, so closed notes
 * are not parsed, and the check for content avoids an empty panel with a border.
 */
function PatchNoteAccordionItem({ note, isOpen, onToggle }: PatchNoteAccordionItemProps) {
  const theme = useTheme();
  // Capitalised because JSX takes a lower-case name for a built-in element.
  const Chevron = isOpen ? ChevronDown : ChevronRight;

  return (
    <SettingsGroup>
      <BareButton
        aria-expanded={isOpen}
        gap="3"
        p="4"
        bg="transparent hover:surfaceMuted"
        outlineOffset={-2}
        onPress={onToggle}
      >
        <YStack flex={1} minW={0} gap="1">
          <XStack flexWrap="wrap" items="baseline" columnGap="2">
            <SizableText size="7" lineHeight="26px" fontWeight="700">
              {note.version}
            </SizableText>
            <SizableText size="2" lineHeight="18px" color="textMuted">
              {formatDate(note.createdAt, 'PP')}
            </SizableText>
          </XStack>
          <SizableText size="4" lineHeight="20px" text="left">
            {note.summary}
          </SizableText>
        </YStack>
        <Chevron size={18} color={theme.textSubtle.val} />
      </BareButton>
      {isOpen && note.content ? (
        <View p="4" borderTopWidth={1} borderColor="borderMuted">
          <MarkdownText content={note.content} />
        </View>
      ) : null}
    </SettingsGroup>
  );
}
