import type { Patient } from 'fhir/r4';
import { INSURANCE_STATUS, PAYER_TYPE } from '@/base/constants/payments';
import { isSameId } from '@/base/helpers/ids';
import { getPreBookCharges } from '@/features/appointments/data/appointments';
import { doctorNameWithoutSpace } from '@/features/doctors/shared/doctorName';
import { getFacilityInsuranceMapping, getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { sendRequest } from '@/server/network/sendRequest';
import { markAsInsuranceError } from '../shared/bookingFailure';
import { checkoutParams } from '../shared/checkoutParams';
import type { InsuranceEntry } from '../shared/choice';
import {
  getVisitCover,
  getInstantVisitCover,
  getCoverageParams,
  endsBefore,
  getPayerType,
  isSameCard,
  toCards,
} from '../shared/insurance';
import { buildPreBooking } from '../shared/preBooking';
import type { BookableVisit } from '../shared/soonestVisit';
import { toChoice } from '../shared/toChoice';

/** What the patient has answered after the insurance refused to pay. */
export interface PatientAnswers {
  isReferral?: boolean;
  paysThemselves?: boolean;
}

interface PriceOptions extends PatientAnswers {
  profile: { resource: Patient };
  isInstantGP?: boolean;
  /** A follow-up of any visit, including instant ones. */
  isFollowUp?: boolean;
  /** The insurance card that has to pay as long as it is valid, even if another card is the main one. */
  cardId?: string;
  /** The card for which the patient has already said that they have a referral. */
  referredCard?: InsuranceEntry | null;
  /** The hospital's system, if it differs from the clinic's. */
  hisSystem?: string;
}

/** The patient's insurance cards, the card that has to pay, and whether it does. */
interface Cover {
  cards: InsuranceEntry[];
  card?: InsuranceEntry;
  isCovered: boolean;
}

/**
 * Reads the cards, and finds the one that pays. If they can't be read, this fails, unless the patient has chosen to pay
 * without insurance.
 */
async function readCover(
  { doctor, clinic, slot, mode }: BookableVisit,
  { profile, isInstantGP, isFollowUp, paysThemselves }: PriceOptions,
): Promise<Cover> {
  const patient = profile.resource;
  const isInstant = isInstantGP && !isFollowUp;
  const query = {
    patient: patient.id,
    practitioner: doctor.id,
    appointmentMode: mode.value,
    facilityId: clinic.qmxId,
  };
  const [cards, covers] = await Promise.all([
    sendRequest(getPatientsAllInsurance, { params: query, showLoader: true }).then(
      ({ entry }) => toCards(entry),
      error => {
        if (paysThemselves) return [];
        throw markAsInsuranceError(error);
      },
    ),
    isInstant
      ? []
      : sendRequest(getFacilityInsuranceMapping, {
          params: getCoverageParams({ patient, doctor, mode }),
          showLoader: true,
        }).then(
          ({ data }) => data?.insuranceMapping ?? [],
          () => undefined,
        ),
  ]);
  const cover = isInstant
    ? getInstantVisitCover(cards)
    : getVisitCover(cards, covers, { facilityId: clinic.facilityId, start: slot.startTime });
  return { cards, ...cover };
}

/**
 * Requests the price of a visit and who pays it, and returns the parameters of the checkout. Without an insurance card,
 * the patient pays. Pass `knownCover` if the screen has already read the cards.
 */
export async function priceVisit(visit: BookableVisit, options: PriceOptions, knownCover?: Cover) {
  const { doctor, clinic, slot, mode } = visit;
  const { profile, isInstantGP, isFollowUp, paysThemselves = false } = options;
  const { cards, isCovered, ...cover } = knownCover ?? (await readCover(visit, options));
  const { cardId } = options;
  const requestedCard = cards.find(({ resource }) => !!cardId && isSameId(resource.id, cardId));
  const isStillValid =
    !!requestedCard &&
    readCoverage(requestedCard.resource).status !== INSURANCE_STATUS.EXPIRED &&
    !endsBefore(requestedCard, slot.startTime);
  const card = isStillValid ? requestedCard : cover.card;
  const isReferral = !!options.isReferral || isSameCard(card, options.referredCard);
  const payerType = getPayerType({ doctor, cards, isInsuranceCovered: isCovered, paysThemselves });
  const request = buildPreBooking({
    doctor,
    doctorDisplay: isFollowUp ? doctorNameWithoutSpace(doctor) : undefined,
    clinic,
    patient: profile.resource,
    slot,
    mode: mode.value,
    payerType,
    insuranceCovered: isCovered,
    insuranceId: card?.resource.id,
    isReferral,
    hisSystem: options.hisSystem ?? clinic.hisSystem,
    isInstantGPAppointment: isInstantGP,
    isFollowUp,
  });
  const appointment = await sendRequest(getPreBookCharges, { params: request, showLoader: true });
  const params = checkoutParams(
    { doctor, mode, bookedClinic: clinic, insurance: { cards, card } },
    {
      appointment,
      chosenTime: toChoice(visit, isCovered),
      profile,
      payerType,
      isReferral,
      paysThemselves,
    },
  );
  const isDefaultInsuranceConvered = params.payerType === PAYER_TYPE.INSURANCE.key;
  return { ...params, isDefaultInsuranceConvered, isInstantGP };
}
