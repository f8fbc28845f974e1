/** Whose readings of former years a hospital hands over, and when it is done, by kind. One is still going on. */
export const readingImports = (now: number): Record<string, Record<string, string>> => {
  const at = (minutes: number) => new Date(now + minutes * 60_000).toISOString();
  const readings = {
    historicalGlucoseSyncTimestamp: at(-60),
    historicalLipidSyncTimestamp: at(-60),
    historicalBpSyncTimestamp: at(10),
  };
  return { '9715010000300': { ...readings }, '9665510000300': { ...readings } };
};
