/*
 * Renders three header buttons for the current card: download, send by message and share. Each
 * takes its behaviour from a hook, and this component adds the icons, the labels and the state of
 * the message picker. The download button alone has a busy look, driven by the hook's
 * `isDownloading`.
 */
import Download from 'lucide-react-native/icons/download';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Share2 from 'lucide-react-native/icons/share-2';
import { useState } from 'react';
import { useTheme } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { DmPhotocardPickerSheet } from '@/features/chat/send-photocard/DmPhotocardPickerSheet';
import { usePhotocardDownload } from '@/features/photocards/menu/usePhotocardDownload';
import { usePhotocardShare } from '@/features/photocards/menu/usePhotocardShare';
import { useSendByMessage } from '@/features/photocards/menu/useSendByMessage';
import { HeaderIconButton } from '@/ui/header/HeaderIconButton';
import { AppSpinner } from '@/ui/states/AppSpinner';

/** The ways to take a card out of the app. */
export function ActiveHeaderActions({ photocard }: { photocard: Photocard }) {
  const { t } = useAppTranslation();
  // Icons take a plain colour value, so the theme token is resolved here once for all three.
  const color = useTheme().color.val;
  // While a download runs, the spinner is hidden from screen readers and the button's label
  // changes instead, so the state is still spoken.
  const { handleDownloadPress, isDownloading } = usePhotocardDownload(photocard);
  const share = usePhotocardShare(photocard.id);
  // The picker is mounted only while this is true, so it starts afresh at every opening and is
  // gone once it reports false.
  const [isMessageOpen, setIsMessageOpen] = useState(false);
  // The button doesn't set the flag itself: the hook is given the opening as a callback and
  // returns the press handler.
  const sendByMessage = useSendByMessage(() => setIsMessageOpen(true));

  return (
    <>
      <HeaderIconButton
        icon={isDownloading ? <AppSpinner aria-hidden /> : <Download size={20} color={color} />}
        ariaLabel={isDownloading ? t('photocard.downloading') : t('photocard.download')}
        isLoading={isDownloading}
        onPress={handleDownloadPress}
      />
      <HeaderIconButton
        icon={<MessageCircle size={20} color={color} />}
        ariaLabel={t('chat.photocard.action')}
        onPress={sendByMessage}
      />
      <HeaderIconButton
        icon={<Share2 size={20} color={color} />}
        ariaLabel={t('photocard.share')}
        onPress={handleAsyncAction(share, 'PhotocardSlide.handleShare')}
      />
      {isMessageOpen ? (
        <DmPhotocardPickerSheet photocard={photocard} open onOpenChange={setIsMessageOpen} contextSource="single" />
      ) : null}
    </>
  );
}
