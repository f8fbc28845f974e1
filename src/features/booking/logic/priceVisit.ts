import type { Patient } from 'fhir/r4';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { doctorNameInOne } from '@/features/doctors/shared/doctorName';
import { getFacilityInsuranceMapping, getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/wrapper';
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
import type { FreeVisit } from '../shared/soonestVisit';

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
  /** The hospital's system, if it isn't that of the clinic. */
  hisSystem?: string;
}

/** The patient's insurance cards, the one that is to pay, and whether it does. */
interface Cover {
  cards: InsuranceEntry[];
  card?: InsuranceEntry;
  isCovered: boolean;
}

/** Reads the cards, and finds the one that pays. If they can't be read, the patient pays only when they have said so. */
async function coverOf(
  { doctor, clinic, slot, mode }: FreeVisit,
  { profile, isInstantGP, isFollowUp, paysThemselves }: Wanted,
): Promise<Cover> {
  const patient = profile.resource;
  const isNow = isInstantGP && !isFollowUp;
  const ofPatient = {
    patient: patient.id,
    practitioner: doctor.id,
    appointmentMode: mode.value,
    facilityId: clinic.qmxId,
  };
  const [cards, covers] = await Promise.all([
    sendRequest(getPatientsAllInsurance, { params: ofPatient, showLoader: true }).then(
      ({ entry }) => toCards(entry),
      error => {
        if (paysThemselves) return [];
        throw unreadCards(error);
      },
    ),
    isNow
      ? []
      : sendRequest(getFacilityInsuranceMapping, {
          params: coverQuestion({ patient, doctor, mode }),
          showLoader: true,
        }).then(
          ({ data }) => data?.insuranceMapping ?? [],
          () => undefined,
        ),
  ]);
  const found = isNow
    ? coverNow(cards)
    : coverAt(cards, covers, { facilityId: clinic.facilityId, start: slot.startTime });
  return { cards, ...found };
}

/**
 * Asks for the price of a visit and who pays it. Returns the parameters of the checkout. Without an insurance card the
 * patient pays. `known` is what the page has read of the cards already.
 */
export async function priceVisit(visit: FreeVisit, wanted: Wanted, known?: Cover) {
  const { doctor, clinic, slot, mode } = visit;
  const { profile, isInstantGP, isFollowUp, paysThemselves = false } = wanted;
  const { cards, isCovered, ...found } = known ?? (await coverOf(visit, wanted));
  const former = cards.find(({ resource }) => resource.id === wanted.cardId);
  const card = former && !endsBefore(former, slot.startTime) ? former : found.card;
  const isReferral = !!wanted.isReferral || isSameCard(card, wanted.referredCard);
  const payerType = getPayerType({ doctor, cards, isInsuranceCovered: isCovered, paysThemselves });
  const question = buildPreBooking({
    doctor,
    doctorDisplay: isFollowUp ? doctorNameInOne(doctor) : undefined,
    clinic,
    patient: profile.resource,
    slot,
    mode: mode.value,
    payerType,
    insuranceCovered: isCovered,
    insuranceId: card?.resource.id,
    isReferral,
    hisSystem: wanted.hisSystem ?? clinic.hisSystem,
    isInstantGPAppointment: isInstantGP,
    isFollowUp,
  });
  const appointment = await sendRequest(getPreBookCharges, { params: question, showLoader: true });
  const params = checkoutParams(
    { doctor, mode, bookedClinic: clinic, insurance: { cards, card } },
    {
      appointment,
      chosen: toChoice(visit, isCovered),
      profile,
      payerType,
      isReferral,
      paysThemselves,
    },
  );
  const isDefaultInsuranceConvered = params.payerType === PAYER_TYPE.INSURANCE.key;
  return { ...params, isDefaultInsuranceConvered, isInstantGP };
}
