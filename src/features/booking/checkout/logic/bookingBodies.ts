import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import type { InsuranceEntry } from '../../shared/choice';
import { actorOf } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtension, type UrlOf } from '@/base/helpers/fhir';
import { doctorNameInOne } from '@/features/doctors/shared/doctorName';
import { appointmentAt, buildPreBooking, position } from '../../shared/preBooking';
import type { SlotResource } from '@/features/doctors/data/types';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

/** The choices on the checkout that a booking is made of. */
export interface Wish {
  /** "In-Person" or "Online". */
  mode: string;
  slot: SlotResource;
  payerType: string;
  insurance?: InsuranceEntry | null;
  /** The selected card, even if it doesn't pay for this visit. */
  card?: InsuranceEntry | null;
  hasReferral: boolean;
}

const covers = ({ insurance }: Wish) =>
  getExtension(insurance?.resource.extension, 'isInsuranceCovered') ?? false;

/** The request for the price of a visit. It books nothing. */
export const chargesQuestion = (params: CheckoutParams, wish: Wish) =>
  buildPreBooking({
    doctor: params.doctorDetails,
    doctorDisplay: doctorNameInOne(params.doctorDetails),
    clinic: chosenFacility(params)!,
    patient: params.selectedProfile.resource,
    slot: wish.slot,
    mode: wish.mode,
    payerType: wish.payerType,
    insuranceCovered: covers(wish),
    insuranceId: wish.insurance?.resource.id,
    isReferral: wish.hasReferral,
    hisSystem: getExtension(params.appointmentData.extension, 'hisSystem')?.system,
    isInstantGPAppointment: params.isInstantGP,
    isFollowUp: params.isFollowUp,
  });

/** The request that books the visit at the price last shown. */
export function bookingRequest(
  { appointmentCategory, isAtOnce, isQuick, bringsMedicines }: CheckoutVariant,
  { selectedProfile, doctorDetails, ...params }: CheckoutParams,
  wish: Wish,
  charges: Appointment,
  paymentChoice: string,
  medicines: { isOn: boolean; address?: { id?: string } },
) {
  const patient = selectedProfile.resource;
  const people = [
    { reference: patient.id, display: patient.name?.[0]?.text, type: 'Patient' as const },
    { reference: doctorDetails.id, display: doctorNameInOne(doctorDetails), type: 'Practitioner' as const },
    { ...actorOf(charges, 'Location'), type: 'Location' as const },
  ];
  const isInsured = wish.payerType === PAYER_TYPE.INSURANCE.key;
  // The programme's service says with the price which insurance pays.
  const [insuranceId, isCovered] = bringsMedicines
    ? [
        getExtension(charges.extension, 'insuranceId'),
        getExtension(charges.extension, 'payerType') === PAYER_TYPE.INSURANCE.key,
      ]
    : [wish.insurance?.resource.id, covers(wish)];
  const { system } = getExtension(charges.extension, 'hisSystem') ?? {};
  const same = (url: UrlOf<'valueString'>) => toExtension(url, getExtension(charges.extension, url));
  // The service for instant visits expects the insurance card's data in the request.
  const ofCard = isAtOnce && !bringsMedicines ? (wish.card?.resource.extension ?? []) : [];
  const atOnce = [
    toExtension('rxDeliveryAddressId', medicines.address?.id),
    toExtension('rxPreOrderEnabled', medicines.isOn),
  ];
  const request = appointmentAt(wish.slot, people, [
    ...ofCard.filter(({ url }) => url !== 'insuranceCovered'),
    toExtension('payerType', wish.payerType),
    ...(isInsured
      ? [toExtension('insuranceId', insuranceId), toExtension('insuranceCovered', isCovered)]
      : []),
    toExtension('appointmentMode', wish.mode),
    toExtension('hisSystem', { system, value: wish.slot.slotId }),
    ...(wish.hasReferral ? [toExtension('isReferral', 'true')] : []),
    ...position(),
    isAtOnce ? toExtension('visitParticulars', 'Initial Visit') : same('visitParticulars'),
    same('paymentAmount'),
    same('netPrice'),
    ...(isAtOnce && !bringsMedicines ? atOnce : []),
    toExtension('paymentChoice', paymentChoice),
    ...(isQuick ? [toExtension('appointmentType', 'Quick Booking')] : []),
    toExtension('appointmentCategory', params.isFollowUp ? 'followUp' : appointmentCategory),
    ...(params.isInstantGP ? [toExtension('isInstantGPAppointment', true)] : []),
    ...(params.isFollowUp ? [toExtension('followUpStartDate', params.followupDate)] : []),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}
