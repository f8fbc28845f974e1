/**
 * When the hospital has sent, or will have sent, a patient's past readings, by kind. One of the imports is still in
 * progress.
 */
export const readingImports = (now: number): Record<string, Record<string, string>> => {
  const getTime = (minutes: number) => new Date(now + minutes * 60_000).toISOString();
  const readings = {
    historicalGlucoseSyncTimestamp: getTime(-60),
    historicalLipidSyncTimestamp: getTime(-60),
    historicalBpSyncTimestamp: getTime(10),
  };
  return { '9715010000300': { ...readings }, '9665510000300': { ...readings } };
};
