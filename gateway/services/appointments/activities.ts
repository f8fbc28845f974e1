import type { Appointment } from 'fhir/r4';
import { getParticipant, getFacilityType } from '../../../src/base/helpers/appointmentRecord.ts';
import { getExtension, type ExtensionUrlWithField } from '../../../src/base/helpers/fhir.ts';
import { toAnswer, bookingsOf, isCancelled, isVideoVisit, patientOf } from '../../bookings/bookings.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { getCareVisits } from '../../homecare/careAppointments.ts';
import type { Period } from '../../homecare/slots.ts';
import { formatDateTime } from '../../formatDateTime.ts';
import { cancelOrder } from '../../pharmacy/refundOrder.ts';
import {
  isIncomplete,
  isOnPrescription,
  getOrderLines,
  orderSummary,
  productsMissingText,
} from '../../pharmacy/orderRecord.ts';
import { getStepTime } from '../../pharmacy/orderState.ts';
import { getPlacedOrdersOf as ordersOf, type ShopOrder } from '../../pharmacy/orders.ts';
import { getPaymentModeName } from '../../pharmacy/paymentOptions.ts';
import { getPharmacy } from '../../pharmacy/getPharmacy.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import { orderSteps } from '../../seed/activities.ts';

const HOUR = 60 * 60_000;
const currencies = { AE: { en: 'AED', ar: 'درهم' }, SA: { en: 'SAR', ar: 'ريال' } };

/** What is still to be sent of an order, and what the warehouse lacks of it. */
const itemsOf = (call: PatientCall, order: ShopOrder) =>
  getOrderLines(call, order).map(({ sku, name, qty }) => ({
    sku,
    name,
    quantity: qty,
    isMissing: !!order.missing?.includes(sku),
  }));

/** What is paid at the desk: at hospitals, and in Saudi Arabia everywhere. */
function dueAtDesk({ country }: PatientCall, shown: Appointment) {
  const said = (url: ExtensionUrlWithField<'valueString'>) => getExtension(shown.extension, url);
  const fee = said('paymentAmount');
  const isAtDesk =
    !isVideoVisit(shown) && (country === 'SA' || getFacilityType(shown).toLowerCase() !== 'clinic');
  return isAtDesk && said('paymentCompleted') !== 'true' && Number(fee) > 0 ? fee : undefined;
}

function visitCard(call: PatientCall, booking: Appointment) {
  const shown = toAnswer(call, booking);
  const doctor = getParticipant(shown, 'Practitioner')!;
  const picture = getExtension(doctor.extension, 'practitionerProfileUrl');
  return {
    type: 'Appointment',
    id: booking.id,
    date: booking.start,
    status: getExtension(shown.extension, 'bookingStatus'),
    displayStatus: getExtension(shown.extension, 'bookingStatusDisplay'),
    appointmentType: isVideoVisit(booking) ? 'Video Consultation' : 'In-Person',
    dueThere: dueAtDesk(call, shown),
    doctorName: doctor.display,
    specialization: getExtension(doctor.extension, 'department'),
    doctorProfileURL: picture,
    doctorProfileURLMobile: picture,
    userName: getParticipant(shown, 'Patient')?.display,
  };
}

const partsOfDay: Record<Exclude<Period, 'NIGHT'>, LocalizedText> = {
  MORNING: { en: 'morning', ar: 'صباحًا' },
  AFTERNOON: { en: 'afternoon', ar: 'بعد الظهر' },
  EVENING: { en: 'evening', ar: 'مساءً' },
};

/** A night belongs to the day on which it ends. So that nobody takes it for the next one, it names both. */
function nightTo({ translate }: PatientCall, date: string) {
  const format = new Intl.DateTimeFormat(translate({ en: 'en', ar: 'ar' }), {
    weekday: 'long',
    timeZone: 'UTC',
  });
  const [from, to] = [24 * HOUR, 0].map(before => format.format(Date.parse(date) - before));
  return translate({ en: `night from ${from} to ${to}`, ar: `ليلًا بين ${from} و${to}` });
}

/** A visit at home. By the number of its booking one finds it, and its payment. */
function careCard(call: PatientCall, visit: Appointment) {
  const { state, translate, url } = call;
  const { extension } = visit;
  const said = (url: ExtensionUrlWithField<'valueString'>) => getExtension(extension, url);
  const id = said('bookingId')!;
  const { date, period: name } = state.careBookings[id]!.visits.find(one => one.id === visit.id)!;
  const period = name as Period;
  const services = getExtension(extension, 'services') ?? [];
  return {
    type: 'Homecare',
    id: visit.id,
    bookingId: id,
    date,
    schedule: period === 'NIGHT' ? nightTo(call, date) : translate(partsOfDay[period]),
    status: said('bookingStatus'),
    displayStatus: said('bookingStatusDisplay'),
    imageIcon: `${url.origin}/static/tiles/house-heart.green.svg`,
    userName: getParticipant(visit, 'Patient')?.display,
    orderDetails: {
      title: services
        .map(service => getExtension(service.extension, 'name'))
        .join(translate({ en: ', ', ar: '، ' })),
    },
  };
}

