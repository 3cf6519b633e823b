import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';

const pictures: ImageSourcePropType[] = [
  require('../../../../assets/discovery/card-1.webp'),
  require('../../../../assets/discovery/card-2.webp'),
  require('../../../../assets/discovery/card-3.webp'),
  require('../../../../assets/discovery/card-4.webp'),
];

/** Height of a sample card, as a multiple of its width. */
export const CARD_RATIO = 1.48;

/** One of the cards that the tour plays with; they repeat after the fourth. */
export function SampleCard({ index, width }: { index: number; width: number }) {
  const size = { width, height: width * CARD_RATIO, borderRadius: Math.max(width * 0.08, 4) };
  return <Image source={pictures[index % pictures.length]} style={[styles.card, size]} />;
}

const styles = StyleSheet.create({ card: { backgroundColor: '#d9d9de' } });
