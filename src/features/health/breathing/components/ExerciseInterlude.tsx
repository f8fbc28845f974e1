import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { LiveView } from '@/components/visibility/LiveView';
import { Appear } from '@/platform/movement/appear';

const FADE_MS = 400;
/** How long the name is visible before the countdown begins. */
const NAME_MS = 600;
const SECOND_MS = 1000;

/** Shows the name of the exercise, and counts down to its start. */
export function ExerciseInterlude({ name, onComplete }: { name: TextKey; onComplete: () => void }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const [countdown, setCountdown] = useState(4);
  const end = useEffectEvent(onComplete);
  useEffect(() => {
    const delays = [NAME_MS, ...[1, 2, 3].map(second => NAME_MS + FADE_MS + second * SECOND_MS)];
    const timers = delays.map((ms, index) => setTimeout(() => setCountdown(3 - index), ms));
    const endTimer = setTimeout(() => end(), delays.at(-1)! + FADE_MS);
    return () => [...timers, endTimer].forEach(clearTimeout);
  }, []);
  return (
    <Appear ms={FADE_MS} isVisible={countdown > 0} style={styles.whole}>
      <Text accessibilityRole="header" style={[typography.title_bold, { color: text.text_heading }]}>
        {t(name)}
      </Text>
      <LiveView style={styles.count}>
        {countdown < 4 && (
          <Appear ms={FADE_MS} offsetAbove={-8} style={styles.count}>
            <Text style={[typography.subhead_bold, { color: text.text_body }]}>
              {t('BreatheExercise.startingIn')}
            </Text>
            <Text style={[typography.title_bold, { color: text.text_heading }]}>
              {Math.max(countdown, 1)}
            </Text>
          </Appear>
        )}
      </LiveView>
    </Appear>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  count: { alignItems: 'center', minHeight: 64 },
});