function orderCard(call: PatientCall, order: ShopOrder) {
  const { translate, now, state } = call;
  const items = getOrderLines(call, order).map(({ name }) => name);
  const { status, title } = isIncomplete(call, order)
    ? { status: 'Cancelled', title: productsMissingText }
    : orderSteps[order.step]!;
  return {
    ...(order.prescription
      ? { type: 'Prescription', erxId: order.erxId, rxOrder: true, listOfProducts: items }
      : { type: 'Shipment', trackId: `T${order.id}`, rxOrder: isOnPrescription(order) }),
    // The order's own id is in its details.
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

/** Who brings it. */
const rider = { employeeName: { en: 'Imran', ar: 'عمران' }, employeeContact: '+971500000000' };

const noSuchOrder = () => refuse(404, { en: 'There is no such order.', ar: 'هذا الطلب غير موجود.' });
const isDelivered = (step: number) => step === orderSteps.length - 1;

/** What somebody waits for: the coming visits of the family, orders and results. */
export const activities: Service = ({ patients }, at) => {
  patients.get(at.BASE_URL + at.VELMO_APPOINTMENT_ORDER, call => {
    const isWanted = (patientId: string) =>
      call.query.allProfiles === 'true' || patientId === call.account.patientId;
    const isComing = ({ status, end }: Appointment) => status !== 'fulfilled' && Date.parse(end!) > call.now;
    const atDoctors = bookingsOf(call).filter(booking => !isCancelled(booking) && isComing(booking));
    const atHome = getCareVisits(call).filter(
      ({ extension }) => getExtension(extension, 'flag') === 'UPCOMING',
    );
    const visits = [...atDoctors, ...atHome]
      .filter(booking => isWanted(patientOf(booking)))
      .sort((a, b) => Date.parse(a.start!) - Date.parse(b.start!))
      .map(booking => (atHome.includes(booking) ? careCard : visitCard)(call, booking));
    const deliveries = ordersOf(call)
      .filter(({ patientId, step }) => isWanted(patientId) && !isDelivered(step))
      .map(order => orderCard(call, order));
    return { data: [...visits, ...deliveries].slice(0, Number(call.query.pageSize) || 100) };
  });

  const orderCalled = (call: PatientCall) => {
    const order = ordersOf(call).find(({ id }) => id === call.pathParams.orderId);
    if (!order) throw noSuchOrder();
    return order;
  };
  patients.get(at.BASE_URL + at.CANCELLED_ORDER_DETAILS(':orderId'), call => {
    const order = orderCalled(call);
    const items = itemsOf(call, order);
    return {
      body: {
        orderId: order.id,
        cancelledItems: items.filter(({ isMissing }) => isMissing),
        remainingItems: items.filter(({ isMissing }) => !isMissing),
      },
    };
  });
  patients.put(at.BASE_URL + at.CANCEL_ORDER_ITEM(':orderId'), call => {
    const order = orderCalled(call);
    cancelOrder(call, order, Array.isArray(call.body) ? call.body : []);
    const isOver = !ordersOf(call).some(({ id }) => id === order.id);
    return {
      message: call.translate(
        isOver
          ? { en: 'Your order is cancelled.', ar: 'تم إلغاء طلبك.' }
          : { en: 'We’re sending you the rest.', ar: 'سنرسل إليك باقي الطلب.' },
      ),
    };
  });

  patients.post(at.BASE_URL + at.TRACK_ORDERS, call => {
    const { orderNumbers: wanted = [] } = getBody<{ orderNumbers?: { orderNo?: string }[] }>(call);
    // All packages of an order are on their way together.
    const found = ordersOf(call).filter(({ id }) =>
      wanted.some(({ orderNo }) => orderNo?.split('-')[0] === `T${id}`),
    );
    return {
      data: found.map(order => ({
        trackingDetails:
          order.step === 3 ? { ...rider, employeeName: call.translate(rider.employeeName) } : {},
        orderStatus: orderSteps.map(({ title }, index) => {
          const { formattedDate, formattedTime } = formatDateTime(call, getStepTime(call, order, index));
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

  patients.get(`${at.BASE_URL}${at.PRESCRIPTION_ORDER}:erxId`, call => {
    const order = ordersOf(call).find(({ id, erxId }) => [`T${id}`, erxId].includes(call.pathParams.erxId));
    if (!order) throw noSuchOrder();
    // Only orders by prescription are told of here. Those from the cart are tracked like any other.
    if (!order.prescription) return {};
    const { translate } = call;
    return {
      type: 'Prescription',
      delivery_details: { addressType: 'Home', address: translate(order.address) },
      pharmacy_details: getPharmacy(call),
      // Nobody knows what it costs before the pharmacists have read it.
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
