import { LegendList } from '@legendapp/list/react-native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppImage } from '@/ui/image/AppImage';

const COLUMNS = 3;
const GAP = 6;

function Card({ imageKey }: { imageKey: string }) {
  return (
    <View testID="card" style={styles.card}>
      <AppImage uri={`/pictures/${imageKey}/thumbnail.webp`} backgroundColor="#8882" containerStyle={styles.picture} />
    </View>
  );
}

// Made once: a style object that is new for every card costs as much as drawing it.
const styles = StyleSheet.create({
  card: { padding: GAP / 2 },
  picture: { width: '100%', aspectRatio: 5 / 7, borderRadius: 8 },
});

/** 5,000 cards in the list component of the card grids. */
export default function GridScreen() {
  const [imageKeys, setImageKeys] = useState<string[]>([]);
  useEffect(() => {
    void fetch('/cards.json')
      .then((answer) => answer.json())
      .then(setImageKeys);
  }, []);
  return (
    <View testID="grid" style={{ flex: 1 }}>
      <LegendList
        data={imageKeys}
        keyExtractor={(imageKey) => imageKey}
        numColumns={COLUMNS}
        estimatedItemSize={165}
        recycleItems
        style={{ flex: 1 }}
        renderItem={({ item }) => <Card imageKey={item} />}
      />
    </View>
  );
}
