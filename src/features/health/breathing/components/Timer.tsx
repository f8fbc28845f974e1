import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSecondsPassed, useSecondsUntil } from '@/base/helpers/countdown';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';
import { formatTimer } from '../../profile/logic/countdown';

interface Props {
  /** How long the session lasts. Without `ms`, it has no end. */
  ms?: number;
  onEnd?: () => void;
}

function RemainingTime({ ms, onEnd }: Props & { ms: number }) {
  const [endTime] = useState(() => Date.now() + ms);
  return formatTimer(useSecondsUntil(endTime, onEnd));
}
const ElapsedTime = () => formatTimer(useSecondsPassed());

/** Shows the remaining time of a session. If the session has no end, it shows the elapsed time. */
export function Timer({ ms, onEnd }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Appear ms={400} style={styles.whole}>
      <Text style={[typography.subhead_bold, { color: text.text_body }]}>
        {t('BreatheExercise.sessionDuration')}
      </Text>
      <Text style={[typography.headline_bold, { color: text.text_heading }]}>
        {ms ? <RemainingTime ms={ms} onEnd={onEnd} /> : <ElapsedTime />}
      </Text>
    </Appear>
  );
}

const styles = StyleSheet.create({ whole: { alignItems: 'center', gap: 4, paddingBottom: 16 } });
