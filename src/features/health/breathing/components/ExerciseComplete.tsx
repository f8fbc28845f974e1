import { StyleSheet, Text } from 'react-native';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Appear } from '@/platform/movement/appear';

export function ExerciseComplete() {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Appear ms={400} offsetAbove={8} style={styles.whole}>
      <Graphic source={LoginImages.filledCheckedRadioIcon} style={styles.mark} />
      <Text accessibilityRole="header" style={[typography.title_bold, { color: text.text_heading }]}>
        {t('BreatheExercise.sessionComplete')}
      </Text>
    </Appear>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  mark: { width: 64, height: 64 },
});
