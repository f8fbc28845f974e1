import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSecondsUntil } from '@/base/helpers/countdown';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';
import { formatTimer } from '../../profile/logic/countdown';

/** Counts a session down. */
export function Timer({ ms, onEnd }: { ms: number; onEnd: () => void }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const [end] = useState(() => Date.now() + ms);
  const seconds = useSecondsUntil(end, onEnd);
  return (
    <Appear ms={400} style={styles.whole}>
      <Text style={[typography.subhead_bold, { color: text.text_body }]}>
        {t('BreatheExercise.sessionDuration')}
      </Text>
      <Text style={[typography.headline_bold, { color: text.text_heading }]}>{formatTimer(seconds)}</Text>
    </Appear>
  );
}

const styles = StyleSheet.create({ whole: { alignItems: 'center', gap: 4, paddingBottom: 16 } });
