import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { analyticsReviveAddToCart } from '@/base/analytics/events/skinAdvisor';
import { goBackOrHome } from '@/base/navigation/home';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { postSkinAISummary } from '@/server/network/featureCommands';
import { failureToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import { addToCart } from '../../shared/cart';
import { followJourney } from './journey';
import type { SkinSummary } from './summary';

/** With a person it goes to what is known of their health. A guest's waits until they are known. */
function keep(summary: SkinSummary) {
  if (store.getState().userReducer.loggedInUser.userId)
    ask(postSkinAISummary, { params: summary, showLoader: false }).catch(error => console.log(error));
  else store.dispatch(userPreferencesCreators.setReviveSuggestedProducts({ ...summary }));
}

/** Does what the journey's page says. */
export function useJourney() {
  const { navigate } = useNavigation();
  const [hear] = useState(() =>
    followJourney({
      keep,
      close: goBackOrHome,
      toCart() {
        UserManager.getInstance().setIsReviveFlow(true);
        navigate('TabBar', { screen: 'Cart' }, { pop: true });
      },
      addToCart: (sku, told) =>
        void addToCart(sku).then(() => void analyticsReviveAddToCart(told), failureToast),
    }),
  );
  return hear;
}
