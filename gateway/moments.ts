import type { Call } from './doors.ts';

/** A moment as the market's clocks show it, in words. */
export function written({ country, say }: Call, time: number) {
  const language = say({ en: 'en-GB', ar: 'ar-AE-u-nu-latn' });
  const timeZone = country === 'SA' ? 'Asia/Riyadh' : 'Asia/Dubai';
  const format = (parts: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(language, { timeZone, ...parts }).format(time);
  return {
    formattedDate: format({ day: 'numeric', month: 'short' }),
    // With `hour12` the noon of Britain would be at 0.
    formattedTime: format({ hour: 'numeric', minute: '2-digit', hourCycle: 'h12' }).replace(/[ap]m$/, half =>
      half.toUpperCase(),
    ),
  };
}
