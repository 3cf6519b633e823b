import { LegendList } from '@legendapp/list/react-native';
import { StyleSheet, View } from 'react-native';
import { AppImage } from '@/ui/image/AppImage';
import { useBenchCards } from '../useBenchCards';

// Made once: a style object that is new for every card costs as much as drawing it.
const styles = StyleSheet.create({
  list: { flex: 1 },
  card: { padding: 3 },
  picture: { width: '100%', aspectRatio: 5 / 7, borderRadius: 8 },
});

/** Nothing but the pictures, in the list component of the real grid. */
export default function BareGrid() {
  return (
    <LegendList
      data={useBenchCards()}
      keyExtractor={({ id }) => id}
      numColumns={3}
      estimatedItemSize={165}
      recycleItems
      style={styles.list}
      renderItem={({ item }) => (
        <View testID="card" style={styles.card}>
          <AppImage uri={item.imageVariants?.medium} backgroundColor="#8882" containerStyle={styles.picture} />
        </View>
      )}
    />
  );
}
