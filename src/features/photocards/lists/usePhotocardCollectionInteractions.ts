import { useCallback, useState } from 'react';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { buildPhotocardViewerHref, type PhotocardListContext } from '@/core/navigation/photocardViewerLink';
import type { Photocard } from '@/domain/records/photocards';
import { playImpactHaptic } from '@/platform/haptics';

/** Keep these the same objects from draw to draw: the handlers change with them, and every tile with the handlers. */
interface InteractionOptions<Item> {
  context?: PhotocardListContext;
  getPhotocard: (item: Item) => Photocard;
  getInitialMemberId?: (item: Item) => string | undefined;
  navigationSource: string | ((item: Item) => string);
}

/** A tap on a card opens the viewer within its list. A long press chooses it for the menu, which the caller shows. */
export function usePhotocardCollectionInteractions<Item>({
  context,
  getPhotocard,
  getInitialMemberId,
  navigationSource,
}: InteractionOptions<Item>) {
  const navigate = useNavigateIntent();
  // It outlasts the menu, which still shows its card while it slides away.
  const [selected, setSelected] = useState<{ photocard: Photocard; memberId?: string }>();
  const [isContextMenuOpen, setIsContextMenuOpen] = useState(false);

  const handlePhotocardPress = useCallback(
    (item: Item) => {
      const link = { photocardId: getPhotocard(item).id, context, initialMemberId: getInitialMemberId?.(item) };
      const source = typeof navigationSource === 'function' ? navigationSource(item) : navigationSource;
      navigate(buildPhotocardViewerHref(link), { preserveBackStack: true, source });
    },
    [context, getInitialMemberId, getPhotocard, navigate, navigationSource],
  );

  const handlePhotocardLongPress = useCallback(
    (item: Item) => {
      playImpactHaptic('medium');
      setSelected({ photocard: getPhotocard(item), memberId: getInitialMemberId?.(item) });
      setIsContextMenuOpen(true);
    },
    [getInitialMemberId, getPhotocard],
  );

  return {
    handlePhotocardPress,
    handlePhotocardLongPress,
    isContextMenuOpen,
    setIsContextMenuOpen,
    selectedPhotocard: selected?.photocard,
    selectedMemberId: selected?.memberId,
  };
}
