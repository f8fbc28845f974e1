import { formatDate } from './datesLibrary';
import { getLocalizedText } from '@/base/texts/text';
import { convertToGST, isOnMarketTime, isSaudi } from './marketTime';

/** A moment on the clocks of the market, in the words of the application's language; "" without one. */
export const formatMarketTime = (time: string | undefined, pattern: string) =>
  time ? formatDate(convertToGST({ timeString: time, format: 'YYYY-MM-DDTHH:mm:ss' }) || time, pattern) : '';

/**
 * The same for a time of day by which somebody goes: whose phone shows another one would be too late, so it says whose
 * clocks are meant. Pages with `ZonalTimeTextComponent` say that once for all their times.
 */
export function formatMarketTimeWithZone(time: string | undefined, pattern: string) {
  const moment = formatMarketTime(time, pattern);
  if (!moment || isOnMarketTime()) return moment;
  return getLocalizedText(isSaudi() ? 'MarketTime.SA' : 'MarketTime.AE', { time: moment });
}
