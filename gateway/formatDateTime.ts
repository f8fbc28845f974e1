import type { Call } from './routers.ts';

/** A date and a time in the market's time zone, in the language of the request. */
export function formatDateTime({ country, translate }: Call, time: number) {
  const language = translate({ en: 'en-GB', ar: 'ar-AE-u-nu-latn' });
  const timeZone = country === 'SA' ? 'Asia/Riyadh' : 'Asia/Dubai';
  const format = (parts: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(language, { timeZone, ...parts }).format(time);
  return {
    formattedDate: format({ day: 'numeric', month: 'short' }),
    // With `hour12`, British English would write noon as 0.
    formattedTime: format({ hour: 'numeric', minute: '2-digit', hourCycle: 'h12' }).replace(
      /[ap]m$/,
      period => period.toUpperCase(),
    ),
  };
}
