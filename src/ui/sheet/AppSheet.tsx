import type { ReactNode } from 'react';
import { YStack } from 'tamagui';
import { GrabBar } from './GrabBar';
import { ModalSheet, type SheetControlProps } from './ModalSheet';
import { SheetOverlay } from './SheetOverlay';
import { SheetPanel } from './SheetPanel';
import { SheetTitleRow } from './SheetTitleRow';

interface AppSheetProps extends SheetControlProps {
  /** In percent of the screen; without it, the sheet is as high as its content. */
  heightPercent?: number;
  /** Shows the label as a heading, with a close button. */
  showTitle?: boolean;
  /**
   * A column with the sheet's margins. Put what may not fit into an `InteractiveSheetScrollView`; buttons after it stay
   * in sight, also above the keyboard.
   */
  children: ReactNode;
}

/**
 * The app's ordinary sheet. A drag down, a press on the backdrop, Back and Escape close it, and so does leaving its
 * screen; it opens above any sheet that is open already. Its content is mounted only while it shows, so what
 * must outlast a closing is the owner's state.
 *
 * On the phone the content is drawn at the app's root, outside its screen's contexts: pass in the route's parameters.
 */
export function AppSheet({ heightPercent, showTitle = false, children, ...sheet }: AppSheetProps) {
  return (
    <ModalSheet {...sheet}>
      <SheetOverlay />
      <SheetPanel label={sheet.label} heightPercent={heightPercent}>
        <GrabBar />
        <YStack flexGrow={1} flexShrink={1} minHeight={0} gap="3" paddingHorizontal="4">
          {showTitle ? <SheetTitleRow title={sheet.label} onClose={() => sheet.onOpenChange(false)} /> : null}
          {children}
        </YStack>
      </SheetPanel>
    </ModalSheet>
  );
}
