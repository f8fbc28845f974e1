import type { Appointment, Extension, Reference } from 'fhir/r4';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { getExtension } from '@/base/helpers/fhir';
import { isPastDate } from '@/base/helpers/marketTime';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { familyMemberById } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { getAppointmentDetails } from '@/server/network/featureCommands';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast } from '@/server/network/toasts';
import { deeplinkNavigationTypeFunction, unlessUserLeft } from '../navigator';
import { asText, navigateWithTabBarAndIntermediate, type Redirection } from '../opener';
import { isSafeId } from './ids';

/** A participant of an appointment, with the app's own extensions. */
type Participant = Reference & { extension?: Extension[] };

const getParticipant = ({ participant }: Appointment, type: string): Participant =>
  participant.map(({ actor }) => actor).find(actor => actor?.type === type) ?? {};

const FORBIDDEN = 403;

/** Requests an appointment. Undefined if the user may not see it. */
const findAppointment = (id: string) =>
  sendRequest(getAppointmentDetails, { params: id, timeoutMs: SHORT_TIMEOUT_MS }).catch((error: ApiError) => {
    if (error.errorCode !== FORBIDDEN) throw error;
    return undefined;
  });

/** Opens an appointment, if it belongs to the user or a family member. */
export const navigateAppointmentDetails: Redirection = async link => {
  const id = link.appointmentId;
  if (!isSafeId(id)) return;
  const appointment = await unlessUserLeft(findAppointment(id));
  const patient = appointment && getParticipant(appointment, 'Patient');
  if (!appointment || !patient?.reference || !familyMemberById(patient.reference)(store.getState()))
    return errorMessageToast(getLocalizedText('DeepLink.notYourAppointment'));
  const doctor = getParticipant(appointment, 'Practitioner');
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

const chipsByScreen = new Map([
  ['All', 'all'],
  ['In-Person', 'inperson'],
  ['Video Consultation', 'video'],
]);

export const navigateAppointmentListing: Redirection = link =>
  navigateWithTabBarAndIntermediate('Home', 'Appointments', {
    params: {
      item: link,
      chip: chipsByScreen.get(asText(link.screen) ?? '') ?? 'homecare',
      order: link.type === 'PAST' ? 'Past' : 'Upcoming',
    },
  });
