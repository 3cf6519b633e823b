/*
 * Draws what the recipients query has to show: its loading or error state, an empty state, or a
 * list that loads further pages as its end comes near. Rows arrive as one flat array, and the
 * headings between them are worked out while rendering, by comparing neighbours. Choosing a row
 * hands the whole recipient to the parent, which then replaces this list with the confirmation.
 */
import { LegendList } from '@legendapp/list/react-native';
import type { UseInfiniteQueryResult } from '@tanstack/react-query';
import Users from 'lucide-react-native/icons/users';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useSafeFetchNextPage } from '@/core/query/useSafeFetchNextPage';
import type { DmRecipient } from '@/domain/records/chat';
import { BareButton } from '@/ui/forms/BareButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { EmptyState } from '@/ui/states/EmptyState';
import { NextPageFooter } from '@/ui/states/PagedListFooter';
import { UnansweredQuery } from '@/ui/states/UnansweredQuery';
import { Heading } from '@/ui/text/Heading';
import { RecipientAvatar } from './RecipientAvatar';

interface RecipientPickerBodyProps {
  /**
   * Its pages have already been joined into one array by the `select` of the query options.
   */
  query: UseInfiniteQueryResult<DmRecipient[]>;
  /** The search is long enough to narrow the list. */
  isFiltered: boolean;
  /** Left out while the search field is empty. */
  onClearSearch?: () => void;
  /**
   * Gets the whole record, so the confirmation can show name and avatar without another request.
   */
  onSelect: (recipient: DmRecipient) => void;
  onClose: () => void;
}

export function RecipientPickerBody({ query, isFiltered, onClearSearch, onSelect, onClose }: RecipientPickerBodyProps) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  // Shared by the end of the list and the retry button in the footer, so both ask for the next
  // page in the same way.
  const fetchNextPage = useSafeFetchNextPage(query);
  const recipients = query.data;

  // No data means that the first page is still loading or has failed. When a later page fails, the
  // earlier ones stay in `data`, so the list remains and the footer tells of the error.
  if (!recipients)
    return <UnansweredQuery query={query} errorMessage={t('chat.photocard.loadError')} onBack={onClose} />;
  // The title and the button follow different rules. With one letter in the field the list isn't
  // narrowed, so the title says that there are no recipients, yet the button to clear the search
  // is there.
  if (recipients.length === 0) {
    return (
      <EmptyState
        icon={Users}
        title={isFiltered ? t('chat.photocard.noSearchResults') : t('chat.photocard.noRecipients')}
        action={onClearSearch && { label: t('chat.photocard.clearSearch'), onPress: onClearSearch, isSecondary: true }}
      />
    );
  }

  // A heading appears wherever `isRecent` differs from the row before. For true, true, false the
  // rows 0 and 2 get one: row 0 has no predecessor, and undefined differs from both booleans. This
  // relies on the recent ones arriving in one block; mixed rows would repeat the headings.
  return (
    <LegendList
      data={recipients}
      // A row's section label depends on the row before it.
      extraData={recipients}
      keyExtractor={({ userId }) => userId}
      renderItem={({ item, index }) => (
        <RecipientRow
          recipient={item}
          startsSection={item.isRecent !== recipients[index - 1]?.isRecent}
          onSelect={onSelect}
        />
      )}
      recycleItems
      estimatedItemSize={60}
      maintainVisibleContentPosition={false}
      onEndReached={() => void fetchNextPage()}
      onEndReachedThreshold={0.4}
      ListFooterComponent={
        <NextPageFooter list={query} errorText={t('chat.photocard.loadError')} onRetry={fetchNextPage} />
      }
      keyboardShouldPersistTaps="handled"
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingBottom: getBottomSafeAreaPadding({ bottomInset: bottom }) }}
    />
  );
}

interface RecipientRowProps extends Pick<RecipientPickerBodyProps, 'onSelect'> {
  recipient: DmRecipient;
  startsSection: boolean;
}

/**
 * The avatar is laid over the button, in the 72 points that its left padding keeps free. It is
 * placed from the bottom, because a heading makes the row taller at the top and would shift
 * anything measured from there.
 */
function RecipientRow({ recipient, startsSection, onSelect }: RecipientRowProps) {
  const { t } = useAppTranslation();
  // Tells apart people who share a display name, both on the screen and in the button's spoken
  // label.
  const handle = `@${recipient.username}`;
  return (
    <YStack position="relative">
      {startsSection && (
        <Heading level={3} px={16} pt="3" pb="1" fontSize="3" color="textMuted">
          {recipient.isRecent ? t('chat.photocard.recent') : t('chat.photocard.followers')}
        </Heading>
      )}
      <BareButton
        aria-label={`${t('chat.photocard.selectRecipient', { name: recipient.displayName })}, ${handle}`}
        minH={60}
        pl={72}
        pr={16}
        bg="transparent hover:surfaceMuted"
        onPress={() => onSelect(recipient)}
      >
        <YStack flex={1} minW={0}>
          <SizableText size="5" lineHeight="22px" fontWeight="700" text="left" numberOfLines={1}>
            {/* The blank keeps the two lines apart where they are read as one text. */}
            {`${recipient.displayName} `}
          </SizableText>
          <SizableText size="3" lineHeight="18px" color="textMuted" text="left" numberOfLines={1}>
            {handle}
          </SizableText>
        </YStack>
      </BareButton>
      {/* Beside the button: voice control finds that by the words on it, and an initial isn't in its name. */}
      <YStack pointerEvents="none" position="absolute" l={16} b={8}>
        <RecipientAvatar recipient={recipient} />
      </YStack>
    </YStack>
  );
}
