import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { BiometricModal } from './BiometricModal';

/** For screens on which a guest can sign in and stay: offers the sign-in by finger or face afterwards. */
export function BiometricOffer() {
  const isDue = useSelector((state: RootState) => state.app.AppReducer.userData.biometricPermModal);
  return isDue ? <BiometricModal /> : null;
}
