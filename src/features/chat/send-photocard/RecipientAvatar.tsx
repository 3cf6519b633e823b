import type { DmRecipient } from '@/domain/records/chat';
import { UserAvatar } from '@/ui/image/UserAvatar';

/** Always stands beside the name, so it says nothing to a screen reader. */
export function RecipientAvatar({ recipient: { image, username, displayName } }: { recipient: DmRecipient }) {
  return <UserAvatar user={{ image, username, displayUsername: displayName }} size="4" aria-hidden />;
}
