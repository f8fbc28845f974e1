import type { Appointment } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension, toExtension, toExtensions, type ExtensionUrlWithField } from '@/base/helpers/fhir';
import type { SlotResource } from '@/features/doctors/data/types';
import { doctorNameWithoutSpace } from '@/features/doctors/shared/doctorName';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { InsuranceEntry } from '../../shared/choice';
import { buildAppointment, buildPreBooking, getPositionExtensions } from '../../shared/preBooking';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';
import { chosenFacility } from './visit';

/** The choices on the checkout that the requests for the price and for the booking contain. */
export interface BookingInput {
  /** "In-Person" or "Online". */
  mode: string;
  slot: SlotResource;
  payerType: string;
  insurance?: InsuranceEntry | null;
  /** The selected card, even if it doesn't pay for this visit. */
  card?: InsuranceEntry | null;
  hasReferral: boolean;
}

const isCoveredByCard = ({ card }: BookingInput) =>
  getExtension(card?.resource.extension, 'isInsuranceCovered') ?? false;

/** The request for the price of a visit. It books nothing. */
export const buildPriceRequest = (params: CheckoutParams, input: BookingInput) =>
  buildPreBooking({
    doctor: params.doctorDetails,
    doctorDisplay: doctorNameWithoutSpace(params.doctorDetails),
    clinic: chosenFacility(params)!,
    patient: params.selectedProfile.resource,
    slot: input.slot,
    mode: input.mode,
    payerType: input.payerType,
    insuranceCovered: isCoveredByCard(input),
    insuranceId: input.insurance?.resource.id,
    isReferral: input.hasReferral,
    hisSystem: getExtension(params.appointmentData.extension, 'hisSystem')?.system,
    isInstantGPAppointment: params.isInstantGP,
    isFollowUp: params.isFollowUp,
  });

/** The request that books the visit at the price last shown. */
export function buildBookingRequest(
  { appointmentCategory, isInstant, isQuick, deliversMedicines }: CheckoutVariant,
  { selectedProfile, doctorDetails, ...params }: CheckoutParams,
  input: BookingInput,
  charges: Appointment,
  paymentChoice: string,
  medicines: { isOn: boolean; address?: { id?: string } },
) {
  const patient = selectedProfile.resource;
  const people = [
    { reference: patient.id, display: patient.name?.[0]?.text, type: 'Patient' as const },
    {
      reference: doctorDetails.id,
      display: doctorNameWithoutSpace(doctorDetails),
      type: 'Practitioner' as const,
    },
    { ...getParticipant(charges, 'Location'), type: 'Location' as const },
  ];
  // An insurance always pays for the care programme. Its service says which one in the answer with the price.
  const payerType = deliversMedicines ? PAYER_TYPE.INSURANCE.key : input.payerType;
  const [insuranceId, isCovered] = deliversMedicines
    ? [getExtension(charges.extension, 'insuranceId'), true]
    : [input.insurance?.resource.id, isCoveredByCard(input)];
  const { system } = getExtension(charges.extension, 'hisSystem') ?? {};
  const copyExtension = (url: ExtensionUrlWithField<'valueString'>) =>
    toExtension(url, getExtension(charges.extension, url));
  const isInstantGP = isInstant && !deliversMedicines;
  // The service for instant visits expects the insurance card's data in the request, and 0 for an unknown price.
  const cardExtensions = isInstantGP ? (input.card?.resource.extension ?? []) : [];
  const hasNetPrice = !!toMinorUnits(getExtension(charges.extension, 'netPrice'));
  const deliveryExtensions = toExtensions({
    rxDeliveryAddressId: medicines.address?.id,
    rxPreOrderEnabled: medicines.isOn,
  });
  const request = buildAppointment(input.slot, people, [
    ...cardExtensions.filter(({ url }) => url !== 'insuranceCovered'),
    toExtension('payerType', payerType),
    ...(payerType === PAYER_TYPE.INSURANCE.key
      ? [toExtension('insuranceId', insuranceId), toExtension('insuranceCovered', isCovered)]
      : []),
    toExtension('appointmentMode', input.mode),
    toExtension('hisSystem', { system, value: input.slot.slotId }),
    ...(input.hasReferral ? [toExtension('isReferral', 'true')] : []),
    ...getPositionExtensions(),
    isInstant ? toExtension('visitParticulars', 'Initial Visit') : copyExtension('visitParticulars'),
    copyExtension('paymentAmount'),
    isInstantGP && !hasNetPrice ? toExtension('netPrice', '0') : copyExtension('netPrice'),
    ...(isInstantGP ? deliveryExtensions : []),
    toExtension('paymentChoice', paymentChoice),
    ...(isQuick ? [toExtension('appointmentType', 'Quick Booking')] : []),
    toExtension('appointmentCategory', params.isFollowUp ? 'followUp' : appointmentCategory),
    ...(params.isInstantGP ? [toExtension('isInstantGPAppointment', true)] : []),
    ...(params.isFollowUp ? [toExtension('followUpStartDate', params.followupDate)] : []),
  ]);
  return { ...request, serviceCategory: [{ text: 'Follow-up' }] };
}
