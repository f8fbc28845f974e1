/*
 * Serves the cart to clients of the older services. Each handler that changes the cart does so
 * first and then answers through olderRecord, which builds the record afresh, so the answer shows
 * the cart after the change. Adding goes through addLines, whichever route it comes from.
 */
import { cartRecord } from '../../pharmacy/cartRecord.ts';
import { addToCart, getOrCreateCart, getMaxQuantity } from '../../pharmacy/carts.ts';
import { refuse } from '../../refusals.ts';
import { getBody, type Service, type VisitorCall } from '../../routers.ts';
import { getProductBySku } from '../../seed/pharmacy/catalogue.ts';

/** The cart in the format of the older services. */
function olderRecord(call: VisitorCall) {
  // The older format has no delivery groups, so the items of all groups are joined into one list.
  const { delivery_groups, total_quantity } = cartRecord(call, getOrCreateCart(call)).body;
  return { data: { itemsToCart: delivery_groups.flatMap(group => group.items), totalItems: total_quantity } };
}

const productUnavailable = () =>
  refuse(409, { en: 'This product isn’t available right now.', ar: 'هذا المنتج غير متوفر حاليًا.' });

interface Line {
  sku: string;
  qty: number;
}

/**
 * One unavailable SKU is enough to refuse the whole request with 409, even if the other lines are
 * fine.
 */
function addLines(call: VisitorCall, lines: Line[]) {
  const unavailableSkus = addToCart(
    call,
    getOrCreateCart(call),
    lines.map(({ sku, qty }) => ({ sku, quantity: qty })),
  );
  if (unavailableSkus.length) throw productUnavailable();
  return olderRecord(call);
}

/** The older versions of the cart's services. They use the same cart as the newer ones. */
export const olderCart: Service = ({ visitors }, endpoints) => {
  const getUrl = (path: string) => endpoints.BASE_URL + path;

  for (const cartUrl of [getUrl(endpoints.OLDER_CART), getUrl(endpoints.OLDER_CART_V2)]) {
    visitors.get(cartUrl, olderRecord);
    visitors.post(cartUrl, call => addLines(call, [getBody<Line>(call)]));
    visitors.put(cartUrl, call => {
      const { sku, qty } = getBody<Line>(call);
      const { lines, id } = getOrCreateCart(call);
      const product = getProductBySku(sku);
      // PUT changes only a line that is already in the cart. `!(qty > 0)` also catches a missing
      // quantity, which `qty <= 0` would let through. The product is checked first because
      // getMaxQuantity needs it.
      if (!product || !(sku in lines) || !(qty > 0) || qty > getMaxQuantity(call, product, id))
        throw productUnavailable();
      lines[sku] = qty;
      return olderRecord(call);
    });
    visitors.delete(cartUrl, call => {
      // Without `skus` nothing is removed, and a SKU that isn't in the cart is passed over.
      for (const sku of getBody<{ skus?: string[] }>(call).skus ?? [])
        delete getOrCreateCart(call).lines[sku];
      return olderRecord(call);
    });
  }
  // A set is sent as bare SKUs, so each counts as one piece.
  visitors.post(getUrl(endpoints.CART_SETS), call =>
    addLines(
      call,
      getBody<{ skus: string[] }>(call).skus.map(sku => ({ sku, qty: 1 })),
    ),
  );
  visitors.post(endpoints.VELMO_ONLINE_ADD_TO_CART, call =>
    addLines(call, getBody<{ items: Line[] }>(call).items),
  );

  visitors.get(getUrl(endpoints.GET_CART_INFO), call => {
    const { cart_id, total_quantity } = cartRecord(call, getOrCreateCart(call)).body;
    return { data: { epharmacy: { cartId: cart_id, count: total_quantity } } };
  });
};
