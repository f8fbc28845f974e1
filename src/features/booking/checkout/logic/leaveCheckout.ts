import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators } from '@/base/store/slices/session';
import type { CheckoutParams } from './params';

/** Back to the choice of a time. A guest's booking that was taken up after the sign-in has two screens more below it. */
export function leaveCheckout({ isRefreshScreen, viaCachedAppointmentJourney }: CheckoutParams) {
  if (isRefreshScreen) {
    store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
    UserManager.getInstance().setInCachingFlow(false);
  }
  navigationRef.dispatch(StackActions.pop(viaCachedAppointmentJourney ? 3 : 1));
}
