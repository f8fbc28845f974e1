import { processValues } from '@/base/store/singletons/processValues';
import { getNearestMarket } from '@/server/session/areaOf';
import type { SavedAddress } from '../data/addressDetails';
import { parseLatLong } from './latLong';

/** Whether an address is in the current market. Addresses without a position count as being there. */
export const isInMarket = ({ latLong }: SavedAddress) =>
  !parseLatLong(latLong) || getNearestMarket(latLong!) === processValues.countryCode;
