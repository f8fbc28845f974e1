/*
 * Turns the seeded sales of the group's pharmacies into records shaped like online orders. Both
 * routes build the account's whole list with getSales and then pick from it, so the restriction to
 * the account's own patients holds for the list and for a single sale alike. Nothing is stored:
 * prices, dates and totals are worked out anew on each request.
 */
import { patientIdsOf } from '../../accounts.ts';
import { getPharmacy } from '../../pharmacy/getPharmacy.ts';
import { roundToCents, sum } from '../../pharmacy/money.ts';
import { getOrderLines } from '../../pharmacy/orderRecord.ts';
import { withRemainingCounts } from '../../pharmacy/orderRows.ts';
import { currencyOf, listPrice, priceOf } from '../../pharmacy/records.ts';
import { refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { getProductBySku } from '../../seed/pharmacy/catalogue.ts';
import { counterSales as sales } from '../../seed/pharmacy/orderLines.ts';

const DAY = 24 * 60 * 60_000;

/**
 * Dates are relative to `call.now`: a sale with daysAgo 3 is dated exactly 72 hours before the
 * request, so it moves along with the clock.
 */
function getSales(call: PatientCall) {
  const { translate, now } = call;
  return sales
    .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
    .map(({ id, patientId, daysAgo, lines }) => {
      const boughtLines = Object.entries(lines).map(([sku, quantity]) => {
        // Every SKU in the seeded sales must exist in the catalogue, because the result is used
        // without a check.
        const product = getProductBySku(sku)!;
        const kind = 'STANDARD' as const;
        return { sku, quantity, price: priceOf(call, product), listPrice: listPrice(call, product), kind };
      });
      const items = getOrderLines(call, { bought: withRemainingCounts(boughtLines) });
      const total = sum(items.map(({ price, qty }) => price * qty));
      const fullPrice = sum(items.map(({ listPrice, qty }) => listPrice * qty));
      const paymentText = translate({ en: 'In the pharmacy', ar: 'في الصيدلية' });
      // The rows in the package swap the two prices: `price` carries the list price and
      // `list_price` the price paid. With a list price of 20 and a price of 15, the row says price
      // 20 and list_price 15, while the summary counts 15 as the order value and 5 as the saving.
      return {
        order_id: id,
        order_status: 'Delivered',
        customer_name: call.state.patients[patientId]?.name?.[0]?.text,
        rxOrder: false,
        flash: false,
        names: items.map(({ name }) => name),
        order_date: new Date(now - daysAgo * DAY).toISOString(),
        order_items: items.length,
        currency: currencyOf(call),
        package_details: [
          {
            tracking_id: '',
            name: paymentText,
            delivery_type: 'STORE',
            items_count: items.length,
            items: items.map(({ price, listPrice: full, ...item }) => ({
              ...item,
              price: full,
              list_price: price,
            })),
          },
        ],
        order_summary: {
          list_order_value: fullPrice,
          order_value: total,
          total_saving: roundToCents(fullPrice - total),
        },
        payments: [{ method: 'CASH', amount: total, paymentDisplayText: paymentText }],
        pharmacy_details: getPharmacy(call),
      };
    });
}

/** What users have bought in the group's pharmacies. */
export const counterSales: Service = ({ patients }, endpoints) => {
  patients.post(endpoints.INSTORE_ORDERS, call => {
    const {
      fromDate = '',
      toDate = '',
      page = 1,
      pageSize = 10,
      mobile = '',
    } = getBody<{
      fromDate?: string;
      toDate?: string;
      page?: number;
      pageSize?: number;
      mobile?: string;
    }>(call);
    // Only digits are compared, so spaces, dashes and a plus sign make no difference. The template
    // string also accepts a number sent as a number.
    if (`${mobile}`.replace(/\D/g, '') !== call.account.mobile.replace(/\D/g, ''))
      throw refuse(403, { en: 'This is another person’s number.', ar: 'هذا الرقم يخص شخصًا آخر.' });
    const getDay = (timestamp: string) => timestamp.slice(0, 10);
    // ISO days sort correctly as text. An empty fromDate lies before every day, and '9' stands in
    // for a missing toDate because it sorts after any year up to 8999. Both ends are included, and
    // the days are UTC days.
    const matches = getSales(call).filter(
      ({ order_date }) => getDay(order_date) >= fromDate && getDay(order_date) <= (toDate || '9'),
    );
    return { data: { orders: matches.slice((page - 1) * pageSize, page * pageSize) } };
  });
  // Here `orders` is a single sale, not a list, and it is undefined if the account has no sale
  // with this id.
  patients.get(`${endpoints.INSTORE_ORDERS}/:id`, call => ({
    data: { orders: getSales(call).find(({ order_id }) => order_id === call.pathParams.id) },
  }));
};
