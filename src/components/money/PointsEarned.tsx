import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/** Tells the buyer how many loyalty points the payment earns. Renders nothing if there are none. */
export function PointsEarned({ points }: { points: number }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (!(points > 0)) return null;
  return (
    <SensitiveView>
      <Text style={styles.points}>{t('Checkout.pointsEarned', { count: points })}</Text>
    </SensitiveView>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    points: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 8,
      backgroundColor: surface.surface_loyalty_light,
      color: text.text_heading,
    },
  });
