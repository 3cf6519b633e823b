import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Adapt, type ColorTokens, Sheet, useAdaptContext } from 'tamagui';
import { getBottomSafeAreaPadding } from '@/ui/layout/safeArea';
import { GrabBar } from '@/ui/sheet/GrabBar';
import { SheetSurface } from '@/ui/sheet/SheetSurface';
import { useCloseOnBack } from '@/ui/sheet/useCloseOnBack';

export interface SelectAdaptSheetProps {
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
  snapPoints,
  position = 0,
  showHandle = false,
  backgroundColor = 'background',
}: SelectAdaptSheetProps) {
  const { bottom } = useSafeAreaInsets();
  const { open = false, onOpenChange } = useAdaptContext();
  useCloseOnBack(open, () => onOpenChange?.(false));

  return (
    <Adapt when>
      <Sheet modal snapPoints={snapPoints} position={position} disableDrag transition="quickLessBouncy">
        <Sheet.Overlay transition="quick" opacity="0.45 enter:0 exit:0" />
        <Sheet.Container paddingTop="2" paddingBottom={getBottomSafeAreaPadding({ bottomInset: bottom })}>
          <SheetSurface backgroundColor={backgroundColor} />
          {showHandle ? <GrabBar /> : null}
          <Sheet.ScrollView bounces={false} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
            <Adapt.Contents />
          </Sheet.ScrollView>
        </Sheet.Container>
      </Sheet>
    </Adapt>
  );
}
