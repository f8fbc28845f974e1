import type { Appointment } from 'fhir/r4';
import {
  bookingId,
  doctorOf,
  facilityOf,
  getFacilityType,
  getSpeciality,
  textOf,
} from '@/base/analytics/appointment';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { getBooleanValueFromType } from '@/base/helpers/fhir';

/** What the screens read of an appointment. Whatever the record lacks is empty. */
export function readAppointment(appointment: Appointment) {
  const { extension, participant, start = '', end = '' } = appointment;
  const text = (url: string) => textOf(appointment, url) ?? '';
  const patient = participant?.find(({ actor }) => actor?.type === 'Patient')?.actor;
  const [doctor, clinic] = [doctorOf(appointment), facilityOf(appointment)];
  return {
    id: appointment.id ?? '',
    appointment,
    start,
    end,
    isOnline: text('appointmentMode').toLowerCase() === APPOINTMENT_TYPE.ONLINE,
    isPast: text('flag') === APPOINTMENT_TYPE.PAST,
    patient: { id: patient?.reference ?? '', name: patient?.display ?? '' },
    doctor: {
      id: doctor?.reference ?? '',
      name: doctor?.display ?? '',
      speciality: getSpeciality(appointment),
      picture: textOf(doctor, 'practitionerProfileUrl') ?? '',
    },
    clinic: {
      id: clinic?.reference ?? '',
      name: clinic?.display ?? '',
      latLong: textOf(clinic, 'latLong') ?? '',
      phone: textOf(clinic, 'phone') ?? '',
      type: getFacilityType(appointment),
    },
    status: text('bookingStatus'),
    displayStatus: text('bookingStatusDisplay'),
    amount: text('paymentAmount'),
    paymentChoice: text('paymentChoice').toLowerCase(),
    isPaid: text('paymentCompleted') === 'true',
    // The hospital system says when the waiting room is open.
    mayCheckIn: text('checkIn') === 'true',
    /** The hospital wants to see the patient again. */
    mayFollowUp: text('followUpConsultAllowed') === 'true',
    /** The medicines come to the patient without an order of their own. */
    isPreOrdered: getBooleanValueFromType(extension, 'rxPreOrderEnabled') === true,
    /** The patient hasn't been shown yet how to have medicines brought home. */
    wantsPreOrderGuide: getBooleanValueFromType(extension, 'showRxAnimation') === true,
    rxDeliveryAddressId: text('rxDeliveryAddressId'),
    encounterId: text('encounterId'),
    bookingNumber: bookingId(appointment),
    isCDP: getBooleanValueFromType(extension, 'isCDP') === true,
    isInstantGP: getBooleanValueFromType(extension, 'isInstantGPAppointment') === true,
  };
}

export type AppointmentView = ReturnType<typeof readAppointment>;
/** Who sees whom, and where. */
export type Meeting = Pick<AppointmentView, 'isOnline' | 'isCDP'> & {
  doctor: Pick<AppointmentView['doctor'], 'name' | 'speciality' | 'picture'>;
  clinic?: Pick<AppointmentView['clinic'], 'name'>;
  patient?: Pick<AppointmentView['patient'], 'name'>;
};
