import { Adapt, type ColorTokens, Sheet, useAdaptContext, View } from 'tamagui';
import { GrabBar } from '@/ui/sheet/GrabBar';
import { SheetOverlay } from '@/ui/sheet/SheetOverlay';
import { SheetPanel } from '@/ui/sheet/SheetPanel';
import { useCloseOnBack } from '@/ui/sheet/useCloseOnBack';
import { useCloseWithScreen } from '@/ui/sheet/useCloseWithScreen';

interface SelectAdaptSheetProps {
  /** Names the sheet for screen readers. */
  label: string;
  /** Heights in percent of the screen. */
  snapPoints: number[];
  /** Index of the height at which the sheet opens. */
  position?: number;
  showHandle?: boolean;
  backgroundColor?: ColorTokens;
}

/**
 * Makes a select show its choices in a sheet. Place it inside the `Select`, beside its trigger and content.
 */
export function SelectAdaptSheet({
  label,
  snapPoints,
  position = 0,
  showHandle = false,
  backgroundColor,
}: SelectAdaptSheetProps) {
  const { open = false, onOpenChange } = useAdaptContext();
  const close = () => onOpenChange?.(false);
  useCloseOnBack(open, close);
  useCloseWithScreen(open, close);

  return (
    <Adapt when>
      <Sheet
        modal
        snapPoints={snapPoints}
        position={position}
        disableDrag
        transition="quickLessBouncy"
        aria-label={label}
      >
        <SheetOverlay />
        <SheetPanel hidden={!open} label={label} heightPercent={snapPoints[position]} backgroundColor={backgroundColor}>
          {showHandle ? <GrabBar /> : <View paddingTop="2" />}
          <Sheet.ScrollView bounces={false} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
            <Adapt.Contents />
          </Sheet.ScrollView>
        </SheetPanel>
      </Sheet>
    </Adapt>
  );
}
