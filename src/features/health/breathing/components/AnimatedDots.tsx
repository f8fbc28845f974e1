import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView } from '@/platform/movement';
import { useHasRendered } from '../logic/useHasRendered';

const COUNT = 3;
const LIGHT_MS = 400;

/** Dots that light up one after another while the user holds their breath. */
export function AnimatedDots({ ms }: { ms: number }) {
  const { surface } = useTokenizedTheme();
  const isLit = useHasRendered();
  return (
    <View style={styles.row}>
      {Array.from({ length: COUNT }, (_, index) => (
        <TransitionView
          key={index}
          properties={['opacity']}
          ms={LIGHT_MS}
          delayMs={Math.floor(ms / COUNT) * index}
          style={[styles.dot, { backgroundColor: surface.surface_primary, opacity: isLit ? 1 : 0.3 }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  dot: { width: 8, height: 8, margin: 5.6, borderRadius: 4 },
});
