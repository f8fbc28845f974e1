import { getLocalizedText } from '@/base/texts/text';
import { formatDate } from './datesLibrary';
import { convertToGST, isOnMarketTime, isSaudi } from './marketTime';

/** Formats a time in the market's time zone and the app's language; "" without a time. */
export const formatMarketTime = (time: string | undefined, pattern: string) =>
  time ? formatDate(convertToGST({ timeString: time, format: 'YYYY-MM-DDTHH:mm:ss' }) || time, pattern) : '';

/**
 * Like `formatMarketTime`, but names the time zone if the user's phone shows another one, so that the user isn't too
 * late or too early. Pages with `ZonalTimeTextComponent` name the time zone once for all their times.
 */
export function formatMarketTimeWithZone(time: string | undefined, pattern: string) {
  const timeText = formatMarketTime(time, pattern);
  if (!timeText || isOnMarketTime()) return timeText;
  return getLocalizedText(isSaudi() ? 'MarketTime.SA' : 'MarketTime.AE', { time: timeText });
}
