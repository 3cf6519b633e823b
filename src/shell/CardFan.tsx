import Sparkle from 'lucide-react-native/icons/sparkle';
import { StyleSheet, View } from 'react-native';

/** Three small cards, as on the app's icon: for pages that have no pictures of their own to show. */
export function CardFan() {
  return (
    <View style={styles.fan} aria-hidden>
      <View style={[styles.card, styles.rose]} />
      <View style={[styles.card, styles.mint]} />
      <View style={[styles.card, styles.dawn]}>
        <Sparkle size={26} strokeWidth={0} fill="#ffffff" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fan: { width: 112, height: 92, alignItems: 'center', justifyContent: 'center' },
  card: {
    position: 'absolute',
    width: 50,
    height: 70,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  rose: { backgroundColor: '#ff9cba', transform: [{ translateX: -20 }, { translateY: 3 }, { rotate: '-13deg' }] },
  mint: { backgroundColor: '#8fdccd', transform: [{ translateX: 20 }, { translateY: 3 }, { rotate: '13deg' }] },
  dawn: { backgroundColor: '#ffb9a3', borderWidth: 2, borderColor: '#ffffff' },
});
