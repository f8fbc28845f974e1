import Timer from 'lucide-react-native/icons/timer';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Star } from '@/components/ratings/Star';
import { BundleBadge } from '../../components/BundleBadge';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import { needsPrescription } from '../../logic/needsPrescription';
import { useTimeLeft } from '../logic/timeLeft';

const timerIcon = lineIcon(Timer);
const { BADGES, RATING } = ProductAutomationIds;

interface Props {
  product: ProductDetails;
  /** Scrolls to the reviews. */
  onPressRating: () => void;
}

/** The brand of a product, its badges for packs and offers, and its rating. */
export function RatingAndBadge({ product, onPressRating }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isBundled, avgRating = 0, reviewCount = 0, brandDetails } = product;
  const timeLeft = useTimeLeft(product.specialToDate);
  const hasPacks = isBundled && !needsPrescription(product);
  const hasTimer = !!timeLeft && isInStock(product);
  const rating = Number(avgRating).toFixed(1);
  if (!brandDetails && !hasPacks && !hasTimer && !avgRating) return null;
  return (
    <View style={styles.row}>
      {!!brandDetails && <Text style={styles.brand}>{preventLineBreaks(brandDetails.brandName)}</Text>}
      {!!hasPacks && (
        <View>
          <BundleBadge variant="large" />
        </View>
      )}
      {!!hasTimer && (
        <View accessible style={styles.timer}>
          <Graphic source={timerIcon} style={styles.icon} {...renderAutomationIDs(BADGES.TIMER)} />
          <Text style={styles.detail} {...renderAutomationIDs(BADGES.TIMER_TITLE)}>
            {t('ProductDetail.timerTextTitile')}
          </Text>
          <Text style={styles.figure} {...renderAutomationIDs(BADGES.TIME_LEFT)}>
            {timeLeft}
          </Text>
        </View>
      )}
      {avgRating > 0 && (
        <Press
          accessibilityLabel={t('ProductPage.rating', { rating, count: reviewCount })}
          onPress={onPressRating}
          pressedOpacity={0.6}
          style={styles.rating}
        >
          <Star fill size={16} />
          <Text style={styles.figure} {...renderAutomationIDs(RATING.VALUE)}>
            {rating}
          </Text>
        </Press>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Reserves the height of the rating, which is loaded later.
    row: {
      minHeight: 34,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      alignContent: 'center',
      gap: 8,
    },
    brand: { ...typography.content_semibold, color: text.action },
    timer: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      paddingHorizontal: 12,
      paddingVertical: 6,
      borderRadius: 16,
      backgroundColor: surface.surface_timer,
    },
    icon: { width: 16, height: 16, tintColor: text.text_body },
    detail: { ...typography.footer_medium, flexShrink: 1, color: text.text_body },
    figure: { ...typography.footer_bold, color: text.text_heading },
    // Always at the end of the row.
    rating: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      marginStart: 'auto',
      paddingHorizontal: 10,
      paddingVertical: 6,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
  });
