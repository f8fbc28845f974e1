import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Star } from '@/components/ratings/Star';
import { Stars } from '@/components/ratings/Stars';
import type { ProductReviews } from '../data/reviews';

const levels = [5, 4, 3, 2, 1] as const;

/** What people think of a product on average, and how many gave it each number of stars. */
export function RatingSummary({ rating = {} }: { rating?: ProductReviews['aggregateRating'] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { ratingValue = 0, reviewCount = 0, ratingsPercent = {} } = rating;
  return (
    <View style={styles.whole}>
      <View style={styles.average}>
        <Text style={styles.figure}>{ratingValue}</Text>
        <Stars value={ratingValue} size={16} />
        <Text style={styles.detail}>{t('Review.count', { count: reviewCount })}</Text>
      </View>
      <View style={styles.levels}>
        {levels.map(level => {
          const share = Math.round(ratingsPercent[`star${level}`] ?? 0);
          return (
            <View
              key={level}
              accessible
              accessibilityLabel={t('Review.share', { level, share })}
              style={styles.level}
            >
              <Star fill={share > 0} size={12} />
              <Text style={styles.number}>{level}</Text>
              <View style={styles.track}>
                <View style={[styles.bar, { width: `${share}%` }]} />
              </View>
              <Text style={styles.share}>{`${share}%`}</Text>
            </View>
          );
        })}
      </View>
    </View>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    average: {
      alignItems: 'center',
      gap: 4,
      paddingEnd: 16,
      borderEndWidth: 1,
      borderEndColor: border.border_default,
    },
    figure: { ...typography.large_title_bold, color: text.text_heading },
    detail: { ...typography.footer_medium, color: text.text_body },
    levels: { flex: 1, gap: 4 },
    level: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    number: { ...typography.footer_bold, width: 10, color: text.text_heading },
    track: {
      flex: 1,
      height: 6,
      overflow: 'hidden',
      borderRadius: 3,
      backgroundColor: colors.neutral_200,
    },
    bar: { height: 6, borderRadius: 3, backgroundColor: colors.status_alert_500 },
    share: { ...typography.footer_medium, width: 38, textAlign: 'right', color: text.text_body },
  });
