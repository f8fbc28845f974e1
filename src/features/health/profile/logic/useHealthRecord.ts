import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { activePatientId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { finishedKinds, resetHistoricalSync } from '../../data/readingImports';
import { getPatientWiseHPOnboardingData } from '../../data/readings';

/** The health profile of the active patient. It's read again when it changes, and when the user returns. */
export function useHealthRecord() {
  const userId = useSelector(activePatientId);
  const query = useQuery(userId ? { userId } : null, params =>
    sendRequest(getPatientWiseHPOnboardingData, { params }),
  );
  useOnReturn(query.refetch);
  useEffect(() => deviceEvents.on('UpdateData', query.refetch), []);

  // Tells the server that the completed imports were shown, so that they are shown only once.
  const timestampType = finishedKinds(query.data?.historicalSyncTimestamp);
  useEffect(() => {
    if (timestampType)
      sendRequest(resetHistoricalSync, { params: { userId, timestampType } }).catch(() => {});
  }, [userId, timestampType]);
  return query;
}
