import { goBackOrHome, openHome } from '@/base/navigation/home';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import type { CompleteProfileParams } from '../params';

/** On with whatever the profile was asked for. Care at home goes on in its cart. */
export function goOn({ isFromHomecare }: CompleteProfileParams) {
  if (!isFromHomecare) return goBackOrHome();
  openHome();
  if (isRoute('HCCart')) navigationRef.navigate('HCCart');
  store.dispatch(sessionCreators.setHomecareSlot({}));
}

/** The way back, with the form left as it is. */
export function leaveProfile(params: CompleteProfileParams) {
  if (!params.isFromHomecare) store.dispatch(sessionCreators.setDodAppointmentDetails({}));
  else if ('hisSystem' in params && !params.hisSystem)
    successToast(getLocalizedText('HomecareCart.registeredSuccessfully'));
  goOn(params);
}
