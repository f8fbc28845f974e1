import type { ScreenViewParams } from '@/base/navigation/routes';
import type { Coordinates } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';

/** Who has opened the map, and where it leads back to. */
export interface LocationSelectionParams extends ScreenViewParams {
  /** The position of the pin when the map opens. */
  latestLocation?: Partial<Coordinates>;
  isLogged?: boolean;
  /** The caller needs a full address with a flat number, not only a place. */
  isFullAddressMandatory?: boolean;
  /** The user changes this address instead of adding one. */
  isUpdate?: boolean;
  addressObject?: SavedAddress;
  /** The route that needs an address. */
  routeToBeNavigated?: string;
  /** Always return to the previous screen, even if its route is another one. */
  navigateOnce?: boolean;
  onAddressSaveCallBack?: (saved: SavedAddress) => void;
  HCCart?: boolean;
  uploadRxHomecare?: boolean;
  registerAddress?: boolean;
  isFromOrderPrescription?: boolean;
  isFromOrderPrescriptionSingleBack?: boolean;
  /** The consultation and its prescription, which are returned with the address. */
  appointmentObject?: { appoinmentData?: { id?: string }; actualPrescriptionData?: unknown };
  referrer_page?: string;
  /** The business line of the screen that opened the map. */
  pellioCategory?: string;
}

/** From these routes, users open the list to manage their addresses. From all others, they choose one. */
const ROUTES_FOR_MANAGING: readonly (string | undefined)[] = ['EpharmChangeAddress', 'More'];
export const isManagingAddresses = ({ routeToBeNavigated }: LocationSelectionParams) =>
  ROUTES_FOR_MANAGING.includes(routeToBeNavigated);
/** Editing an address in the list doesn't select it for deliveries. */
export const isOnlyEditing = (params: LocationSelectionParams) =>
  !!params.isUpdate && isManagingAddresses(params);

/** Who has opened the list of addresses. The list passes these parameters on to the map. */
export interface AddressListParams extends LocationSelectionParams {
  /** False if the user chooses the address for a prescription. */
  showBottomTabbar?: boolean;
  /** Called when the list closes, with the address that the user has chosen or added, if any. */
  successCallback?: (selected?: SavedAddress) => void;
}
