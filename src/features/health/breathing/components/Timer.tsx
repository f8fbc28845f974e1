import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSecondsPassed, useSecondsUntil } from '@/base/helpers/countdown';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';
import { formatTimer } from '../../profile/logic/countdown';

interface Props {
  /** How long the session lasts; without it there is no end. */
  ms?: number;
  onEnd?: () => void;
}

function Left({ ms, onEnd }: Props & { ms: number }) {
  const [end] = useState(() => Date.now() + ms);
  return formatTimer(useSecondsUntil(end, onEnd));
}
const Passed = () => formatTimer(useSecondsPassed());

/** Counts a session down, or up where it has no end. */
export function Timer({ ms, onEnd }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Appear ms={400} style={styles.whole}>
      <Text style={[typography.subhead_bold, { color: text.text_body }]}>
        {t('BreatheExercise.sessionDuration')}
      </Text>
      <Text style={[typography.headline_bold, { color: text.text_heading }]}>
        {ms ? <Left ms={ms} onEnd={onEnd} /> : <Passed />}
      </Text>
    </Appear>
  );
}

const styles = StyleSheet.create({ whole: { alignItems: 'center', gap: 4, paddingBottom: 16 } });
