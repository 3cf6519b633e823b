/*
 * Shows a counter for each version of an album, plus one for copies whose version isn't known, and
 * their total above. No quantity is stored here: the rows read the summary passed in, and a press
 * sends the version's key and a difference of 1 or -1 upwards. The number on screen changes only
 * when a new summary comes back down.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { Separator, SizableText, XStack } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import type { AlbumPossessionSummary, AlbumVersion } from '@/domain/records/catalogue';
import { playImpactHaptic } from '@/platform/haptics';
import { StepButton } from '@/ui/forms/StepButton';
import { AppSheet } from '@/ui/sheet/AppSheet';
import { InteractiveSheetScrollView } from '@/ui/sheet/InteractiveSheetScrollView';
import { Note } from '@/ui/text/Note';
import { getQuantity, MAX_COPIES, UNKNOWN_VERSION } from './quantities';

interface AlbumPossessionSheetProps {
  versions: AlbumVersion[];
  copies: AlbumPossessionSummary;
  /** Takes -1 for a copy less. */
  onAdd: (versionKey: string, difference: number) => void;
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** One counter for each version of an album. */
export function AlbumPossessionSheet({ versions, copies, onAdd, ...sheet }: AlbumPossessionSheetProps) {
  const { t } = useAppTranslation();
  // The row for an unknown version comes first and is there even if the album lists no versions.
  // Its id doubles as the key under which such copies are counted.
  const rows = [{ id: UNKNOWN_VERSION, version: t('album.possession.unknownVersion') }, ...versions];
  // Adds up the rows shown, so the total agrees with the counters beneath it: 1 unknown, 2 and 0
  // give 3.
  const count = rows.reduce((sum, { id }) => sum + getQuantity(copies, id), 0);

  return (
    <AppSheet {...sheet} label={t('album.possession.title')} showTitle>
      <Note mt="-3" aria-live="polite">
        {t('album.possession.total', { count })}
      </Note>
      <Separator borderColor="borderMuted" />
      <InteractiveSheetScrollView>
        {rows.map(({ id, version }) => (
          <QuantityRow
            key={id}
            label={version}
            isMuted={id === UNKNOWN_VERSION}
            quantity={getQuantity(copies, id)}
            onAdd={(difference) => {
              // Gives the same light tap for a copy more and a copy less. A disabled button
              // doesn't get here, so the limits stay silent.
              playImpactHaptic('light');
              onAdd(id, difference);
            }}
          />
        ))}
      </InteractiveSheetScrollView>
    </AppSheet>
  );
}

interface QuantityRowProps {
  label: string;
  isMuted: boolean;
  quantity: number;
  onAdd: (difference: number) => void;
}

/**
 * Keeps the quantity between 0 and the maximum by disabling the button that would leave that
 * range. At 1 both buttons work; at 0 the minus is off and the number is muted. The group label
 * tells screen readers which version the otherwise identical buttons belong to.
 */
function QuantityRow({ label, isMuted, quantity, onAdd }: QuantityRowProps) {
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
        onPress={() => onAdd(-1)}
      />
      <SizableText minW={36} size="5" fontWeight="700" text="center" color={quantity > 0 ? 'color' : 'textMuted'}>
        {quantity}
      </SizableText>
      <StepButton
        icon={Plus}
        label={t('trading.composer.increase')}
        disabled={quantity >= MAX_COPIES}
        onPress={() => onAdd(1)}
      />
    </XStack>
  );
}
