/*
 * Offers products in a sheet above a pay bar. The products and the title are copied when the sheet
 * opens, while the count and the amount in the bar follow the cart prop at each render. Both the
 * bar and the close button end in onContinue, but each reports its own analytics event first;
 * onClose is the way out that doesn't continue.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  analyticsCartOfferClosed,
  analyticsCartOfferCheckout,
  analyticsCartOfferSeen,
} from '@/base/analytics/events/upselling';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import type { PharmacyProduct } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { countPacks } from '../../shared/cartView';
import { ProductRow } from '../../shared/ProductRow';
import { PayBar } from './PayBar';

interface Props {
  visible: boolean;
  products: readonly PharmacyProduct[];
  /** The title from the shop. */
  title?: string;
  /**
   * Has to be the current cart, so that the bar includes what was added while the sheet is open.
   */
  cart: PharmacyCart;
  page: AnalyticsContext['page'];
  onClose: () => void;
  onContinue: () => void;
  /** Undefined while the cart is being read. */
  onRetry?: () => void;
}

/**
 * Used below as a shorthand property, so the name of this constant is also the key in the
 * analytics page. Renaming it would rename that key.
 */
const initiation_source = 'cart upselling popup';

/**
 * Recommended products before the checkout. The close button continues to the checkout, a press beside the sheet
 * returns to the cart.
 */
export function CartUpsellModal({
  visible,
  products,
  title,
  cart,
  page,
  onClose,
  onContinue,
  onRetry,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Added products stay in the open sheet, since the user may want more of them.
  const [wasVisible, setWasVisible] = useState(false);
  // The sheet renders this copy, not the props. Later changes of products or title have no effect
  // until the next opening.
  const [offered, setOffered] = useState({ products, title });
  // Setting state while rendering makes React render again before it shows anything, so the offer
  // of an earlier opening never flashes up as it could with an effect. The comparison ends the
  // cycle: going from false to true copies the offer once, further renders with true do nothing,
  // and going back to false only resets wasVisible.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setOffered({ products, title });
  }
  // With || an empty title falls back to the default text as well. The result also serves as the
  // section in analytics.
  const heading = offered.title || t('MyCart.youMayAlsoLike');
  // Depends on visible alone, so a change of the cart in the open sheet doesn't report the offer
  // again.
  useEffect(() => {
    if (visible) analyticsCartOfferSeen();
  }, [visible]);

  // Reports the cart as it is now, including products added in this sheet, before the parent takes
  // over.
  function continueToCheckout() {
    analyticsCartOfferCheckout(cart);
    onContinue();
  }
  return (
    <BottomModal
      visible={visible}
      scrolls={false}
      onClose={onClose}
      onCloseButtonPress={() => {
        // Doesn't go through continueToCheckout, so the analytics can tell this exit from a press
        // on the bar.
        analyticsCartOfferClosed();
        onContinue();
      }}
    >
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{heading}</OverlayTitle>
        <OverlayScroll>
          <ProductRow
            products={offered.products}
            analyticsContext={{ page: { ...page, initiation_source }, section: heading }}
            isBesideCart
            isReported
          />
        </OverlayScroll>
        <View style={styles.bar}>
          <PayBar
            count={countPacks(cart)}
            amount={cartTotal(cart)}
            onRetry={onRetry}
            currency={cart.currency ?? ''}
            title={t('ProductDetail.proceedToCheckout')}
            onPress={continueToCheckout}
          />
        </View>
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { flexShrink: 1, gap: 16, paddingBottom: 16 },
    title: { ...typography.title_bold, paddingHorizontal: 16, color: text.text_heading },
    bar: { paddingHorizontal: 16 },
  });
