import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { BiometricModal } from './BiometricModal';

/** For screens on which a guest signs in: whoever stays there is offered to do it by finger or face from now on. */
export function BiometricOffer() {
  const isDue = useSelector((state: RootState) => state.app.AppReducer.userData.biometricPermModal);
  return isDue ? <BiometricModal /> : null;
}
