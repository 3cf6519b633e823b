import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { useEffect, useState } from 'react';
import { Separator, SizableText, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumDetail } from '@/domain/records/catalogue';
import { playImpactHaptic } from '@/platform/haptics';
import { StepButton } from '@/ui/forms/StepButton';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { Note } from '@/ui/text/Note';
import { useSetAlbumPossessionQuantity } from './mutations';
import { getAlbumPossessionQuantities, MAX_COPIES, type QuantitiesByVersion, UNKNOWN_VERSION } from './quantities';
import { createQuantitySaver } from './quantitySaver';

interface AlbumPossessionSheetProps {
  album: AlbumDetail;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** One counter for each version of an album. Keep it mounted while it is closed: changes are still being saved. */
export function AlbumPossessionSheet({ album, ...sheet }: AlbumPossessionSheetProps) {
  const { t } = useAppTranslation();
  const { quantities, change, forgetSaved } = useQuantities(album);
  const count = Object.values(quantities).reduce((sum, quantity) => sum + quantity, 0);
  const unknownVersion = t('album.possession.unknownVersion');

  return (
    <AppSheet {...sheet} label={t('album.possession.title')} showTitle onSettled={forgetSaved}>
      <Note mt="-3" aria-live="polite">
        {t('album.possession.total', { count })}
      </Note>
      <Separator borderColor="borderMuted" />
      <InteractiveSheetScrollView>
        {[{ id: UNKNOWN_VERSION, version: unknownVersion }, ...album.versions].map(({ id, version }) => (
          <QuantityRow
            key={id}
            label={version}
            isMuted={id === UNKNOWN_VERSION}
            quantity={quantities[id] ?? 0}
            onChange={(quantity) => change(id, quantity)}
          />
        ))}
      </InteractiveSheetScrollView>
    </AppSheet>
  );
}

function useQuantities(album: AlbumDetail) {
  const { mutateAsync } = useSetAlbumPossessionQuantity(album);
  // Kept after they are saved, too: the answer for another version may still bring an older number.
  const [chosen, setChosen] = useState<QuantitiesByVersion>({});
  const [saver] = useState(() =>
    createQuantitySaver({
      save: (versionKey, quantity) => mutateAsync({ versionKey, quantity }),
      onRefused: (versionKey) => setChosen(({ [versionKey]: _refused, ...others }) => others),
    }),
  );
  useEffect(() => () => saver.flush(), [saver]);

  return {
    quantities: getAlbumPossessionQuantities(album, chosen),
    change: (versionKey: string, quantity: number) => {
      playImpactHaptic('light');
      setChosen((current) => ({ ...current, [versionKey]: quantity }));
      saver.change(versionKey, quantity);
    },
    forgetSaved: () => setChosen(saver.getPending()),
  };
}

interface QuantityRowProps {
  label: string;
  isMuted: boolean;
  quantity: number;
  onChange: (quantity: number) => void;
}

function QuantityRow({ label, isMuted, quantity, onChange }: QuantityRowProps) {
  const { t } = useAppTranslation();
  return (
    <XStack role="group" aria-label={label} items="center" gap="2" py="1-5">
      <SizableText flex={1} size="4" lineHeight="20px" fontWeight="600" color={isMuted ? 'textMuted' : 'color'}>
        {label}
      </SizableText>
      <StepButton
        icon={Minus}
        label={t('trading.composer.decrease')}
        disabled={quantity <= 0}
        onPress={() => onChange(quantity - 1)}
      />
      <SizableText minW={36} size="5" fontWeight="700" text="center" color={quantity > 0 ? 'color' : 'textMuted'}>
        {quantity}
      </SizableText>
      <StepButton
        icon={Plus}
        label={t('trading.composer.increase')}
        disabled={quantity >= MAX_COPIES}
        onPress={() => onChange(quantity + 1)}
      />
    </XStack>
  );
}
