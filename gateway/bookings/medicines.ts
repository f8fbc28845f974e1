import type { Appointment, Extension } from 'fhir/r4';
import { actorOf } from '../../src/base/helpers/appointmentRecord.ts';
import type { PatientCall } from '../doors.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';
import { amountCalled } from '../counted.ts';
import { written } from '../moments.ts';
import { arrivalOf } from '../pharmacy/arrivals.ts';
import { supportNumbers } from '../seed/configuration.ts';

/** How long after a visit its medicines can be ordered. */
const VALID_MS = 30 * 24 * 60 * 60_000;

/** Those of the programme for chronic illness come each month, until the next consultation changes them. */
const isReplaced = ({ state, now }: PatientCall, visit: Appointment) =>
  Object.values(state.appointments).some(
    other =>
      getExtension(other.extension, 'isCDP') &&
      actorOf(other, 'Patient')?.reference === actorOf(visit, 'Patient')?.reference &&
      Date.parse(other.start!) > Date.parse(visit.start!) &&
      // It was held: nobody's medicines change because a call was missed.
      Date.parse(other.end!) < now &&
      ['arrived', 'fulfilled'].includes(other.status),
  );

export const isExpired = (call: PatientCall, visit: Appointment) =>
  getExtension(visit.extension, 'isCDP')
    ? isReplaced(call, visit)
    : call.now - Date.parse(visit.end!) > VALID_MS;

/** Whether the medicines of a visit are on their way already. */
export const areOrdered = ({ state }: PatientCall, booking: Appointment) =>
  getExtension(booking.extension, 'rxPreOrderEnabled') ||
  !!state.prescriptionOrders[`E${booking.id}`]?.medicines;

/** When they come, and what they cost. */
function promiseOf(call: PatientCall, { id }: Appointment) {
  const order = call.state.placedOrders.find(({ erxId }) => erxId === `ERX${id}`);
  if (!order) return { en: 'You pay when they arrive.', ar: 'تدفع عند الاستلام.' };
  const arrival = arrivalOf(call, 'RX', order.placedAt);
  const { formattedDate: day, formattedTime: time } = written(call, arrival);
  const cost = amountCalled(order.total, call.country === 'SA' ? 'SAR' : 'AED');
  return {
    en: `They arrive on ${day} by ${time}. You pay ${cost.en} then.`,
    ar: `تصلك بتاريخ ${day} قبل الساعة ${time}. تدفع ${cost.ar} عند الاستلام.`,
  };
}

/** What the hospital says about the medicines of a visit that is over. */
export function saidOfMedicines(call: PatientCall, booking: Appointment): Extension[] {
  const { say, country } = call;
  const contact = {
    messageHeaderMobile: say({ en: 'Any questions about it? Call us.', ar: 'لديك سؤال؟ اتصل بنا.' }),
    messageHeaderPhoneNumber: supportNumbers[country],
  };
  if (getExtension(booking.extension, 'rxPreOrderEnabled'))
    return toExtensions({
      preOrderHeaderMessage: say({ en: 'Your medicines are on their way', ar: 'أدويتك في الطريق إليك' }),
      preOrderMessage: say(promiseOf(call, booking)),
      ...contact,
    });
  const message = call.state.prescriptionOrders[`E${booking.id}`]
    ? { en: 'This has been ordered.', ar: 'تم طلب ذلك.' }
    : isExpired(call, booking) && {
        en: 'This prescription is too old to order from. Ask your doctor for a new one.',
        ar: 'انتهت صلاحية هذه الوصفة. اطلب من طبيبك وصفة جديدة.',
      };
  return message ? toExtensions({ Message: say(message), ...contact }) : [];
}
