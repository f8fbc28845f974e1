/*
 * Builds the list of a family's current activities, and the endpoints to track and cancel pharmacy
 * orders and to read their details. Doctor visits, home visits and orders each have a card
 * function that brings them into a common shape with `type`, `id` and `displayStatus`. Orders are
 * looked up among the placed orders of the caller, so an id outside them is answered like an
 * unknown one. An order's `step` is an index into `orderSteps`, on which cards, tracking and the
 * delivery check rely.
 */
import type { Appointment } from 'fhir/r4';
import { getParticipant, getFacilityType } from '../../../src/base/helpers/appointmentRecord.ts';
import { getExtension, type ExtensionUrlWithField } from '../../../src/base/helpers/fhir.ts';
import { toAnswer, bookingsOf, isCancelled, isVideoVisit, patientOf } from '../../bookings/bookings.ts';
import { formatDateTime } from '../../formatDateTime.ts';
import { getCareVisits } from '../../homecare/careAppointments.ts';
import type { Period } from '../../homecare/slots.ts';
import { getPharmacy } from '../../pharmacy/getPharmacy.ts';
import {
  isIncomplete,
  isOnPrescription,
  getOrderLines,
  orderSummary,
  productsMissingText,
} from '../../pharmacy/orderRecord.ts';
import { getPlacedOrdersOf as ordersOf, type ShopOrder } from '../../pharmacy/orders.ts';
import { getStepTime } from '../../pharmacy/orderState.ts';
import { getPaymentModeName } from '../../pharmacy/paymentOptions.ts';
import { cancelOrder } from '../../pharmacy/refundOrder.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { orderSteps } from '../../seed/activities.ts';

/**
 * In milliseconds, the unit of `now` and `Date.parse`.
 */
const HOUR = 60 * 60_000;
/**
 * Looked up by the call's country, so a further country needs an entry here.
 */
const currencies = { AE: { en: 'AED', ar: 'درهم' }, SA: { en: 'SAR', ar: 'ريال' } };

/** The products of an order that still have to be delivered, and which of them the warehouse lacks. */
const getItems = (call: PatientCall, order: ShopOrder) =>
  getOrderLines(call, order).map(({ sku, name, qty }) => ({
    sku,
    name,
    quantity: qty,
    isMissing: !!order.missing?.includes(sku),
  }));

/** The amount that the patient has to pay at the reception: at hospitals, and in Saudi Arabia at clinics, too. */
function getAmountDueAtReception({ country }: PatientCall, visit: Appointment) {
  // Extensions hold text. The fee is returned as that text and converted only for the comparison.
  const getText = (url: ExtensionUrlWithField<'valueString'>) => getExtension(visit.extension, url);
  const fee = getText('paymentAmount');
  const isPaidAtReception =
    !isVideoVisit(visit) && (country === 'SA' || getFacilityType(visit).toLowerCase() !== 'clinic');
  // A missing fee becomes NaN, which isn't greater than 0, so nothing is due. For an unpaid fee of
  // '150' in the Emirates, a hospital visit gives '150' and a clinic visit undefined.
  return isPaidAtReception && getText('paymentCompleted') !== 'true' && Number(fee) > 0 ? fee : undefined;
}

/**
 * The status, its text and the fee come from the result of `toAnswer`, while id, start and mode
 * come from the stored booking. The visit must have a practitioner among its participants, or
 * reading the doctor's extensions fails.
 */
function visitCard(call: PatientCall, booking: Appointment) {
  const visit = toAnswer(call, booking);
  const doctor = getParticipant(visit, 'Practitioner')!;
  const picture = getExtension(doctor.extension, 'practitionerProfileUrl');
  return {
    type: 'Appointment',
    id: booking.id,
    date: booking.start,
    status: getExtension(visit.extension, 'bookingStatus'),
    displayStatus: getExtension(visit.extension, 'bookingStatusDisplay'),
    appointmentType: isVideoVisit(booking) ? 'Video Consultation' : 'In-Person',
    dueThere: getAmountDueAtReception(call, visit),
    doctorName: doctor.display,
    specialization: getExtension(doctor.extension, 'department'),
    doctorProfileURL: picture,
    doctorProfileURLMobile: picture,
    userName: getParticipant(visit, 'Patient')?.display,
  };
}

/**
 * NIGHT is excluded because `describeNight` words it. The type demands a text for any other period
 * that is added.
 */
const partsOfDay: Record<Exclude<Period, 'NIGHT'>, LocalizedText> = {
  MORNING: { en: 'morning', ar: 'صباحًا' },
  AFTERNOON: { en: 'afternoon', ar: 'بعد الظهر' },
  EVENING: { en: 'evening', ar: 'مساءً' },
};

