import { sendRequest, isDropped } from '@/server/network/wrapper';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import type { LoggedInUser } from '@/base/store/slices/user';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { createAdjustEvent, eventKey } from '@/base/analytics/attribution';
import { catchAndLog } from '@/base/analytics/guard';
import { fbAnalyticsCompleteRegistration } from '@/base/analytics/socialEvents';
import { setMoeUserAttributes, setUserIdentifier, setUserProprtyFunc } from '@/base/analytics/user';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/base/helpers/deviceStorage';
import { getExtension } from '@/base/helpers/fhir';
import { getPatientAge } from '@/base/helpers/patientAge';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import {
  getUserAddress,
  mergeCartDetails,
  postSkinAISummary,
  setCartId,
  setCartQuantity,
} from '@/server/network/featureCommands';
import { addToPushList } from './pushList';
import { identityOf, needsCompleting, type ProfileEntry } from './profileEntry';

const ignore = () => {};

/** From now on this phone gets the person's push messages. */
async function sendPushToken(user: LoggedInUser) {
  const token = await getValueFromAsyncStorage(AsyncStorageKey.pushNotificationToken);
  if (!token || !user.primaryUserId || !user.mobileNumber) return;
  await addToPushList(user, token).catch(ignore);
}

/** What the guest had in the cart goes into the person's own. */
export async function callCartAPI(userId: string) {
  // The way back to the cart, which can be quicker than the answer, forgets that somebody has come from there.
  const isForCart = store.getState().userReducer.myCartRedirectionPage.page === 'MyCart';
  const tellCart = (cart_id = '') => isForCart && UserManager.getInstance().setMergeCartResponse({ cart_id });
  const params = userZoneValueSendToAPIs({ userId, cart_type: 'AE' }, false, true, true);
  try {
    const { cart_id, total_quantity } = await sendRequest(mergeCartDetails, { params, showLoader: false });
    tellCart(cart_id);
    store.dispatch(setCartId(cart_id));
    store.dispatch(setCartQuantity(total_quantity));
  } catch (error) {
    // By then the cart can be somebody else's.
    if (isDropped(error)) return;
    tellCart();
    store.dispatch(setCartId(''));
    console.log('merge API failed !!');
  }
}

/** What the skin advisor found for the guest belongs to the person's health profile. */
async function keepSkinAdvice() {
  const params = store.getState().userReducer.reviveSuggestions;
  if (!Object.keys(params).length) return;
  await sendRequest(postSkinAISummary, { params, showLoader: false }).catch(ignore);
  store.dispatch(userPreferencesCreators.setReviveSuggestedProducts({}));
}

function setUserForAnalytics({ resource }: ProfileEntry) {
  const { id = '', birthDate, gender, extension } = resource;
  const nationality = getExtension(extension, 'nationality')?.code;
  setUserIdentifier(identityOf(resource));
  setMoeUserAttributes({
    userId: id,
    age: getPatientAge(birthDate),
    gender,
    nationality,
    countryCode: processValues.countryCode,
  });
  setUserProprtyFunc({ userId: id });
  if (!needsCompleting({ resource })) return;
  void createAdjustEvent(eventKey.COMPLETE_REGISTRATION);
  fbAnalyticsCompleteRegistration();
}

/** Tells everybody who has to know that somebody has signed in. The sign-in waits for none of them. */
export function welcome(user: LoggedInUser, holder: ProfileEntry) {
  const { userId } = user;
  void catchAndLog(() => setUserForAnalytics(holder));
  void keepSkinAdvice();
  store.dispatch(getUserAddress({ params: { userId }, showLoader: false }));
  void sendPushToken(user);
  void callCartAPI(userId);
}
