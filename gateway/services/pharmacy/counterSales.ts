import { patientIdsOf } from '../../accounts.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { withRemainingCounts } from '../../pharmacy/orderRows.ts';
import { roundToCents, sum } from '../../pharmacy/money.ts';
import { getOrderLines } from '../../pharmacy/orderRecord.ts';
import { currencyOf, listPrice, priceOf } from '../../pharmacy/records.ts';
import { getPharmacy } from '../../pharmacy/getPharmacy.ts';
import { refuse } from '../../refusals.ts';
import { wareCalled } from '../../seed/pharmacy/catalogue.ts';
import { counterSales as sales } from '../../seed/pharmacy/orderLines.ts';

const DAY = 24 * 60 * 60_000;

function salesOf(call: PatientCall) {
  const { translate, now } = call;
  return sales
    .filter(({ patientId }) => patientIdsOf(call.account).includes(patientId))
    .map(({ id, patientId, daysAgo, lines }) => {
      const bought = Object.entries(lines).map(([sku, quantity]) => {
        const ware = wareCalled(sku)!;
        const kind = 'STANDARD' as const;
        return { sku, quantity, price: priceOf(call, ware), listPrice: listPrice(call, ware), kind };
      });
      const items = getOrderLines(call, { bought: withRemainingCounts(bought) });
      const total = sum(items.map(({ price, qty }) => price * qty));
      const before = sum(items.map(({ listPrice, qty }) => listPrice * qty));
      const paid = translate({ en: 'In the pharmacy', ar: 'في الصيدلية' });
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
            name: paid,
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
          list_order_value: before,
          order_value: total,
          total_saving: roundToCents(before - total),
        },
        payments: [{ method: 'CASH', amount: total, paymentDisplayText: paid }],
        pharmacy_details: getPharmacy(call),
      };
    });
}

/** What people have bought over the counter. */
export const counterSales: Service = ({ patients }, at) => {
  patients.post(at.INSTORE_ORDERS, call => {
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
    if (`${mobile}`.replace(/\D/g, '') !== call.account.mobile.replace(/\D/g, ''))
      throw refuse(403, { en: 'This is another person’s number.', ar: 'هذا الرقم يخص شخصًا آخر.' });
    const dayOf = (moment: string) => moment.slice(0, 10);
    const found = salesOf(call).filter(
      ({ order_date }) => dayOf(order_date) >= fromDate && dayOf(order_date) <= (toDate || '9'),
    );
    return { data: { orders: found.slice((page - 1) * pageSize, page * pageSize) } };
  });
  patients.get(`${at.INSTORE_ORDERS}/:id`, call => ({
    data: { orders: salesOf(call).find(({ order_id }) => order_id === call.pathParams.id) },
  }));
};
