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
const isOneOf = (status: string, ...states: string[]) =>
  states.some(state => state.toLowerCase() === status.toLowerCase());

/** The state as `APPOINTMENT_STATUS` writes it, since hospitals vary the capitals. An unknown state stays as it is. */
const stateOf = (status: string) =>
  Object.values(APPOINTMENT_STATUS).find(state => isOneOf(status, state)) ?? status;

/** Whether a visit lies behind its patient: where the record doesn't say so, by its state and its time. */
function isOver(status: string, flag: string, end: string) {
  if (flag) return flag === APPOINTMENT_TYPE.PAST;
  return isOneOf(status, COMPLETED, FULFILLED, MISSED, NOSHOW) || Date.parse(end) < serverNow();
}

/** What the screens read of an appointment. Whatever the record lacks is empty. */
export function readAppointment(appointment: Appointment) {
  const { extension, start = '', end = '' } = appointment;
  const text = (url: ExtensionUrlWithField<'valueString'>) => getExtension(appointment.extension, url) ?? '';
  const status = stateOf(text('bookingStatus'));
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
    /** The patient and the doctor haven't met. */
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
    /** What the hospital says about paying later. */
    payLaterText: text('payLaterCTA'),
    // The hospital system says when the waiting room is open.
    mayCheckIn: text('checkIn') === 'true',
    /** The hospital wants to see the patient again, after a visit that has taken place. */
    mayFollowUp: text('followUpConsultAllowed') === 'true' && isOneOf(status, COMPLETED, FULFILLED),
    /** The medicines come to the patient without an order of their own. */
    isPreOrdered: getExtension(extension, 'rxPreOrderEnabled') === true,
    /** The patient hasn't been shown yet how to have medicines brought home. */
    wantsPreOrderGuide: getExtension(extension, 'showRxAnimation') === true,
    rxDeliveryAddressId: text('rxDeliveryAddressId'),
    encounterId: text('encounterId'),
    bookingNumber: bookingId(appointment),
    isCDP: getExtension(extension, 'isCDP') === true,
    isInstantGP: getExtension(extension, 'isInstantGPAppointment') === true,
  };
}

export type AppointmentView = ReturnType<typeof readAppointment>;
/** Who sees whom, and where. */
export type Meeting = Pick<AppointmentView, 'isOnline' | 'isCDP'> & {
  doctor: Pick<AppointmentView['doctor'], 'name' | 'speciality' | 'picture'> & {
    /** What they speak. No answer says it yet. */
    languages?: readonly string[];
  };
  clinic?: Pick<AppointmentView['clinic'], 'name'>;
  patient?: { id?: string; name: string };
};
