/*
 * Confirms in a bottom sheet that a product was added, or shows why the shop refused it, and
 * offers further products. These are the ones bought together with the product or, without any, a
 * configured carousel. The foot sums up the cart lines of the products the sheet is about and
 * leads to the cart. Seeing the sheet, closing it and going to the cart are reported with the same
 * page type and a section that tells which offer was shown. The parent owns the visibility: the
 * sheet is visible while mounted, and calls `onClose` before it leads elsewhere.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  analyticsProductOfferClosed,
  analyticsProductOfferCheckout,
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
import { BottomModal } from '@/components/sheets/BottomModal';
import { joinLabels } from '@/components/visibility/joinLabels';
import { lastKnownCart } from '../../data/cart';
import { cartItemsOf } from '../../data/pharmacyCart';
import type { ProductDetails } from '../../data/types';
import { smallPicture } from '../../logic/smallPicture';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductRow } from '../../shared/ProductRow';
import { useCarousel } from '../../shared/useCarousel';
import { getCartSummary } from '../logic/boughtTogether';
import { useUpselling } from '../logic/carouselRecords';
import type { AddedProducts } from '../logic/useAddToCart';
import type { BoughtTogether } from '../logic/useBoughtTogether';
import type { OpenRelatedProduct } from '../logic/useOpenRelatedProduct';
import { FbtSection } from './FbtSection';

interface Props {
  product: ProductDetails;
  /**
   * Its entries decide between the two offers: a single one is enough to leave out the carousel
   * and to change the section in reports.
   */
  addedProducts: AddedProducts;
  /** Products that are frequently bought together with this one. Without any, the shop's recommendations are shown. */
  boughtTogether: BoughtTogether;
  analyticsContext: AnalyticsContext;
  onClose: () => void;
  onOpen: OpenRelatedProduct;
}

/**
 * The sheet that opens after a product was added: it confirms this, offers more products, and has a link to the cart.
 */
export function UpsellingBottomSheet({
  product,
  addedProducts,
  boughtTogether,
  analyticsContext,
  onClose,
  onOpen,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // `refusal` switches the head of the sheet: with it, the shop's message replaces the
  // confirmation, the check mark is left out, and the product isn't passed on to the offer as
  // added.
  const { products, refusal } = addedProducts;
  const recommended = useUpselling();
  const relatedProducts = boughtTogether.entries.map(entry => entry.product);
  // The hook has to run at each render, so it gets an empty record when there are related products
  // or no configuration.
  const carousel = useCarousel((!relatedProducts.length && recommended) || {});
  const storedCart = useSelector(lastKnownCart);
  // Until a cart is known this is empty. The count is then 0, and the foot shows only the button.
  const cart = storedCart ? cartItemsOf(storedCart) : [];
  // Counts the cart's lines for the offered and the added products alike, so the sum grows when
  // the buyer adds something from the sheet. With 2 units of the added product, 1 of an offered
  // one and 4 of an unrelated one in the cart, the count is 3. A product that is in several of
  // these lists counts once, as the skus are put in a set.
  const { count, total } = getCartSummary([...relatedProducts, ...carousel.products, ...products], cart);
  // The shop may have left out the product, or the lens for one eye. In this case the sheet shows the reason, and still
  // offers other products. If there were several products, the shop's message may contain the name already.
  const unavailableProducts = products.filter(
    ({ sku, name }) => refusal?.unavailableSkus.includes(sku) && !refusal.data.message.includes(name),
  );
  // After a refusal only the products that were left out are named, without those that the message
  // names already. If lenses A and B were requested and only B is unavailable, B's name appears,
  // unless the message contains it. Without a refusal it is the name of the page's product, even
  // if several lenses were added.
  const productName = refusal ? joinLabels(...unavailableProducts.map(({ name }) => name)) : product.name;

  // This text is also the `section` of both product rows, so events from the rows and from the
  // sheet match.
  const section = t(
    relatedProducts.length
      ? 'upsellingPopUpEventTypes.fbtUpselling'
      : 'upsellingPopUpEventTypes.pdpUpselling',
  );
  const { page_type } = analyticsContext.page;
  // The empty list of dependencies reports the offer once per opening. Otherwise each change of
  // the cart or the selection would report it again.
  useEffect(() => analyticsProductOfferSeen(product, page_type, section), []);

  // Closes the sheet first, so that it doesn't stay over the page that opens. It calls the
  // parent's `onClose` directly and not the handler of the modal, which would also report that the
  // offer was closed.
  const openProduct: OpenRelatedProduct = (...args) => {
    onClose();
    onOpen(...args);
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
              {refusal ? preventLineBreaks(refusal.data.message) : t('ProductPage.isInCart')}
            </OverlayTitle>
          </View>
          {!!productName && <Text style={styles.name}>{preventLineBreaks(productName)}</Text>}
        </View>
      </View>
      {relatedProducts.length > 0 && (
        <View style={styles.rail}>
          <FbtSection
            boughtTogether={boughtTogether}
            analyticsContext={analyticsContext}
            currency={product.currency}
            section={section}
            addedSku={refusal ? undefined : product.sku}
            onOpen={openProduct}
          />
        </View>
      )}
      {carousel.products.length > 0 && (
        <View style={styles.rail}>
          <Text accessibilityRole="header" style={styles.railTitle}>
            {carousel.title || t('MyCart.youMayAlsoLike')}
          </Text>
          <ProductRow
            products={carousel.products}
            analyticsContext={{ ...analyticsContext, section }}
            isBesideCart
            onOpen={item => openProduct(section, item, carousel.products.indexOf(item))}
          />
        </View>
      )}
      <View style={styles.foot}>
        {count > 0 && (
          <View>
            <Text style={styles.count}>{t('EPharmacyCheckout.items', { count })}</Text>
            <Price amount={total} currency={product.currency} />
          </View>
        )}
        <View style={styles.button}>
          <ThemedSubmitButton
            title={t('ProductPage.toCart')}
            onPress={() => {
              // Going to the cart has its own event, so here too the parent's `onClose` is called
              // without the event for closing. `pop` returns to the tab bar that is already in the
              // stack, and doesn't put a second one on top.
              analyticsProductOfferCheckout(product, page_type, section);
              onClose();
              navigate('TabBar', { screen: 'Cart' }, { pop: true });
            }}
          />
        </View>
      </View>
    </BottomModal>
  );
}

/**
 * The automatic start margin keeps the button at the end of the foot when there is no count beside
 * it. `flexShrink` lets a long refusal wrap next to the picture and not run out of the sheet.
 */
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
