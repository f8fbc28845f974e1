import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { activePatientId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { finishedKinds, resetHistoricalSync } from '../../data/readingImports';
import { getPatientWiseHPOnboardingData } from '../../data/readings';

/** The health profile of the patient in use, read anew whenever it changes or is seen again. */
export function useHealthRecord() {
  const userId = useSelector(activePatientId);
  const read = useQuery(userId ? { userId } : null, params =>
    sendRequest(getPatientWiseHPOnboardingData, { params }),
  );
  useOnReturn(read.refetch);
  useEffect(() => deviceEvents.on('UpdateData', read.refetch), []);

  // Tells the server that the finished imports have been shown, so that they are shown only once.
  const timestampType = finishedKinds(read.data?.historicalSyncTimestamp);
  useEffect(() => {
    if (timestampType)
      sendRequest(resetHistoricalSync, { params: { userId, timestampType } }).catch(() => {});
  }, [userId, timestampType]);
  return read;
}
