import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  analyticsProductOfferClosed,
  analyticsProductOfferPassed,
  analyticsProductOfferSeen,
} from '@/base/analytics/events/upselling';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { joinLabels } from '@/components/visibility/joinLabels';
import { BottomModal } from '@/components/sheets/BottomModal';
import { lastKnownCart } from '../../data/cart';
import { cartItemsOf } from '../../data/pharmacyCart';
import type { ProductDetails } from '../../data/types';
import { smallPicture } from '../../logic/smallPicture';
import { ProductRow } from '../../shared/ProductRow';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { useCarousel } from '../../shared/useCarousel';
import { useUpselling } from '../logic/carouselRecords';
import { inCartOf } from '../logic/together';
import type { Bought } from '../logic/useAddingToCart';
import type { OpenAnother } from '../logic/useOpenAnother';
import type { Together } from '../logic/useTogether';
import { FbtSection } from './FbtSection';

interface Props {
  product: ProductDetails;
  bought: Bought;
  /** Products that are often bought with it. Without any, the shop's recommendations are shown. */
  together: Together;
  around: AnalyticsContext;
  onClose: () => void;
  onOpen: OpenAnother;
}

/** The sheet after a product was added: it confirms that, offers more products, and leads to the checkout. */
export function UpsellingBottomSheet({ product, bought, together, around, onClose, onOpen }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { products, refusal } = bought;
  const recommended = useUpselling();
  const companions = together.entries.map(entry => entry.product);
  const rail = useCarousel((!companions.length && recommended) || {});
  const known = useSelector(lastKnownCart);
  const cart = known ? cartItemsOf(known) : [];
  const { count, sum } = inCartOf([...companions, ...rail.products, ...products], cart);
  // The shop may have left out the product, or the lens for one eye. The sheet says why, and still offers others. Among
  // several the shop names it itself.
  const missing = products.filter(
    ({ sku, name }) => refusal?.unavailableSkus.includes(sku) && !refusal.data.message.includes(name),
  );
  const about = refusal ? joinLabels(...missing.map(({ name }) => name)) : product.name;

  const section = t(
    companions.length ? 'upsellingPopUpEventTypes.fbtUpselling' : 'upsellingPopUpEventTypes.pdpUpselling',
  );
  const { page_type } = around.page;
  useEffect(() => analyticsProductOfferSeen(product, page_type, section), []);

  const open: OpenAnother = (...pressed) => {
    onClose();
    onOpen(...pressed);
  };
  return (
    <BottomModal
      visible
      onClose={() => {
        analyticsProductOfferClosed(product, page_type, section);
        onClose();
      }}
    >
      <View style={styles.head}>
        <Graphic source={smallPicture(product)} style={styles.picture} />
        <View style={styles.texts}>
          <View style={styles.done}>
            {!refusal && <Graphic source={CommonImages.CHECK_WHITE} style={styles.check} />}
            <OverlayTitle style={styles.title}>
              {refusal?.data.message ?? t('ProductPage.isInCart')}
            </OverlayTitle>
          </View>
          {!!about && (
            <Text numberOfLines={2} style={styles.name}>
              {preventLineBreaks(about)}
            </Text>
          )}
        </View>
      </View>
      {companions.length > 0 && (
        <View style={styles.rail}>
          <FbtSection
            together={together}
            around={around}
            currency={product.currency}
            section={section}
            bought={refusal ? undefined : product.sku}
            onOpen={open}
          />
        </View>
      )}
      {rail.products.length > 0 && (
        <View style={styles.rail}>
          <Text accessibilityRole="header" style={styles.railTitle}>
            {rail.title || t('MyCart.youMayAlsoLike')}
          </Text>
          <ProductRow
            products={rail.products}
            analyticsContext={{ ...around, section }}
            isBesideCart
            onOpen={item => open(section, item, rail.products.indexOf(item))}
          />
        </View>
      )}
      <View style={styles.foot}>
        {count > 0 && (
          <View>
            <Text style={styles.count}>{t('EPharmacyCheckout.items', { count })}</Text>
            <Price amount={sum} currency={product.currency} />
          </View>
        )}
        <View style={styles.button}>
          <ThemedSubmitButton
            title={t('ProductPage.toCart')}
            onPress={() => {
              analyticsProductOfferPassed(product, page_type, section);
              onClose();
              navigate('TabBar', { screen: 'Cart' }, { pop: true });
            }}
          />
        </View>
      </View>
    </BottomModal>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
    picture: {
      width: 64,
      height: 64,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    texts: { flex: 1, gap: 4 },
    done: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    check: { width: 18, height: 18, tintColor: text.action },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    name: { ...typography.content_regular, color: text.text_body },
    rail: { gap: 8, paddingBottom: 16 },
    railTitle: { ...typography.content_bold, paddingHorizontal: 16, color: text.text_heading },
    foot: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      padding: 16,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
    },
    count: { ...typography.footer_medium, color: text.text_body },
    button: { width: '60%', marginStart: 'auto' },
  });
