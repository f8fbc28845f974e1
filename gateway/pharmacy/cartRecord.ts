import type { Cart, DeliveryKind } from '../records.ts';
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { getArrivalTime, getDeliveryPromise } from './arrivals.ts';
import { deliveryPrices, deliveryKinds, priceCart, type PricedLine } from './cartLines.ts';
import { roundToCents, sum } from './money.ts';
import { paymentOptions } from './paymentOptions.ts';
import { currencyOf, getCategoryPath, getPointsFor } from './records.ts';
import { describeShortage } from './shortage.ts';

const unavailableText: LocalizedText = { en: 'Not available right now', ar: 'غير متوفر حاليًا' };

/** The arrival of a delivery, as a time and as a text. */
function getDelivery(call: VisitorCall, kind: DeliveryKind | 'OOS') {
  if (kind === 'OOS') return { by: unavailableText, arrival: call.now };
  const { en, ar } = getDeliveryPromise(call, kind);
  const by =
    kind === 'RX'
      ? { en: `${en}, once we have checked the prescription`, ar: `${ar}، بعد مراجعة الوصفة` }
      : { en, ar };
  return { by, arrival: getArrivalTime(call, kind, call.now) };
}

function toItem(
  { id, product, item, quantity, price, listPrice, kind, isAvailable, isFree }: PricedLine,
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
    out_of_stock: !isAvailable,
    is_bundled: product.isBundled,
    product_label: product.needsPrescription ? 'RX' : '',
    consultation_status: product.needsPrescription ? isPrescribed : undefined,
    is_show_consultation: product.isPrescribedByVideo,
    display_attributes: product.power ? [{ attributeCode: 'power', label: product.power }] : [],
    brand_details: item.brandDetails,
    category_ids: getCategoryPath(product.category).map(({ id }) => id),
    extension_attributes: { is_gift: isFree ? '1' : '' },
    product: { ...item, shipmentGroupId: deliveryKinds.indexOf(kind) + 1 },
  };
}

const isTrue = (...values: unknown[]) => values.some(value => `${value}` === 'true');

/** The answer of the cart service: the items grouped by delivery, their prices, and the payment options. */
export function cartRecord(call: VisitorCall, cart: Cart, failedSkus: string[] = [], hasNames = true) {
  const { query, body, translate } = call;
  const isMerged = isTrue(query.merge_shipment, query.mergeShipment, body?.merge_shipment);
  const { lines, listTotal, goodsTotal, coupon, charges, total } = priceCart(call, cart, isMerged);
  const linesWithGroup = lines.map(line => ({
    group: line.isAvailable ? line.kind : 'OOS',
    item: toItem(line, !!cart.prescribed?.includes(line.product.sku)),
  }));
  const groups = [...deliveryKinds, 'OOS' as const].flatMap(delivery_type => {
    const items = linesWithGroup.filter(({ group }) => group === delivery_type).map(({ item }) => item);
    if (!items.length) return [];
    const { by, arrival } = getDelivery(call, delivery_type);
    return [
      {
        delivery_type,
        items,
        item_quantity: items.reduce((count, { qty }) => count + qty, 0),
        delivery_text: delivery_type === 'OOS' ? '' : translate({ en: 'Arrives', ar: 'يصل' }),
        deliver_by: translate(by),
        deliver_by_V2: translate(by),
        expected_delivery_date: new Date(arrival).toISOString(),
        free_delivery_from: delivery_type === 'OOS' ? undefined : deliveryPrices[delivery_type].freeFrom,
      },
    ];
  });
  const isAnyAvailable = groups.some(({ delivery_type }) => delivery_type !== 'OOS');
  // After the deliveries were merged, the buyer may have removed the products of all but one.
  const separateLines = isMerged ? priceCart(call, cart).lines : lines;
  const availableKinds = new Set(separateLines.filter(line => line.isAvailable).map(({ kind }) => kind));
  const segment = (code: string, title: string, value: number) => ({ code, title, value });
  return {
    status: 200,
    body: {
      cart_id: cart.id,
      total_quantity: linesWithGroup.reduce((count, { item }) => count + item.qty, 0),
      currency: currencyOf(call),
      sub_total: listTotal,
      total_discount: roundToCents(listTotal - goodsTotal + coupon),
      total,
      total_segments: [
        segment('subtotal', 'Subtotal', listTotal),
        segment('discount', 'Discount', roundToCents(listTotal - goodsTotal + coupon)),
        segment('delivery', 'Delivery', sum(charges.map(({ value }) => value))),
        segment('grand_total', 'Grand total', total),
      ],
      charges: charges.map(charge => ({ ...charge, name: charge.code, charge: charge.value })),
      coupon_code: coupon ? cart.coupon : undefined,
      totalSegmentInCart: coupon ? { coupon_code: cart.coupon } : {},
      discounts: coupon ? [{ coupon_code: cart.coupon, value: coupon }] : [],
      payment_mode: cart.paymentMode,
      payment_options: { options: paymentOptions(call, total) },
      checkout_enabled: isAnyAvailable,
      merge_shipment_available:
        availableKinds.has('STANDARD') && (availableKinds.has('EXPRESS') || availableKinds.has('FLASH')),
      loyalty_points_earned: getPointsFor(call, total),
      delivery_groups: groups,
      items: groups.flatMap(({ items }) => items),
      failed_skus: failedSkus.length ? failedSkus : undefined,
      message: failedSkus.length
        ? translate(describeShortage(call, cart.id, failedSkus, hasNames))
        : undefined,
    },
  };
}

/** The cart service refuses requests with the status 200: only `statusCode` in the body shows the refusal. */
export const cartRefusal = ({ translate }: VisitorCall, text: LocalizedText, statusCode = '10001') => ({
  status: 200,
  body: { statusCode, data: translate(text) },
});
