/*
 * Shows a profile link as a QR code in a sheet and passes it on as a picture or as a plain link.
 * The code is drawn when the content mounts and kept in state; the card on the screen is also what
 * the image export reads, through a ref. Both ways of sharing run through one guarded action, so
 * they have one busy flag and one failure message between them. When no code can be drawn, the
 * picture can't be shared but the link still can.
 */
import Share2 from 'lucide-react-native/icons/share-2';
import { useRef, useState } from 'react';
import type Svg from 'react-native-svg';
import { SizableText, YStack } from 'tamagui';
import { MARKETING_SITE_URL } from '@/core/config';
import { captureMobileException } from '@/core/errors/capture';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { files } from '@/platform/files';
import { randomUuid } from '@/platform/random';
import { sharing } from '@/platform/share';
import { Button } from '@/ui/forms/Button';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { BusyIcon } from '@/ui/refresh/BusyIcon';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { SheetTitle } from '@/ui/sheet/SheetTitleRow';
import { Note } from '@/ui/text/Note';
import { buildProfileShareUrl } from '../profileLink';
import { useShareProfile } from '../useShareProfile';
import { QR_CARD, QrCard } from './QrCard';
import { exportPng, generateQr } from './qrDrawing';

/** How wide the card may be for each point of the screen's height, so that it shows whole above the buttons. */
const CARD_WIDTH_PER_HEIGHT = 0.36;

interface ProfileQrSheetProps {
  username: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** One's own profile link as a code, to show or to pass on. */
export function ProfileQrSheet({ username, open, onOpenChange }: ProfileQrSheetProps) {
  const { t } = useAppTranslation();
  // The content is keyed by username, so another name mounts it afresh. Its drawing lives in state
  // and would otherwise go on encoding the former link.
  return (
    <AppSheet open={open} onOpenChange={onOpenChange} label={t('profile.qr.title')} heightPercent={85}>
      <QrSheetContent key={username} username={username} onClose={() => onOpenChange(false)} />
    </AppSheet>
  );
}

function QrSheetContent({ username, onClose }: { username: string; onClose: () => void }) {
  const { t } = useAppTranslation();
  // The card takes the tightest of three widths. On a screen of 390 by 720 these are 320, 350 and
  // 259.2; rounded down to a multiple of 4 that gives 256, and a height of 320.
  const screen = useScreenSize();
  const shareProfile = useShareProfile();
  // Null as long as no card is mounted, which `shareAsImage` answers with an error.
  const card = useRef<Svg>(null);
  const draw = () => generateQr(buildProfileShareUrl(username, MARKETING_SITE_URL));
  // Passed as a function, so the link is encoded for the initial state and not again whenever the
  // busy flag or the failure message changes. The retry button calls `draw` itself and stores the
  // new result.
  const [drawing, setDrawing] = useState(draw);
  const [hasShareFailed, setHasShareFailed] = useState(false);

  const { run, isBusy } = useGuardedAction(async (form: 'image' | 'link') => {
    setHasShareFailed(false);
    try {
      // The await has to stay inside the `try`: a promise handed back without it would reject past
      // the `catch`, with neither a report nor a message.
      await (form === 'image' ? shareAsImage(card.current, t('profile.qr.shareImage')) : shareProfile(username));
    } catch (error) {
      captureMobileException(error, { operation: 'profile.shareQr' });
      setHasShareFailed(true);
    }
  });

  // A multiple of 4 gives a whole height, and so an export without seams.
  const width = 4 * Math.floor(Math.min(QR_CARD.width, screen.width - 40, screen.height * CARD_WIDTH_PER_HEIGHT) / 4);

  return (
    <>
      <InteractiveSheetScrollView tabIndex={0}>
        <YStack items="center" gap="3">
          <YStack gap="1" pt="2">
            <SheetTitle text="center">{t('profile.qr.title')}</SheetTitle>
            <Note text="center">{t('profile.qr.description')}</Note>
          </YStack>
          {drawing ? (
            <QrCard ref={card} drawing={drawing} username={username} width={width} />
          ) : (
            <>
              <FailureText>{t('profile.qr.generateError')}</FailureText>
              <Button variant="outlined" onPress={() => setDrawing(draw())}>
                {t('retry')}
              </Button>
            </>
          )}
        </YStack>
      </InteractiveSheetScrollView>
      <YStack gap="2">
        {hasShareFailed && <FailureText>{t('profile.qr.shareError')}</FailureText>}
        <Button
          theme="active"
          icon={isBusy ? BusyIcon : Share2}
          disabled={!drawing || isBusy}
          aria-busy={isBusy}
          onPress={() => void run('image')}
        >
          {t('profile.qr.shareImage')}
        </Button>
        <Button variant="outlined" disabled={isBusy} onPress={() => void run('link')}>
          {t('profile.qr.shareLink')}
        </Button>
        <Button variant="quiet" onPress={onClose}>
          {t('profile.qr.close')}
        </Button>
      </YStack>
    </>
  );
}

function FailureText({ children }: { children: string }) {
  return (
    <SizableText role="alert" size="3" lineHeight="19px" color="dangerText" text="center">
      {children}
    </SizableText>
  );
}

async function shareAsImage(card: Svg | null, dialogTitle: string): Promise<void> {
  // Throwing, rather than returning quietly, leads to the caller's `catch`, so the user learns
  // that nothing was shared.
  if (!card || !(await sharing.canShareFiles())) throw new Error('Profile QR sharing unavailable');
  // Left in the cache: the other app may read it long after the share sheet has closed.
  const uri = `${files.cacheFolder}profile-qr-${randomUuid()}.png`;
  // The order matters: the export must end before the write, and the write before the file is
  // offered. An export that times out or comes back empty throws first, so no file is written for
  // it.
  await files.writeBase64(uri, await exportPng(card), 'image/png');
  await sharing.shareFile(uri, { mimeType: 'image/png', UTI: 'public.png', dialogTitle });
}
