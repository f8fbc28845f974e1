import { randomUUID } from 'node:crypto';
import { getExtension, toExtensions } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import { withExtensions } from '../../bookings/extensions.ts';
import { insuranceCardsOf, hasExpiredBy } from '../../bookings/insuranceCards.ts';
import { isExcludedFromInsurance } from '../../bookings/prices.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import type { InsuranceCard } from '../../records.ts';
import { notYours, refuse, type LocalizedText } from '../../refusals.ts';
import { coverage, insurerCalled, insurers } from '../../seed/cards.ts';
import { clinics, type Clinic } from '../../seed/doctors/clinics.ts';
import { getMarketDay } from '../../doctors/slots.ts';
import { doctors } from '../../seed/doctors/doctors.ts';

const told = ({ translate }: PatientCall, words: LocalizedText) => ({
  meta: { extension: toExtensions({ message: translate(words) }) },
});

/** A card with the names of its insurer in the language of who reads it. */
function present({ translate }: PatientCall, card: InsuranceCard): InsuranceCard {
  const named = <Party extends { display?: string }>(party: Party) => {
    const insurer = insurerCalled(party.display);
    return insurer ? { ...party, display: translate(insurer.name) } : party;
  };
  return {
    ...card,
    policyHolder: card.policyHolder && named(card.policyHolder),
    payor: card.payor.map(named),
  };
}

const notCovered = toExtensions({ isInsuranceCovered: false });

/** Whether a card pays at the place and the doctor that are asked for. That of the care programme does anywhere. */
function paysFor({ query: { facilityId, practitioner } }: PatientCall, { extension }: InsuranceCard) {
  const doctor = doctors.find(({ id }) => id === practitioner);
  // A visit by video is at one of the doctor's clinics, too.
  const isThere = ({ id, facilityId: facility }: Clinic) =>
    facilityId ? [id, facility].includes(facilityId) : doctor?.clinicIds.includes(id);
  const places = clinics.filter(isThere);
  const isPlaceCovered = !places.length || places.some(({ isCovered }) => isCovered);
  const isOfProgramme = getExtension(extension, 'isCDMInsurance');
  return isOfProgramme || (isPlaceCovered && !(doctor && isExcludedFromInsurance(doctor)));
}

/** A card of somebody in the account, and the list in which it stands. */
function cardCalled(call: PatientCall) {
  for (const patientId of patientIdsOf(call.account)) {
    const list = insuranceCardsOf(call, patientId);
    const card = list.find(({ id }) => id === call.pathParams.id);
    if (card) return { patientId, list, card };
  }
  throw refuse(404, { en: 'There is no such insurance card.', ar: 'بطاقة التأمين هذه غير موجودة.' });
}

/** Who is asked about: somebody of this account, its holder unless another one is named. */
function ownPatientId({ account }: PatientCall, patientId = '') {
  if (patientId && !patientIdsOf(account).includes(patientId)) throw notYours();
  return patientId || account.patientId;
}

/** Adds a card. One that was sent twice is still one card, and a renewed one takes the place of what it was. */
function add(call: PatientCall, patientId: string, card: InsuranceCard) {
  const list = (call.state.insurances[ownPatientId(call, patientId)] ??= []);
  const insurerOf = ({ payor }: InsuranceCard) => insurerCalled(payor[0]?.reference);
  const place = list.findIndex(
    other => other.subscriberId.value === card.subscriberId.value && insurerOf(other) === insurerOf(card),
  );
  const known = list[place];
  if (!known) {
    list.push(card);
    return card;
  }
  if (!hasExpiredBy(known, card.period?.end ?? getMarketDay(call.country, call.now))) return known;
  const same = toExtensions({
    qmxInsuranceId: known.id,
    defaultInsurance: getExtension(known.extension, 'defaultInsurance'),
  });
  return (list[place] = withExtensions({ ...card, id: known.id }, same));
}

/** A card, whose insurer stands by itself or in a list. */
interface Sent extends Partial<Omit<InsuranceCard, 'payor'>> {
  payor?: InsuranceCard['payor'] | InsuranceCard['payor'][number];
}

