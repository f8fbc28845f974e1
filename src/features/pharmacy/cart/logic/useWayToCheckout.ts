/*
 * Decides whether the cart can go to the checkout, and if not, which single obstacle the sheet
 * shows. The decision is made in one function that every resolving action calls again after its
 * own change, so no action needs to know what comes next. It looks at the cart and the account in
 * the store as they are at that moment, but at the delivery as it was rendered. Errors from any
 * step meet in the mutation that wraps them.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { endedVisit, isAskedIn } from '../../data/endedVisit';
import { analyticsBeginCheckout } from '@/base/analytics/events/pharmacyCheckout';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { LOGIN_FOR } from '@/features/person/shared/loginFor';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { createRxCart } from '../../data/aroundCart';
import { lastKnownCart } from '../../data/cart';
import type { CartItem, PharmacyCart } from '../../data/pharmacyCart';
import { resolveDeliveryAddress } from '../../logic/resolveDeliveryAddress';
import { prescribedPacks } from '../../logic/prescribedPacks';
import type { Delivery } from '@/features/places/shared/useDeliveryAddress';
import { cartSettled, saveForLater, takeRows, takeThese, withCustomer } from '../../shared/cart';
import { cartView, isForGuests } from '../../shared/cartView';
import { useGuestCheckout } from '../../shared/switches';
import type { AnalyticsContext } from '../../shared/surroundings';
import { initiationSource } from './initiationSource';
import { putOnSamePages } from './useCartPrescription';

/** What stands between the cart and its checkout. */
export type Obstacle = 'sold out' | 'too few' | 'prescription' | 'address' | 'more products';

interface Around {
  /**
   * Belongs to the render whose action was called, so an action that waits still sees the delivery
   * from before the wait.
   */
  delivery: Delivery;
  page: AnalyticsContext['page'];
  /** Whether there are products to offer before the checkout. */
  hasOffer: () => boolean;
}

const skusOf = (items: readonly CartItem[]) => items.map(({ sku }) => sku);
/**
 * Builds an object with the message under data, which the callers throw and the mutation hands to
 * errorToast.
 */
const closed = () => ({ data: { message: getLocalizedText('Cart.closed') } });
/**
 * A function and not a value, so that a call after an awaited change gets the cart that the store
 * has by then.
 */
const cartNow = () => lastKnownCart(store.getState());

