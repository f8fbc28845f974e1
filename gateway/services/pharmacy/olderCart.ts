import { getBody, type Service, type VisitorCall } from '../../routers.ts';
import { cartRecord } from '../../pharmacy/cartRecord.ts';
import { addToCart, getOrCreateCart, getMaxQuantity } from '../../pharmacy/carts.ts';
import { refuse } from '../../refusals.ts';
import { wareCalled } from '../../seed/pharmacy/catalogue.ts';

/** The cart as the older services write it. */
function olderRecord(call: VisitorCall) {
  const { delivery_groups, total_quantity } = cartRecord(call, getOrCreateCart(call)).body;
  return { data: { itemsToCart: delivery_groups.flatMap(group => group.items), totalItems: total_quantity } };
}

const cantBeHad = () =>
  refuse(409, { en: 'This product isn’t available right now.', ar: 'هذا المنتج غير متوفر حاليًا.' });

interface Line {
  sku: string;
  qty: number;
}

function put(call: VisitorCall, lines: Line[]) {
  const failed = addToCart(
    call,
    getOrCreateCart(call),
    lines.map(({ sku, qty }) => ({ sku, quantity: qty })),
  );
  if (failed.length) throw cantBeHad();
  return olderRecord(call);
}

/** The services that the cart had before. They know the same cart. */
export const olderCart: Service = ({ visitors }, at) => {
  const to = (path: string) => at.BASE_URL + path;

  for (const address of [to(at.OLDER_CART), to(at.OLDER_CART_V2)]) {
    visitors.get(address, olderRecord);
    visitors.post(address, call => put(call, [getBody<Line>(call)]));
    visitors.put(address, call => {
      const { sku, qty } = getBody<Line>(call);
      const { lines, id } = getOrCreateCart(call);
      const ware = wareCalled(sku);
      if (!ware || !(sku in lines) || !(qty > 0) || qty > getMaxQuantity(call, ware, id)) throw cantBeHad();
      lines[sku] = qty;
      return olderRecord(call);
    });
    visitors.delete(address, call => {
      for (const sku of getBody<{ skus?: string[] }>(call).skus ?? [])
        delete getOrCreateCart(call).lines[sku];
      return olderRecord(call);
    });
  }
  visitors.post(to(at.CART_SETS), call =>
    put(
      call,
      getBody<{ skus: string[] }>(call).skus.map(sku => ({ sku, qty: 1 })),
    ),
  );
  visitors.post(at.VELMO_ONLINE_ADD_TO_CART, call => put(call, getBody<{ items: Line[] }>(call).items));

  visitors.get(to(at.GET_CART_INFO), call => {
    const { cart_id, total_quantity } = cartRecord(call, getOrCreateCart(call)).body;
    return { data: { epharmacy: { cartId: cart_id, count: total_quantity } } };
  });
};
