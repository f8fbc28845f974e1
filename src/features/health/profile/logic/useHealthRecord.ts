import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useWhenSeen } from '@/base/navigation/useWhenSeen';
import { patientInUse } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { finishedKinds, resetHistoricalSync } from '../../data/readingImports';
import { getPatientWiseHPOnboardingData, type HealthProfileRecord } from '../../data/readings';
import { HEALTH_PROFILE_CHANGED } from '../../logic/changes';

/** Reads what is known of somebody. An import that has finished is told once: the server hears that it was seen. */
async function readRecord(params: { userId: string }): Promise<HealthProfileRecord> {
  const record = await ask(getPatientWiseHPOnboardingData, { params });
  const timestampType = finishedKinds(record.historicalSyncTimestamp);
  if (timestampType) ask(resetHistoricalSync, { params: { ...params, timestampType } }).catch(() => {});
  return record;
}

/** The health profile of the patient in use, read anew whenever it changes or is seen again. */
export function useHealthRecord() {
  const userId = useSelector(patientInUse);
  const read = useRead(userId ? { userId } : null, readRecord);
  useWhenSeen(read.readAgain);
  useEffect(() => deviceEvents.on(HEALTH_PROFILE_CHANGED, read.readAgain), []);
  return read;
}
