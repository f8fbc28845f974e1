import type { Patient } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { getFacilityInsuranceMapping, getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { ask } from '@/server/network/wrapper';
import { unreadCards } from '../shared/bookingFailure';
import type { InsuranceEntry } from '../shared/choice';
import {
  coverAt,
  coverNow,
  coverQuestion,
  endsBefore,
  getPayerType,
  isSameCard,
  toCards,
} from '../shared/insurance';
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
  /** Of any visit, also of an instant one. */
  isFollowUp?: boolean;
  /** This card pays if the patient still has it, whichever is the main one. */
  cardId?: string;
  /** The card for which the patient has named a referral before. */
  referredCard?: InsuranceEntry | null;
}

/**
 * Asks for the price of a visit and who pays it. Returns the parameters of the checkout. Without an insurance card the
 * patient pays; if their cards can't be read, only when they have said so.
 */
export async function priceVisit(
  visit: Visit,
  { profile, isInstantGP, isFollowUp, paysThemselves = false, ...said }: Wanted,
) {
  const { doctor, clinic, slot, mode } = visit;
  const patient = profile.resource;
  const isNow = isInstantGP && !isFollowUp;
  const ofPatient = {
    patient: patient.id,
    practitioner: doctor.id,
    appointmentMode: mode.value,
    facilityId: clinic.qmxId,
  };
  const [cards, covers] = await Promise.all([
    ask(getPatientsAllInsurance, { params: ofPatient, showLoader: true }).then(
      ({ entry }) => toCards(entry),
      error => {
        if (paysThemselves) return [];
        throw unreadCards(error);
      },
    ),
    isNow
      ? []
      : ask(getFacilityInsuranceMapping, {
          params: coverQuestion({ patient, doctor, mode }),
          showLoader: true,
        }).then(
          ({ data }) => data?.insuranceMapping ?? [],
          () => undefined,
        ),
  ]);
  const { isCovered: insuranceCovered, ...found } = isNow
    ? coverNow(cards)
    : coverAt(cards, covers, { facilityId: clinic.facilityId, start: slot.startTime });
  const former = cards.find(({ resource }) => resource.id === said.cardId);
  const card = former && !endsBefore(former, slot.startTime) ? former : found.card;
  const isReferral = !!said.isReferral || isSameCard(card, said.referredCard);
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
    isFollowUp,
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
