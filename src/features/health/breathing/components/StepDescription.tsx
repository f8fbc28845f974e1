import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';

const FADE_MS = 400;

/** What to do now. It comes and goes with its step. */
export function StepDescription({ label, ms }: { label: string; ms: number }) {
  const { text, typography } = useTokenizedTheme();
  const [isHere, setIsHere] = useState(true);
  useEffect(() => {
    const leave = setTimeout(() => setIsHere(false), ms - FADE_MS);
    return () => clearTimeout(leave);
  }, []);
  return (
    <Appear ms={FADE_MS} offsetAbove={-8} isVisible={isHere}>
      <Text style={[typography.large_title_bold, styles.label, { color: text.text_heading }]}>{label}</Text>
    </Appear>
  );
}

const styles = StyleSheet.create({ label: { textAlign: 'center' } });
