import type { PatientCall, Service } from '../../doors.ts';
import { add, cartOf } from '../../pharmacy/carts.ts';
import {
  currentOrdersOf,
  isCancellable,
  isReturnable,
  linesShown,
  orderCalled,
  orderDetails,
  ordersOf,
  orderSummary,
  sumOf,
} from '../../pharmacy/orders.ts';
import { currencyOf, productItem } from '../../pharmacy/records.ts';
import { patientIdsOf } from '../../accounts.ts';
import { pdfOf } from '../../pdf.ts';
import { refuse } from '../../refusals.ts';
import { wares } from '../../seed/pharmacy/catalogue.ts';
import { counterSales } from '../../seed/pharmacy/orderLines.ts';

const DAY = 24 * 60 * 60_000;

const reasons = [
  { value: 'changed-mind', en: 'I changed my mind', ar: 'غيّرت رأيي' },
  { value: 'wrong-address', en: 'The address is wrong', ar: 'العنوان غير صحيح' },
  { value: 'too-late', en: 'It takes too long', ar: 'يستغرق وقتًا طويلًا' },
];

const tooLate = () => refuse(409, { en: 'This can’t be changed any more.', ar: 'لم يعد بالإمكان تغيير ذلك.' });

function salesOf(call: PatientCall) {
  return counterSales
    .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
    .map(({ id, daysAgo, lines }) => {
      const items = linesShown(call, lines);
      return {
        order_id: id,
        order_status: 'Delivered',
        rxOrder: false,
        flash: false,
        created_at: new Date(call.now - daysAgo * DAY).toISOString(),
        total: sumOf(items),
        currency: currencyOf(call),
        package_details: [{ tracking_id: '', delivery_type: 'STORE', items }],
        payments: [],
      };
    });
}

/** Takes back what was delivered: no more than there was, less what is on its way back already. */
function takeBack(call: PatientCall) {
  const { state, body, say } = call;
  const order = orderCalled(call, body.cartOrderId);
  const wanted = ((body.returnList ?? []) as any[]).flatMap(
    ({ consignmentProducts = [] }) => consignmentProducts,
  );
  const left = (sku: string) =>
    (order.lines[sku] ?? 0) -
    state.returns
      .filter(known => known.orderId === order.id && known.sku === sku)
      .reduce((sum, { quantity }) => sum + quantity, 0);
  const isWrong = wanted.some(({ sku, quantity }) => !(quantity > 0) || quantity > left(sku));
  if (!isReturnable(order) || !wanted.length || isWrong) throw tooLate();
  for (const { sku, quantity, returnReason = [] } of wanted)
    state.returns.push({
      id: `R${order.id}-${state.returns.length}`,
      orderId: order.id,
      sku,
      quantity,
      reason: `${returnReason[0] ?? ''}`,
      status: 'Requested',
    });
  return { body: { message: say({ en: 'We’ll collect it.', ar: 'سنستلمه منك.' }) } };
}

