import { useState } from 'react';
import { analyticsReviveAddToCart } from '@/base/analytics/events/skinAdvisor';
import { goBackOrHome } from '@/base/navigation/home';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { postSkinAISummary } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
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
