import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import type { InsuranceEntry } from '../../shared/choice';
import { doctorName } from '@/features/doctors/shared/doctorName';
import { appointmentAt, buildPreBooking, position } from '../../shared/preBooking';
import type { SlotResource } from '@/features/doctors/data/types';
import type { CheckoutParams } from './params';
import { actorIn, ext, flagIn, identifierIn, textIn } from './record';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

/** What is to be booked, as far as it can be changed on the checkout. */
export interface Wish {
  /** "In-Person" or "Online". */
  mode: string;
  slot: SlotResource;
  payerType: string;
  insurance?: InsuranceEntry | null;
  /** The card on show, whether it pays or not. */
  card?: InsuranceEntry | null;
  hasReferral: boolean;
}

const covers = ({ insurance }: Wish) => flagIn(insurance?.resource, 'isInsuranceCovered') ?? false;

/** Asks what a visit costs, without booking it. */
export const chargesQuestion = (params: CheckoutParams, wish: Wish) =>
  buildPreBooking({
    doctor: params.doctorDetails,
    clinic: chosenFacility(params)!,
    patient: params.selectedProfile.resource,
    slot: wish.slot,
    mode: wish.mode,
    payerType: wish.payerType,
    insuranceCovered: covers(wish),
    insuranceId: wish.insurance?.resource.id,
    isReferral: wish.hasReferral,
    hisSystem: identifierIn(params.appointmentData, 'hisSystem')?.system,
    isInstantGPAppointment: params.isInstantGP,
  });

/** Books it, at the price that was answered last. */
export function bookingRequest(
  { appointmentCategory, isAtOnce, bringsMedicines }: CheckoutVariant,
  { selectedProfile, doctorDetails, ...params }: CheckoutParams,
  wish: Wish,
  charges: Appointment,
  paymentChoice: string,
  medicines: { isOn: boolean; address?: { id?: string } },
) {
  const patient = selectedProfile.resource;
  const people = [
    { reference: patient.id, display: patient.name?.[0]?.text, type: 'Patient' as const },
    { reference: doctorDetails.id, display: doctorName(doctorDetails), type: 'Practitioner' as const },
    { ...actorIn(charges, 'Location'), type: 'Location' as const },
  ];
  const isInsured = wish.payerType === PAYER_TYPE.INSURANCE.key;
  const { system } = identifierIn(charges, 'hisSystem') ?? {};
  const same = (url: string) => ext.text(url, textIn(charges, url));
  // The service that finds a doctor at once reads the insurance from the request itself.
  const ofCard = isAtOnce && !bringsMedicines ? (wish.card?.resource.extension ?? []) : [];
  const atOnce = [
    ext.text('rxDeliveryAddressId', medicines.address?.id),
    ext.flag('rxPreOrderEnabled', medicines.isOn),
  ];
  const request = appointmentAt(wish.slot, people, [
    ...ofCard.filter(({ url }) => url !== 'insuranceCovered'),
    ext.text('payerType', wish.payerType),
    ...(isInsured
      ? [ext.text('insuranceId', wish.insurance?.resource.id), ext.flag('insuranceCovered', covers(wish))]
      : []),
    ext.text('appointmentMode', wish.mode),
    ext.identifier('hisSystem', system, wish.slot.slotId),
    ...(wish.hasReferral ? [ext.text('isReferral', 'true')] : []),
    ...position(),
    isAtOnce ? ext.text('visitParticulars', 'Initial Visit') : same('visitParticulars'),
    ...['paymentAmount', 'netPrice'].map(same),
    ...(isAtOnce && !bringsMedicines ? atOnce : []),
    ext.text('paymentChoice', paymentChoice),
    ext.text('appointmentCategory', params.isFollowUp ? 'followUp' : appointmentCategory),
    ...(params.isInstantGP ? [ext.flag('isInstantGPAppointment', true)] : []),
    ...(params.isFollowUp ? [ext.date('followUpStartDate', params.followupDate)] : []),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}
