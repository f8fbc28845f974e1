/*
 * Joins the advisor's journey to the rest of the app by giving followJourney four actions: save
 * the summary, close the page, go to the checkout and add a product to the cart.
 */
import { useState } from 'react';
import { analyticsReviveAddToCart } from '@/base/analytics/events/skinAdvisor';
import { goBackOrHome } from '@/base/navigation/home';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { postSkinAISummary } from '@/server/network/featureCommands';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { addToCart } from '../../shared/cart';
import { followJourney } from './journey';
import type { SkinSummary } from './summary';
import { navigateToCheckout } from './navigateToCheckout';

/** Stores the result in the health record. A guest's is kept until the sign-in. */
function postSummaryData(summary: SkinSummary) {
  // For a signed-in user the request runs without a loader, and a failure is only logged, so the
  // journey goes on without the saved result.
  if (store.getState().userReducer.loggedInUser.userId)
    sendRequest(postSkinAISummary, { params: summary, showLoader: false }).catch(error => console.log(error));
  else store.dispatch(userPreferencesCreators.setReviveSuggestedProducts({ ...summary }));
}

/** Connects the advisor's page with the application. */
export function useJourney() {
  // The initial function of useState runs only at mount, so later renders return the same handler.
  const [hear] = useState(() =>
    followJourney({
      postSummaryData,
      close: goBackOrHome,
      navigateToCheckout,
      // As the second argument of then, errorToast handles only a failed addToCart. The event is
      // sent only after a success.
      addToCart: (sku, told) =>
        void addToCart(sku).then(() => void analyticsReviveAddToCart(told), errorToast),
    }),
  );
  return hear;
}
