/*
 * Serves the insurance cards of the patients in an account: listing, adding, changing and deleting
 * them, and telling which clinics they pay for. Cards live in call.state.insurances, one list per
 * patient id. Changes to a stored card start with getCard, which looks through the account's own
 * patients, and end by storing a new list under the same patient id. Both ways to add a card lead
 * to addCard, which chooses between a new entry, the stored one and a renewal. Coverage is worked
 * out for each request from the clinic and the doctor in its query.
 */
import { randomUUID } from 'node:crypto';
import { getExtension, toExtensions } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import { withExtensions } from '../../bookings/extensions.ts';
import { insuranceCardsOf, hasExpiredBy } from '../../bookings/insuranceCards.ts';
import { isExcludedFromInsurance } from '../../bookings/prices.ts';
import { getMarketDay } from '../../doctors/slots.ts';
import type { InsuranceCard } from '../../records.ts';
import { notYours, refuse, type LocalizedText } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { createInsuranceCard, findInsurer, insurers } from '../../seed/cards.ts';
import { clinics, type Clinic } from '../../seed/doctors/clinics.ts';
import { doctors } from '../../seed/doctors/doctors.ts';

const toMessage = ({ translate }: PatientCall, text: LocalizedText) => ({
  meta: { extension: toExtensions({ message: translate(text) }) },
});

/** A card with the name of its insurer in the user's language. */
function toAnswer({ translate }: PatientCall, card: InsuranceCard): InsuranceCard {
  // Generic, so that the policy holder and the payors keep their own types. A party for which
  // findInsurer has no result is passed on unchanged.
  const withTranslatedName = <Party extends { display?: string }>(party: Party) => {
    const insurer = findInsurer(party.display);
    return insurer ? { ...party, display: translate(insurer.name) } : party;
  };
  // This is a new object, so the stored card keeps its names; the next request may come in another
  // language.
  return {
    ...card,
    policyHolder: card.policyHolder && withTranslatedName(card.policyHolder),
    payor: card.payor.map(withTranslatedName),
  };
}

/**
 * Merged only into cards that fail isCoveredBy. Other cards keep what they already say, such as
 * the false of a card that was changed and is pending.
 */
const notCovered = toExtensions({ isInsuranceCovered: false });

/** Whether a card covers the requested facility and doctor. The card of the care programme covers all. */
function isCoveredBy({ query: { facilityId, practitioner } }: PatientCall, { extension }: InsuranceCard) {
  // Without a practitioner in the query, or with an unknown id, this is undefined, and no
  // exclusion applies below.
  const doctor = doctors.find(({ id }) => id === practitioner);
  // A video visit belongs to one of the doctor's clinics, too.
  const isRequestedClinic = ({ id, facilityId: facility }: Clinic) =>
    facilityId ? [id, facility].includes(facilityId) : doctor?.clinicIds.includes(id);
  // A facilityId in the query matches a clinic by either of its two ids, and then the doctor's
  // clinics don't count. With neither a facilityId nor a known doctor, no clinic matches.
  const requestedClinics = clinics.filter(isRequestedClinic);
  // A request that names no clinic counts as covered, so a plain list of cards isn't marked. One
  // covered clinic is enough: a doctor with clinics of isCovered false and true gives true.
  const isClinicCovered = !requestedClinics.length || requestedClinics.some(({ isCovered }) => isCovered);
  const isOfProgramme = getExtension(extension, 'isCDMInsurance');
  return isOfProgramme || (isClinicCovered && !(doctor && isExcludedFromInsurance(doctor)));
}

/** Finds a card of a patient in this account, and the list that contains the card. */
function getCard(call: PatientCall) {
  for (const patientId of patientIdsOf(call.account)) {
    // Callers find the card again with ===, so the card and the list must come from the same
    // insuranceCardsOf result.
    const list = insuranceCardsOf(call, patientId);
    const card = list.find(({ id }) => id === call.pathParams.id);
    if (card) return { patientId, list, card };
  }
  throw refuse(404, { en: 'There is no such insurance card.', ar: 'بطاقة التأمين هذه غير موجودة.' });
}

