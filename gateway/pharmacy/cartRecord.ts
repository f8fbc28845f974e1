import type { VisitorCall } from '../doors.ts';
import type { Cart, DeliveryKind } from '../records.ts';
import type { Words } from '../refusals.ts';
import { arrivalOf, promiseOf } from './arrivals.ts';
import { delivery, kinds, priced, type PricedLine } from './cartLines.ts';
import { cents, sum } from './money.ts';
import { paymentOptions } from './paymentOptions.ts';
import { currencyOf, pathTo, pointsFor } from './records.ts';
import { shortageOf } from './shortage.ts';

const isGone: Words = { en: 'Not available right now', ar: 'غير متوفر حاليًا' };

/** When a delivery comes. */
function deliveryOf(call: VisitorCall, kind: DeliveryKind | 'OOS') {
  if (kind === 'OOS') return { by: isGone, arrival: call.now };
  const { en, ar } = promiseOf(call, kind);
  const by =
    kind === 'RX'
      ? { en: `${en}, once we have checked the prescription`, ar: `${ar}، بعد مراجعة الوصفة` }
      : { en, ar };
  return { by, arrival: arrivalOf(call, kind, call.now) };
}

function itemOf(
  { id, ware, item, quantity, price, listPrice, kind, isThere, isFree }: PricedLine,
  isPrescribed: boolean,
) {
  return {
    sku: item.sku,
    item_id: id,
    qty: quantity,
    name: item.name,
    image_url: item.small_image,
    base_price: listPrice,
    sale_price: price,
    offer_badge: item.badgeDetails.offerBadge ?? 0,
    low_stock: item.lowStock,
    available_stock: item.availableStock,
    out_of_stock: !isThere,
    is_bundled: ware.isBundled,
    product_label: ware.needsPrescription ? 'RX' : '',
    consultation_status: ware.needsPrescription ? isPrescribed : undefined,
    is_show_consultation: ware.isPrescribedByVideo,
    display_attributes: ware.power ? [{ attributeCode: 'power', label: ware.power }] : [],
    brand_details: item.brandDetails,
    category_ids: pathTo(ware.shelf).map(({ id }) => id),
    extension_attributes: { is_gift: isFree ? '1' : '' },
    product: { ...item, shipmentGroupId: kinds.indexOf(kind) + 1 },
  };
}

const isTrue = (...told: unknown[]) => told.some(value => `${value}` === 'true');

/** As the cart service answers: what comes together, what it costs, and how one can pay. */
export function cartRecord(call: VisitorCall, cart: Cart, failed: string[] = [], areNamed = true) {
  const { query, body, say } = call;
  const isMerged = isTrue(query.merge_shipment, query.mergeShipment, body?.merge_shipment);
  const { lines, listed, goods, coupon, charges, total } = priced(call, cart, isMerged);
  const shown = lines.map(line => ({
    group: line.isThere ? line.kind : 'OOS',
    item: itemOf(line, !!cart.prescribed?.includes(line.ware.sku)),
  }));
  const groups = [...kinds, 'OOS' as const].flatMap(delivery_type => {
    const items = shown.filter(({ group }) => group === delivery_type).map(({ item }) => item);
    if (!items.length) return [];
    const { by, arrival } = deliveryOf(call, delivery_type);
    return [
      {
        delivery_type,
        items,
        item_quantity: items.reduce((count, { qty }) => count + qty, 0),
        delivery_text: delivery_type === 'OOS' ? '' : say({ en: 'Arrives', ar: 'يصل' }),
        deliver_by: say(by),
        deliver_by_V2: say(by),
        expected_delivery_date: new Date(arrival).toISOString(),
        free_delivery_from: delivery_type === 'OOS' ? undefined : delivery[delivery_type].freeFrom,
      },
    ];
  });
  const isThere = groups.some(({ delivery_type }) => delivery_type !== 'OOS');
  const kindsNow = new Set(lines.filter(line => line.isThere).map(({ kind }) => kind));
  const segment = (code: string, title: string, value: number) => ({ code, title, value });
  return {
    status: 200,
    body: {
      cart_id: cart.id,
      total_quantity: shown.reduce((count, { item }) => count + item.qty, 0),
      currency: currencyOf(call),
      sub_total: listed,
      total_discount: cents(listed - goods + coupon),
      total,
      total_segments: [
        segment('subtotal', 'Subtotal', listed),
        segment('discount', 'Discount', cents(listed - goods + coupon)),
        segment('delivery', 'Delivery', sum(charges.map(({ value }) => value))),
        segment('grand_total', 'Grand total', total),
      ],
      charges: charges.map(charge => ({ ...charge, name: charge.code, charge: charge.value })),
      coupon_code: coupon ? cart.coupon : undefined,
      totalSegmentInCart: coupon ? { coupon_code: cart.coupon } : {},
      discounts: coupon ? [{ coupon_code: cart.coupon, value: coupon }] : [],
      payment_mode: cart.paymentMode,
      payment_options: { options: paymentOptions(call, total) },
      checkout_enabled: isThere,
      merge_shipment_available:
        isMerged || (kindsNow.has('STANDARD') && (kindsNow.has('EXPRESS') || kindsNow.has('FLASH'))),
      loyalty_points_earned: pointsFor(call, total),
      delivery_groups: groups,
      items: groups.flatMap(({ items }) => items),
      failed_skus: failed.length ? failed : undefined,
      message: failed.length ? say(shortageOf(call, cart.id, failed, areNamed)) : undefined,
    },
  };
}

/** The cart's service refuses with the status 200: only `statusCode` in the body says so. */
export const cartRefusal = ({ say }: VisitorCall, words: Words, statusCode = '10001') => ({
  status: 200,
  body: { statusCode, data: say(words) },
});
