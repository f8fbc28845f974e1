/*
 * Lets users follow their pharmacy orders after checkout: lists, details, invoices, cancellations,
 * returns and ordering again. Handlers that take an order id fetch the order with getOrder and
 * leave money and stock to the pharmacy modules, so what remains here is mainly filtering and
 * shaping. The order list and details call refundReturns before they read anything. Ordering again
 * is the one flow that works on the cart: it swaps the cart's lines, tries to add the products and
 * puts the old lines back if that leaves the cart empty.
 */
import { createPdf } from '../../pdf.ts';
import { addAvailable, getOrCreateCart } from '../../pharmacy/carts.ts';
import { withoutCancelled } from '../../pharmacy/getPaidAmount.ts';
import { getOrderLines, orderDetails, orderSummary } from '../../pharmacy/orderRecord.ts';
import { getPlacedOrdersOf, getOrder, noSuchOrder, ordersOf } from '../../pharmacy/orders.ts';
import { getRemainingQuantity } from '../../pharmacy/orderState.ts';
import { currencyOf, productItem } from '../../pharmacy/records.ts';
import { cancelOrder } from '../../pharmacy/refundOrder.ts';
import { getReturns, refundReturns, acceptReturn } from '../../pharmacy/returns.ts';
import { getMaxQuantityOf, describeShortage } from '../../pharmacy/shortage.ts';
import { refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { getProductBySku } from '../../seed/pharmacy/catalogue.ts';
import { counterSales } from './counterSales.ts';

/**
 * Sent in both languages, since the route returns the list as it is. Cancelling requires a reason
 * but doesn't compare it with these values.
 */
const reasons = [
  { value: 'changed-mind', en: 'I changed my mind', ar: 'غيّرت رأيي' },
  { value: 'wrong-address', en: 'The address is wrong', ar: 'العنوان غير صحيح' },
  { value: 'too-late', en: 'It takes too long', ar: 'يستغرق وقتًا طويلًا' },
];

/** The orders of the pharmacy: reading, cancelling, returning and repeating them. */
export const pharmacyOrders: Service = (routers, endpoints) => {
  const { patients } = routers;
  const getUrl = (path: string) => endpoints.BASE_URL + path;
  // Sales at the counter are registered along with the orders, so whoever registers pharmacyOrders
  // must not register counterSales again.
  counterSales(routers, endpoints);

  patients.get(getUrl(endpoints.MY_ORDER_LIST), call => {
    const { customer_id, status, size } = call.query;
    // Runs before the orders are read, so that whatever it changes in them already shows in this
    // answer.
    refundReturns(call);
    // The order's status is put in capitals but the query isn't, so `status` must arrive in
    // capitals: 'DELIVERED' can match, 'delivered' can't.
    const orders = ordersOf(call)
      .filter(({ patientId }) => !customer_id || patientId === customer_id)
      .map(order => orderSummary(call, order))
      .filter(({ order_status }) => !status || order_status.toUpperCase() === status);
    // Without a size, or with 0, the end of the slice is undefined and the whole list is returned.
    return { status: 200, body: { orders: orders.slice(0, Number(size) || undefined) } };
  });
  patients.get(getUrl(endpoints.ORDER_DETAILS_URL(':id')), call => {
    refundReturns(call);
    const orders = orderDetails(call, getOrder(call, call.pathParams.id));
    // Both flags must be sent as the text 'true' or 'false' and agree with the order. A missing
    // flag is undefined, which equals neither, so the order isn't found.
    const { isRxOrder, isFlash } = call.query;
    // The real service looks for the order in different places.
    if (isRxOrder !== `${orders.rxOrder}` || isFlash !== `${orders.flash}`) throw noSuchOrder();
    return { status: 200, body: { orders } };
  });
  patients.get(getUrl(endpoints.ORDER_INVOICE(':id')), call => {
    const storedOrder = getOrder(call, call.pathParams.id);
    // An invoice needs the stored state PLACED, so pending, failed and fully cancelled orders have
    // none.
    if (storedOrder.state !== 'PLACED')
      throw refuse(409, { en: 'There is no invoice.', ar: 'لا توجد فاتورة.' });
    // For an order with a payment reference the cancelled products are taken out first, so the
    // lines, charges and total below all describe what is left. Other orders are printed as
    // stored.
    const order = storedOrder.reference ? withoutCancelled(call.state, storedOrder) : storedOrder;
    // The PDF can contain only Latin letters.
    const lines = getOrderLines({ ...call, translate: ({ en }) => en }, order);
    const format = (amount: number) => amount.toFixed(2);
    // One text per line of the PDF. The coupon is shown as a deduction, charges of zero are
    // skipped, and amounts have two decimals, so 12.5 is printed as 12.50.
    const file = createPdf([
      `Invoice ${order.id}`,
      ...lines.map(({ qty, name, price }) => `${qty} x ${name}: ${format(price)}`),
      ...(order.coupon ? [`${order.coupon.code}: -${format(order.coupon.value)}`] : []),
      ...order.charges.filter(({ value }) => value).map(({ code, value }) => `${code}: ${format(value)}`),
      `Total: ${format(order.total)} ${currencyOf(order)}`,
    ]);
    return { body: { invoice: Buffer.from(file).toString('base64') } };
  });
  patients.post(getUrl(endpoints.ORDER_COUNT), call => ({ body: { count: ordersOf(call).length } }));
  // The packages of all orders end up in one flat list, so each gets the id of its order.
  // Otherwise the app couldn't tell which order a package belongs to.
  patients.get(getUrl(endpoints.ORDERS_BY_SHIPMENT), call => ({
    body: {
      shipments: getPlacedOrdersOf(call).flatMap(order =>
        orderDetails(call, order).package_details.map(orderPackage => ({
          ...orderPackage,
          order_id: order.id,
        })),
      ),
    },
  }));

  patients.get(getUrl(endpoints.CANCEL_REASONS), () => ({ body: reasons }));
  patients.post(getUrl(endpoints.CANCEL_ORDER_URL), call => {
    const { orderId, reason, items } = call.body as {
      orderId: string;
      reason?: string;
      items?: { sku: string; quantity: number }[];
    };
    // The order is looked up before the reason is checked, so an unknown id is reported first.
    // `items` may be undefined and is passed on to cancelOrder as it is.
    const order = getOrder(call, orderId);
    if (!reason) throw refuse(400, { en: 'Why do you cancel it?', ar: 'ما سبب الإلغاء؟' });
    cancelOrder(call, order, items);
    return { data: { message: call.translate({ en: 'Your order is cancelled.', ar: 'تم إلغاء طلبك.' }) } };
  });

  patients.post(getUrl(endpoints.RETURN_ORDER), acceptReturn);
  patients.post(getUrl(endpoints.CREATE_RETURN), acceptReturn);
  patients.get(getUrl(`${endpoints.CREATE_RETURN}/:id`), call => {
    const returns = getReturns(call, call.pathParams.id);
    // The Set keeps each status once, in the order of first appearance. Three returns with the
    // statuses A, B and A give two groups: A with two entries and B with one.
    const statuses = [...new Set(returns.map(({ status }) => status))];
    return {
      body: {
        returnDetails: statuses.map(returnStatus => ({
          returnStatus,
          returnRequestList: returns.filter(({ status }) => status === returnStatus),
        })),
      },
    };
  });
  patients.get(getUrl(endpoints.GET_RETURN_DETAILS(':id', ':consignment')), call => {
    // The stored return serves only to find its order. The answer is taken from getReturns, so it
    // has the same form as an entry in the list of that order's returns.
    const returnedLine = call.state.returns.find(({ id }) => id === call.pathParams.id);
    const body =
      returnedLine && getReturns(call, returnedLine.orderId).find(({ id }) => id === returnedLine.id);
    if (!body) throw refuse(404, { en: 'There is no such return.', ar: 'لا يوجد طلب إرجاع بهذا الرقم.' });
    return { body };
  });

  patients.post(getUrl(endpoints.REORDER), (call: PatientCall) => {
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
    const ownCart = getOrCreateCart(call);
    // Kept so that the cart can be restored below. The next line gives the cart a new object, a
    // copy when merging, so adding products doesn't alter these lines.
    const previousLines = ownCart.lines;
    ownCart.lines = merge_cart ? { ...previousLines } : {};
    // If only some products of an order were cancelled, these aren't ordered again.
    const isCancelled = order.state === 'CANCELLED';
    // For an order that isn't cancelled as a whole, the remaining quantity counts. A product with
    // nothing left gets 0 and is dropped by the next filter.
    const orderedItems = Object.entries(order.lines).map(([sku, quantity]) => ({
      sku,
      quantity: isCancelled ? quantity : getRemainingQuantity(call.state, order, sku),
    }));
    // An explicit list from the request replaces the order's products, and an empty one counts as
    // none. Zero, negative and fractional quantities are ignored without an error.
    const requestedItems = (items?.length ? items : orderedItems).filter(
      ({ quantity }) => Number.isInteger(quantity) && quantity > 0,
    );
    // Products that can't be added don't stop the others: their SKUs come back and are explained
    // in the answer. If a SKU is requested twice, Object.fromEntries keeps the last quantity and
    // doesn't add them up.
    const unavailableSkus = addAvailable(
      call,
      ownCart,
      Object.fromEntries(requestedItems.map(({ sku, quantity }) => [sku, quantity])),
    );
    // If nothing is available, restore the previous cart.
    if (!Object.keys(ownCart.lines).length) ownCart.lines = previousLines;
    // Lists only products of which the cart can hold none at all. One that is merely short of the
    // requested quantity is mentioned in the message alone, and a SKU that isn't in the catalogue
    // is left out of this list.
    const outOfStock = unavailableSkus.flatMap(sku => {
      const product = getProductBySku(sku);
      return product && !getMaxQuantityOf(call, ownCart.id, sku) ? [productItem(call, product)] : [];
    });
    return {
      body: {
        productOOSList: outOfStock.map(item => ({ ...item, image: item.small_image })),
        message: call.translate(
          unavailableSkus.length
            ? describeShortage(call, ownCart.id, unavailableSkus)
            : { en: 'Everything is in your cart.', ar: 'كل المنتجات في سلتك.' },
        ),
      },
    };
  });
};
