import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { patientInUse } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getHPViewAllData } from '../../data/readings';

/** Every reading of the patient in use, the latest first, read anew when one comes or goes. */
export function useAllReadings() {
  const userId = useSelector(patientInUse);
  const read = useRead(userId ? { userId } : null, params => ask(getHPViewAllData, { params }));
  useOnReturn(read.readAgain);
  useEffect(() => deviceEvents.on('UpdateData', read.readAgain), []);
  return read;
}
