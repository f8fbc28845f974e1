import type { Appointment } from 'fhir/r4';
import { APPOINTMENT_STATUS, APPOINTMENT_TYPE } from '@/base/constants/appointments';
import {
  getParticipant,
  bookingId,
  getDoctorReference,
  getFacilityReference,
  getFacilityType,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { getExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { removeThousandsSeparators } from '@/base/helpers/money';
import { serverNow } from '@/server/network/clock';

const { CANCELLED, COMPLETED, FULFILLED, MISSED, NOSHOW } = APPOINTMENT_STATUS;
const { PAST, UPCOMING } = APPOINTMENT_TYPE;
const isOneOf = (status: string, ...states: string[]) =>
  states.some(state => state.toLowerCase() === status.toLowerCase());

/** The state as `APPOINTMENT_STATUS` writes it, since hospitals vary the capitals. An unknown state isn't changed. */
const normalizeStatus = (status: string) =>
  Object.values(APPOINTMENT_STATUS).find(state => isOneOf(status, state)) ?? status;

/** Whether a visit is over. If the record doesn't say so, or in an unknown word, its state and its time decide. */
function isOver(status: string, flag: string, end: string) {
  if (flag === PAST || flag === UPCOMING) return flag === PAST;
  return isOneOf(status, COMPLETED, FULFILLED, MISSED, NOSHOW) || Date.parse(end) < serverNow();
}

/** Reads what the screens show of an appointment. Missing values become empty texts. */
export function readAppointment(appointment: Appointment) {
  const { extension, start = '', end = '' } = appointment;
  const text = (url: ExtensionUrlWithField<'valueString'>) => getExtension(appointment.extension, url) ?? '';
  const status = normalizeStatus(text('bookingStatus'));
  const isCancelled = isOneOf(status, CANCELLED);
  const patient = getParticipant(appointment, 'Patient');
  const [doctor, clinic] = [getDoctorReference(appointment), getFacilityReference(appointment)];
  return {
    id: appointment.id ?? '',
    appointment,
    start,
    end,
    /** "Online" or "In-Person". */
    mode: text('appointmentMode'),
    isOnline: text('appointmentMode').toLowerCase() === APPOINTMENT_TYPE.ONLINE,
    isPast: isCancelled || isOver(status, text('flag'), end),
    isCancelled,
    /** The patient or the doctor didn't come. */
    isMissed: isOneOf(status, MISSED, NOSHOW),
    hasBegun: Date.parse(start) <= serverNow(),
    patient: { id: patient?.reference ?? '', name: patient?.display ?? '' },
    doctor: {
      id: doctor?.reference ?? '',
      name: doctor?.display ?? '',
      speciality: getSpeciality(appointment),
      picture:
        getExtension(doctor?.extension, 'practitionerProfileImageMobile') ||
        (getExtension(doctor?.extension, 'practitionerProfileUrl') ?? ''),
    },
    clinic: {
      id: clinic?.reference ?? '',
      name: clinic?.display ?? '',
      type: getFacilityType(appointment),
    },
    status,
    displayStatus: text('bookingStatusDisplay'),
    amount: removeThousandsSeparators(text('paymentAmount')),
    paymentChoice: text('paymentChoice').toLowerCase(),
    payerType: text('payerType'),
    isPaid: text('paymentCompleted') === 'true',
    /** The hospital's text about paying later. */
    payLaterText: text('payLaterCTA'),
    // The hospital system decides when the waiting room is open.
    canCheckIn: text('checkIn') === 'true',
    /** The hospital wants to see the patient again, and the visit has taken place. */
    canFollowUp: text('followUpConsultAllowed') === 'true' && isOneOf(status, COMPLETED, FULFILLED),
    /** The medicines are delivered without a separate order. */
    isPreOrdered: getExtension(extension, 'rxPreOrderEnabled') === true,
    /** The app hasn't explained the delivery of medicines to the patient yet. */
    needsPreOrderGuide: getExtension(extension, 'showRxAnimation') === true,
    rxDeliveryAddressId: text('rxDeliveryAddressId'),
    encounterId: text('encounterId'),
    bookingNumber: bookingId(appointment),
    isCDP: getExtension(extension, 'isCDP') === true,
    isInstantGP: getExtension(extension, 'isInstantGPAppointment') === true,
  };
}

export type AppointmentView = ReturnType<typeof readAppointment>;
/** The people, the place and the kind of an appointment. */
export type AppointmentPeople = Pick<AppointmentView, 'isOnline' | 'isCDP'> & {
  doctor: Pick<AppointmentView['doctor'], 'name' | 'speciality' | 'picture'> & {
    /** The languages that the doctor speaks. No response contains them yet. */
    languages?: readonly string[];
  };
  clinic?: Pick<AppointmentView['clinic'], 'name'>;
  patient?: { id?: string; name: string };
};
