import type { Appointment, Extension } from 'fhir/r4';
import { pointsFor } from '../pharmacy/records.ts';
import type { Call } from '../doors.ts';
import type { Slot } from '../doctors/slots.ts';
import type { InsuranceCard } from '../records.ts';
import { ANSWER_MS, cardsOf, hasEnded } from './insuranceCards.ts';
import type { Doctor } from '../seed/doctors/doctors.ts';
import { actorOf } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';

const money = (amount: number) => amount.toFixed(2);

/** A consultation of the care programme, on the programme's own insurance. */
const isProgramme = (booking: Appointment, card?: InsuranceCard) =>
  getExtension(booking.extension, 'isInstantGPAppointment') &&
  !!card &&
  getExtension(card.extension, 'isCDMInsurance');

/** Specialities for which no insurance pays. */
export const isExcluded = ({ speciality }: Pick<Doctor, 'speciality'>) =>
  ['Dentistry', 'Dietetics'].includes(speciality.en);

/**
 * A card of the patient that holds on the day of the visit pays four fifths, where the clinic takes it and the doctor isn't
 * excluded.
 */
function coverOf(call: Call, booking: Appointment, { clinic, doctor, start }: Slot) {
  if (getExtension(booking.extension, 'payerType') !== 'Insurance') return undefined;
  const cards = cardsOf(call, actorOf(booking, 'Patient')?.reference ?? '');
  const card = cards.find(({ id }) => id === getExtension(booking.extension, 'insuranceId'));
  if (!card || hasEnded(card, start.slice(0, 10))) return undefined;
  return isProgramme(booking, card) || (clinic.isCovered && !isExcluded(doctor)) ? card : undefined;
}

/** What the patient pays for a time, and who pays the rest. Computed here, whatever the application has sent. */
export function priceOf(call: Call, booking: Appointment, slot: Slot): Extension[] {
  const { country, say, now } = call;
  const card = coverOf(call, booking, slot);
  const fee = Number(slot.doctor.fee);
  const hasAnswered = now - Date.parse(booking.created ?? '') >= ANSWER_MS;
  const said = card && getExtension(card.extension, 'status');
  const status = said === 'pending' && hasAnswered ? 'valid' : said;
  // An insurance that hasn't answered yet leaves the fee open.
  const isOpen = status === 'pending';
  // Whoever is seen at once has paid before.
  const isInstant = getExtension(booking.extension, 'isInstantGPAppointment');
  const isOfProgramme = isProgramme(booking, card);
  const ownShare = (isOfProgramme ? card?.costToBeneficiary?.[0]?.valueQuantity?.value : undefined) ?? 20;
  const paymentAmount = isOpen ? '-' : money(status === 'valid' ? (fee * ownShare) / 100 : fee);
  const coding = [
    {
      code: 'text',
      display: say({ en: 'Pay at the reception before your visit.', ar: 'ادفع في الاستقبال قبل زيارتك.' }),
    },
    {
      code: 'checkoutPageSummary',
      display: say({ en: 'Pay before the doctor calls you.', ar: 'ادفع قبل أن يتصل بك الطبيب.' }),
    },
  ];
  // In Saudi Arabia visits to a clinic are paid at its desk.
  if (country === 'SA' && slot.mode !== 'online')
    coding.push({
      code: 'payAtHospitalDisplay',
      display: say({
        en: 'Please pay at reception when you arrive.',
        ar: 'يرجى الدفع في الاستقبال عند وصولك.',
      }),
    });
  if ((isOpen || status === 'valid') && !isOfProgramme)
    coding.push({
      code: 'coPayMessage',
      display: isOpen
        ? say({ en: 'Your insurance hasn’t answered yet.', ar: 'لم يصلنا رد شركة التأمين بعد.' })
        : say({
            en: `Your insurance pays ${100 - ownShare}%.`,
            ar: `يتحمل تأمينك ${100 - ownShare}% من الرسوم.`,
          }),
    });
  return [
    ...toExtensions({
      paymentAmount,
      netPrice: money(fee),
      payerType: card ? 'Insurance' : 'Self-Pay',
      insuranceCovered: status === 'valid',
      // Also where an insured visit is now paid by the patient.
      insuranceName: card?.policyHolder?.display ?? '',
      visitParticulars: slot.mode === 'online' ? 'Teleconsultation' : 'Consultation',
      loyaltyPointsEarned: `${pointsFor(call, Number(paymentAmount) || 0)}`,
      payLater: slot.mode === 'online' && !isInstant,
      isCDP: isOfProgramme,
      isCdmAppointment: isOfProgramme,
    }),
    { url: 'response', valueCodeableConcept: { coding } },
  ];
}
