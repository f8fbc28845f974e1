import { goBackOrHome, openHome } from '@/base/navigation/home';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import type { CompleteProfileParams } from '../params';

/** Returns to the task for which the profile was completed. An order of care at home continues in its cart. */
export function continueAfterProfile({ isFromHomecare }: CompleteProfileParams) {
  if (!isFromHomecare) return goBackOrHome();
  openHome();
  if (isRoute('HCCart')) navigationRef.navigate('HCCart');
  store.dispatch(sessionCreators.setHomecareSlot({}));
}

/** Leaves the form without saving it. */
export function leaveProfile(params: CompleteProfileParams) {
  if (!params.isFromHomecare) store.dispatch(sessionCreators.setDodAppointmentDetails({}));
  else if ('hisSystem' in params && !params.hisSystem)
    successToast(getLocalizedText('HomecareCart.registeredSuccessfully'));
  continueAfterProfile(params);
}
