import type { Appointment, Extension } from 'fhir/r4';
import { actorOf } from '../../src/base/helpers/appointmentRecord.ts';
import type { PatientCall, VisitorCall } from '../doors.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';
import { amountCalled } from '../counted.ts';
import { written } from '../moments.ts';
import { arrivalOf } from '../pharmacy/arrivals.ts';
import { isGone, stepOf } from '../pharmacy/orderState.ts';
import type { PlacedOrder } from '../records.ts';
import { orderSteps } from '../seed/activities.ts';
import { supportNumbers } from '../seed/configuration.ts';

/** How long after a visit its medicines can be ordered. */
const VALID_MS = 30 * 24 * 60 * 60_000;

/**
 * Medicines of the programme for chronic illness come each month, until the next consultation changes them. This is the
 * one that counts now: the last that was held, or `visit` if there is no later one.
 */
export const inForce = ({ state, now }: PatientCall, visit: Appointment) =>
  Object.values(state.appointments)
    .filter(
      other =>
        getExtension(other.extension, 'isCDP') &&
        actorOf(other, 'Patient')?.reference === actorOf(visit, 'Patient')?.reference &&
        Date.parse(other.start!) > Date.parse(visit.start!) &&
        // It was held: nobody's medicines change because a call was missed.
        Date.parse(other.end!) < now &&
        ['arrived', 'fulfilled'].includes(other.status),
    )
    .reduce((last, other) => (Date.parse(other.start!) > Date.parse(last.start!) ? other : last), visit);

export const isExpired = (call: PatientCall, visit: Appointment) =>
  getExtension(visit.extension, 'isCDP')
    ? inForce(call, visit) !== visit
    : call.now - Date.parse(visit.end!) > VALID_MS;

/** Members of the programme have a month's worth at a time, and order the next when it runs out. */
const LASTS_MS = 25 * 24 * 60 * 60_000;

/** The last order of what was prescribed at a visit, whatever has become of it. */
export const lastOrder = ({ state }: VisitorCall, { id }: Appointment) =>
  state.placedOrders.findLast(({ erxId }) => erxId === `ERX${id}`);

/** The order of these medicines that still lasts. Other prescriptions are ordered once, unless that was called off. */
export function lastingOrder(call: VisitorCall, visit: Appointment) {
  const order = lastOrder(call, visit);
  if (!order || isGone(call.state, order)) return undefined;
  const isUsedUp = getExtension(visit.extension, 'isCDP') && call.now - order.placedAt > LASTS_MS;
  return isUsedUp ? undefined : order;
}

/** When they come, and what they cost. */
function promiseOf(call: PatientCall, order: PlacedOrder) {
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
  if (getExtension(booking.extension, 'rxPreOrderEnabled')) {
    const order = lastingOrder(call, booking);
    // Once they have come there is nothing to say.
    if (!order || stepOf(call.state, order, call.now) === orderSteps.length - 1) return [];
    return toExtensions({
      preOrderHeaderMessage: say({ en: 'Your medicines are on their way', ar: 'أدويتك في الطريق إليك' }),
      preOrderMessage: say(promiseOf(call, order)),
      ...contact,
    });
  }
  const message = lastingOrder(call, booking)
    ? { en: 'This has been ordered.', ar: 'تم طلب ذلك.' }
    : isExpired(call, booking) && {
        en: 'This prescription is too old to order from. Ask your doctor for a new one.',
        ar: 'انتهت صلاحية هذه الوصفة. اطلب من طبيبك وصفة جديدة.',
      };
  return message ? toExtensions({ Message: say(message), ...contact }) : [];
}
