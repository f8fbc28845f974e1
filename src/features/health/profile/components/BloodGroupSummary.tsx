/*
 * Draws the blood group of an answer in the middle of a tinted disc, leaving the text itself to
 * BloodGroupCardView.
 */
import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { createAnswerTranslator, type Questions } from '../../logic/questions';
import type { Blood } from '../logic/answers';
import { BloodGroupCardView } from './answerCardViews';

interface Props {
  questions: Questions;
  value: Blood;
}

/** A large blood group, which others can also read at a glance. */
export function BloodGroupSummary({ questions, value }: Props) {
  const { colors } = useTokenizedTheme();
  return (
    <View style={[styles.disc, { backgroundColor: colors.status_error_50 }]}>
      <BloodGroupCardView record={{ blood: value }} translate={createAnswerTranslator(questions)} />
    </View>
  );
}

/**
 * The radius is half the height, so at the minimum width of 160 this is a circle. A longer text
 * widens it to a pill instead of being squeezed.
 */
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