/** The id of a patient in this account. Without an id, it's the account holder. */
function getOwnPatientId({ account }: PatientCall, patientId = '') {
  // An empty id is treated like a missing one: the parameter's default handles undefined, and the
  // || below handles ''.
  if (patientId && !patientIdsOf(account).includes(patientId)) throw notYours();
  return patientId || account.patientId;
}

/** Adds a card. A card that is sent twice is stored once, and a renewed card replaces the expired one. */
function addCard(call: PatientCall, patientId: string, card: InsuranceCard) {
  // The first card of a patient creates the list in the state, so the push and the assignment by
  // index below change stored data. A foreign patientId is refused before an empty list could be
  // stored for it.
  const list = (call.state.insurances[getOwnPatientId(call, patientId)] ??= []);
  const insurerOf = ({ payor }: InsuranceCard) => findInsurer(payor[0]?.reference);
  // The same number at two insurers means two cards. Without a match the index is -1, list[-1] is
  // undefined, and the card is added.
  const index = list.findIndex(
    other => other.subscriberId.value === card.subscriberId.value && insurerOf(other) === insurerOf(card),
  );
  const existing = list[index];
  if (!existing) {
    list.push(card);
    return card;
  }
  // The stored card needn't have expired today: what counts is whether it has by the end of the
  // new card. Only a new card without an end date is compared with the current market day.
  if (!hasExpiredBy(existing, card.period?.end ?? getMarketDay(call.country, call.now))) return existing;
  // The id is kept in two places, the card's own id and this extension, and both must stay the old
  // one, so that the renewed card is still found by it. The default mark is carried over, too.
  const keptFields = toExtensions({
    qmxInsuranceId: existing.id,
    defaultInsurance: getExtension(existing.extension, 'defaultInsurance'),
  });
  return (list[index] = withExtensions({ ...card, id: existing.id }, keptFields));
}

/** A card in a request. The insurer can be a single record or a list. */
interface SentCard extends Partial<Omit<InsuranceCard, 'payor'>> {
  payor?: InsuranceCard['payor'] | InsuranceCard['payor'][number];
}

