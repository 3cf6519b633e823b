/*
 * Takes the download of one photocard from press to outcome: it picks the image address, asks for
 * access to the photo library, saves the file and reports by toast or alert. `isDownloading` is
 * set for the length of a run; a press that finds it set does nothing, and it is also returned to
 * the caller.
 */
import { useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { Photocard } from '@/domain/records/photocards';
import { photoLibrary } from '@/platform/photo-library';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { useToast } from '@/ui/toast/useToast';
import { savePhotocardToGallery } from './savePhotocardToGallery';

/** Saves the card's front to the photo library, without a watermark, and tells how that went. */
export function usePhotocardDownload(photocard: Pick<Photocard, 'id' | 'image' | 'imageVariants'> | null | undefined) {
  const { t } = useAppTranslation();
  const { alert, toast } = useToast();
  const [isDownloading, setIsDownloading] = useState(false);

  // Sorts failures by words in the error's message, case-sensitively and with 'network' tested
  // first. A thrown value that isn't an `Error` gets the general text.
  const describeFailure = (error: unknown) => {
    const message = error instanceof Error ? error.message : '';
    if (message.includes('network')) return t('photocard.networkError');
    if (message.includes('permission')) return t('photocard.permissionError');
    return t('photocard.downloadFailed');
  };

  const performDownload = async () => {
    const url = resolveImageForSurface('download', photocard?.imageVariants, photocard?.image, false);
    // A second download would delete the file that the first is still saving.
    if (!photocard || !url || isDownloading) return;
    setIsDownloading(true);
    try {
      // A refusal ends the run before the first toast. The `finally` below still clears the flag,
      // so the collector can try again.
      if (!(await photoLibrary.requestPermission())) {
        alert({ title: t('error'), message: t('photocard.permissionDenied'), preset: 'error' });
        return;
      }
      toast({ title: t('photocard.downloading'), topic: 'download' });
      await savePhotocardToGallery(photocard.id, url);
      toast({
        title: t('photocard.downloadSuccess'),
        message: t('photocard.savedToGallery'),
        haptic: 'success',
        topic: 'download',
      });
    } catch (error) {
      alert({ title: t('error'), message: describeFailure(error), preset: 'error', haptic: 'error' });
    } finally {
      setIsDownloading(false);
    }
  };

  return {
    handleDownloadPress: handleAsyncAction(performDownload, 'use-photocard-download.performDownload'),
    isDownloading,
  };
}
