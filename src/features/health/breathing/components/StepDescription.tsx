/*
 * Shows the instruction of a step and hides it `FADE_MS` before the step's time is over. With an
 * `ms` of 4000, the fade out begins after 3600 ms.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';

const FADE_MS = 400;

/** The instruction for the current step. It fades in and out with the step. */
export function StepDescription({ label, ms }: { label: string; ms: number }) {
  const { text, typography } = useTokenizedTheme();
  const [isVisible, setIsVisible] = useState(true);
  // Runs once per mount, so a new step needs a new mount, for example through a new `key`.
  useEffect(() => {
    const timer = setTimeout(() => setIsVisible(false), ms - FADE_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Appear ms={FADE_MS} offsetAbove={-8} isVisible={isVisible}>
      <Text style={[typography.large_title_bold, styles.label, { color: text.text_heading }]}>{label}</Text>
    </Appear>
  );
}

const styles = StyleSheet.create({ label: { textAlign: 'center' } });
