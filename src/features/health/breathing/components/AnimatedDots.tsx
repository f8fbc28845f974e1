import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Gradual } from '@/platform/movement';

const COUNT = 3;
const LIGHT_MS = 400;

/** Dots that light up one after another while a breath is held. */
export function AnimatedDots({ ms }: { ms: number }) {
  const { surface } = useTokenizedTheme();
  const [isLit, setIsLit] = useState(false);
  useEffect(() => {
    // Once they have been drawn dark: only a change takes its time.
    const light = setTimeout(() => setIsLit(true), 30);
    return () => clearTimeout(light);
  }, []);
  return (
    <View style={styles.row}>
      {Array.from({ length: COUNT }, (_, index) => (
        <Gradual
          key={index}
          of={['opacity']}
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
