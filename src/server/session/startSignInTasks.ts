/*
 * Starts the work that follows a sign-in: analytics, the guest's skin advice, the addresses, the
 * push token and the merging of the carts. `startSignInTasks` launches these tasks side by side
 * and awaits none, so they may finish in any order, and a failure of one doesn't hold up the
 * sign-in. Their results go to the store or to `UserManager`.
 */
import { createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import { catchAndLog } from '@/base/analytics/guard';
import { fbAnalyticsCompleteRegistration } from '@/base/analytics/socialEvents';
import { setMoeUserAttributes, setUserIdentifier, setUserProprtyFunc } from '@/base/analytics/user';
import { getExtension } from '@/base/helpers/fhir';
import { getPatientAge } from '@/base/helpers/patientAge';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import type { LoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import {
  getUserAddress,
  mergeCartDetails,
  postSkinAISummary,
  setCartId,
  setCartQuantity,
} from '@/server/network/featureCommands';
import { sendRequest, isDropped } from '@/server/network/sendRequest';
import { getUserIdentity, isProfileIncomplete, type ProfileEntry } from './profileEntry';
import { sendPushToken } from './pushRegistration';

const noop = () => {};

/** Merges the guest's cart into the user's cart. */
export async function callCartAPI(userId: string) {
  // Read this before the request: the user may return to the cart sooner, which resets the page.
  const isForCart = store.getState().userReducer.myCartRedirectionPage.page === 'MyCart';
  // Does nothing unless the guest came from the cart page. Called without an id, it records an
  // empty one.
  const setMergeResponse = (cart_id = '') =>
    isForCart && UserManager.getInstance().setMergeCartResponse({ cart_id });
  const params = userZoneValueSendToAPIs({ userId, cart_type: 'AE' }, false, true, true);
  try {
    const { cart_id, total_quantity } = await sendRequest(mergeCartDetails, { params, showLoader: false });
    setMergeResponse(cart_id);
    store.dispatch(setCartId(cart_id));
    store.dispatch(setCartQuantity(total_quantity));
  } catch (error) {
    // The cart may belong to another user by now.
    if (isDropped(error)) return;
    // A failed merge is recorded as well, and the cart id in the store is emptied, so that no
    // former id remains in use.
    setMergeResponse();
    store.dispatch(setCartId(''));
    console.log('merge API failed !!');
  }
}

/** Adds the skin advisor's results for the guest to the user's health profile. */
async function saveSkinAdvice() {
  const params = store.getState().userReducer.reviveSuggestions;
  // Without results there is nothing to send, and the store stays untouched.
  if (!Object.keys(params).length) return;
  await sendRequest(postSkinAISummary, { params, showLoader: false }).catch(noop);
  store.dispatch(userPreferencesCreators.setReviveSuggestedProducts({}));
}

function setUserForAnalytics({ resource }: ProfileEntry) {
  const { id = '', birthDate, gender, extension } = resource;
  const nationality = getExtension(extension, 'nationality')?.code;
  setUserIdentifier(getUserIdentity(resource));
  setMoeUserAttributes({
    userId: id,
    age: getPatientAge(birthDate),
    gender,
    nationality,
    countryCode: processValues.countryCode,
  });
  setUserProprtyFunc({ userId: id });
  // Users with a complete profile are done here; the two registration events are only sent while
  // it is incomplete.
  if (!isProfileIncomplete({ resource })) return;
  void createAdjustEvent(eventKey.COMPLETE_REGISTRATION);
  fbAnalyticsCompleteRegistration();
}

/** Runs everything that has to follow a sign-in, but for which the sign-in doesn't wait. */
export function startSignInTasks(user: LoggedInUser, holder: ProfileEntry) {
  const { userId } = user;
  // Analytics come first, but `catchAndLog` keeps an error there from stopping the tasks below.
  void catchAndLog(() => setUserForAnalytics(holder));
  void saveSkinAdvice();
  store.dispatch(getUserAddress({ params: { userId }, showLoader: false }));
  void sendPushToken(user);
  void callCartAPI(userId);
}
