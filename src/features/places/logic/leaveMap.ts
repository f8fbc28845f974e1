import { StackActions } from '@react-navigation/native';
import { goBackOrHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { deviceEvents } from '@/platform/events';
import type { SavedAddress } from '../data/addressDetails';
import type { LocationSelectionParams } from './journey';

const isForPrescription = ({ isFromOrderPrescription, routeToBeNavigated }: LocationSelectionParams) =>
  isFromOrderPrescription || routeToBeNavigated === 'TeleConsult';

/** How many screens lie between the map and whoever wanted an address. */
function screensBack(params: LocationSelectionParams) {
  const { routeToBeNavigated, navigateOnce, isFromOrderPrescriptionSingleBack, onAddressSaveCallBack } =
    params;
  if (!isForPrescription(params)) return navigateOnce ? 1 : 2;
  const isNext = !routeToBeNavigated || routeToBeNavigated === 'RegularCheckout';
  return isFromOrderPrescriptionSingleBack || isNext || onAddressSaveCallBack ? 1 : 2;
}

/** With the address saved, the journey goes on where it was wanted. */
export function leaveMap(address: SavedAddress, params: LocationSelectionParams) {
  if (params.routeToBeNavigated || isForPrescription(params))
    navigationRef.dispatch(StackActions.pop(screensBack(params)));
  else goBackOrHome();
  if (isForPrescription(params))
    deviceEvents.emit('orderPrescriptionIntiated', { address, ...params.appointmentObject });
}
