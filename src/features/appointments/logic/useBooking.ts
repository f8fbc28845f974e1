import { useState } from 'react';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { getLocalizedText } from '@/base/texts/text';
import { useOnPaymentsChange } from '@/features/payment/shared/useOnPaymentsChange';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getAppointmentDetails } from '../data/appointments';
import { readAppointment, type AppointmentView } from '../shared/readAppointment';
import { useVisitNow } from '../shared/visitNow';
import { orLast } from './orLast';

const read = async (id: string) =>
  readAppointment(await sendRequest(getAppointmentDetails, { params: id, showLoader: false }));

const asCancelled = (booking: AppointmentView): AppointmentView => ({
  ...booking,
  isPast: true,
  isCancelled: true,
  status: APPOINTMENT_STATUS.CANCELLED,
  displayStatus: getLocalizedText('VisitStatus.cancelled'),
});

/**
 * One appointment. Once cancelled here it is shown as cancelled, even if it can't be read again. With `isOver` it is
 * shown as past: its call has just ended, which the server may learn later.
 */
export function useBooking(id: string, isOver: boolean) {
  const [isCancelled, setIsCancelled] = useState(false);
  const booking = useQuery(id, (input, last?: AppointmentView) =>
    // Its patient reads that it is cancelled, and not what came after that.
    isCancelled && last ? read(input).catch(() => last) : orLast(read(input), last),
  );
  const { data, refetch } = booking;
  useOnPaymentsChange(refetch);
  const isBehind = isOver && { isPast: true };
  return {
    ...booking,
    data: useVisitNow(data && (isCancelled && !data.isPast ? asCancelled(data) : { ...data, ...isBehind })),
    readCancelled() {
      setIsCancelled(true);
      refetch();
    },
  };
}
