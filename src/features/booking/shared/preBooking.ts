import type { Appointment, Extension, Patient } from 'fhir/r4';
import { APPOINTMENT_STATUS_BOOKED, RESOURCE_TYPE_APPOINTMENT } from '@/base/constants/appointments';
import { PAYER_TYPE } from '@/base/constants/payments';
import { store } from '@/base/store/store';
import type { CmsDoctorAttributes, DoctorFacility, SlotResource } from '@/features/doctors/data/types';
import { doctorName } from '@/features/doctors/shared/doctorName';

interface Actor {
  reference?: string;
  display?: string;
  type: 'Patient' | 'Practitioner' | 'Location';
}

/** The fields that all requests about an appointment have in common. */
export const buildAppointment = (slot: SlotResource, people: readonly Actor[], extension: Extension[]) =>
  ({
    resourceType: RESOURCE_TYPE_APPOINTMENT,
    status: APPOINTMENT_STATUS_BOOKED,
    start: slot.startTime,
    end: slot.endTime,
    comment: 'New Appointment',
    slot: [{ type: 'Slot', reference: slot.slotId }],
    participant: people.map(({ reference, display, type }) => ({ actor: { reference, display, type } })),
    extension,
  }) as Appointment;

/** The user's location, as extensions of a booking. */
export function getPositionExtensions(): Extension[] {
  const { lat, long } = store.getState().app.AppReducer.userData.userLocation;
  return [
    { url: 'lat', valueString: String(lat) },
    { url: 'long', valueString: String(long) },
  ];
}

interface PreBooking {
  doctor: CmsDoctorAttributes;
  /** The doctor's name, if it has to be written without a space after the title. */
  doctorDisplay?: string;
  clinic: DoctorFacility;
  patient: Patient;
  slot: SlotResource;
  /** "In-Person" or "Online". */
  mode: string;
  payerType: string;
  insuranceCovered: boolean;
  insuranceId?: string;
  /** The patient says that they have a referral. */
  isReferral?: boolean;
  /** The hospital's system, if it differs from that of the doctor's first clinic. */
  hisSystem?: string;
  isInstantGPAppointment?: boolean;
  /** A follow-up with the same doctor, even if the first visit was an instant one. */
  isFollowUp?: boolean;
}

/** The request for the price of a visit and who pays it. It books nothing. */
export function buildPreBooking({ doctor, clinic, patient, slot, payerType, ...rest }: PreBooking) {
  const people: Actor[] = [
    { reference: patient.id, display: patient.name?.[0]?.text, type: 'Patient' },
    { reference: doctor.id, display: rest.doctorDisplay ?? doctorName(doctor), type: 'Practitioner' },
    { reference: clinic.hisId, display: clinic.facilityName, type: 'Location' },
  ];
  const system = rest.hisSystem ?? doctor.facilityList?.[0]?.hisSystem;
  const isInsured = payerType === PAYER_TYPE.INSURANCE.key;
  const request = buildAppointment(slot, people, [
    { url: 'getPreBookingAppointmentCharges', valueString: 'true' },
    { url: 'appointmentMode', valueString: rest.mode },
    ...(rest.isInstantGPAppointment && !rest.isFollowUp
      ? [{ url: 'appointmentCategory', valueString: 'instantGP' }]
      : []),
    { url: 'hisSystem', valueIdentifier: { system, value: slot.slotId } },
    { url: 'payerType', valueString: payerType },
    { url: 'insuranceCovered', valueBoolean: rest.insuranceCovered },
    ...getPositionExtensions(),
    ...(isInsured ? [{ url: 'insuranceId', valueString: rest.insuranceId }] : []),
    ...(rest.isReferral ? [{ url: 'isReferral', valueString: 'true' }] : []),
    ...(rest.isInstantGPAppointment ? [{ url: 'isInstantGPAppointment', valueBoolean: true }] : []),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}
