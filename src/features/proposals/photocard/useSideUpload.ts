/*
 * Lets the user pick a picture, uploads it and passes the events on to the caller's handlers while
 * that upload is the current one. A counter in a ref decides this: an upload remembers its number,
 * and whatever raises the counter afterwards silences it.
 */
import { useEffect, useRef, useState } from 'react';
import { handleAsyncAction } from '@/core/errors/handleAsyncAction';
import { pickAndUploadScanImage } from '@/features/scan/photos/pickScanImage';
import type { ScanUploadResult } from '@/features/scan/photos/uploadScanImage';

interface SideUploadHandlers {
  onPicked: (uri: string) => void;
  onUploaded: (upload: ScanUploadResult) => void;
  onError: (error: unknown) => void;
}

/** Replaces one side of a card. Nothing is heard of an upload after `abandon`, a newer pick, or the screen's end. */
export function useSideUpload({ onPicked, onUploaded, onError }: SideUploadHandlers) {
  const [isUploading, setIsUploading] = useState(false);
  const generation = useRef(0);
  useEffect(() => () => void (generation.current += 1), []);

  const abandon = () => {
    generation.current += 1;
    setIsUploading(false);
  };

  const pick = () => {
    // Opening the picker doesn't raise the counter, so a cancelled pick leaves a running upload
    // alone. If that one has number 2, the next picked picture takes 3, and the older upload's
    // events no longer match.
    let own = generation.current;
    const isCurrent = () => own === generation.current;
    return pickAndUploadScanImage({
      onPicked({ uri }) {
        own = generation.current += 1;
        onPicked(uri);
      },
      setUploading(uploading) {
        if (isCurrent()) setIsUploading(uploading);
      },
      onUploaded(upload) {
        if (isCurrent()) onUploaded(upload);
      },
      onError(error) {
        if (!isCurrent()) return;
        // Also ends the uploading state here, since a later `setUploading(false)` of this upload
        // is no longer current and would be ignored.
        abandon();
        onError(error);
      },
    });
  };

  return { isUploading, abandon, pick: () => handleAsyncAction(pick, 'edit-proposal.onPress')() };
}
