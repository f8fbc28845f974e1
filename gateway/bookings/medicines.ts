import type { Appointment, Extension } from 'fhir/r4';
import { getParticipant } from '../../src/base/helpers/appointmentRecord.ts';
import { getExtension, toExtensions } from '../../src/base/helpers/fhir.ts';
import { formatAmount } from '../formatAmount.ts';
import { formatDateTime } from '../formatDateTime.ts';
import { getArrivalTime } from '../pharmacy/arrivals.ts';
import { isCancelledOrLost, stepOf } from '../pharmacy/orderState.ts';
import type { PlacedOrder } from '../records.ts';
import type { PatientCall, VisitorCall } from '../routers.ts';
import { orderSteps } from '../seed/activities.ts';
import { supportNumbers } from '../seed/configuration.ts';

/** How long after a visit its medicines can be ordered. */
const VALID_MS = 30 * 24 * 60 * 60_000;

/**
 * Members of the programme for chronic illness get their medicines each month, until the next consultation changes them.
 * Returns the latest consultation that has taken place, or `visit` if there is no later one.
 */
export const getCurrentConsultation = ({ state, now }: PatientCall, visit: Appointment) =>
  Object.values(state.appointments)
    .filter(
      other =>
        getExtension(other.extension, 'isCDP') &&
        getParticipant(other, 'Patient')?.reference === getParticipant(visit, 'Patient')?.reference &&
        Date.parse(other.start!) > Date.parse(visit.start!) &&
        // A missed video call doesn't change the medicines.
        Date.parse(other.end!) < now &&
        ['arrived', 'fulfilled'].includes(other.status),
    )
    .reduce((last, other) => (Date.parse(other.start!) > Date.parse(last.start!) ? other : last), visit);

export const isExpired = (call: PatientCall, visit: Appointment) =>
  getExtension(visit.extension, 'isCDP')
    ? getCurrentConsultation(call, visit) !== visit
    : call.now - Date.parse(visit.end!) > VALID_MS;

/** Members of the programme get medicines for a month, and order again when they run out. */
const SUPPLY_MS = 25 * 24 * 60 * 60_000;

/** The last order of the medicines that were prescribed at a visit, even if it was cancelled. */
export const findLastOrder = ({ state }: VisitorCall, { id }: Appointment) =>
  state.placedOrders.findLast(({ erxId }) => erxId === `ERX${id}`);

/** The order that still covers a visit's medicines. Ordinary prescriptions can be ordered only once, unless the order was cancelled. */
export function findCurrentOrder(call: VisitorCall, visit: Appointment) {
  const order = findLastOrder(call, visit);
  if (!order || isCancelledOrLost(call.state, order)) return undefined;
  const isUsedUp = getExtension(visit.extension, 'isCDP') && call.now - order.placedAt > SUPPLY_MS;
  return isUsedUp ? undefined : order;
}

/** The date of the delivery and its price, as a text. */
function describeDelivery(call: PatientCall, order: PlacedOrder) {
  const arrival = getArrivalTime(call, 'RX', order.placedAt);
  const { formattedDate: day, formattedTime: time } = formatDateTime(call, arrival);
  const cost = formatAmount(order.total, call.country === 'SA' ? 'SAR' : 'AED');
  return {
    en: `They arrive on ${day} by ${time}. You pay ${cost.en} then.`,
    ar: `تصلك بتاريخ ${day} قبل الساعة ${time}. تدفع ${cost.ar} عند الاستلام.`,
  };
}

/** The hospital's message about the medicines of a past visit. */
export function getMedicineExtensions(call: PatientCall, booking: Appointment): Extension[] {
  const { translate, country } = call;
  const contact = {
    messageHeaderMobile: translate({ en: 'Any questions about it? Call us.', ar: 'لديك سؤال؟ اتصل بنا.' }),
    messageHeaderPhoneNumber: supportNumbers[country],
  };
  if (getExtension(booking.extension, 'rxPreOrderEnabled')) {
    const order = findCurrentOrder(call, booking);
    // Don't show a message after the delivery.
    if (!order || stepOf(call.state, order, call.now) === orderSteps.length - 1) return [];
    return toExtensions({
      preOrderHeaderMessage: translate({
        en: 'Your medicines are on their way',
        ar: 'أدويتك في الطريق إليك',
      }),
      preOrderMessage: translate(describeDelivery(call, order)),
      ...contact,
    });
  }
  const message = findCurrentOrder(call, booking)
    ? { en: 'This has been ordered.', ar: 'تم طلب ذلك.' }
    : isExpired(call, booking) && {
        en: 'This prescription is too old to order from. Ask your doctor for a new one.',
        ar: 'انتهت صلاحية هذه الوصفة. اطلب من طبيبك وصفة جديدة.',
      };
  return message ? toExtensions({ Message: translate(message), ...contact }) : [];
}
