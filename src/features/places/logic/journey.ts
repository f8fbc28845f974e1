import type { ScreenViewParams } from '@/base/navigation/routes';
import type { Coordinates } from '@/platform/position';
import type { SavedAddress } from '../data/addressDetails';

/** What opened the map, and where it leads back to. */
export interface LocationSelectionParams extends ScreenViewParams {
  /** Where the pin stands first. */
  latestLocation?: Partial<Coordinates>;
  isLogged?: boolean;
  /** The journey needs an address that somebody can find, not only a place. */
  isFullAddressMandatory?: boolean;
  /** Changes this address instead of adding one. */
  isUpdate?: boolean;
  addressObject?: SavedAddress;
  /** The route for which an address is wanted. */
  routeToBeNavigated?: string;
  /** Back to the screen before, also when it isn't that route. */
  navigateOnce?: boolean;
  onAddressSaveCallBack?: (saved: SavedAddress) => void;
  HCCart?: boolean;
  uploadRxHomecare?: boolean;
  registerAddress?: boolean;
  isFromOrderPrescription?: boolean;
  isFromOrderPrescriptionSingleBack?: boolean;
  /** The consultation and its prescription, which are handed back with the address. */
  appointmentObject?: { appoinmentData?: { id?: string }; actualPrescriptionData?: unknown };
  referrer_page?: string;
  /** The business line of whoever opened it. */
  pellioCategory?: string;
}

/** With these routes the list of addresses only manages them. With all others one is chosen. */
const MANAGING: readonly (string | undefined)[] = ['EpharmChangeAddress', 'More'];
export const isManaging = ({ routeToBeNavigated }: LocationSelectionParams) =>
  MANAGING.includes(routeToBeNavigated);
/** Whoever only corrects an address there doesn't choose it. */
export const isCorrection = (params: LocationSelectionParams) => !!params.isUpdate && isManaging(params);

/** What opened the list of addresses, and what it hands on to the map. */
export interface AddressListParams extends LocationSelectionParams {
  /** False for an address to which a prescription is brought. */
  showBottomTabbar?: boolean;
  /** The list is closed again. Gets the address that was chosen or added there, if any. */
  successCallback?: (chosen?: SavedAddress) => void;
}
