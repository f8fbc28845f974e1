import { useNavigation } from '@react-navigation/native';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { MOUNJARO_WAITING_ROOM_URL } from '@/base/constants/websites';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { endedVisitFor } from '@/features/pharmacy/data/endedVisit';
import { quantityInCart } from '@/features/pharmacy/data/localCart';
import {
  addToCartAPI,
  waitForCartChanges,
  getCartInfoAPI,
  type UnavailableProductsError,
} from '@/features/pharmacy/shared/cart';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';

/**
 * Adds the products that aren't in the cart yet, and returns the cart's id. The cart is read first: the server may have
 * received an earlier press whose answer was lost. One available product is enough for the visit.
 */
async function addSkuItemsToCart(itemIds: string) {
  await waitForCartChanges();
  const skus = itemIds.split(',').filter(Boolean);
  const findMissing = () => skus.filter(sku => !quantityInCart(sku)(store.getState()));
  const getCartId = () => store.getState().epharmacyReducer.cartReducer.cartId;
  if (getCartId() && !findMissing().length) return getCartId();
  const { cart_id } = await getCartInfoAPI();
  const items = findMissing().map(sku => ({ sku, quantity: 1 }));
  if (!items.length) return cart_id;
  try {
    return (await addToCartAPI(items)).cart_id;
  } catch (error) {
    const isPartial =
      !!(error as Partial<UnavailableProductsError>).unavailableSkus && findMissing().length < skus.length;
    if (!isPartial) throw error;
    errorToast(error);
    // This attempt may have created the cart.
    return getCartId();
  }
}

/** Opens the video visit with a doctor who can prescribe these products. Guests sign in first, and then come back. */
export function useWeightVisit({ itemIds = '', referrerPage }: { itemIds?: string; referrerPage?: string }) {
  const navigation = useNavigation();
  return useMutation(async () => {
    if (!store.getState().userReducer.loggedInUser.userId) {
      const page = PRE_LOGIN_SCREEN.MOUNJARO;
      store.dispatch(userPreferencesCreators.setPreLoginCache({ page, itemIds, referrerPage }));
      return navigation.navigate('LoginSSO', { isFromMounjaro: true });
    }
    // Return to a visit that has just ended, even after the page was reloaded.
    const endedVisit = endedVisitFor(itemIds)(store.getState());
    if (endedVisit) return navigation.navigate('MounjaroAppointmentSummary', { ...endedVisit, referrerPage });
    try {
      const cartId = await addSkuItemsToCart(itemIds);
      // Continue only if the user is still on this screen.
      if (!navigation.isFocused()) return;
      navigation.navigate('Webview', {
        title: getLocalizedText('WaitingRoom.headerTitle'),
        uri: MOUNJARO_WAITING_ROOM_URL(itemIds, cartId),
        isSignedIn: true,
        itemIds,
        pellioCategory: GA_APPOINTMENTS.DOCTOR_CONSULT,
      });
    } catch (error) {
      errorToast(error);
    }
  });
}
