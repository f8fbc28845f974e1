import type { Appointment, Extension, Reference } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { sendRequest } from '@/server/network/wrapper';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { store } from '@/base/store/handle';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { isPastDate } from '@/base/helpers/marketTime';
import { getAppointmentDetails } from '@/server/network/featureCommands';
import { deeplinkNavigationTypeFunction, whileThere } from '../navigator';
import { asText, navigateWithTabBarAndIntermediate, type Redirection } from '../opener';
import { isId } from './ids';

/** Whoever takes part in an appointment carries fields of the application's own. */
type Actor = Reference & { extension?: Extension[] };

const actorOf = ({ participant }: Appointment, type: string): Actor =>
  participant.map(({ actor }) => actor).find(actor => actor?.type === type) ?? {};

const isOfFamily = (patientId: string | undefined) =>
  store.getState().userReducer.loggedInUser.userProfileList.some(({ resource }) => resource.id === patientId);

/** Opens an appointment of the account's own people; somebody else's stays closed. */
export const navigateAppointmentDetails: Redirection = async link => {
  const id = link.appointmentId;
  if (!isId(id)) return;
  const appointment = await whileThere(
    sendRequest(getAppointmentDetails, { params: id, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  const [patient, doctor] = [actorOf(appointment, 'Patient'), actorOf(appointment, 'Practitioner')];
  if (!patient.reference || !isOfFamily(patient.reference)) return;
  const isPast = Boolean(appointment.end) && isPastDate(appointment.end!);
  deeplinkNavigationTypeFunction('MyAppointmentsDetails', {
    id,
    selectedAppoinmentType: isPast ? APPOINTMENT_TYPE.PAST : APPOINTMENT_TYPE.UPCOMING,
    serviceType:
      getExtension(link.extension as Extension[] | undefined, 'appointmentMode') ||
      getExtension(appointment.extension, 'appointmentMode'),
    doctorDetail: {
      doctorName: doctor.display ?? '',
      doctorImage: { uri: getExtension(doctor.extension, 'practitionerProfileImageMobile') },
      speciality: getExtension(doctor.extension, 'practitionerDepartment'),
    },
    appoitmentDetail: appointment,
    nameInitials: getExtension(patient.extension, 'nameInitials'),
  });
};

const chips = new Map([
  ['All', 'all'],
  ['In-Person', 'inperson'],
  ['Video Consultation', 'video'],
]);

export const navigateAppointmentListing: Redirection = link =>
  navigateWithTabBarAndIntermediate('Home', 'Appointments', {
    params: {
      item: link,
      chip: chips.get(asText(link.screen) ?? '') ?? 'homecare',
      order: link.type === 'PAST' ? 'Past' : 'Upcoming',
    },
  });
