/*
 * Shows the menu of one card and leads on to sharing, messaging, downloading, the viewer and
 * reporting. The caller owns `open`, while `CardMenu` keeps the state of the report and message
 * sheets. A choice usually runs through `closeAnd`, which asks the caller to close the menu before
 * the action starts. The follow-up sheets are siblings of the menu's sheet, so they can be open
 * after it has closed.
 */
import type { LucideIcon } from 'lucide-react-native';
import Download from 'lucide-react-native/icons/download';
import Eye from 'lucide-react-native/icons/eye';
import Flag from 'lucide-react-native/icons/flag';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Share2 from 'lucide-react-native/icons/share-2';
import { useState } from 'react';
import { Separator, SizableText, useTheme } from 'tamagui';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { buildPhotocardViewerHref, type PhotocardViewerContext } from '@/core/navigation/photocardViewerLink';
import type { Photocard } from '@/domain/records/photocards';
import { DmPhotocardPickerSheet } from '@/features/chat/send-photocard/DmPhotocardPickerSheet';
import { PhotocardResume } from '@/features/collection/statuses/PhotocardResume';
import { playImpactHaptic } from '@/platform/haptics';
import { BareButton } from '@/ui/forms/BareButton';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { PhotocardReportSheet } from './PhotocardReportSheet';
import { usePhotocardDownload } from './usePhotocardDownload';
import { usePhotocardShare } from './usePhotocardShare';
import { useSendByMessage } from './useSendByMessage';

interface PhotocardContextMenuSheetProps {
  photocard: Photocard;
  /** The list that the card stands in, for the viewer to swipe through. */
  context?: PhotocardViewerContext;
  /**
   * Goes into the viewer's link, since an album can list the same card once for each member.
   */
  initialMemberId?: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Names the menu in the analytics of "View details". */
  navigationSource?: string;
}

/**
 * What a long press on a card offers. Keep it mounted while it is closed: the sheets that it leads on to, and a
 * report's draft, live here. Another card starts afresh.
 */
export function PhotocardContextMenuSheet(props: PhotocardContextMenuSheetProps) {
  // The key remounts `CardMenu` when the card's id changes, which drops its open sheets and draft.
  // New data for the same id keeps them.
  return <CardMenu key={props.photocard.id} {...props} />;
}

function CardMenu({
  photocard,
  context,
  initialMemberId,
  open,
  onOpenChange,
  navigationSource = 'photocard_context_menu',
}: PhotocardContextMenuSheetProps) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  const share = usePhotocardShare(photocard.id);
  // The menu closes when a download starts, but this hook stays mounted with it. Opened again
  // before the download ends, the menu shows the busy icon.
  const { handleDownloadPress, isDownloading } = usePhotocardDownload(photocard);
  const [isReportOpen, setIsReportOpen] = useState(false);
  const [isMessageOpen, setIsMessageOpen] = useState(false);

  // Returns a handler and runs nothing yet, so it can be called while drawing. On a press the menu
  // is told to close first, then the haptic plays, then the action runs.
  const closeAnd = (action: () => void) => () => {
    onOpenChange(false);
    playImpactHaptic('light');
    action();
  };

  // `closeAnd` is handed to the hook instead of the button, so the menu closes and the picker
  // opens only when the hook calls it.
  const sendByMessage = useSendByMessage(closeAnd(() => setIsMessageOpen(true)));

  // The back stack is kept only when the card was opened from a list. Without a `context` the
  // viewer gets the single card.
  const viewDetails = () =>
    navigate(buildPhotocardViewerHref({ photocardId: photocard.id, context, initialMemberId }), {
      preserveBackStack: context !== undefined,
      source: navigationSource,
    });

  // The report sheet stays mounted while closed, because its draft lives inside it. The message
  // picker is mounted only while it is open, so each opening starts with fresh state.
  return (
    <>
      <AppSheet open={open} onOpenChange={onOpenChange} label={t('photocard.details')}>
        <InteractiveSheetScrollView>
          <PhotocardResume photocard={photocard} />
          <Separator mt="3" mb="1" borderColor="borderMuted" />
          <SecondaryAction
            icon={Share2}
            label={t('photocard.share')}
            onPress={closeAnd(handleAsyncAction(share, 'PhotocardContextMenuSheet.handleShare'))}
          />
          <SecondaryAction icon={MessageCircle} label={t('chat.photocard.action')} onPress={sendByMessage} />
          <SecondaryAction
            icon={Download}
            label={t('photocard.download')}
            isLoading={isDownloading}
            onPress={closeAnd(handleDownloadPress)}
          />
          <SecondaryAction icon={Eye} label={t('photocard.viewDetails')} onPress={closeAnd(viewDetails)} />
          <SecondaryAction
            icon={Flag}
            iconColor="danger"
            label={t('photocard.report.action')}
            onPress={closeAnd(() => setIsReportOpen(true))}
          />
        </InteractiveSheetScrollView>
      </AppSheet>
      <PhotocardReportSheet photocardId={photocard.id} open={isReportOpen} onOpenChange={setIsReportOpen} />
      {isMessageOpen ? (
        <DmPhotocardPickerSheet
          photocard={photocard}
          open
          onOpenChange={setIsMessageOpen}
          contextSource={context?.type ?? 'single'}
        />
      ) : null}
    </>
  );
}

/**
 * `label` is both the visible text and the accessible name. `isLoading` puts a spinner in the
 * icon's place and marks the button as busy.
 */
interface SecondaryActionProps {
  icon: LucideIcon;
  iconColor?: 'color' | 'danger';
  label: string;
  isLoading?: boolean;
  onPress: () => void;
}

function SecondaryAction({ icon: Icon, iconColor = 'color', label, isLoading = false, onPress }: SecondaryActionProps) {
  // The icons take a plain colour and don't resolve theme tokens, so the token is turned into its
  // current value here.
  const color = useTheme()[iconColor].val;
  return (
    <BareButton
      aria-label={label}
      aria-busy={isLoading}
      minH={46}
      justify="flex-start"
      gap="3"
      mx="-2"
      px="3"
      rounded="3"
      bg="transparent hover:backgroundHover"
      outlineOffset={-2}
      onPress={onPress}
    >
      {isLoading ? <BusyIcon size={20} color={color} /> : <Icon size={20} color={color} />}
      <SizableText size="4" fontWeight="600">
        {label}
      </SizableText>
    </BareButton>
  );
}
