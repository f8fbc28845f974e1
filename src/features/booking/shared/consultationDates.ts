import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { isRTL } from '@/base/texts/language';
import { dayjs, inUserLanguage, type DateInput } from '@/base/helpers/datesLibrary';
import { convertToGST, renderDay } from '@/base/helpers/marketTime';

/**
 * "09:30 AM", the format in which times of visits are stored. `getLocalizedTimeWithMeridiem` turns it into a text to
 * show.
 */
export const slotTimeOf = (time: DateInput) => convertToGST({ timeString: time, format: TIME_FORMAT });

/** A day of the market with its name: "Tomorrow, 24 December 2026". */
export const renderdate = (dayKey: string) =>
  `${renderDay(dayKey)}${isRTL() ? '،' : ','} ${inUserLanguage(dayjs.utc(dayKey), DATE_FORMATTER.ddmmmmyyyy2)}`;
