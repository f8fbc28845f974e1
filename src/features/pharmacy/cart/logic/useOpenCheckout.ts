/*
 * Runs the cart through a fixed series of checks and either navigates onward or stops at the first
 * obstacle, which is held as state for the sheet. The actions that resolve an obstacle change the
 * cart or the prescription and then run the checks again from the top, so several obstacles are
 * dealt with one after another. Cart and account are read from the store when the checks start,
 * while the delivery comes from the render. The steps share one mutation, which turns their errors
 * into toasts.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { analyticsBeginCheckout } from '@/base/analytics/events/pharmacyCheckout';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { LOGIN_FOR } from '@/features/person/shared/loginFor';
import type { DeliveryAddressState } from '@/features/places/shared/useDeliveryAddress';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { lastKnownCart } from '../../data/cart';
import { endedVisit, isProductOfVisit } from '../../data/endedVisit';
import { createRxCart } from '../../data/otherCartRequests';
import type { CartItem, PharmacyCart } from '../../data/pharmacyCart';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { resolveDeliveryAddress } from '../../logic/resolveDeliveryAddress';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import {
  waitForCartChanges,
  saveForLater,
  removeCartRows,
  setCartQuantities,
  withCustomerAndZone,
} from '../../shared/cart';
import { cartView, canGuestCheckOut } from '../../shared/cartView';
import { useGuestCheckout } from '../../shared/switches';
import { initiationSource } from './initiationSource';
import { addToPrescriptionPages } from './useCartPrescription';
import { couponOf } from './usedCoupon';

/** An obstacle between the cart and the checkout. */
export type Obstacle = 'sold out' | 'too few' | 'prescription' | 'address' | 'more products';

interface OpenCheckoutParams {
  delivery: DeliveryAddressState;
  page: AnalyticsContext['page'];
  /** Whether there are products to offer before the checkout. */
  hasOffer: () => boolean;
}

const skusOf = (items: readonly CartItem[]) => items.map(({ sku }) => sku);
/**
 * Thrown rather than shown, so that nothing after it runs and the catch in the mutation passes it
 * to errorToast.
 */
const cartClosedError = () => ({ data: { message: getLocalizedText('Cart.closed') } });
/**
 * Reads the store at the time of the call, because a cart from the render could be outdated after
 * an awaited change.
 */
const currentCart = () => lastKnownCart(store.getState());

