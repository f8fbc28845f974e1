import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { RadioGroup } from '@/components/choices/RadioGroup';

interface Props {
  /** What is rated, for screen readers. */
  label?: string;
  answer?: number;
  onClick: (score: number) => void;
}

const scores = Array.from({ length: 10 }, (_, index) => index + 1);

/** A score from 1 to 10. The labels of its ends are always in English, since the survey was calibrated with them. */
export function NumberRating({ label, answer, onClick }: Props) {
  const theme = useTokenizedTheme();
  const { width } = useWindowDimensions();
  const styles = Styles(theme);
  const { status_error_50, status_alert_50, status_success_50 } = theme.colors;
  const getBackground = (score: number) =>
    score <= 6 ? status_error_50 : score <= 8 ? status_alert_50 : status_success_50;
  return (
    <View style={styles.whole}>
      <RadioGroup accessibilityLabel={label} style={styles.row}>
        {scores.map(score => (
          <Press
            key={score}
            accessibilityRole="radio"
            // Larger hit areas would overlap the scores beside them.
            isLarge
            aria-checked={answer === score}
            accessibilityLabel={String(score)}
            onPress={() => onClick(score)}
            pressedOpacity={0.6}
            style={[
              styles.box,
              { width: Math.floor((width - 32) / 10), backgroundColor: getBackground(score) },
              score === 1 && styles.first,
              score === 10 && styles.last,
              answer === score && styles.chosen,
            ]}
          >
            <Text style={[styles.score, answer === score && styles.chosenScore]}>{score}</Text>
          </Press>
        ))}
      </RadioGroup>
      <View style={styles.ends}>
        <Text style={styles.end}>1- Not at all likely</Text>
        <Text style={styles.end}>10- Extremely likely</Text>
      </View>
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    row: { flexDirection: 'row', justifyContent: 'center' },
    box: {
      height: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderEndWidth: 1,
      borderColor: border.border_default,
    },
    first: { borderTopStartRadius: 8, borderBottomStartRadius: 8 },
    last: { borderEndWidth: 0, borderTopEndRadius: 8, borderBottomEndRadius: 8 },
    chosen: { backgroundColor: surface.surface_best_seller },
    score: { ...typography.subhead_bold, color: text.text_heading },
    chosenScore: { color: text.button_action },
    ends: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
    end: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
  });
