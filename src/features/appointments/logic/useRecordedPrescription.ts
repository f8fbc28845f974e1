import { useRecord } from '@/features/health/shared/useRecord';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getAppointmentDetailsWithLatLong } from '../data/appointments';
import type { PrescriptionParams } from '../params';
import { readAppointment } from '../shared/readAppointment';
import { doctorAnaltyticsData } from '../shared/doctorAnaltyticsData';
import type { Consulted } from './recordOrder';
import { readPrescription } from './readPrescription';

/** A prescription of the medical records, and the appointment at which it was written. It shows without that too. */
export function useRecordedPrescription({ encounterId, ...given }: PrescriptionParams) {
  const { lat, long } = useDistanceOrigin();
  const read = useRecord({ encounterId, patientId: given.userProfile?.resource.id }, entries => {
    if (!entries.length) throw new Error('There is no such record');
    return readPrescription(entries);
  });
  const { appointmentId } = read.data ?? {};
  const { data: booking } = useQuery(
    appointmentId ? { params: appointmentId, lat, long } : null,
    async wanted => {
      const { entry = [] } = await sendRequest(getAppointmentDetailsWithLatLong, {
        ...wanted,
        showLoader: false,
      });
      return entry[0]?.resource && readAppointment(entry[0].resource);
    },
  );
  // A link to the record brings none of this along.
  const consultation: Consulted = {
    ...(booking ? doctorAnaltyticsData(booking) : { Doctor_Name: read.data?.doctor.name }),
    ...(given.Doctor_Name && given),
  };
  return { read, booking, consultation };
}
