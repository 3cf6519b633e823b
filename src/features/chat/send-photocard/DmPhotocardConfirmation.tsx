/*
 * Draws the last step before a card is sent: the recipient, the card, a note field and the send
 * button. It holds no state of its own. The note and the sending flag come in as props, and typing
 * or pressing the button goes straight out through the callbacks, so the parent decides what
 * becomes of both.
 */
import Send from 'lucide-react-native/icons/send';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SizableText, XStack, YStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { PHOTOCARD_NOTE_MAX_LENGTH } from '@/domain/enums/chat';
import type { DmRecipient } from '@/domain/records/chat';
import type { Photocard } from '@/domain/records/photocards';
import { PhotocardResume } from '@/features/collection/statuses/PhotocardResume';
import { FormScrollView } from '@/platform/keyboard';
import { CountedTextField } from '@/ui/forms/CountedTextField';
import { MainButton } from '@/ui/forms/MainButton';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { RecipientAvatar } from './RecipientAvatar';

/**
 * Given to the scroll view as extra room on account of the send button, which stands below it as a
 * sibling and doesn't scroll along. A change to the button's height or padding should be matched
 * here.
 */
const SEND_BAR_HEIGHT = 72;

interface DmPhotocardConfirmationProps {
  photocard: Photocard;
  recipient: DmRecipient;
  /**
   * Just as typed; blanks at its ends are cut when the message is built.
   */
  note: string;
  onNoteChange: (note: string) => void;
  /**
   * Stays true after a success while the sheet closes, and falls back to false after an error, so
   * that the user can try again.
   */
  isSending: boolean;
  onSend: () => void;
}

/** The last look at who gets which card, with room for a note. */
export function DmPhotocardConfirmation({
  photocard,
  recipient,
  note,
  onNoteChange,
  isSending,
  onSend,
}: DmPhotocardConfirmationProps) {
  const { t } = useAppTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <FormScrollView extraRoom={SEND_BAR_HEIGHT} style={{ flex: 1 }}>
        <YStack gap="4" px={16} pt="2">
          <XStack items="center" gap="3">
            <RecipientAvatar recipient={recipient} />
            <SizableText flex={1} size="5" fontWeight="700" numberOfLines={1}>
              {recipient.displayName}
            </SizableText>
          </XStack>
          <PhotocardResume photocard={photocard} />
          <CountedTextField
            label={t('chat.photocard.noteLabel')}
            placeholder={t('chat.photocard.notePlaceholder')}
            value={note}
            onChangeText={onNoteChange}
            maxLength={PHOTOCARD_NOTE_MAX_LENGTH}
            rows={3}
          />
        </YStack>
      </FormScrollView>
      <YStack px={16} pt="2" pb={getBottomSafeAreaPadding({ bottomInset: bottom })}>
        <MainButton icon={isSending ? BusyIcon : Send} disabled={isSending} aria-busy={isSending} onPress={onSend}>
          {t('chat.photocard.send')}
        </MainButton>
      </YStack>
    </>
  );
}
