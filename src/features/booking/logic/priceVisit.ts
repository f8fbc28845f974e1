import type { Patient } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { getFacilityInsuranceMapping, getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { ask } from '@/server/network/wrapper';
import { unreadCards } from '../shared/bookingFailure';
import { coverAt, coverNow, getPayerType, toCards } from '../shared/insurance';
import { askedMode } from '../shared/modes';
import { buildPreBooking } from '../shared/preBooking';
import { checkoutParams } from '../shared/checkoutParams';
import { toChoice } from '../shared/toChoice';
import type { Visit } from '../shared/soonestVisit';

/** The patient's answers after the insurance has refused to pay. */
export interface Said {
  isReferral?: boolean;
  paysThemselves?: boolean;
}

interface Wanted extends Said {
  profile: { resource: Patient };
  isInstantGP?: boolean;
}

/**
 * Asks for the price of a visit and who pays it. Returns the parameters of the checkout. Without an insurance card the
 * patient pays; if their cards can't be read, only when they have said so.
 */
export async function priceVisit(
  visit: Visit,
  { profile, isInstantGP, isReferral = false, paysThemselves = false }: Wanted,
) {
  const { doctor, clinic, slot, mode } = visit;
  const patient = profile.resource;
  const ofPatient = {
    patient: patient.id,
    practitioner: doctor.id,
    appointmentMode: mode.value,
    facilityId: clinic.qmxId,
  };
  const atClinics = {
    userId: patient.id!,
    facilityIds: (doctor.facilityList ?? []).map(({ facilityId }) => facilityId),
    consultationType: askedMode(mode),
    doctorId: doctor.id ?? '',
  };
  const [cards, covers] = await Promise.all([
    ask(getPatientsAllInsurance, { params: ofPatient, showLoader: true }).then(
      ({ entry }) => toCards(entry),
      error => {
        if (paysThemselves) return [];
        throw unreadCards(error);
      },
    ),
    isInstantGP
      ? []
      : ask(getFacilityInsuranceMapping, { params: atClinics, showLoader: true }).then(
          ({ data }) => data?.insuranceMapping ?? [],
          () => undefined,
        ),
  ]);
  const { card, isCovered: insuranceCovered } = isInstantGP
    ? coverNow(cards)
    : coverAt(cards, covers, clinic.facilityId);
  const payerType = getPayerType({ doctor, cards, isInsuranceCovered: insuranceCovered, paysThemselves });
  const question = buildPreBooking({
    doctor,
    clinic,
    patient,
    slot,
    mode: mode.value,
    payerType,
    insuranceCovered,
    insuranceId: card?.resource.id,
    isReferral,
    hisSystem: clinic.hisSystem,
    isInstantGPAppointment: isInstantGP,
  });
  const appointment = await ask(getPreBookCharges, { params: question, showLoader: true });
  const params = checkoutParams(
    { doctor, mode, bookedClinic: clinic, insurance: { cards, card } },
    {
      appointment,
      chosen: toChoice(visit, insuranceCovered),
      profile,
      payerType,
      isReferral,
      paysThemselves,
    },
  );
  const isDefaultInsuranceConvered = params.payerType === PAYER_TYPE.INSURANCE.key;
  return { ...params, isDefaultInsuranceConvered, isInstantGP };
}
