export const getCurrentTimeInMs = () => Date.now();

/** Whether the cached landing pages, which were stored at `startMs`, are older than this number of minutes. */
export const checkIfHomePageCacheTimerExpired = (startMs: number, minutes: number | string) =>
  !(getCurrentTimeInMs() - startMs < Number(minutes) * 60_000);
