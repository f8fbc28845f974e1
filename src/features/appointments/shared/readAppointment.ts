import type { Appointment } from 'fhir/r4';
import { APPOINTMENT_STATUS, APPOINTMENT_TYPE } from '@/base/constants/appointments';
import {
  bookingId,
  doctorOf,
  facilityOf,
  getFacilityType,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { getExtension, type UrlOf } from '@/base/helpers/fhir';

/** States of a visit that has taken place. */
const held = [APPOINTMENT_STATUS.COMPLETED, APPOINTMENT_STATUS.FULFILLED].map(status => status.toLowerCase());

const { CANCELLED } = APPOINTMENT_STATUS;

/** What the screens read of an appointment. Whatever the record lacks is empty. */
export function readAppointment(appointment: Appointment) {
  const { extension, participant, start = '', end = '' } = appointment;
  const text = (url: UrlOf<'valueString'>) => getExtension(appointment.extension, url) ?? '';
  const status = text('bookingStatus');
  const patient = participant?.find(({ actor }) => actor?.type === 'Patient')?.actor;
  const [doctor, clinic] = [doctorOf(appointment), facilityOf(appointment)];
  return {
    id: appointment.id ?? '',
    appointment,
    start,
    end,
    isOnline: text('appointmentMode').toLowerCase() === APPOINTMENT_TYPE.ONLINE,
    isPast: text('flag') === APPOINTMENT_TYPE.PAST || status.toLowerCase() === CANCELLED.toLowerCase(),
    patient: { id: patient?.reference ?? '', name: patient?.display ?? '' },
    doctor: {
      id: doctor?.reference ?? '',
      name: doctor?.display ?? '',
      speciality: getSpeciality(appointment),
      picture: getExtension(doctor?.extension, 'practitionerProfileUrl') ?? '',
    },
    clinic: {
      id: clinic?.reference ?? '',
      name: clinic?.display ?? '',
      latLong: getExtension(clinic?.extension, 'latLong') ?? '',
      phone: getExtension(clinic?.extension, 'phone') ?? '',
      type: getFacilityType(appointment),
    },
    status,
    displayStatus: text('bookingStatusDisplay'),
    amount: text('paymentAmount'),
    paymentChoice: text('paymentChoice').toLowerCase(),
    isPaid: text('paymentCompleted') === 'true',
    /** What the hospital says about paying later. */
    payLaterText: text('payLaterCTA'),
    /** What goes back to the patient, after a cancellation. */
    refund: Number(text('refundAmount')) || 0,
    // The hospital system says when the waiting room is open.
    mayCheckIn: text('checkIn') === 'true',
    /** The hospital wants to see the patient again, after a visit that has taken place. */
    mayFollowUp: text('followUpConsultAllowed') === 'true' && held.includes(status.toLowerCase()),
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
  doctor: Pick<AppointmentView['doctor'], 'name' | 'speciality' | 'picture'>;
  clinic?: Pick<AppointmentView['clinic'], 'name'>;
  patient?: Pick<AppointmentView['patient'], 'name'>;
};
