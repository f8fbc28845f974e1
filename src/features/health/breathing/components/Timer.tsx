import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';
import { formatTimer } from '../../profile/logic/countdown';

/** Counts a session down. */
export function Timer({ ms, onEnd }: { ms: number; onEnd: () => void }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const [passed, setPassed] = useState(0);
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    const start = Date.now();
    const tick = setInterval(() => {
      const now = Math.round((Date.now() - start) / 1000) * 1000;
      setPassed(now);
      if (now < ms) return;
      clearInterval(tick);
      end();
    }, 1000);
    return () => clearInterval(tick);
  }, []);
  return (
    <Appear ms={400} style={styles.whole}>
      <Text style={[typography.subhead_bold, { color: text.text_body }]}>
        {t('BreatheExercise.sessionDuration')}
      </Text>
      <Text style={[typography.headline_bold, { color: text.text_heading }]}>
        {formatTimer((ms - passed) / 1000)}
      </Text>
    </Appear>
  );
}

const styles = StyleSheet.create({ whole: { alignItems: 'center', gap: 4, paddingBottom: 16 } });
