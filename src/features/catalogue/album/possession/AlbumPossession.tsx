import Disc3 from 'lucide-react-native/icons/disc-3';
import { useState } from 'react';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { Button } from '@/ui/forms/Button';
import { AlbumPossessionSheet } from './AlbumPossessionSheet';

/** The button that says how many copies of an album the collector owns, and the sheet that it opens. */
export function AlbumPossession({ album }: { album: AlbumDetail }) {
  const { t } = useAppTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const count = album.possessionSummary?.totalQuantity;
  return (
    <>
      <Button variant="outlined" icon={Disc3} onPress={() => setIsOpen(true)}>
        {count ? t('album.possession.ownedCount', { count }) : t('album.possession.manage')}
      </Button>
      <AlbumPossessionSheet album={album} open={isOpen} onOpenChange={setIsOpen} />
    </>
  );
}
