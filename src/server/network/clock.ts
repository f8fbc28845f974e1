/** By how many milliseconds the server's clock is ahead. A phone's own can be set to any time. */
let ahead = 0;

export const serverNow = () => Date.now() + ahead;

/**
 * Reads the server's clock off the "Date" of its answer. That was written at some moment since `sentAt`, in whole
 * seconds; the clocks differ only if this can't be.
 */
export function readClock(date: string | null, sentAt: number) {
  const written = Date.parse(date ?? '');
  if (Number.isNaN(written)) return;
  const [least, most] = [written - Date.now(), written + 1000 - sentAt];
  ahead = Math.min(Math.max(0, least), most);
}
