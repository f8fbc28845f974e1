import { useState } from 'react';
import { analyticsReviveAddToCart } from '@/base/analytics/events/skinAdvisor';
import { goBackOrHome } from '@/base/navigation/home';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { postSkinAISummary } from '@/server/network/featureCommands';
import { errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { addToCart } from '../../shared/cart';
import { createAdvisorHandler } from './advisorMessages';
import { navigateToCheckout } from './navigateToCheckout';
import type { SkinSummary } from './summary';

/** Stores the result in the health record. The result of a guest is kept until the sign-in. */
function postSummaryData(summary: SkinSummary) {
  if (store.getState().userReducer.loggedInUser.userId)
    sendRequest(postSkinAISummary, { params: summary, showLoader: false }).catch(error => console.log(error));
  else store.dispatch(userPreferencesCreators.setReviveSuggestedProducts({ ...summary }));
}

/** Returns the function that handles the messages of the advisor's page. */
export function useAdvisorMessages() {
  const [handleMessage] = useState(() =>
    createAdvisorHandler({
      postSummaryData,
      close: goBackOrHome,
      navigateToCheckout,
      addToCart: (sku, product) =>
        void addToCart(sku).then(() => void analyticsReviveAddToCart(product), errorToast),
    }),
  );
  return handleMessage;
}
