/*
 * Connects the hook that holds an album's copies with a button and the sheet behind it. The hook's
 * summary feeds both, so a copy added in the sheet shows on the button as soon as the summary
 * changes. Only the open state is kept here.
 */
import Disc3 from 'lucide-react-native/icons/disc-3';
import { useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { Button } from '@/ui/forms/Button';
import { AlbumPossessionSheet } from './AlbumPossessionSheet';
import { useAlbumCopies } from './mutations';

/** The button that says how many copies of an album the collector owns, and the sheet that it opens. */
export function AlbumPossession({ album }: { album: AlbumDetail }) {
  const { t } = useAppTranslation();
  const { copies, addCopies, readAnew } = useAlbumCopies(album);
  const [isOpen, setIsOpen] = useState(false);
  const count = copies.totalQuantity;

  // Asks for a new read at each opening; the sheet doesn't wait for it and starts with the copies
  // at hand.
  const openSheet = () => {
    setIsOpen(true);
    readAnew();
  };

  return (
    <>
      <Button variant="outlined" icon={Disc3} onPress={openSheet}>
        {count ? t('album.possession.ownedCount', { count }) : t('album.possession.manage')}
      </Button>
      <AlbumPossessionSheet
        versions={album.versions}
        copies={copies}
        onAdd={addCopies}
        open={isOpen}
        onOpenChange={setIsOpen}
      />
    </>
  );
}
