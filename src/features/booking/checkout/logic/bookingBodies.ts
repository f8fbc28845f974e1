import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import type { InsuranceEntry } from '../../shared/choice';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtension, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import { toMinorUnits } from '@/features/payment/shared/amounts';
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

const covers = ({ card }: Wish) => getExtension(card?.resource.extension, 'isInsuranceCovered') ?? false;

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
    { ...getParticipant(charges, 'Location'), type: 'Location' as const },
  ];
  // The care programme is always paid by an insurance. Its service says with the price by which one.
  const payerType = bringsMedicines ? PAYER_TYPE.INSURANCE.key : wish.payerType;
  const [insuranceId, isCovered] = bringsMedicines
    ? [getExtension(charges.extension, 'insuranceId'), true]
    : [wish.insurance?.resource.id, covers(wish)];
  const { system } = getExtension(charges.extension, 'hisSystem') ?? {};
  const same = (url: ExtensionUrlWithField<'valueString'>) => toExtension(url, getExtension(charges.extension, url));
  const isInstant = isAtOnce && !bringsMedicines;
  // The service for instant visits expects the insurance card's data in the request, and 0 for an unknown price.
  const ofCard = isInstant ? (wish.card?.resource.extension ?? []) : [];
  const hasNetPrice = !!toMinorUnits(getExtension(charges.extension, 'netPrice'));
  const atOnce = [
    toExtension('rxDeliveryAddressId', medicines.address?.id),
    toExtension('rxPreOrderEnabled', medicines.isOn),
  ];
  const request = appointmentAt(wish.slot, people, [
    ...ofCard.filter(({ url }) => url !== 'insuranceCovered'),
    toExtension('payerType', payerType),
    ...(payerType === PAYER_TYPE.INSURANCE.key
      ? [toExtension('insuranceId', insuranceId), toExtension('insuranceCovered', isCovered)]
      : []),
    toExtension('appointmentMode', wish.mode),
    toExtension('hisSystem', { system, value: wish.slot.slotId }),
    ...(wish.hasReferral ? [toExtension('isReferral', 'true')] : []),
    ...position(),
    isAtOnce ? toExtension('visitParticulars', 'Initial Visit') : same('visitParticulars'),
    same('paymentAmount'),
    isInstant && !hasNetPrice ? toExtension('netPrice', '0') : same('netPrice'),
    ...(isInstant ? atOnce : []),
    toExtension('paymentChoice', paymentChoice),
    ...(isQuick ? [toExtension('appointmentType', 'Quick Booking')] : []),
    toExtension('appointmentCategory', params.isFollowUp ? 'followUp' : appointmentCategory),
    ...(params.isInstantGP ? [toExtension('isInstantGPAppointment', true)] : []),
    ...(params.isFollowUp ? [toExtension('followUpStartDate', params.followupDate)] : []),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}
