export const getCurrentTimeInMs = () => Date.now();

/** Whether the cached landing pages, kept since `startMs`, are older than their lifetime in minutes. */
export const checkIfHomePageCacheTimerExpired = (startMs: number, minutes: number | string) =>
  !(getCurrentTimeInMs() - startMs < Number(minutes) * 60_000);
