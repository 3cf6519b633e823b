import type { Photocard } from '@/domain/records/photocards';
import type { PhotocardContext } from '@/domain/schemas/photocardContext';
import { usePhotocardCollectionInteractions } from '@/features/photocards/lists/usePhotocardCollectionInteractions';
import { PhotocardContextMenuSheet } from '@/features/photocards/menu/PhotocardContextMenuSheet';

type CardActionOptions<Item> = Omit<Parameters<typeof usePhotocardCollectionInteractions<Item>>[0], 'context'> & {
  /** Names the menu in analytics. */
  menuSource: string;
};

/** For rows whose items are the cards themselves. */
export const getPhotocardIdentity = (photocard: Photocard) => photocard;

/** What a tap and a long press on a card do. The page draws `menu` beside its list. */
export function useCardActions<Item>(context: PhotocardContext, { menuSource, ...options }: CardActionOptions<Item>) {
  const interactions = usePhotocardCollectionInteractions({ context, ...options });
  return {
    onPress: interactions.handlePhotocardPress,
    onLongPress: interactions.handlePhotocardLongPress,
    menu: interactions.selectedPhotocard && (
      <PhotocardContextMenuSheet
        photocard={interactions.selectedPhotocard}
        context={context}
        initialMemberId={interactions.selectedMemberId}
        open={interactions.isContextMenuOpen}
        onOpenChange={interactions.setIsContextMenuOpen}
        navigationSource={menuSource}
      />
    ),
  };
}
