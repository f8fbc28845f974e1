/*
 * Shows how a product is rated: the average with its stars and the review count on one side, and a
 * bar for each number of stars on the other. `ratingOf` derives the three figures from the reviews
 * and the product, and the component just formats them. Each part copes with a missing figure by
 * itself, so a product can have a count without an average or bars.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Star } from '@/components/ratings/Star';
import { Stars } from '@/components/ratings/Stars';
import type { ProductReviews } from '../data/reviews';
import { ratingOf, percentageOf, STARS } from '../logic/rating';
import type { ReviewedProduct } from '../logic/reviewedProduct';
import { HorizontalProgressBar } from './HorizontalProgressBar';

const ids = ProductAutomationIds.RATING;

interface Props {
  reviews: ProductReviews;
  product: ReviewedProduct;
}

/** The average rating of a product, and the percentage of reviews for each number of stars. */
export function RatingSummary({ reviews, product }: Props) {
  const t = useText();
  // Kept in a variable, because the progress bar takes its colours as props and not from the style
  // sheet.
  const theme = useTokenizedTheme();
  const styles = Styles(theme);
  const { colors } = theme;
  // Without `average`, the number and the stars are left out, because zero stars would look like a
  // very bad rating. Without `percentages` there are no bars. The count is shown in both cases.
  const { average, count, percentages } = ratingOf(reviews, product);
  return (
    <View style={styles.summary}>
      <View style={styles.container}>
        {average !== undefined && (
          <>
            <Text style={styles.average}>{average.toFixed(1)}</Text>
            <Stars value={average} />
          </>
        )}
        <Text style={styles.count}>{t('Reviews.count', { count })}</Text>
      </View>
      <View style={styles.shares}>
        {(percentages ? STARS : []).map(stars => {
          // On a scale from 0 to 100, while the bar expects a fraction: 37.5 fills 0.375 of the
          // track.
          const share = percentageOf(percentages, stars);
          // Rounded for the text alone, so a share of 0.4 reads "0%" although its star is filled.
          // The rounded numbers needn't add up to 100: three equal shares read 33% each.
          const percent = `${Math.round(share)}%`;
          // `accessible` joins the row into one element, so a screen reader speaks the label once
          // instead of the number and the percentage separately.
          return (
            <View
              key={stars}
              accessible
              accessibilityRole="image"
              accessibilityLabel={`${t('Rating.stars', { count: stars })}: ${percent}`}
              style={styles.share}
            >
              <Star fill={share > 0} size={14} />
              <Text style={styles.number} {...renderAutomationIDs(ids.VALUE)}>
                {stars}
              </Text>
              <View style={styles.track}>
                <HorizontalProgressBar
                  progress={share / 100}
                  animated={false}
                  fillColor={colors.status_alert_500}
                  unfilledColor={colors.neutral_200}
                />
              </View>
              <Text style={styles.percent} {...renderAutomationIDs(ids.SHARE)}>
                {percent}
              </Text>
            </View>
          );
        })}
      </View>
    </View>
  );
}

/**
 * The bars ask for a width of 180. If that doesn't fit beside the average, `flexWrap` moves them
 * below it, and `flexGrow` lets them fill the line. The minimum widths of the number and the
 * percentage keep the tracks of different rows equally long, whether the text is "5%" or "100%".
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: 16,
      paddingVertical: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    container: { alignItems: 'center', gap: 4 },
    average: { ...typography.large_title_bold, color: text.text_heading },
    count: { ...typography.footer_medium, color: text.text_body },
    shares: { flexGrow: 1, flexBasis: 180, gap: 4 },
    share: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    number: { ...typography.footer_bold, minWidth: 10, color: text.text_heading },
    track: { flex: 1 },
    percent: { ...typography.footer_medium, minWidth: 36, textAlign: 'end', color: text.text_body },
  });
