import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { wordsIn, type Questions } from '../../logic/questions';
import type { Blood } from '../logic/answers';
import { BloodGroupCardView } from './AnswersShown';

interface Props {
  questions: Questions;
  value: Blood;
}

/** A blood group that can be read at a glance, also by somebody else. */
export function BloodGroupSummary({ questions, value }: Props) {
  const { colors } = useTokenizedTheme();
  return (
    <View style={[styles.disc, { backgroundColor: colors.status_error_50 }]}>
      <BloodGroupCardView record={{ blood: value }} words={wordsIn(questions)} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    minWidth: 160,
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    marginTop: 32,
    paddingHorizontal: 24,
    borderRadius: 80,
  },
});
