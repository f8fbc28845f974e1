import { DATE_FORMATTER } from '@/base/constants/app';
import { dayjs } from '@/base/helpers/datesLibrary';
import { languageInUse } from '@/base/texts/text';

/** A day key names a day of the calendar, which no time zone may move. */
const shown = (dayKey: string, pattern: string) => dayjs.utc(dayKey).locale(languageInUse()).format(pattern);

export const weekday = (dayKey: string) => shown(dayKey, DATE_FORMATTER.ddd);
export const dayOfMonth = (dayKey: string) => shown(dayKey, DATE_FORMATTER.DD);
export const monthAndYear = (dayKey: string) => shown(dayKey, DATE_FORMATTER.mmmmyyyy);
export const wholeDate = (dayKey: string) => shown(dayKey, 'dddd D MMMM');
