import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  analyticsCartOfferClosed,
  analyticsCartOfferPassed,
  analyticsCartOfferSeen,
} from '@/base/analytics/events/upselling';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import type { PharmacyProduct } from '../../data/types';
import { packsDue } from '../../shared/cartView';
import { ProductRow } from '../../shared/ProductRow';
import type { AnalyticsContext } from '../../shared/surroundings';
import { PayBar } from './PayBar';

interface Props {
  visible: boolean;
  products: readonly PharmacyProduct[];
  /** The shop's own. */
  title?: string;
  cart: PharmacyCart;
  page: AnalyticsContext['page'];
  onClose: () => void;
  onGoOn: () => void;
  /** Undefined while the cart is being read. */
  onReadAgain?: () => void;
}

const initiation_source = 'cart upselling popup';

/**
 * Products that others add, before the checkout. The close button leads on to it, a touch beside the sheet back to the
 * cart.
 */
export function CartUpsellModal({
  visible,
  products,
  title,
  cart,
  page,
  onClose,
  onGoOn,
  onReadAgain,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Added products stay in the open sheet: somebody may want more of them.
  const [wasVisible, setWasVisible] = useState(false);
  const [offered, setOffered] = useState({ products, title });
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setOffered({ products, title });
  }
  const heading = offered.title || t('MyCart.youMayAlsoLike');
  useEffect(() => {
    if (visible) analyticsCartOfferSeen();
  }, [visible]);

  function goOn() {
    analyticsCartOfferPassed(cart);
    onGoOn();
  }
  return (
    <BottomModal
      visible={visible}
      scrolls={false}
      onClose={onClose}
      onCloseButtonPress={() => {
        analyticsCartOfferClosed();
        onGoOn();
      }}
    >
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{heading}</OverlayTitle>
        <OverlayScroll>
          <ProductRow
            products={offered.products}
            around={{ page: { ...page, initiation_source }, section: heading }}
            isBesideCart
            isReported
          />
        </OverlayScroll>
        <View style={styles.bar}>
          <PayBar
            count={packsDue(cart)}
            amount={cartTotal(cart)}
            onReadAgain={onReadAgain}
            currency={cart.currency ?? ''}
            title={t('ProductDetail.proceedToCheckout')}
            onPress={goOn}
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
