import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';

/** From where distances to clinics are counted: the address in use, or the middle of the first market. */
export const useDistanceOrigin = (): { lat: string; long: string } =>
  useSelector((state: RootState) => state.app.AppReducer.userData.userLocation);
