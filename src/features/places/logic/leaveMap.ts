import { StackActions } from '@react-navigation/native';
import { goBackOrHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { deviceEvents } from '@/platform/events';
import type { SavedAddress } from '../data/addressDetails';
import type { LocationSelectionParams } from './addressScreenParams';

const isForPrescription = ({ isFromOrderPrescription, routeToBeNavigated }: LocationSelectionParams) =>
  isFromOrderPrescription || routeToBeNavigated === 'TeleConsult';

/** How many screens to close, so that the user returns to the screen that needs the address. */
function countScreensToClose(params: LocationSelectionParams) {
  const { routeToBeNavigated, navigateOnce, isFromOrderPrescriptionSingleBack, onAddressSaveCallBack } =
    params;
  if (!isForPrescription(params)) return navigateOnce ? 1 : 2;
  const isDirectlyBelow = !routeToBeNavigated || routeToBeNavigated === 'RegularCheckout';
  return isFromOrderPrescriptionSingleBack || isDirectlyBelow || onAddressSaveCallBack ? 1 : 2;
}

/** After the address is saved, closes the map and returns to the screen that needs the address. */
export function leaveMap(address: SavedAddress, params: LocationSelectionParams) {
  if (params.routeToBeNavigated || isForPrescription(params))
    navigationRef.dispatch(StackActions.pop(countScreensToClose(params)));
  else goBackOrHome();
  if (isForPrescription(params))
    deviceEvents.emit('orderPrescriptionIntiated', { address, ...params.appointmentObject });
}