/** Opens the checkout from the cart, after the buyer has dealt with each obstacle to an order. */
export function useOpenCheckout({ delivery, page, hasOffer }: OpenCheckoutParams) {
  const navigation = useNavigation();
  const allowsGuests = useGuestCheckout();
  const [obstacle, setObstacle] = useState<Obstacle>();
  // Closes the sheet when a product is opened from it, so that going back leads to the cart.
  useWhileFocused(() => () => setObstacle(undefined));

  function showCheckout(cart: PharmacyCart, params?: { cartId: string; cartType: string }) {
    setObstacle(undefined);
    // Only an explicit false stops here; a cart without the field goes on. The obstacle is cleared
    // before this, so the sheet doesn't stay open with the error.
    if (cart.checkout_enabled === false) throw cartClosedError();
    navigation.navigate('EPharmacyCheckout', { ...params, initiation_source: initiationSource() });
    analyticsBeginCheckout(cart, {
      ...page,
      coupon: couponOf(cart)?.code,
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

  /** If a cart contains only medicines on prescription, they are ordered from a separate cart. */
  async function openForPrescription(cart: PharmacyCart, skus: string[]) {
    const params = { skus, cartId: cart.cart_id, page: 'CART' };
    // For this cart a missing checkout_enabled counts as closed, which is stricter than the test
    // in showCheckout.
    const rxCart = await sendRequest(createRxCart, {
      params: withCustomerAndZone(params, true),
      showLoader: false,
    });
    // Without the separate cart, the checkout would order the everyday one.
    if (!rxCart?.cart_id || !rxCart.checkout_enabled) throw cartClosedError();
    // The user may have left during the request, so the focus is tested again before navigating.
    if (navigation.isFocused()) showCheckout(rxCart, { cartId: rxCart.cart_id, cartType: 'RX' });
  }

  // An undefined cart selects the default, which is how skipOffer sets the second argument alone.
  // The order of the checks decides what the user sees: a cart with both a sold-out and a scarce
  // product stops at 'sold out', and 'too few' comes up in the next run.
  async function continueToCheckout(cart = currentCart(), skipsOffer = false) {
    // If the user has left the cart meanwhile, the checkout doesn't open.
    if (!cart || !navigation.isFocused()) return;
    const state = store.getState();
    const isGuest = !state.userReducer.loggedInUser.userId;
    const view = cartView(cart, prescribedPacks(state));
    const { groups, soldOut, scarce, unprescribed, onPrescription, isRxOnly } = view;
    if (isGuest && !canGuestCheckOut(cart, allowsGuests)) {
      store.dispatch(userPreferencesCreators.setEpharmacyMyCartRedirection({ page: 'MyCart' }));
      return signInWithBiometrics({
        navigation,
        referrerPage: page.screen_name ?? '',
        loginFor: LOGIN_FOR.PHARMACY_CHECKOUT,
      });
    }
    // Reached, for example, when the last products were removed from the sheet: it closes and no
    // checkout opens.
    if (!groups.length) return setObstacle(undefined);
    // The address comes first: the button announces it, and the stock depends on it.
    if (delivery.isOutside || (!isGuest && !delivery.address && !delivery.error)) {
      // A delivery.error alone doesn't lead here, since it is resolved further down. Without any
      // addresses to choose from, the sheet closes and the map opens instead.
      setObstacle(delivery.hasAddresses ? 'address' : undefined);
      if (!delivery.hasAddresses) openMap();
      return;
    }
    if (soldOut.length) return setObstacle('sold out');
    if (scarce.length) return setObstacle('too few');
    if (unprescribed.length) {
      // Without a visit, the negated hasGoneOn is true and the outcome rests on isProductOfVisit.
      // It must answer false then, because the navigation below asserts that there is a visit. One
      // matching product is enough to go there.
      const visit = endedVisit(state);
      const isWaitingForVisit =
        !visit?.hasGoneOn && unprescribed.some(({ sku }) => isProductOfVisit(visit, sku));
      return isWaitingForVisit
        ? navigation.navigate('MounjaroAppointmentSummary', visit!)
        : setObstacle('prescription');
    }
    // Resolving takes time, so it waits until the checks that can answer at once have passed.
    if (delivery.error) {
      const address = await resolveDeliveryAddress(delivery);
      if (!navigation.isFocused()) return;
      if (!address) return setObstacle('address');
    }
    // Returns before the offer is considered, so a cart with only prescription medicines goes on
    // without one.
    if (isRxOnly) return openForPrescription(cart, skusOf(onPrescription));
    if (!skipsOffer && hasOffer()) return setObstacle('more products');
    showCheckout(cart);
  }

  // A failing step ends in the toast and the promise still resolves, which lets the callers below
  // discard it with void.
  const mutation = useMutation(async (step: () => Promise<unknown>) => {
    try {
      await step();
    } catch (error) {
      errorToast(error);
    }
  });
  return {
    obstacle,
    close: () => setObstacle(undefined),
    isPending: mutation.isPending,
    openCheckout: () =>
      void mutation.mutateAsync(async () => {
        // Waits for changes of the cart that are still running.
        await waitForCartChanges();
        // The default cart is read as this call starts, so the call has to stay behind the wait.
        await continueToCheckout();
      }),
    /** Continues without offering more products. */
    skipOffer: () => void mutation.mutateAsync(() => continueToCheckout(undefined, true)),
    // The cart that the removal returns goes straight into the checks. If it returns undefined,
    // they read the store.
    removeAndContinue: (items: readonly CartItem[]) =>
      void mutation.mutateAsync(async () => continueToCheckout(await removeCartRows(items))),
    /** Call this if the attached prescription names these products too. */
    reusePrescription: (items: readonly CartItem[]) =>
      void mutation.mutateAsync(async () => {
        // Precedes the checks because they work out anew which products lack a prescription.
        addToPrescriptionPages(skusOf(items));
        await continueToCheckout();
      }),
    reduceAndContinue: (items: readonly CartItem[]) =>
      void mutation.mutateAsync(async () => {
        // The checks read the cart from the store, so the new quantities have to be settled first.
        await setCartQuantities(items);
        await continueToCheckout();
      }),
    saveForLaterAndContinue: (items: readonly CartItem[]) =>
      void mutation.mutateAsync(async () => {
        // If saving fails, neither the success toast nor the checks follow, and the obstacle stays
        // as it was.
        successToast(await saveForLater(items));
        await continueToCheckout();
      }),
  };
}
