import { useSelector } from 'react-redux';
import { isSaudiMarket } from '@/base/store/market';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getPrescription } from '../data/appointments';
import type { AppointmentView } from '../shared/readAppointment';
import { readConsultation } from './readConsultation';

/** What the doctor has written at a visit, and how it stands with ordering that. */
export const readWritten = async (encounterId: string) =>
  readConsultation(await sendRequest(getPrescription, { params: encounterId, showLoader: false }));

/** What the doctor has written, once a visit is over. In Saudi Arabia it stands in the records alone. */
export function useConsultation(booking?: AppointmentView) {
  const isSaudi = useSelector(isSaudiMarket);
  const encounterId = (booking?.isPast && booking.encounterId) || null;
  const written = useQuery(isSaudi ? null : encounterId, readWritten);
  return { ...written, isInRecords: isSaudi && !!encounterId };
}
