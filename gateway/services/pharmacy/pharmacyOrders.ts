import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { createPdf } from '../../pdf.ts';
import { addAvailable, getOrCreateCart } from '../../pharmacy/carts.ts';
import { cancelOrder } from '../../pharmacy/refundOrder.ts';
import { getOrderLines, orderDetails, orderSummary } from '../../pharmacy/orderRecord.ts';
import { getRemainingQuantity } from '../../pharmacy/orderState.ts';
import { getPlacedOrdersOf, getOrder, ordersOf } from '../../pharmacy/orders.ts';
import { withoutCancelled } from '../../pharmacy/getPaidAmount.ts';
import { currencyOf, productItem } from '../../pharmacy/records.ts';
import { getReturns, refundReturns, acceptReturn } from '../../pharmacy/returns.ts';
import { getMaxQuantityOf, describeShortage } from '../../pharmacy/shortage.ts';
import { refuse } from '../../refusals.ts';
import { wareCalled } from '../../seed/pharmacy/catalogue.ts';
import { counterSales } from './counterSales.ts';

const reasons = [
  { value: 'changed-mind', en: 'I changed my mind', ar: 'غيّرت رأيي' },
  { value: 'wrong-address', en: 'The address is wrong', ar: 'العنوان غير صحيح' },
  { value: 'too-late', en: 'It takes too long', ar: 'يستغرق وقتًا طويلًا' },
];

/** What people have ordered, and what they can still change. */
export const pharmacyOrders: Service = (doors, at) => {
  const { patients } = doors;
  const to = (path: string) => at.BASE_URL + path;
  counterSales(doors, at);

  patients.get(to(at.MY_ORDER_LIST), call => {
    const { customer_id, status, size } = call.query;
    refundReturns(call);
    const found = ordersOf(call)
      .filter(({ patientId }) => !customer_id || patientId === customer_id)
      .map(order => orderSummary(call, order))
      .filter(({ order_status }) => !status || order_status.toUpperCase() === status);
    return { status: 200, body: { orders: found.slice(0, Number(size) || undefined) } };
  });
  patients.get(to(at.ORDER_DETAILS_URL(':id')), call => {
    refundReturns(call);
    return { status: 200, body: { orders: orderDetails(call, getOrder(call, call.pathParams.id)) } };
  });
  patients.get(to(at.ORDER_INVOICE(':id')), call => {
    const called = getOrder(call, call.pathParams.id);
    if (called.state !== 'PLACED') throw refuse(409, { en: 'There is no invoice.', ar: 'لا توجد فاتورة.' });
    const order = called.reference ? withoutCancelled(call.state, called) : called;
    // The file has Latin letters only.
    const lines = getOrderLines({ ...call, translate: ({ en }) => en }, order);
    const money = (amount: number) => amount.toFixed(2);
    const file = createPdf([
      `Invoice ${order.id}`,
      ...lines.map(({ qty, name, price }) => `${qty} x ${name}: ${money(price)}`),
      ...(order.coupon ? [`${order.coupon.code}: -${money(order.coupon.value)}`] : []),
      ...order.charges.filter(({ value }) => value).map(({ code, value }) => `${code}: ${money(value)}`),
      `Total: ${money(order.total)} ${currencyOf(order)}`,
    ]);
    return { body: { invoice: Buffer.from(file).toString('base64') } };
  });
  patients.post(to(at.ORDER_COUNT), call => ({ body: { count: ordersOf(call).length } }));
  patients.get(to(at.ORDERS_BY_SHIPMENT), call => ({
    body: {
      shipments: getPlacedOrdersOf(call).flatMap(order =>
        orderDetails(call, order).package_details.map(sent => ({ ...sent, order_id: order.id })),
      ),
    },
  }));

  patients.get(to(at.CANCEL_REASONS), () => ({ body: reasons }));
  patients.post(to(at.CANCEL_ORDER_URL), call => {
    const { orderId, reason, items } = call.body as {
      orderId: string;
      reason?: string;
      items?: { sku: string; quantity: number }[];
    };
    const order = getOrder(call, orderId);
    if (!reason) throw refuse(400, { en: 'Why do you cancel it?', ar: 'ما سبب الإلغاء؟' });
    cancelOrder(call, order, items);
    return { data: { message: call.translate({ en: 'Your order is cancelled.', ar: 'تم إلغاء طلبك.' }) } };
  });

  patients.post(to(at.RETURN_ORDER), acceptReturn);
  patients.post(to(at.CREATE_RETURN), acceptReturn);
  patients.get(to(`${at.CREATE_RETURN}/:id`), call => {
    const all = getReturns(call, call.pathParams.id);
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
    const known = call.state.returns.find(({ id }) => id === call.pathParams.id);
    const body = known && getReturns(call, known.orderId).find(({ id }) => id === known.id);
    if (!body) throw refuse(404, { en: 'There is no such return.', ar: 'لا يوجد طلب إرجاع بهذا الرقم.' });
    return { body };
  });

  patients.post(to(at.REORDER), (call: PatientCall) => {
    const {
      order_id,
      merge_cart,
      reorder_items: items,
    } = getBody<{
      order_id?: string;
      merge_cart?: boolean;
      reorder_items?: { sku: string; quantity: number }[];
    }>(call);
    const order = getOrder(call, order_id);
    const own = getOrCreateCart(call);
    const before = own.lines;
    own.lines = merge_cart ? { ...before } : {};
    // Of an order that stands, what was cancelled isn't wanted again.
    const isOff = order.state === 'CANCELLED';
    const all = Object.entries(order.lines).map(([sku, quantity]) => ({
      sku,
      quantity: isOff ? quantity : getRemainingQuantity(call.state, order, sku),
    }));
    const wanted = (items?.length ? items : all).filter(
      ({ quantity }) => Number.isInteger(quantity) && quantity > 0,
    );
    const short = addAvailable(
      call,
      own,
      Object.fromEntries(wanted.map(({ sku, quantity }) => [sku, quantity])),
    );
    // If nothing of it can be had, what was there stays.
    if (!Object.keys(own.lines).length) own.lines = before;
    const missing = short.flatMap(sku => {
      const ware = wareCalled(sku);
      return ware && !getMaxQuantityOf(call, own.id, sku) ? [productItem(call, ware)] : [];
    });
    return {
      body: {
        productOOSList: missing.map(item => ({ ...item, image: item.small_image })),
        message: call.translate(
          short.length
            ? describeShortage(call, own.id, short)
            : { en: 'Everything is in your cart.', ar: 'كل المنتجات في سلتك.' },
        ),
      },
    };
  });
};
