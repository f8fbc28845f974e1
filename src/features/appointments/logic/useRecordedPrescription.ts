import { usePolling } from '@/base/navigation/usePolling';
import { useRecord } from '@/features/health/shared/useRecord';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { serverNow } from '@/server/network/clock';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getAppointmentDetailsWithLatLong } from '../data/appointments';
import type { PrescriptionParams } from '../params';
import { doctorAnaltyticsData } from '../shared/doctorAnaltyticsData';
import { getRefreshDelay } from '../shared/getRefreshDelay';
import { readAppointment } from '../shared/readAppointment';
import type { ConsultationReport } from './createRecordOrder';
import { readPrescription } from './readPrescription';

/**
 * Reads a prescription from the medical records, and its appointment. A missing appointment doesn't hide the
 * prescription.
 */
export function useRecordedPrescription({ encounterId, ...rest }: PrescriptionParams) {
  const { lat, long } = useDistanceOrigin();
  const query = useRecord({ encounterId, patientId: rest.userProfile?.resource.id }, entries => {
    if (!entries.length) throw new Error('There is no such record');
    return readPrescription(entries);
  });
  const { appointmentId } = query.data ?? {};
  const { data: booking, isFetching: isBookingFetching } = useQuery(
    appointmentId ? { params: appointmentId, lat, long } : null,
    async params => {
      const { entry = [] } = await sendRequest(getAppointmentDetailsWithLatLong, {
        ...params,
        showLoader: false,
      });
      return entry[0]?.resource && readAppointment(entry[0].resource);
    },
  );
  const isPrescribed = !!query.data?.medicines.length;
  // The prescription may follow some minutes after the doctor's note. The appointment isn't read again, and may have been
  // read before the hospital knew that the call was over. So it counts as past, which also limits the polling.
  usePolling(
    () =>
      booking?.hasBegun
        ? getRefreshDelay({ ...booking, isPast: true }, isPrescribed, serverNow())
        : undefined,
    query.refetch,
    `${booking?.id} ${isPrescribed}`,
  );
  // Links to the record contain none of these parameters.
  const consultation: ConsultationReport = {
    ...(booking ? doctorAnaltyticsData(booking) : { Doctor_Name: query.data?.doctor.name }),
    ...(rest.Doctor_Name && rest),
  };
  return { query, booking, isBookingLoading: !booking && isBookingFetching, consultation };
}
