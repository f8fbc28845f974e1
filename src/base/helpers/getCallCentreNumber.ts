import { getMarket } from '@/base/constants/markets';

/** The phone number of the group's call centre in the current market. */
export const getCallCentreNumber = () => getMarket().callCentre;
