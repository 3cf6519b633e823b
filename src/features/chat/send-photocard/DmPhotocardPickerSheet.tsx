/*
 * Runs the two steps of sending a card inside one sheet: pick a recipient, then confirm with a
 * note. The chosen recipient decides which step is drawn, and clearing it leads back to the list.
 * Typed text passes through a delay into the recipients query, whose result the list body draws. A
 * successful send hides the sheet, and the parent is told after that, once the sheet has settled.
 */
import { useInfiniteQuery } from '@tanstack/react-query';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { useState } from 'react';
import { useTheme, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { DmRecipient } from '@/domain/records/chat';
import type { Photocard } from '@/domain/records/photocards';
import { SearchField } from '@/ui/forms/SearchField';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { HeaderDragSheet } from '@/ui/sheet/HeaderDragSheet';
import { SheetTitleRow } from '@/ui/sheet/SheetTitleRow';
import { SheetTitle } from '@/ui/sheet/SheetTitleRow';
import { useCloseOnBack } from '@/ui/sheet/useCloseOnBack';
import { useDebouncedValue } from '@/ui/timing/useDebouncedValue';
import { DmPhotocardConfirmation } from './DmPhotocardConfirmation';
import { useSendPhotocard } from './mutations';
import { createDmRecipientsQueryOptions, MIN_SEARCH_LENGTH } from './queries';
import { RecipientPickerBody } from './RecipientPickerBody';

const SEARCH_DELAY_MS = 350;

interface DmPhotocardPickerSheetProps {
  photocard: Photocard;
  open: boolean;
  /** Told once the sheet has left the screen. */
  onOpenChange: (open: boolean) => void;
  /** The kind of list that the card was sent from, for analytics; "single" outside any. */
  contextSource: string;
}

/** Sends a card to another collector without leaving it. Every opening starts empty. */
export function DmPhotocardPickerSheet({ open, ...props }: DmPhotocardPickerSheetProps) {
  // Unmounting is what empties the search, the recipient and the note, as all three are state of
  // the inner component. If the parent dropped `open` before being told, the sheet would vanish
  // without its closing motion.
  return open ? <OpenPickerSheet {...props} /> : null;
}

function OpenPickerSheet({ photocard, onOpenChange, contextSource }: Omit<DmPhotocardPickerSheetProps, 'open'>) {
  const { t } = useAppTranslation();
  // Apart from the parent's `open`: false here starts the closing, while the component stays
  // mounted until `onSettled` passes the end on.
  const [isShown, setIsShown] = useState(true);
  const [search, setSearch] = useState('');
  const [recipient, setRecipient] = useState<DmRecipient>();
  // Kept here and not in the confirmation, so that it outlasts a trip back to the list to choose
  // somebody else.
  const [note, setNote] = useState('');
  // Trimmed before the delay, so a blank after "jun" leaves the term, and with it the query, as it
  // was.
  const term = useDebouncedValue(search.trim(), SEARCH_DELAY_MS);
  const recipients = useInfiniteQuery(createDmRecipientsQueryOptions(term));
  const { mutate, isPending, isSuccess } = useSendPhotocard(photocard.id, contextSource);
  // Success counts as sending too. The button would otherwise come alive again while the sheet is
  // still closing, and a second press could send the card once more.
  const isSending = isPending || isSuccess;
  const close = () => setIsShown(false);
  const chooseAgain = () => setRecipient(undefined);
  // Takes over the back action just in the confirmation step, where it leads to the list. During a
  // send it is off, like the back button in the title.
  useCloseOnBack(isShown && recipient !== undefined && !isSending, chooseAgain);

  // The list body is keyed by the term: a new search mounts a new list, which starts at its top
  // instead of at the old scroll position.
  return (
    <HeaderDragSheet
      open={isShown}
      onOpenChange={setIsShown}
      onSettled={onOpenChange}
      label={t('chat.photocard.pickerTitle')}
      header={
        <YStack px={16}>
          {recipient ? (
            <ConfirmationTitle disabled={isSending} onBack={chooseAgain} />
          ) : (
            <SheetTitleRow title={t('chat.photocard.pickerTitle')} onClose={close} />
          )}
        </YStack>
      }
    >
      {recipient ? (
        <DmPhotocardConfirmation
          photocard={photocard}
          recipient={recipient}
          note={note}
          onNoteChange={setNote}
          isSending={isSending}
          onSend={() => mutate({ recipientId: recipient.userId, note }, { onSuccess: close })}
        />
      ) : (
        <>
          <YStack px={16} py="2">
            <SearchField value={search} onChangeText={setSearch} placeholder={t('chat.photocard.searchPlaceholder')} />
          </YStack>
          <RecipientPickerBody
            key={term}
            query={recipients}
            isFiltered={term.length >= MIN_SEARCH_LENGTH}
            onClearSearch={search ? () => setSearch('') : undefined}
            onSelect={setRecipient}
            onClose={close}
          />
        </>
      )}
    </HeaderDragSheet>
  );
}

function ConfirmationTitle({ disabled, onBack }: { disabled: boolean; onBack: () => void }) {
  const { t } = useAppTranslation();
  // The icon takes a plain colour value, not a theme token.
  const color = useTheme().color.val;
  return (
    <XStack items="center" gap="3">
      <HeaderIconButton
        ariaLabel={t('back')}
        icon={<ArrowLeft size={22} color={color} />}
        disabled={disabled}
        onPress={onBack}
      />
      <SheetTitle flex={1}>{t('chat.photocard.confirmTitle')}</SheetTitle>
    </XStack>
  );
}
