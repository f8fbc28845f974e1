/** By how many milliseconds the server's clock is ahead. A phone's own can be set to any time. */
let ahead = 0;

export const serverNow = () => Date.now() + ahead;

/** When this phone's clock shows a moment that the server has named. Countdowns go by it. */
export const onThisPhone = (moment: number) => moment - ahead;

/**
 * Compares the clocks by the "Date" of an answer. The server has written it between `sentAt` and now, in whole seconds,
 * so only a date outside of that shows a difference.
 */
export function readClock(date: string | null, sentAt: number) {
  const written = Date.parse(date ?? '');
  if (Number.isNaN(written)) return;
  const [least, most] = [written - Date.now(), written + 1000 - sentAt];
  ahead = Math.min(Math.max(0, least), most);
}
