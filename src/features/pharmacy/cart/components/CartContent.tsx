import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { endedVisit, isAskedIn } from '../../data/endedVisit';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { cartRecommendationSelector } from '@/server/configuration/appConfig';
import { ConsultationOffer } from '../../components/ConsultationOffer';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { cartView, withoutPromise } from '../../shared/cartView';
import type { AnalyticsContext } from '../../shared/surroundings';
import { CartBanners } from './CartBanners';
import { CouponList } from './CouponList';
import { ItemList } from './ItemList';
import { OrderSummary } from './OrderSummary';
import { PrescriptionPages } from './PrescriptionPages';
import { CartProductCarousels } from './CartProductCarousels';
import { LegendaryShoppingList } from './LegendaryShoppingList';
import { BottomTermAndConditions } from './BottomTermAndConditions';
import { AvailablePaymentOptions } from './AvailablePaymentOptions';
import { useCartPrescription } from '../logic/useCartPrescription';
import type { Selection } from '../logic/useSelection';

interface Props {
  cart: PharmacyCart;
  page: AnalyticsContext['page'];
  /** Set after a doctor's visit: whether the medicines were prescribed. */
  wasPrescribed?: boolean;
  selection: Selection;
  /** Nothing is delivered to the address in use. */
  isOutside: boolean;
  refetch: () => void;
  /** Drawn below the products. */
  children?: ReactNode;
}

type Place = 'topCartFiller' | 'fillerBelowShipments' | 'fillersBelowPromotions';

/** The products of the cart by delivery, with recommendations, coupons and the price. */
export function CartContent({ cart, page, wasPrescribed, selection, isOutside, refetch, children }: Props) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const notices = Styles(tokens);
  const rows = useSelector(cartRecommendationSelector);
  /** The configured rows of products, by their places in the cart. */
  const fillers = useFlag<Partial<Record<Place, string>>>(FLAGSMITH_FLAGS.CART_FILLER_POSITION) ?? {};
  const currency = cart.currency ?? '';
  const prescribed = useSelector(prescribedPacks, shallowEqual);
  const { groups, unprescribed, isRxOnly, charge } = cartView(cart, prescribed);
  // One prescription is for all deliveries that need any, so it is asked for once.
  const firstRx = groups.findIndex(({ kind }) => kind === 'rx');
  const prescription = useCartPrescription();
  // As long as its patient waits, products of a visit that has just ended need neither an uploaded prescription nor another
  // doctor.
  const visit = useSelector(endedVisit);
  const asked = unprescribed.filter(({ sku }) => isAskedIn(visit, sku));
  const lacking = visit?.hasGoneOn ? unprescribed : unprescribed.filter(item => !asked.includes(item));
  const toConsult = lacking.filter(item => item.is_show_consultation);
  const recommended = (location: Place) => (
    <CartProductCarousels
      rows={fillers[location]}
      page={{ ...page, location }}
      bgColor={tokens.surface.page_background}
    />
  );
  return (
    <>
      {wasPrescribed === false && toConsult.length > 0 && (
        <Text style={notices.notice}>{t('Cart.notPrescribed')}</Text>
      )}
      {!selection.isOn && cart.total_quantity > 1 && (
        <ThemedTransparentButton
          title={t('MyShoppingList.selectItems')}
          about={t('OrderSummary.products')}
          onPress={selection.start}
          buttonStyle={styles.select}
        />
      )}
      {recommended('topCartFiller')}
      {groups.map((group, index) => (
        <ItemList
          key={group.kind + index}
          group={isOutside ? withoutPromise(group) : group}
          currency={currency}
          charge={charge}
          around={{ page }}
          selection={selection}
        >
          {index === firstRx && (lacking.length > 0 || prescription.pages.length > 0) && (
            <PrescriptionPages prescription={prescription} lacking={lacking} />
          )}
          {index === firstRx &&
            [{ items: asked, visit }, { items: toConsult }].map(
              ({ items, visit: ended }, place) =>
                items.length > 0 && (
                  <View key={place} style={notices.offer}>
                    <ConsultationOffer
                      itemIds={items.map(({ sku }) => sku).join(',')}
                      referrerPage={GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_CART_DETAILS}
                      visit={ended}
                    />
                  </View>
                ),
            )}
        </ItemList>
      ))}
      {children}
      {recommended('fillerBelowShipments')}
      {!isRxOnly && <CouponList cart={cart} page="CART" onChange={refetch} />}
      {recommended('fillersBelowPromotions')}
      <CartProductCarousels rows={rows} page={page} bgColor={tokens.surface.surface_primary_light} />
      <LegendaryShoppingList page={page} />
      <CartBanners page={page} />
      {cartTotal(cart) !== undefined && <OrderSummary cart={cart} />}
      <AvailablePaymentOptions />
      <BottomTermAndConditions />
    </>
  );
}

const styles = StyleSheet.create({ select: { alignSelf: 'flex-end', minHeight: 44, marginVertical: -16 } });

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    notice: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 12,
      color: text.text_heading,
      backgroundColor: surface.surface_Rx_required,
    },
    offer: { borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
  });
