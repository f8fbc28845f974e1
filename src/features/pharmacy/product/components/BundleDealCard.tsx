/*
 * Lists the prices of a product's packs in one pressable card, headed by the highest saving among
 * them. Packs come ready from the parent, and the price of a single unit serves to work out what
 * the same quantity would cost without the deal. A press anywhere on the card first reports the
 * click and then calls the parent's onPress, which decides what opens. A remote flag can hide the
 * card.
 */
import Boxes from 'lucide-react-native/icons/boxes';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsBundleDealClick } from '@/base/analytics/events/pharmacy';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import type { PharmacyProduct, PriceTier } from '../../data/types';
import { priceNow } from '../../logic/priceNow';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductPageSection } from './ProductPageSection';

const packsIcon = lineIcon(Boxes);
const arrowIcon = mirroredInRTL(lineIcon(ChevronRight));

interface Props {
  product: PharmacyProduct;
  packs: readonly PriceTier[];
  analyticsContext: AnalyticsContext;
  onPress: () => void;
}

/**
 * Kept outside the component so that the hook receives the same object on every render.
 */
const visibilityFlag = { flag: FLAGSMITH_FLAGS.AE_APP_PROMOTIONS, keys: [FLAG_KEYS.BUNDLE_DEALS] };

/** The prices of a product's packs. A press opens the sheet to select a pack. */
export function BundleDealCard({ product, packs, analyticsContext, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { currency } = product;
  const currentPrice = priceNow(product);
  // Only an explicit false hides the card. If the flag has no value, the comparison fails and the
  // card stays visible.
  const isHidden = useEndFlagObject(visibilityFlag) === false;
  if (!packs.length || isHidden) return null;
  // Must come after the check for empty packs, because Math.max without arguments gives -Infinity,
  // which would end up in the text. For savings of 5, 12 and 30 the heading uses 30.
  const highestSaving = Math.max(...packs.map(({ amountSaved }) => amountSaved));

  // The product is placed after the spread, so it wins over a product field in the page's context,
  // should there be one.
  function open() {
    analyticsBundleDealClick({ ...analyticsContext.page, product });
    onPress();
  }
  // The earlier amount is the unit price times the quantity: at 20 a unit, a pack of 3 gets 60 to
  // compare with its own price. A missing or zero unit price is passed on as it is, without
  // multiplying. The quantity is also the row's key, so two packs of one product must not share
  // it.
  return (
    <ProductPageSection frame="rows">
      <Press onPress={open} pressedOpacity={0.6} style={styles.card}>
        <View style={styles.head}>
          <Graphic source={packsIcon} style={styles.icon} />
          <View style={styles.titles}>
            <Text style={styles.title}>{t('ProductPage.packs')}</Text>
            <Text style={styles.subTitle}>
              {t('ProductPage.saveUpTo', { amount: getPriceWithCurrency(highestSaving, currency) })}
            </Text>
          </View>
          <Graphic source={arrowIcon} style={styles.arrow} />
        </View>
        <View style={styles.line} />
        {packs.map(pack => (
          <View key={pack.quantity} style={styles.row}>
            <Text style={styles.text}>{t('BundleDeal.packItemsOFF', { ...pack, count: pack.quantity })}</Text>
            <Price
              amount={pack.price}
              previousAmount={currentPrice && currentPrice * pack.quantity}
              currency={currency}
              size="small"
            />
          </View>
        ))}
      </Press>
    </ProductPageSection>
  );
}

/**
 * The text grows to push the price to the far end of the row, and flexWrap lets the price drop to
 * the next line when both do not fit.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, paddingVertical: 16 },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: { width: 24, height: 24, tintColor: text.action },
    titles: { flex: 1, gap: 2 },
    title: { ...typography.content_bold, color: text.text_heading },
    subTitle: { ...typography.footer_medium, color: text.action },
    arrow: { width: 20, height: 20, tintColor: text.text_body },
    line: { borderTopWidth: 1, borderStyle: 'dashed', borderColor: border.border_information },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
    text: { ...typography.content_regular, flexGrow: 1, color: text.text_heading },
  });
