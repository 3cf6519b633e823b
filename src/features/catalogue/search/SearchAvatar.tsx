import type { SearchEntityType } from '@/domain/enums/search';
import { UserAvatar } from '@/ui/image/UserAvatar';

interface SearchAvatarProps {
  type: SearchEntityType;
  name: string;
  image: string | null | undefined;
  size: number;
}

/** The picture beside a record's name: a cover stays square, everything else is round. */
export function SearchAvatar({ type, name, image, size }: SearchAvatarProps) {
  const user = { image, displayUsername: name };
  return <UserAvatar aria-hidden user={user} size={size} borderRadius={type === 'ALBUM' ? size / 6 : size} />;
}
