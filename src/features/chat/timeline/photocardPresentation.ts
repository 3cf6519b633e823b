/*
 * Picks what a photocard message shows: an unavailable card loses its picture and its link, but
 * keeps its names from the snapshot.
 */
import type { PhotocardAttachment } from '@/domain/records/chat';

export function resolvePhotocardMessagePresentation({ available, photocardId, snapshot }: PhotocardAttachment) {
  return {
    canOpen: available && !!photocardId,
    imageUri: (available && (snapshot.imageVariants?.medium || snapshot.image)) || undefined,
    title: snapshot.memberNames.join(', ') || snapshot.artistNames.join(', '),
    subtitle: snapshot.albumNames.join(', '),
  };
}
