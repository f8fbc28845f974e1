/** By how many milliseconds the server's clock is ahead of the phone's, which can be set to any time. */
let offsetMs = 0;

export const serverNow = () => Date.now() + offsetMs;

/** Converts a time that the server has sent to this phone's clock, for countdowns. */
export const toDeviceTime = (serverTime: number) => serverTime - offsetMs;

/**
 * Compares the clocks by the "Date" header of an answer. The server has written this date between `sentAt` and now, in
 * whole seconds, so the clocks only differ if the date is outside of this range.
 */
export function syncClock(date: string | null, sentAt: number) {
  const serverDate = Date.parse(date ?? '');
  if (Number.isNaN(serverDate)) return;
  const [minOffset, maxOffset] = [serverDate - Date.now(), serverDate + 1000 - sentAt];
  offsetMs = Math.min(Math.max(0, minOffset), maxOffset);
}
