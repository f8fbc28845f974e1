import { store } from '@/base/store/handle';
import { DATE_FORMATTER, supportedCountryCodes, TIME_FORMAT } from '@/base/constants/app';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';
import { dayjs, formatDateInEnglish, type DateInput } from './datesLibrary';

interface MarketTime {
  /** Without an offset it is UTC; left out it is the present moment. */
  timeString?: DateInput;
  format?: string;
}

export const isSaudi = () => store.getState().userReducer.storedCountryCode === supportedCountryCodes.SA;

/** Minutes ahead of UTC, the whole year round. The device may be anywhere. */
const marketOffset = () => (isSaudi() ? 180 : 240);

const instant = (time: DateInput) => dayjs.utc(time ?? undefined);

/** A time as the clocks of the user's market show it, with English names and Latin digits. */
export const convertToGST = ({ timeString, format }: MarketTime) =>
  instant(timeString)
    .add(marketOffset(), 'minute')
    .locale('en')
    .format(format || DATE_FORMATTER.yyyymmdd);

/** Whether the phone's clock shows the time of the market. */
export function isOnMarketTime() {
  const now = new Date();
  return convertToGST({ timeString: now, format: TIME_FORMAT }) === formatDateInEnglish(now, TIME_FORMAT);
}

export const isPastDate = (time: string | MarketTime) =>
  instant(typeof time === 'string' ? time : time.timeString).isBefore(dayjs());

/** How many days after `today` a day is. Both are written as `convertToGST` writes them. */
export const daysAhead = (dayKey: string, today: string) => dayjs.utc(dayKey).diff(dayjs.utc(today), 'day');

/**
 * A day by its name: today, tomorrow or the weekday. A page takes `today` from `useToday`, or it would still say "Tomorrow"
 * when the day has come.
 */
export function dayName(dayKey: string, today: string) {
  const near = (['DoctorDetails.today', 'DoctorDetails.tomorrow'] as const)[daysAhead(dayKey, today)];
  return near
    ? getLocalizedText(near)
    : dayjs.utc(dayKey).locale(currentLanguage()).format(DATE_FORMATTER.dddd);
}

/** The same for a text that is written once. */
export const renderDay = (dayKey: string) => dayName(dayKey, convertToGST({}));
