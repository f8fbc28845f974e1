/*
 * Reads the doctor of an existing appointment, limits that doctor to the modes open to this visit,
 * and hands the result to MoveAppointment. A move keeps the mode of the appointment, while a
 * follow-up first asks the server which modes it may have. Until a doctor is there, a screen with
 * a header shows the state of the query.
 */
import { getExtension } from '@/base/helpers/fhir';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { getAppointmentDetailsWithLatLong } from '@/features/appointments/data/appointments';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useLastData } from '@/server/network/useLastData';
import { useQuery } from '@/server/network/useQuery';
import { MoveAppointment } from '../components/MoveAppointment';
import { limitDoctorToAppointment, getAppointmentMode } from '../logic/existingAppointment';
import { readVisitDoctor } from '../logic/readVisitDoctor';

/** Moves an appointment, or books its follow-up. */
export function RescheduleAndFollowUp({ route: { params } }: ScreenProps<'RescheduleAndFollowUp'>) {
  const t = useText();
  const { lat, long } = useDistanceOrigin();
  const { appoinmentData: appointment, isFollowup } = params;
  // The id is split off here, so `location` holds just lat and long for both reads.
  const query = useQuery({ id: appointment.id!, lat, long }, async ({ id, ...location }) => {
    const doctor = await readVisitDoctor(appointment, location);
    if (!isFollowup) return limitDoctorToAppointment(doctor, appointment, getAppointmentMode(appointment));
    // The hospital decides in which modes the follow-up can take place. If it doesn't say so, the mode stays the same.
    const { entry = [] } = await sendRequest(getAppointmentDetailsWithLatLong, { params: id, ...location });
    // An empty answer has no entry[0], and the optional chaining then passes on undefined instead
    // of throwing.
    const modes = getExtension(entry[0]?.resource?.extension, 'followUpConsultAppointmentModes');
    // An empty value also falls back to the appointment's own mode, because of `||`.
    return limitDoctorToAppointment(doctor, appointment, modes || getAppointmentMode(appointment));
  });
  // Once this yields a doctor, the loading and error view below is skipped, whatever state the
  // query is in.
  const loadedDoctor = useLastData(query.data, appointment.id!);
  if (loadedDoctor) return <MoveAppointment doctor={loadedDoctor} params={params} />;
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t(isFollowup ? 'Booking.followUp' : 'BookAppointment.rescheduleAppointment')}
          handleNavigation={goBackOrHome}
        />
      }
    >
      <QueryBody query={query}>{() => null}</QueryBody>
    </Screen>
  );
}
