import { processValues } from '@/base/store/singletons/processValues';
import { getNearestMarket } from '@/server/session/areaOf';
import type { SavedAddress } from '../data/addressDetails';
import { parseLatLong } from './latLong';

/** Whether an address lies in the country whose application this is. Where its place isn't known, nothing speaks against it. */
export const isInMarket = ({ latLong }: SavedAddress) =>
  !parseLatLong(latLong) || getNearestMarket(latLong!) === processValues.countryCode;
