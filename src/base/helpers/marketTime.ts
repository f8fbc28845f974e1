import { DATE_FORMATTER, supportedCountryCodes } from '@/base/constants/app';
import { getMarket } from '@/base/constants/markets';
import { store } from '@/base/store/store';
import { getLocalizedText, currentLanguage } from '@/base/texts/text';
import { dayjs, type DateInput } from './datesLibrary';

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

let latestComparison = { key: '', isSame: true };

/** Whether the phone shows the same time as clocks in the market. */
export function isOnMarketTime() {
  const { timeZone } = getStoredMarket();
  const now = new Date();
  // A comparison takes some milliseconds, and lists ask for each of their times. So its result counts for a minute.
  const key = `${timeZone} ${Math.floor(now.getTime() / 60_000)}`;
  if (latestComparison.key !== key) {
    // After a flight, only toLocaleTimeString knows the phone's new time zone. Everything else continues with the one
    // in which the app was started.
    const isSame = now.toLocaleTimeString('en') === now.toLocaleTimeString('en', { timeZone });
    latestComparison = { key, isSame };
  }
  return latestComparison.isSame;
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