/** Insurance cards, insurers, and what they cover. */
export const insurance: Service = ({ patients, visitors }, endpoints) => {
  const insuranceUrl = endpoints.BASE_URL + endpoints.GET_PATIENTS_INSURANCE;

  visitors.get(`${insuranceUrl}/providers`, ({ translate }) => ({
    data: insurers.map(insurer => ({ ...insurer, name: translate(insurer.name) })),
  }));
  patients.get(insuranceUrl, call => {
    const patientId = getOwnPatientId(call, call.query.patient);
    const entry = insuranceCardsOf(call, patientId).map(card => ({
      resource: toAnswer(call, isCoveredBy(call, card) ? card : withExtensions(card, notCovered)),
    }));
    if (entry.length) return { resourceType: 'Bundle', entry };
    const message = { en: 'Add one, and we’ll see what it pays for.', ar: 'أضف بطاقة لنعرف ما تغطيه.' };
    const header = call.translate({ en: 'No insurance card yet', ar: 'لا توجد بطاقة تأمين بعد' });
    return {
      resourceType: 'Bundle',
      entry,
      meta: { extension: toExtensions({ header, message: call.translate(message) }) },
    };
  });

  patients.post(insuranceUrl, call => {
    const { policyHolder, subscriberId, payor, period } = getBody<SentCard>(call);
    const patientId = policyHolder?.reference ?? '';
    // addCard compares numbers with ===, so a numeric value must become text first: 123 and '123'
    // would count as two cards.
    const number = String(subscriberId?.value ?? '');
    // The flat() turns a single payor and a list into the same shape. Without a known insurer, the
    // first one is used. createInsuranceCard takes the insurer's index, not its record.
    const insurer = insurers.indexOf(findInsurer([payor].flat()[0]?.reference) ?? insurers[0]!);
    const count = (call.state.insurances[patientId] ?? []).length;
    const end = period?.end ?? '2030-12-31';
    return addCard(
      call,
      patientId,
      createInsuranceCard(patientId, randomUUID(), [insurer, number, 'valid', end], !count),
    );
  });
  // Finds a card by the patient's Emirates ID.
  patients.post(`${insuranceUrl}/emirates`, call => {
    const { userId = '', emiratesId = '' } = getBody<Partial<Record<string, string>>>(call);
    if (!emiratesId.startsWith('784'))
      throw refuse(400, {
        en: 'No insurance was found for this ID. You can add your card yourself.',
        ar: 'لم يُعثر على تأمين لهذه الهوية. يمكنك إضافة بطاقتك بنفسك.',
      });
    const count = (call.state.insurances[userId] ?? []).length;
    const card = createInsuranceCard(userId, randomUUID(), [0, emiratesId, 'pending', ''], !count);
    // Until the insurer has answered, the card has a dash instead of the insurer's name, and no end date.
    const policyHolder = { ...card.policyHolder, display: '-' };
    // The ID serves as the card number and the insurer is the same each time, so asking again
    // finds the stored card in addCard instead of adding another.
    return addCard(call, userId, { ...card, policyHolder, period: undefined, askedAt: call.now });
  });

  patients.put(`${insuranceUrl}/:id/default`, call => {
    const { patientId, list, card } = getCard(call);
    // Every card is rewritten, not just the chosen one, so that the earlier default loses its
    // mark.
    call.state.insurances[patientId] = list.map(other =>
      withExtensions(other, toExtensions({ defaultInsurance: other === card })),
    );
    return toMessage(call, { en: 'This card is used from now on.', ar: 'سيتم استخدام هذه البطاقة من الآن.' });
  });
  patients.put(`${insuranceUrl}/:id`, call => {
    const { patientId, list, card } = getCard(call);
    const { subscriberId, period, payor } = getBody<SentCard>(call);
    // Fields that the request leaves out keep their stored values. It's a copy, so deleting the
    // period below doesn't touch the stored card.
    const changed: InsuranceCard = {
      ...card,
      subscriberId: subscriberId ?? card.subscriberId,
      period: period ?? card.period,
      payor: payor ? [payor].flat() : card.payor,
      askedAt: call.now,
    };
    // The insurer knows whether an expired card was renewed, and until when it's valid.
    if (hasExpiredBy(changed, getMarketDay(call.country, call.now))) delete changed.period;
    // As long as the status is 'pending', the facility mapping below passes over this card,
    // because it takes valid ones only.
    const pendingCard = withExtensions(
      changed,
      toExtensions({ status: 'pending', isInsuranceCovered: false }),
    );
    // The card keeps its place, which matters where the first valid card is used for lack of a
    // default.
    call.state.insurances[patientId] = list.map(other => (other === card ? pendingCard : other));
    return toMessage(call, {
      en: 'We’re asking your insurance company. This can take a day.',
      ar: 'نتحقق من شركة التأمين. قد يستغرق ذلك يومًا.',
    });
  });
  patients.delete(`${insuranceUrl}/:id`, call => {
    const { patientId, list, card } = getCard(call);
    call.state.insurances[patientId] = list.filter(other => other !== card);
    return { data: { status: 204 } };
  });

  patients.get(endpoints.BASE_URL + endpoints.GET_FACILITY_INSURANCE_MAPPING, call => {
    const { query } = call;
    // The query can name several facilities, so 'a,b' asks for both a and b.
    const facilityIds = (query.facilityId ?? '').split(',');
    const validCards = insuranceCardsOf(call, getOwnPatientId(call, query.userId)).filter(
      ({ extension }) => getExtension(extension, 'status') === 'valid',
    );
    // Without any valid card this is undefined: each clinic is then answered with covered false
    // and no insuranceId.
    const card =
      validCards.find(({ extension }) => getExtension(extension, 'defaultInsurance')) ?? validCards[0];
    // An excluded doctor makes all requested clinics uncovered, whatever their isCovered says.
    const isDoctorExcluded = doctors.some(
      doctor => doctor.id === query.doctorId && isExcludedFromInsurance(doctor),
    );
    return {
      data: {
        insuranceMapping: clinics
          .filter(({ id, facilityId }) => facilityIds.includes(id) || facilityIds.includes(facilityId))
          .map(({ facilityId, isCovered }) => ({
            facilityId,
            covered: !!card && isCovered && !isDoctorExcluded,
            insuranceId: card && getExtension(card.extension, 'qmxInsuranceId'),
          })),
      },
    };
  });
};