/** What people have ordered, and what they can still change. */
export const pharmacyOrders: Service = ({ patients }, at) => {
  const to = (path: string) => at.BASE_URL + path;

  patients.get(to(at.MY_ORDER_LIST), call => {
    const { customer_id, status, size } = call.query;
    const found = ordersOf(call)
      .filter(({ patientId }) => !customer_id || patientId === customer_id)
      .map(order => orderSummary(call, order))
      .filter(({ order_status }) => !status || order_status.toUpperCase() === status);
    return { body: { orders: found.slice(0, Number(size) || 20) } };
  });
  patients.get(to(at.ORDER_DETAILS_URL(':id')), call => ({
    body: { orders: orderDetails(call, orderCalled(call, call.path.id)) },
  }));
  patients.get(to(at.ORDER_INVOICE(':id')), call => {
    const order = orderCalled(call, call.path.id);
    const lines = linesShown({ ...call, say: ({ en }) => en }, order.lines);
    const text = lines.map(({ qty, name, price }) => `${qty} x ${name}: ${price.toFixed(2)}`);
    const file = pdfOf([
      `Invoice ${order.id}`,
      ...text,
      `Total: ${sumOf(lines).toFixed(2)} ${currencyOf(call)}`,
    ]);
    return { body: { invoice: Buffer.from(file).toString('base64') } };
  });
  patients.post(to(at.ORDER_COUNT), call => ({ body: { count: ordersOf(call).length } }));
  patients.get(to(at.ORDERS_BY_SHIPMENT), call => ({
    body: {
      shipments: currentOrdersOf(call).flatMap(order =>
        orderDetails(call, order).package_details.map(sent => ({ ...sent, order_id: order.id })),
      ),
    },
  }));

  patients.post(at.INSTORE_ORDERS, call => {
    const { fromDate = '', toDate = '', page = 0, pageSize = 10 } = call.body;
    const dayOf = (moment: string) => moment.slice(0, 10).replaceAll('-', '');
    const found = salesOf(call).filter(
      ({ created_at }) => dayOf(created_at) >= fromDate && dayOf(created_at) <= (toDate || '9'),
    );
    return { data: { orders: found.slice(page * pageSize, (page + 1) * pageSize) } };
  });
  patients.get(`${at.INSTORE_ORDERS}/:id`, call => ({
    data: { orders: salesOf(call).find(({ order_id }) => order_id === call.path.id) },
  }));

  patients.get(to(at.CANCEL_REASONS), () => ({ body: reasons }));
  patients.post(to(at.CANCEL_ORDER_URL), call => {
    const order = orderCalled(call, call.body.orderId);
    if (!isCancellable(order)) throw tooLate();
    call.state.cancelledOrders.push(order.id);
    return { data: { message: call.say({ en: 'Your order is cancelled.', ar: 'تم إلغاء طلبك.' }) } };
  });

  patients.post(to(at.RETURN_ORDER), takeBack);
  patients.post(to(at.CREATE_RETURN), takeBack);
  const returnsOf = (call: PatientCall, orderId: string) => {
    const { lines } = orderCalled(call, orderId);
    const names = new Map(linesShown(call, lines).map(({ sku, name }) => [sku, name]));
    return call.state.returns
      .filter(known => known.orderId === orderId)
      .map(({ id, sku, quantity, status }) => ({
        id,
        sku,
        quantity,
        status,
        name: names.get(sku),
        consignmentId: `T${orderId}`,
      }));
  };
  patients.get(to(`${at.CREATE_RETURN}/:id`), call => {
    const all = returnsOf(call, call.path.id!);
    const statuses = [...new Set(all.map(({ status }) => status))];
    return {
      body: {
        returnDetails: statuses.map(returnStatus => ({
          returnStatus,
          returnRequestList: all.filter(({ status }) => status === returnStatus),
        })),
      },
    };
  });
  patients.get(to(at.GET_RETURN_DETAILS(':id', ':consignment')), call => {
    const known = call.state.returns.find(({ id }) => id === call.path.id);
    const body = known && returnsOf(call, known.orderId).find(({ id }) => id === known.id);
    if (!body) throw refuse(404, { en: 'There is no such return.', ar: 'لا يوجد طلب إرجاع بهذا الرقم.' });
    return { body };
  });

  patients.post(to(at.REORDER), call => {
    const { order_id, merge_cart, reorder_items: items } = call.body;
    const { lines } = orderCalled(call, order_id);
    const own = cartOf(call);
    if (!merge_cart) own.lines = {};
    const all = Object.entries(lines).map(([sku, quantity]) => ({ sku, quantity }));
    const failed = add(call, own, items?.length ? items : all);
    return {
      body: {
        productOOSList: wares.filter(({ sku }) => failed.includes(sku)).map(ware => productItem(call, ware)),
        message: failed.length
          ? undefined
          : call.say({ en: 'Everything is in your cart.', ar: 'كل المنتجات في سلتك.' }),
      },
    };
  });
};
