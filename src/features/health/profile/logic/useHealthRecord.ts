import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { patientInUse } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { finishedKinds, resetHistoricalSync } from '../../data/readingImports';
import { getPatientWiseHPOnboardingData } from '../../data/readings';

/** The health profile of the patient in use, read anew whenever it changes or is seen again. */
export function useHealthRecord() {
  const userId = useSelector(patientInUse);
  const read = useRead(userId ? { userId } : null, params => ask(getPatientWiseHPOnboardingData, { params }));
  useOnReturn(read.readAgain);
  useEffect(() => deviceEvents.on('UpdateData', read.readAgain), []);

  // Tells the server that the finished imports have been shown, so that they are shown only once.
  const timestampType = finishedKinds(read.data?.historicalSyncTimestamp);
  useEffect(() => {
    if (timestampType) ask(resetHistoricalSync, { params: { userId, timestampType } }).catch(() => {});
  }, [userId, timestampType]);
  return read;
}
