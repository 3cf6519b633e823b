/*
 * Draws the window of slides that the controller keeps around the current card, and reports swipes
 * back to it. Indexes passed between the pager and the controller count within that window, while
 * the position label counts in the whole list. A spinner lies over the slides while the page
 * beyond the end being viewed is loading.
 */
import { useIsFocused } from 'expo-router';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { View } from 'tamagui';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { usePhotocardSingle } from '@/features/photocards/queries';
import { playSelectionHaptic } from '@/platform/haptics';
import { useScreenSize } from '@/ui/layout/useScreenSize';
import { Pager } from '@/ui/pager/Pager';
import { AppSpinner } from '@/ui/states/AppSpinner';
import { PhotocardSlide } from '../slide/PhotocardSlide';
import type { PhotocardViewerController } from './usePhotocardViewerController';

interface PhotocardViewerProps {
  viewerController: PhotocardViewerController;
  /**
   * Key of the active item. It is a plain string because CarouselView renders the viewer only when
   * there is such an item.
   */
  activeKey: string;
  totalCount: number;
}

/** The strip of slides around the current card. */
export function PhotocardViewer({ viewerController, activeKey, totalCount }: PhotocardViewerProps) {
  const { t } = useAppTranslation();
  const { width } = useScreenSize();
  const insets = useSafeAreaInsets();
  const isFocused = useIsFocused();
  // At item 26 of 30 the window starts at 21, so currentIndex is 5 while absoluteCurrentIndex
  // stays 26 if the list starts at place 0.
  const { items, currentIndex, absoluteCurrentIndex, isEdgeLoading, unlistedId } = viewerController;
  // A correction may be what took it out of the list.
  const { data: unlisted } = usePhotocardSingle(unlistedId ?? '');
  // Counted from one: absolute index 4 gives place 5, and if the total has meanwhile dropped to 4
  // the label reads 5 / 5.
  const place = absoluteCurrentIndex + 1;
  // A card that has just left the list may have been its last.
  const positionLabel = `${place} / ${Math.max(place, totalCount)}`;

  // With currentIndex 5, shouldLoadImage is true for slides 4 to 6; the rest of the window goes
  // without. Only the current slide gets the label and the flip.
  return (
    <>
      <Pager
        glide
        items={items}
        getKey={(item) => item.key}
        activeKey={activeKey}
        width={width}
        enabled={isFocused}
        label={t('photocard.carousel')}
        hint={t('photocard.carouselHint')}
        onSettle={(_item, index) => {
          // Besides moving, this counts a swipe, which lets a page that failed earlier be
          // requested again.
          viewerController.setCurrentIndex(index);
          playSelectionHaptic();
        }}
        onPastEnd={viewerController.retryPage}
        renderPage={({ photocard }, index) => (
          <PhotocardSlide
            photocard={index === currentIndex && unlisted ? unlisted : photocard}
            positionLabel={index === currentIndex ? positionLabel : undefined}
            isActive={index === currentIndex}
            enableVersoFlip={index === currentIndex}
            shouldLoadImage={Math.abs(index - currentIndex) <= 1}
          />
        )}
      />
      {isEdgeLoading ? (
        <View position="absolute" l={0} r={0} b={insets.bottom + 24} items="center" pointerEvents="none">
          <View p="2" rounded={1000} bg="surfaceSubtle" boxShadow="0 2px 12px shadowColor">
            <AppSpinner />
          </View>
        </View>
      ) : null}
    </>
  );
}
