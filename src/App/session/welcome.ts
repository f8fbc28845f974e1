/*
 * Spreads the news of a sign-in: analytics learn who the person is, the phone is registered for
 * their push messages, and what the guest had gathered, cart and skin advice, is handed over to
 * the account. `welcome` starts these tasks side by side and returns without a result, so they may
 * finish in any order and after the next screen has opened. They share the store, which is why the
 * cart is emptied there before its merge is requested.
 */
import { pushRegistration, uploadPushNotificationToken } from '@/App/network/pushRegistration';
import { ask, isDropped } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { processValues } from '@/App/store/singletons/processValues';
import type { LoggedInUser } from '@/App/store/slices/user';
import { userPreferencesCreators } from '@/App/store/slices/userPreferences';
import { createAdjustEvent, eventKey } from '@/common/analytics/attribution';
import { guarded } from '@/common/analytics/guard';
import { fbAnalyticsCompleteRegistration } from '@/common/analytics/socialEvents';
import { setMoeUserAttributes, setUserIdentifier, setUserProprtyFunc } from '@/common/analytics/user';
import { AsyncStorageKey, getValueFromAsyncStorage } from '@/common/helpers/deviceStorage';
import { getExtension } from '@/common/helpers/fhir';
import { getPatientAge } from '@/common/helpers/fhirPatient';
import { userZoneValueSendToAPIs } from '@/common/helpers/zones';
import {
  getUserAddress,
  mergeCartDetails,
  postSkinAISummary,
  setCartData,
  setCartId,
  setCartQuantity,
} from '@/App/network/featureCommands';
import { identityOf, needsCompleting, type ProfileEntry } from './userRecord';

/**
 * Turns a failed request into a resolved one, so that the code awaiting it simply goes on.
 */
const ignore = () => {};

/** From now on this phone gets the person's push messages. */
async function sendPushToken(user: LoggedInUser) {
  const token = await getValueFromAsyncStorage(AsyncStorageKey.pushNotificationToken);
  // A phone without a stored push token, or a user without a primary id or mobile number, is not
  // registered.
  if (!token || !user.primaryUserId || !user.mobileNumber) return;
  await ask(uploadPushNotificationToken, { params: await pushRegistration(user, token) }).catch(ignore);
}

/** What the guest had in the cart goes into the person's own. */
async function callCartAPI(userId: string) {
  const params = userZoneValueSendToAPIs({ userId, cart_type: 'AE' }, false, true, true);
  try {
    const { cart_id, total_quantity } = await ask(mergeCartDetails, { params });
    store.dispatch(setCartId(cart_id));
    store.dispatch(setCartQuantity(total_quantity));
  } catch (error) {
    // By then the cart can be somebody else's.
    if (isDropped(error)) return;
    // Reached only while the request still belongs to this session; a dropped one has returned
    // above and leaves the store alone.
    store.dispatch(setCartId(''));
    console.log('merge API failed !!');
  }
}

/** What the skin advisor found for the guest belongs to the person's health profile. */
async function keepSkinAdvice() {
  const params = store.getState().userReducer.reviveSuggestions;
  // An empty object means there is nothing to hand over. The last line of this function stores
  // just that, so the same advice isn't sent again at the next sign-in.
  if (!Object.keys(params).length) return;
  await ask(postSkinAISummary, { params, showLoader: false }).catch(ignore);
  store.dispatch(userPreferencesCreators.setReviveSuggestedProducts({}));
}

function tellAnalytics({ resource }: ProfileEntry) {
  const { id = '', birthDate, gender, extension } = resource;
  const nationality = getExtension(extension, 'nationality')?.code;
  setUserIdentifier(identityOf(resource));
  setMoeUserAttributes(id, getPatientAge(birthDate), gender, nationality, processValues.countryCode);
  setUserProprtyFunc({ userId: id });
  // Only a profile that still needs completing counts as a new registration. For a complete one
  // the work ends here, with the identity and attributes set but no registration event.
  if (!needsCompleting({ resource })) return;
  void createAdjustEvent(eventKey.COMPLETE_REGISTRATION);
  fbAnalyticsCompleteRegistration();
}

/** Tells everybody who has to know that somebody has signed in. The sign-in waits for none of them. */
export function welcome(user: LoggedInUser, holder: ProfileEntry) {
  const { userId } = user;
  void guarded(() => tellAnalytics(holder));
  void keepSkinAdvice();
  store.dispatch(getUserAddress({ params: { userId } }));
  // Has to come before `callCartAPI`: the guest's cart data is gone before the merge can answer,
  // so this reset can't wipe out anything that follows from the answer.
  store.dispatch(setCartData({}));
  void sendPushToken(user);
  void callCartAPI(userId);
}
