import { getLocalizedText } from '@/base/texts/text';
import { formatDate } from './datesLibrary';
import { convertToGST, getStoredMarket, isOnMarketTime } from './marketTime';

/** Formats a time in the market's time zone and the app's language; "" without a time. */
export const formatMarketTime = (time: string | undefined, pattern: string) =>
  time ? formatDate(convertToGST({ timeString: time, format: 'YYYY-MM-DDTHH:mm:ss' }) || time, pattern) : '';

/**
 * Names the market's time zone after a time if the user's phone shows another one, so that the user isn't too late or too
 * early. Pages with `ZonalTimeTextComponent` name the time zone once for all their times.
 */
export const addMarketZone = (time: string) =>
  !time || isOnMarketTime() ? time : getLocalizedText(getStoredMarket().timeWithZone, { time });

/** Like `formatMarketTime`, but with the time zone if necessary. */
export const formatMarketTimeWithZone = (time: string | undefined, pattern: string) =>
  addMarketZone(formatMarketTime(time, pattern));
