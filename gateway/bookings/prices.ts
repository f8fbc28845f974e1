import type { Appointment, Extension } from 'fhir/r4';
import { getParticipant } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';
import type { Slot } from '../doctors/slots.ts';
import { getPointsFor } from '../pharmacy/records.ts';
import type { InsuranceCard } from '../records.ts';
import type { Call } from '../routers.ts';
import type { Doctor } from '../seed/doctors/doctors.ts';
import { INSURER_ANSWER_MS, insuranceCardsOf, hasExpiredBy } from './insuranceCards.ts';

const toDecimals = (amount: number) => amount.toFixed(2);

/** Whether a visit belongs to the care programme and is paid by the programme's own insurance. */
const isProgrammeVisit = (booking: Appointment, card?: InsuranceCard) =>
  getExtension(booking.extension, 'isInstantGPAppointment') &&
  !!card &&
  getExtension(card.extension, 'isCDMInsurance');

/** Whether no insurance pays for the doctor's speciality. */
export const isExcludedFromInsurance = ({ speciality }: Pick<Doctor, 'speciality'>) =>
  ['Dentistry', 'Dietetics'].includes(speciality.en);

/**
 * The insurance card that covers the visit: a card of the patient that is valid on that day, if the clinic accepts it and
 * the doctor isn't excluded.
 */
function getCoveringCard(call: Call, booking: Appointment, { clinic, doctor, start }: Slot) {
  if (getExtension(booking.extension, 'payerType') !== 'Insurance') return undefined;
  const cards = insuranceCardsOf(call, getParticipant(booking, 'Patient')?.reference ?? '');
  const card = cards.find(({ id }) => id === getExtension(booking.extension, 'insuranceId'));
  if (!card || hasExpiredBy(card, start.slice(0, 10))) return undefined;
  return isProgrammeVisit(booking, card) || (clinic.isCovered && !isExcludedFromInsurance(doctor))
    ? card
    : undefined;
}

/** The price of a visit and who pays it. The gateway calculates it and ignores any price that the app has sent. */
export function priceOf(call: Call, booking: Appointment, slot: Slot): Extension[] {
  const { country, translate, now } = call;
  const card = getCoveringCard(call, booking, slot);
  const fee = Number(slot.doctor.fee);
  const hasAnswered = now - Date.parse(booking.created ?? '') >= INSURER_ANSWER_MS;
  const cardStatus = card && getExtension(card.extension, 'status');
  const status = cardStatus === 'pending' && hasAnswered ? 'valid' : cardStatus;
  // Until the insurance has answered, the price is open.
  const isPriceOpen = status === 'pending';
  // Visits with an instant doctor are always paid in advance.
  const isInstant = getExtension(booking.extension, 'isInstantGPAppointment');
  const isOfProgramme = isProgrammeVisit(booking, card);
  const patientShare = (isOfProgramme ? card?.costToBeneficiary?.[0]?.valueQuantity?.value : undefined) ?? 20;
  const paymentAmount = isPriceOpen ? '-' : toDecimals(status === 'valid' ? (fee * patientShare) / 100 : fee);
  const coding = [
    {
      code: 'text',
      display: translate({
        en: 'Pay at the reception before your visit.',
        ar: 'ادفع في الاستقبال قبل زيارتك.',
      }),
    },
    {
      code: 'checkoutPageSummary',
      display: translate({ en: 'Pay before the doctor calls you.', ar: 'ادفع قبل أن يتصل بك الطبيب.' }),
    },
  ];
  // In Saudi Arabia, visits to a clinic are paid at the reception.
  if (country === 'SA' && slot.mode !== 'online')
    coding.push({
      code: 'payAtHospitalDisplay',
      display: translate({
        en: 'Please pay at reception when you arrive.',
        ar: 'يرجى الدفع في الاستقبال عند وصولك.',
      }),
    });
  if ((isPriceOpen || status === 'valid') && !isOfProgramme)
    coding.push({
      code: 'coPayMessage',
      display: isPriceOpen
        ? translate({ en: 'Your insurance hasn’t answered yet.', ar: 'لم يصلنا رد شركة التأمين بعد.' })
        : translate({
            en: `Your insurance pays ${100 - patientShare}%.`,
            ar: `يتحمل تأمينك ${100 - patientShare}% من الرسوم.`,
          }),
    });
  return [
    ...toExtensions({
      paymentAmount,
      netPrice: toDecimals(fee),
      payerType: card ? 'Insurance' : 'Self-Pay',
      insuranceCovered: status === 'valid',
      // This is also sent when the patient now pays for a visit that was insured before.
      insuranceName: card?.policyHolder?.display ?? '',
      visitParticulars: slot.mode === 'online' ? 'Teleconsultation' : 'Consultation',
      loyaltyPointsEarned: `${getPointsFor(call, Number(paymentAmount) || 0)}`,
      payLater: slot.mode === 'online' && !isInstant,
      isCDP: isOfProgramme,
      isCdmAppointment: isOfProgramme,
    }),
    { url: 'response', valueCodeableConcept: { coding } },
  ];
}
