/*
 * Lays out the body of the cart: the deliveries first, then coupons, the price and the terms, with
 * rows of recommendations in between. The cart and the prescribed packs go through cartView, which
 * yields the deliveries and the products still without a prescription. Those products are then
 * divided by the visit that has just ended, which decides who is asked for a prescription and who
 * is offered a doctor. Both requests appear inside the first delivery of the kind 'rx'.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { cartRecommendationSelector } from '@/server/configuration/appConfig';
import { ConsultationOffer } from '../../components/ConsultationOffer';
import { endedVisit, isProductOfVisit } from '../../data/endedVisit';
import { cartTotal, type PharmacyCart } from '../../data/pharmacyCart';
import { prescribedPacks } from '../../logic/prescribedPacks';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { cartView, withoutDeliveryTime } from '../../shared/cartView';
import { useCartPrescription } from '../logic/useCartPrescription';
import type { Selection } from '../logic/useSelection';
import { AvailablePaymentOptions } from './AvailablePaymentOptions';
import { BottomTermAndConditions } from './BottomTermAndConditions';
import { CartBanners } from './CartBanners';
import { CartProductCarousels } from './CartProductCarousels';
import { CouponList } from './CouponList';
import { ItemList } from './ItemList';
import { LegendaryShoppingList } from './LegendaryShoppingList';
import { OrderSummary } from './OrderSummary';
import { PrescriptionPages } from './PrescriptionPages';

interface Props {
  cart: PharmacyCart;
  page: AnalyticsContext['page'];
  /** Set after a doctor's visit: whether the medicines were prescribed. */
  wasPrescribed?: boolean;
  /**
   * Shared by the button that starts selecting and by the lists of all deliveries, so one
   * selection spans the whole cart.
   */
  selection: Selection;
  /** Nothing is delivered to the selected address. */
  isOutside: boolean;
  /**
   * Called when the coupons change, since that can alter the price shown further down.
   */
  refetch: () => void;
  /** Drawn below the products. */
  children?: ReactNode;
}

/**
 * These names are also the keys in the value of the flag, so a name changed only here would no
 * longer find its row.
 */
type FillerPosition = 'topCartFiller' | 'fillerBelowShipments' | 'fillersBelowPromotions';

/** The products of the cart by delivery, with recommendations, coupons and the price. */
export function CartContent({ cart, page, wasPrescribed, selection, isOutside, refetch, children }: Props) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const notices = Styles(tokens);
  const rows = useSelector(cartRecommendationSelector);
  /** The configured rows of products, by their positions in the cart. */
  const fillers =
    useFlag<Partial<Record<FillerPosition, string>>>(FLAGSMITH_FLAGS.CART_FILLER_POSITION) ?? {};
  const currency = cart.currency ?? '';
  // shallowEqual compares the entries, so a newly built result with the same content doesn't draw
  // the cart again.
  const prescribed = useSelector(prescribedPacks, shallowEqual);
  const { groups, unprescribed, isRxOnly, charge } = cartView(cart, prescribed);
  // One prescription is for all deliveries that need one, so the cart asks for it only once.
  const firstRx = groups.findIndex(({ kind }) => kind === 'rx');
  const prescription = useCartPrescription();
  // As long as the patient waits for the doctor's decision, the products of a visit that has just ended need neither an
  // uploaded prescription nor another doctor.
  const visit = useSelector(endedVisit);
  // The products without a prescription that belong to the ended visit. They get their own offer
  // below, which receives the visit to continue.
  const waitingForVisit = unprescribed.filter(({ sku }) => isProductOfVisit(visit, sku));
  // Suppose A and B lack a prescription and A belongs to the visit. Normally only B remains here;
  // once hasGoneOn is set, both do. The check with includes compares the objects themselves, which
  // works because both lists come from the same array.
  const withoutPrescription = visit?.hasGoneOn
    ? unprescribed
    : unprescribed.filter(item => !waitingForVisit.includes(item));
  // A narrower list than the one above: a product without is_show_consultation can still ask for
  // an upload, but it brings no offer of a doctor.
  const toConsult = withoutPrescription.filter(item => item.is_show_consultation);
  // The location is added to the page, so the analytics can tell the rows apart. A position that
  // isn't configured gives undefined, for which CartProductCarousels draws nothing.
  const renderRecommendations = (location: FillerPosition) => (
    <CartProductCarousels
      rows={fillers[location]}
      page={{ ...page, location }}
      bgColor={tokens.surface.page_background}
    />
  );
  // The notice needs wasPrescribed to be exactly false, because undefined means that there was no
  // visit. Without an 'rx' delivery firstRx is -1, which matches no index, so neither the upload
  // nor the offers appear. The upload also stays visible while it has pages, even if no product
  // lacks a prescription any more. The summary is tied to a known total, not to its size, so a
  // total of 0 still shows it.
  return (
    <>
      {wasPrescribed === false && toConsult.length > 0 && (
        <Text style={notices.notice}>{t('Cart.notPrescribed')}</Text>
      )}
      {!selection.isActive && cart.total_quantity > 1 && (
        <ThemedTransparentButton
          title={t('MyShoppingList.selectItems')}
          itemName={t('OrderSummary.products')}
          onPress={selection.start}
          buttonStyle={styles.select}
        />
      )}
      {renderRecommendations('topCartFiller')}
      {groups.map((group, index) => (
        <ItemList
          key={group.kind + index}
          group={isOutside ? withoutDeliveryTime(group) : group}
          currency={currency}
          charge={charge}
          analyticsContext={{ page }}
          selection={selection}
        >
          {index === firstRx && (withoutPrescription.length > 0 || prescription.pages.length > 0) && (
            <PrescriptionPages prescription={prescription} lacking={withoutPrescription} />
          )}
          {index === firstRx &&
            [{ items: waitingForVisit, visit }, { items: toConsult }].map(
              ({ items, visit: visitToContinue }, key) =>
                items.length > 0 && (
                  <View key={key} style={notices.offer}>
                    <ConsultationOffer
                      itemIds={items.map(({ sku }) => sku).join(',')}
                      referrerPage={GA_EVENT_SCREEN_NAMES_EPHARMACY.MY_CART_DETAILS}
                      visit={visitToContinue}
                    />
                  </View>
                ),
            )}
        </ItemList>
      ))}
      {children}
      {renderRecommendations('fillerBelowShipments')}
      {!isRxOnly && <CouponList cart={cart} page="CART" onChange={refetch} />}
      {renderRecommendations('fillersBelowPromotions')}
      <CartProductCarousels rows={rows} page={page} bgColor={tokens.surface.surface_primary_light} />
      <LegendaryShoppingList page={page} />
      <CartBanners page={page} />
      {cartTotal(cart) !== undefined && <OrderSummary cart={cart} />}
      <AvailablePaymentOptions />
      <BottomTermAndConditions />
    </>
  );
}

/**
 * The button keeps a height of at least 44 for the finger, while the negative margins take 32 of
 * it from the layout. At that height it moves its neighbours apart by only 12.
 */
const styles = StyleSheet.create({ select: { alignSelf: 'flex-end', minHeight: 44, marginVertical: -16 } });

/**
 * These styles need the colours of the theme and are built in the component, unlike the fixed ones
 * above.
 */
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
