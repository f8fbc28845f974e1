import { inUserLanguage } from './datesLibrary';
import { convertToGST } from './marketTime';

/** A moment on the clocks of the market, in the words of the application's language; "" without one. */
export const marketMoment = (time: string | undefined, pattern: string) =>
  time
    ? inUserLanguage(convertToGST({ timeString: time, format: 'YYYY-MM-DDTHH:mm:ss' }) || time, pattern)
    : '';
