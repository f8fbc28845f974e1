import { DATE_FORMATTER, supportedCountryCodes, TIME_FORMAT } from '@/base/constants/app';
import { getMarket } from '@/base/constants/markets';
import { store } from '@/base/store/store';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';
import { dayjs, formatDateInEnglish, type DateInput } from './datesLibrary';

interface MarketTime {
  /** A text without an offset is in UTC. If this is missing, the current time is used. */
  timeString?: DateInput;
  format?: string;
}

export const isSaudi = () => store.getState().userReducer.storedCountryCode === supportedCountryCodes.SA;

const parseAsUtc = (time: DateInput) => dayjs.utc(time ?? undefined);

/** The market that the user has chosen. The device may be in another time zone. */
export const getStoredMarket = () => getMarket(store.getState().userReducer.storedCountryCode);

/** Formats a time in the market's time zone, with English names and Latin digits. */
export const convertToGST = ({ timeString, format }: MarketTime) =>
  parseAsUtc(timeString)
    .add(getStoredMarket().utcOffset, 'minute')
    .locale('en')
    .format(format || DATE_FORMATTER.yyyymmdd);

/** Whether the phone shows the same time as clocks in the market. */
export function isOnMarketTime() {
  const now = new Date();
  return convertToGST({ timeString: now, format: TIME_FORMAT }) === formatDateInEnglish(now, TIME_FORMAT);
}

export const isPastDate = (time: string | MarketTime) =>
  parseAsUtc(typeof time === 'string' ? time : time.timeString).isBefore(dayjs());

/** The number of days from `today` to another day. Both are dates in the format of `convertToGST`. */
export const getDaysUntil = (dayKey: string, today: string) =>
  dayjs.utc(dayKey).diff(dayjs.utc(today), 'day');

/**
 * The name of a day: today, tomorrow or its weekday. Components get `today` from `useToday`, so that the name changes
 * at midnight.
 */
export function getDayName(dayKey: string, today: string) {
  const nearbyDayKey = (['DoctorDetails.today', 'DoctorDetails.tomorrow'] as const)[
    getDaysUntil(dayKey, today)
  ];
  return nearbyDayKey
    ? getLocalizedText(nearbyDayKey)
    : dayjs.utc(dayKey).locale(currentLanguage()).format(DATE_FORMATTER.dddd);
}

/** Like `getDayName`, for texts that don't have to change at midnight. */
export const renderDay = (dayKey: string) => getDayName(dayKey, convertToGST({}));
