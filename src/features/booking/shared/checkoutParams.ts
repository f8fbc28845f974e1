/*
 * Builds the parameters with which the checkout opens, from the choices of the booking and the
 * visit that the server has priced. What the server has put into the extensions of its answer wins
 * over the caller's values, and missing extensions get defaults. Nothing is fetched or stored
 * here, so the price must have arrived before the call.
 */
import type { Appointment, Patient } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import type { Routes } from '@/base/navigation/routes';
import type { Booking } from '../logic/useBooking';
import type { SlotChoice } from './choice';
import { isThisSpecialityAllowed } from './eligibility';

interface PricedVisit {
  /**
   * Passed on twice: its `slotData` alone, and a copy of the whole in which the id of `profile`
   * replaces an earlier `profileId`.
   */
  chosenTime: SlotChoice;
  profile: { resource: Patient };
  /** The server's answer with the price. */
  appointment: Appointment;
  /**
   * Stands in as the payer if the answer names none. The flag for the default insurance is derived
   * from this value, not from the extension.
   */
  payerType: string;
  isReferral: boolean;
  paysThemselves: boolean;
}

/** The doctor, the mode, the clinic and the insurance cards. */
interface BookingChoices extends Pick<Booking, 'doctor' | 'mode' | 'bookedClinic'> {
  insurance: Pick<Booking['insurance'], 'cards' | 'card'>;
}

/** The parameters of a checkout. */
export function checkoutParams(
  booking: BookingChoices,
  { appointment, chosenTime, profile, payerType, ...rest }: PricedVisit,
): Routes['RegularBookingCheckout'] {
  const { doctor, insurance, mode, bookedClinic } = booking;
  const { extension } = appointment;
  return {
    appointmentData: appointment,
    payerType: getExtension(extension, 'payerType') || payerType,
    isDefaultInsuranceConvered: payerType === PAYER_TYPE.INSURANCE.key,
    allInsurance: insurance.cards,
    defaultInsurance: insurance.card,
    isReferralSelected: rest.isReferral,
    nameInitials: getExtension(profile.resource.extension, 'nameInitials'),
    speciality: doctor.primarySpeciality,
    selectedSlotResource: chosenTime.slotData,
    selectedData: { ...chosenTime, profileId: profile.resource.id },
    selectedProfile: profile,
    doctorDetails: doctor,
    selectedConsultationType: mode,
    selectedClinic: bookedClinic,
    displaySelectedClinic: bookedClinic,
    isThisSpecialityAllowed: isThisSpecialityAllowed(doctor),
    isNoServiceCoveredOptionSelected: rest.paysThemselves,
    idExpired: getExtension(extension, 'isIdExpired') ?? false,
    strWarningMessage: getExtension(extension, 'IDExpiryMessage') ?? '',
  };
}
