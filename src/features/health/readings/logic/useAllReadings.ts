import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { activePatientId } from '@/base/store/patient';
import { deviceEvents } from '@/platform/events';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getHPViewAllData } from '../../data/readings';

/** All readings of the active patient, the latest first. They are read again when a reading is added or deleted. */
export function useAllReadings() {
  const userId = useSelector(activePatientId);
  const query = useQuery(userId ? { userId } : null, params => sendRequest(getHPViewAllData, { params }));
  useOnReturn(query.refetch);
  useEffect(() => deviceEvents.on('UpdateData', query.refetch), []);
  return query;
}
