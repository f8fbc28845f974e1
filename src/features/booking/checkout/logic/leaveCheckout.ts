import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import type { CheckoutParams } from './params';

/**
 * Returns to the choice of a time. If a guest's booking was resumed after the sign-in, two more screens have to be
 * closed.
 */
export function leaveCheckout({
  isRefreshScreen,
  refreshScreen,
  viaCachedAppointmentJourney,
}: CheckoutParams) {
  if (isRefreshScreen) {
    store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
    UserManager.getInstance().setInCachingFlow(false);
  } else refreshScreen?.();
  navigationRef.dispatch(StackActions.pop(viaCachedAppointmentJourney ? 3 : 1));
}
