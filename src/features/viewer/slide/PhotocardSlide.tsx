import { memo, useDeferredValue } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSignedInUserId } from '@/core/session/authStore';
import type { Photocard } from '@/domain/records/photocards';
import { AndroidBottomSafeAreaView } from '@/ui/layout/safeArea';
import { ActivePhotocardDetails } from '../details/ActivePhotocardDetails';
import { getFaceUris } from '../faces';
import { PhotocardMedia } from './PhotocardMedia';
import { PhotocardSlideHeader } from './PhotocardSlideHeader';
import { usePhotocardDetailImages } from './usePhotocardDetailImages';

interface PhotocardSlideProps {
  photocard: Photocard;
  /** Lets the user turn the card over. */
  enableVersoFlip: boolean;
  positionLabel?: string;
  /** False for the slides beside the current one, which show their card and no more. */
  isActive?: boolean;
  /** False for slides too far away to be seen soon. */
  shouldLoadImage?: boolean;
}

/** One card that fills the screen: a header, the card and, below it, its statuses and details. */
export const PhotocardSlide = memo(function PhotocardSlide({
  photocard: record,
  enableVersoFlip,
  positionLabel,
  isActive = true,
  shouldLoadImage = true,
}: PhotocardSlideProps) {
  const insets = useSafeAreaInsets();
  const userId = useSignedInUserId();
  const photocard = usePhotocardDetailImages(record, userId, isActive && shouldLoadImage);
  // The details are the costly part: they follow the frame that ends the swipe, and never hold up the next one.
  const showActions = useDeferredValue(isActive) && isActive;

  return (
    <AndroidBottomSafeAreaView bottomInset={insets.bottom} style={[styles.slide, { paddingTop: insets.top }]}>
      <PhotocardSlideHeader photocard={photocard} positionLabel={positionLabel} showActions={showActions} />
      {/* Also on a slide with nothing to scroll: a change of parent would draw the card anew after every swipe. */}
      <ScrollView showsVerticalScrollIndicator={false}>
        <PhotocardMedia
          // By the record as it came, so that a local copy of a picture doesn't turn the card back.
          key={JSON.stringify([userId, record.id, getFaceUris(record)])}
          photocard={photocard}
          shouldLoadImage={shouldLoadImage}
          enableVersoFlip={enableVersoFlip}
        />
        {showActions ? <ActivePhotocardDetails key={record.id} photocard={photocard} /> : null}
      </ScrollView>
    </AndroidBottomSafeAreaView>
  );
});

const styles = StyleSheet.create({ slide: { flex: 1 } });
