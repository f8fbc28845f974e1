import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** The points that a booking earns. `amount` is in whole minor units. */
export function PointsLine({ amount = 0 }: { amount?: number }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const perUnit = configValue(useSelector(appConfigSelector), 'secure_points');
  const points = Math.floor(Math.round(amount * perUnit) / 100);
  if (!(points > 0)) return null;
  return (
    <SensitiveView>
      <Text style={styles.points}>{t('ServicePage.points', { count: points })}</Text>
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