/** A night belongs to the day on which it ends. The text names both days, to avoid misunderstandings. */
function describeNight({ translate }: PatientCall, date: string) {
  // A date without a time is parsed as midnight UTC. Formatting it in a time zone west of UTC
  // would name the day before.
  const format = new Intl.DateTimeFormat(translate({ en: 'en', ar: 'ar' }), {
    weekday: 'long',
    timeZone: 'UTC',
  });
  // The earlier day comes first. For 2024-05-10, a Friday, the offsets of 24 and 0 hours give
  // Thursday and Friday: "night from Thursday to Friday".
  const [from, to] = [24 * HOUR, 0].map(offset => format.format(Date.parse(date) - offset));
  return translate({ en: `night from ${from} to ${to}`, ar: `ليلًا بين ${from} و${to}` });
}

/** A visit at home. The booking's id leads to its details and its payment. */
function careCard(call: PatientCall, visit: Appointment) {
  const { state, translate, url } = call;
  const { extension } = visit;
  // Inside this helper, `url` is the name of an extension and hides the request's `url`, which the
  // icon below needs.
  const getText = (url: ExtensionUrlWithField<'valueString'>) => getExtension(extension, url);
  const id = getText('bookingId')!;
  // Date and period are taken from the care booking, where the visit is found by its id. The
  // booking and the visit in it must exist, or this line throws.
  const { date, period: name } = state.careBookings[id]!.visits.find(candidate => candidate.id === visit.id)!;
  const period = name as Period;
  // Without services, the card's title is an empty text.
  const services = getExtension(extension, 'services') ?? [];
  return {
    type: 'Homecare',
    id: visit.id,
    bookingId: id,
    date,
    schedule: period === 'NIGHT' ? describeNight(call, date) : translate(partsOfDay[period]),
    status: getText('bookingStatus'),
    displayStatus: getText('bookingStatusDisplay'),
    imageIcon: `${url.origin}/static/tiles/house-heart.green.svg`,
    userName: getParticipant(visit, 'Patient')?.display,
    orderDetails: {
      title: services
        .map(service => getExtension(service.extension, 'name'))
        .join(translate({ en: ', ', ar: '، ' })),
    },
  };
}

/**
 * An order on a prescription and one from the cart differ in `type` and in the id for further
 * requests: `erxId` or `trackId`. The endpoint for order details accepts both.
 */
function orderCard(call: PatientCall, order: ShopOrder) {
  const { translate, now, state } = call;
  const items = getOrderLines(call, order).map(({ name }) => name);
  // Missing products take precedence over the step: such an order shows as cancelled however far
  // it has come. Otherwise, the step must be a valid index of `orderSteps`.
  const { status, title } = isIncomplete(call, order)
    ? { status: 'Cancelled', title: productsMissingText }
    : orderSteps[order.step]!;
  // The card's date is counted back from the current time: with `hoursAgo` 3, it is three hours
  // before `now`.
  return {
    ...(order.prescription
      ? { type: 'Prescription', erxId: order.erxId, rxOrder: true, listOfProducts: items }
      : { type: 'Shipment', trackId: `T${order.id}`, rxOrder: isOnPrescription(order) }),
    // The id of the order itself is in `orderDetails`.
    id: `D${order.id}`,
    status,
    displayStatus: translate(title),
    deliveryTitle: translate(title),
    deliveryMethod: order.method,
    itemNames: items,
    count: items.length,
    ...formatDateTime(call, now - order.hoursAgo * HOUR),
    userName: state.patients[order.patientId]?.name?.[0]?.text,
    orderDetails: {
      id: order.id,
      title: translate({ en: 'Prescription order', ar: 'طلب بوصفة طبية' }),
      shipment: translate({ en: 'Pharmacy order', ar: 'طلب من الصيدلية' }),
      deliveryDetails: { address: translate(order.address) },
      payments: orderSummary(call, order).payments,
    },
  };
}

/** The person who delivers orders. */
const rider = { employeeName: { en: 'Imran', ar: 'عمران' }, employeeContact: '+971500000000' };

/**
 * Returns the refusal without throwing it. The callers throw, so TypeScript knows that the order
 * exists afterwards.
 */
const noSuchOrder = () => refuse(404, { en: 'There is no such order.', ar: 'هذا الطلب غير موجود.' });
/**
 * The last entry of `orderSteps` stands for the delivery. With five steps, that would be step 4. A
 * step appended after it would keep delivered orders in the list of activities.
 */
const isDelivered = (step: number) => step === orderSteps.length - 1;