/** Insurance cards, the insurers, and what they pay where. */
export const insurance: Service = ({ patients, visitors }, at) => {
  const address = at.BASE_URL + at.GET_PATIENTS_INSURANCE;

  visitors.get(`${address}/providers`, ({ translate }) => ({
    data: insurers.map(insurer => ({ ...insurer, name: translate(insurer.name) })),
  }));
  patients.get(address, call => {
    const patientId = ownPatientId(call, call.query.patient);
    const entry = insuranceCardsOf(call, patientId).map(card => ({
      resource: present(call, paysFor(call, card) ? card : withExtensions(card, notCovered)),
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

  patients.post(address, call => {
    const { policyHolder, subscriberId, payor, period } = getBody<Sent>(call);
    const patientId = policyHolder?.reference ?? '';
    const number = String(subscriberId?.value ?? '');
    const insurer = insurers.indexOf(insurerCalled([payor].flat()[0]?.reference) ?? insurers[0]!);
    const count = (call.state.insurances[patientId] ?? []).length;
    const end = period?.end ?? '2030-12-31';
    return add(call, patientId, coverage(patientId, randomUUID(), [insurer, number, 'valid', end], !count));
  });
  // The register of the Emirates ID knows whose card it is.
  patients.post(`${address}/emirates`, call => {
    const { userId = '', emiratesId = '' } = getBody<Partial<Record<string, string>>>(call);
    if (!emiratesId.startsWith('784'))
      throw refuse(400, {
        en: 'No insurance was found for this ID. You can add your card yourself.',
        ar: 'لم يُعثر على تأمين لهذه الهوية. يمكنك إضافة بطاقتك بنفسك.',
      });
    const count = (call.state.insurances[userId] ?? []).length;
    const card = coverage(userId, randomUUID(), [0, emiratesId, 'pending', ''], !count);
    // Until the insurer has answered, a dash stands for its name, and nobody knows how long it pays.
    const policyHolder = { ...card.policyHolder, display: '-' };
    return add(call, userId, { ...card, policyHolder, period: undefined, askedAt: call.now });
  });

  patients.put(`${address}/:id/default`, call => {
    const { patientId, list, card } = cardCalled(call);
    call.state.insurances[patientId] = list.map(other =>
      withExtensions(other, toExtensions({ defaultInsurance: other === card })),
    );
    return told(call, { en: 'This card is used from now on.', ar: 'سيتم استخدام هذه البطاقة من الآن.' });
  });
  patients.put(`${address}/:id`, call => {
    const { patientId, list, card } = cardCalled(call);
    const { subscriberId, period, payor } = getBody<Sent>(call);
    const changed: InsuranceCard = {
      ...card,
      subscriberId: subscriberId ?? card.subscriberId,
      period: period ?? card.period,
      payor: payor ? [payor].flat() : card.payor,
      askedAt: call.now,
    };
    // The insurer knows whether a card that has ended was renewed, and until when it pays.
    if (hasExpiredBy(changed, getMarketDay(call.country, call.now))) delete changed.period;
    const asked = withExtensions(changed, toExtensions({ status: 'pending', isInsuranceCovered: false }));
    call.state.insurances[patientId] = list.map(other => (other === card ? asked : other));
    return told(call, {
      en: 'We’re asking your insurance company. This can take a day.',
      ar: 'نتحقق من شركة التأمين. قد يستغرق ذلك يومًا.',
    });
  });
  patients.delete(`${address}/:id`, call => {
    const { patientId, list, card } = cardCalled(call);
    call.state.insurances[patientId] = list.filter(other => other !== card);
    return { data: { status: 204 } };
  });

  patients.get(at.BASE_URL + at.GET_FACILITY_INSURANCE_MAPPING, call => {
    const { query } = call;
    const wanted = (query.facilityId ?? '').split(',');
    const valid = insuranceCardsOf(call, ownPatientId(call, query.userId)).filter(
      ({ extension }) => getExtension(extension, 'status') === 'valid',
    );
    const card = valid.find(({ extension }) => getExtension(extension, 'defaultInsurance')) ?? valid[0];
    const isOfExcluded = doctors.some(
      doctor => doctor.id === query.doctorId && isExcludedFromInsurance(doctor),
    );
    return {
      data: {
        insuranceMapping: clinics
          .filter(({ id, facilityId }) => wanted.includes(id) || wanted.includes(facilityId))
          .map(({ facilityId, isCovered }) => ({
            facilityId,
            covered: !!card && isCovered && !isOfExcluded,
            insuranceId: card && getExtension(card.extension, 'qmxInsuranceId'),
          })),
      },
    };
  });
};
