/** Whose readings of former years a hospital has just handed over, and when it was done, by kind. */
export const readingImports = (now: number): Record<string, Record<string, string>> => {
  const done = new Date(now - 60 * 60_000).toISOString();
  const readings = { historicalGlucoseSyncTimestamp: done, historicalLipidSyncTimestamp: done };
  return { '9715010000300': { ...readings }, '9665510000300': { ...readings } };
};
