import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { activePatientId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getHPViewAllData } from '../../data/readings';

/** Every reading of the patient in use, the latest first, read anew when one comes or goes. */
export function useAllReadings() {
  const userId = useSelector(activePatientId);
  const read = useQuery(userId ? { userId } : null, params => sendRequest(getHPViewAllData, { params }));
  useOnReturn(read.refetch);
  useEffect(() => deviceEvents.on('UpdateData', read.refetch), []);
  return read;
}
