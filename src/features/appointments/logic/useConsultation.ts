import { useSelector } from 'react-redux';
import { isSaudiMarket } from '@/base/store/market';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPrescription } from '../data/appointments';
import type { AppointmentView } from '../shared/readAppointment';
import { readConsultation } from './readConsultation';

/** Reads what the doctor has written during a visit, and whether it can be ordered. */
export const fetchConsultation = async (encounterId: string) =>
  readConsultation(await sendRequest(getPrescription, { params: encounterId, showLoader: false }));

/** What the doctor has written so far. In Saudi Arabia, only the medical records contain this. */
export function useConsultation(booking?: AppointmentView) {
  const isSaudi = useSelector(isSaudiMarket);
  const encounterId = booking?.encounterId || null;
  const query = useQuery(isSaudi ? null : encounterId, fetchConsultation);
  return { ...query, isInRecords: isSaudi && !!encounterId };
}