/** Current activities of the family: coming visits, and orders that aren't delivered yet. */
export const activities: Service = ({ patients }, endpoints) => {
  patients.get(endpoints.BASE_URL + endpoints.VELMO_APPOINTMENT_ORDER, call => {
    // Only the exact text 'true' includes the whole family. Otherwise, the list is limited to the
    // account's own patient.
    const isWanted = (patientId: string) =>
      call.query.allProfiles === 'true' || patientId === call.account.patientId;
    // Compares the end, not the start, so a visit that is under way stays in the list. A booking
    // without an end is left out, as NaN is never greater than `now`.
    const isComing = ({ status, end }: Appointment) => status !== 'fulfilled' && Date.parse(end!) > call.now;
    const doctorVisits = bookingsOf(call).filter(booking => !isCancelled(booking) && isComing(booking));
    const homeVisits = getCareVisits(call).filter(
      ({ extension }) => getExtension(extension, 'flag') === 'UPCOMING',
    );
    // The soonest visit comes first. `homeVisits.includes` compares object identity, which works
    // because filtering and sorting keep the same objects; copying them before this point would
    // send home visits to `visitCard`.
    const visits = [...doctorVisits, ...homeVisits]
      .filter(booking => isWanted(patientOf(booking)))
      .sort((a, b) => Date.parse(a.start!) - Date.parse(b.start!))
      .map(booking => (homeVisits.includes(booking) ? careCard : visitCard)(call, booking));
    const deliveries = ordersOf(call)
      .filter(({ patientId, step }) => isWanted(patientId) && !isDelivered(step))
      .map(order => orderCard(call, order));
    // The limit applies to the joined list, in which orders follow visits: with 12 visits and a
    // `pageSize` of 10, no order is shown. A missing, zero or unreadable size means 100.
    return { data: [...visits, ...deliveries].slice(0, Number(call.query.pageSize) || 100) };
  });

  // Shared by the two cancellation endpoints. It throws instead of returning undefined, so they
  // can use the order without a check.
  const getRequestedOrder = (call: PatientCall) => {
    const order = ordersOf(call).find(({ id }) => id === call.pathParams.orderId);
    if (!order) throw noSuchOrder();
    return order;
  };
  patients.get(endpoints.BASE_URL + endpoints.CANCELLED_ORDER_DETAILS(':orderId'), call => {
    const order = getRequestedOrder(call);
    // Each line of the order lands in exactly one of the two lists, depending on whether its SKU
    // is among the missing ones.
    const items = getItems(call, order);
    return {
      body: {
        orderId: order.id,
        cancelledItems: items.filter(({ isMissing }) => isMissing),
        remainingItems: items.filter(({ isMissing }) => !isMissing),
      },
    };
  });
  patients.put(endpoints.BASE_URL + endpoints.CANCEL_ORDER_ITEM(':orderId'), call => {
    const order = getRequestedOrder(call);
    // A body that isn't a list is passed on as an empty list.
    cancelOrder(call, order, Array.isArray(call.body) ? call.body : []);
    // The orders have to be read again after the cancellation: if this one is no longer among
    // them, it was cancelled as a whole. That decides which message is sent.
    const isOrderCancelled = !ordersOf(call).some(({ id }) => id === order.id);
    return {
      message: call.translate(
        isOrderCancelled
          ? { en: 'Your order is cancelled.', ar: 'تم إلغاء طلبك.' }
          : { en: 'We’re sending you the rest.', ar: 'سنرسل إليك باقي الطلب.' },
      ),
    };
  });

  patients.post(endpoints.BASE_URL + endpoints.TRACK_ORDERS, call => {
    // The part before the hyphen identifies the order: 'T12-2' is a package of order 12. Numbers
    // that match no order are ignored, and two packages of one order give a single entry.
    const { orderNumbers = [] } = getBody<{ orderNumbers?: { orderNo?: string }[] }>(call);
    // All packages of an order have the same status.
    const orders = ordersOf(call).filter(({ id }) =>
      orderNumbers.some(({ orderNo }) => orderNo?.split('-')[0] === `T${id}`),
    );
    // The rider's name and phone number are given only at step 3. At other steps, the details are
    // an empty object.
    return {
      data: orders.map(order => ({
        trackingDetails:
          order.step === 3 ? { ...rider, employeeName: call.translate(rider.employeeName) } : {},
        orderStatus: orderSteps.map(({ title }, index) => {
          const { formattedDate, formattedTime } = formatDateTime(call, getStepTime(call, order, index));
          // Steps count from 0: at step 2, the first three are reached. Later ones are listed too,
          // but without a time.
          const isReached = index <= order.step;
          return {
            title: call.translate(title),
            status: isReached,
            formattedDate: isReached
              ? `${formattedDate}${call.translate({ en: ', ', ar: '، ' })}${formattedTime}`
              : undefined,
          };
        }),
      })),
    };
  });

  patients.get(`${endpoints.BASE_URL}${endpoints.PRESCRIPTION_ORDER}:erxId`, call => {
    // Accepts the `trackId` as well as the `erxId` of the cards in the activity list.
    const order = ordersOf(call).find(({ id, erxId }) => [`T${id}`, erxId].includes(call.pathParams.erxId));
    if (!order) throw noSuchOrder();
    // Only orders for a prescription have details here. Orders from the cart are tracked like any others.
    if (!order.prescription) return {};
    const { translate } = call;
    // Amounts are sent as text with two decimals: 45.5 becomes '45.50'. An amount of 0 counts as
    // unknown and gives no payment.
    return {
      type: 'Prescription',
      delivery_details: { addressType: 'Home', address: translate(order.address) },
      pharmacy_details: getPharmacy(call),
      // The price isn't known before the pharmacists have read the prescription.
      payments: order.prescription.amount
        ? [
            {
              method: getPaymentModeName(call, order.paymentMode),
              currency: translate(currencies[call.country]),
              amount: order.prescription.amount.toFixed(2),
              copay: order.prescription.copay.toFixed(2),
            },
          ]
        : [],
    };
  });
};
