import { useEffect, useRef, useState } from 'react';
import { captureMobileException } from '@/core/errors/capture';
import { getCropWarning } from './cardBoundary';
import type { CommitEditedImage, EditorImage } from './editorImage';
import { detectCardBoundary } from './imageProcessor';

export type CropReviewImage = {
  id: string;
  /** Names the photo in the list of warnings. */
  label: string;
  /** Only a photo that was cropped is checked. */
  image: EditorImage;
  onCommit: CommitEditedImage;
};

/** The ids of the photos whose crop cuts the card. Gives up as soon as the check is no longer wanted. */
async function findClipped(images: readonly CropReviewImage[], isWanted: () => boolean): Promise<string[]> {
  const ids: string[] = [];
  for (const { id, image } of images) {
    if (!image.source || !image.edit) continue;
    const corners = await detectCardBoundary(image.source).catch((error: unknown) => {
      if (isWanted()) captureMobileException(error, { operation: 'image-editor.review_crop' });
      return null;
    });
    if (!isWanted()) break;
    if (getCropWarning(corners, image.edit)) ids.push(id);
  }
  return ids;
}

/** Checks the crops before `onSubmit` runs. When the photos change or the screen goes meanwhile, nothing is sent. */
export function useCropQualityReview(images: readonly CropReviewImage[], onSubmit: () => Promise<unknown>) {
  const key = JSON.stringify(images.map(({ id, image }) => ({ id, image })));
  const [clipped, setClipped] = useState<{ key: string; ids: string[] }>();
  const [checking, setChecking] = useState(false);
  const isRunning = useRef(false);
  const keyToConfirm = useRef<string>(null);
  const latest = useRef<{ key: string; onSubmit: typeof onSubmit }>(null);

  useEffect(() => {
    latest.current = { key, onSubmit };
    return () => {
      latest.current = null;
    };
  }, [key, onSubmit]);

  async function requestSubmit() {
    if (isRunning.current) return;
    isRunning.current = true;
    keyToConfirm.current = null;
    setChecking(true);
    try {
      const isWanted = () => latest.current?.key === key;
      const ids = await findClipped(images, isWanted);
      setChecking(false);
      if (!isWanted()) return;
      setClipped({ key, ids });
      if (ids.length > 0) keyToConfirm.current = key;
      else await latest.current?.onSubmit();
    } finally {
      isRunning.current = false;
    }
  }

  async function continueAnyway() {
    if (keyToConfirm.current !== key) return;
    keyToConfirm.current = null;
    setClipped(undefined);
    await latest.current?.onSubmit();
  }

  const warnings = clipped?.key === key ? images.filter(({ id }) => clipped.ids.includes(id)) : [];
  return { warnings, checking, requestSubmit, continueAnyway };
}