/** From the cart to the checkout, past everything that would stop an order there. */
export function useWayToCheckout({ delivery, page, hasOffer }: Around) {
  const navigation = useNavigation();
  const takesGuests = useGuestCheckout();
  const [obstacle, setObstacle] = useState<Obstacle>();
  // Closes the sheet when a product is opened from it, so that going back leads to the cart.
  useWhileFocused(() => () => setObstacle(undefined));

  function open(cart: PharmacyCart, params?: { cartId: string; cartType: string }) {
    setObstacle(undefined);
    // Compares with false, so a cart that lacks the field may pass. The throw also keeps the begin
    // of a checkout from being reported.
    if (cart.checkout_enabled === false) throw closed();
    navigation.navigate('EPharmacyCheckout', { ...params, initiation_source: initiationSource() });
    analyticsBeginCheckout(cart, {
      ...page,
      pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      delivery_address_availability: `${!!delivery.address}`,
    });
  }

  const openMap = () =>
    navigation.navigate('EpharmLocationSelection', {
      isLogged: true,
      isFullAddressMandatory: true,
      routeToBeNavigated: 'Cart',
      navigateOnce: true,
    });

  /** Medicines on prescription alone have a cart of their own. */
  async function openForPrescription(cart: PharmacyCart, skus: string[]) {
    const wanted = { skus, cartId: cart.cart_id, page: 'CART' };
    // The answer is tested more strictly than in open: without an id, or without a truthy
    // checkout_enabled, the order stops.
    const part = await sendRequest(createRxCart, { params: withCustomer(wanted, true), showLoader: false });
    // Without a cart of its own the checkout would order the everyday one.
    if (!part?.cart_id || !part.checkout_enabled) throw closed();
    // Passes the id and type along, which the everyday cart does without.
    if (navigation.isFocused()) open(part, { cartId: part.cart_id, cartType: 'RX' });
  }

  // Each run ends at the first check that applies. If a cart has one sold-out and one scarce
  // product, the first run sets 'sold out'; after the sold-out one is taken out, the next run gets
  // as far as 'too few'.
  async function goOn(cart = cartNow(), isSure = false) {
    // Whoever has gone elsewhere meanwhile stays there.
    if (!cart || !navigation.isFocused()) return;
    const state = store.getState();
    const isGuest = !state.userReducer.loggedInUser.userId;
    const view = cartView(cart, prescribedPacks(state));
    const { groups, soldOut, scarce, unprescribed, onPrescription, isRxOnly } = view;
    // Comes before the checks of contents and address, so a guest who can't order is asked to sign
    // in before dealing with obstacles. The run ends there.
    if (isGuest && !isForGuests(cart, takesGuests)) {
      store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({ page: 'MyCart' }));
      return signInWithBiometrics({
        navigation,
        referrerPage: page.screen_name ?? '',
        loginFor: LOGIN_FOR.PHARMACY_CHECKOUT,
      });
    }
    // An action may have emptied the cart, in which case the sheet closes and the user stays where
    // they are.
    if (!groups.length) return setObstacle(undefined);
    // The address comes first: the button announces it, and the stock depends on it.
    if (delivery.isOutside || (!isGuest && !delivery.address && !delivery.error)) {
      // Sheet and map exclude each other: with addresses the sheet opens, without them the
      // obstacle is cleared and the map takes over.
      setObstacle(delivery.hasAddresses ? 'address' : undefined);
      if (!delivery.hasAddresses) openMap();
      return;
    }
    if (soldOut.length) return setObstacle('sold out');
    if (scarce.length) return setObstacle('too few');
    if (unprescribed.length) {
      // A missing visit doesn't rule out isAsked by itself, as its hasGoneOn is then undefined.
      // The asserted visit below therefore relies on isAskedIn being false without one.
      const visit = endedVisit(state);
      const isAsked = !visit?.hasGoneOn && unprescribed.some(({ sku }) => isAskedIn(visit, sku));
      return isAsked
        ? navigation.navigate('MounjaroAppointmentSummary', visit!)
        : setObstacle('prescription');
    }
    // A signed-in user without an address gets this far only with an error set. The address is
    // then resolved, and without a result the user has to choose one.
    if (delivery.error) {
      const place = await resolveDeliveryAddress(delivery);
      if (!navigation.isFocused()) return;
      if (!place) return setObstacle('address');
    }
    // Stands before the offer, which a cart with only prescription medicines therefore skips.
    if (isRxOnly) return openForPrescription(cart, skusOf(onPrescription));
    // Only skipOffer sets isSure. The other actions ask hasOffer again after their change.
    if (!isSure && hasOffer()) return setObstacle('more products');
    open(cart);
  }

  // Since the catch covers the whole step, an error thrown by goOn is shown in the same way as one
  // from the change before it.
  const act = useMutation(async (step: () => Promise<unknown>) => {
    try {
      await step();
    } catch (error) {
      errorToast(error);
    }
  });
  return {
    obstacle,
    close: () => setObstacle(undefined),
    isPending: act.isPending,
    start: () =>
      void act.mutate(async () => {
        // Waits for changes of the cart that are still underway.
        await cartSettled();
        // Called without a cart so that the default reads the store after the wait, not before it.
        await goOn();
      }),
    /** Goes on without offering more products. */
    skipOffer: () => void act.mutate(() => goOn(undefined, true)),
    // A rejected removal skips goOn, so the checks don't run on a cart that still has the rows.
    without: (items: readonly CartItem[]) => void act.mutate(async () => goOn(await takeRows(items))),
    /** The prescription that is attached names these, too. */
    onSamePages: (items: readonly CartItem[]) =>
      void act.mutate(async () => {
        // Has to come before goOn, which determines again what is unprescribed.
        putOnSamePages(skusOf(items));
        await goOn();
      }),
    take: (items: readonly CartItem[]) =>
      void act.mutate(async () => {
        // Awaited because goOn gets no cart here and reads the one in the store.
        await takeThese(items);
        await goOn();
      }),
    later: (items: readonly CartItem[]) =>
      void act.mutate(async () => {
        // The toast shows what the save returns, and the checks follow only after a successful
        // save.
        successToast(await saveForLater(items));
        await goOn();
      }),
  };
}
