import { getBody, type PatientCall, type Service, type VisitorCall } from '../../routers.ts';
import { cartRecord, cartRefusal } from '../../pharmacy/cartRecord.ts';
import {
  addToCart,
  addAvailable,
  getCart,
  getOrCreateCart,
  getCurrentCart,
  createCart,
  findOrderOfCart,
  getCartOwner,
  getRefusal,
  withNewId,
} from '../../pharmacy/carts.ts';
import { getSavedProducts } from '../../pharmacy/lists.ts';
import { currencyOf } from '../../pharmacy/records.ts';
import { getMaxQuantityOf, describeShortage } from '../../pharmacy/shortage.ts';
import type { Cart } from '../../records.ts';
import { refuse, type LocalizedText } from '../../refusals.ts';
import { wareCalled } from '../../seed/pharmacy/catalogue.ts';

const added = { en: 'Saved for later.', ar: 'تم الحفظ لوقت لاحق.' };
const moved = { en: 'Moved to your cart.', ar: 'نُقل إلى سلتك.' };
const removed = { en: 'No longer saved.', ar: 'أُزيل من المحفوظات.' };
const gone = { en: 'This product isn’t in your cart any more.', ar: 'لم يعد هذا المنتج في سلتك.' };
const ordered = { en: 'This cart has been ordered already.', ar: 'تم طلب هذه السلة من قبل.' };

/** The pharmacy's cart, and what people have saved for later. */
export const cart: Service = ({ visitors, patients }, at) => {
  // Before the carts with an id, whose address it shares.
  patients.put(at.BASE_URL + at.MERGE_CART_DETAILS, call => {
    const own = getOrCreateCart(call);
    const guests = call.state.carts[call.query.cart_id ?? ''];
    if (guests?.owner.startsWith(`${call.country} guest`)) {
      const joined = { own: { ...own.lines }, guests: guests.lines };
      if (Object.keys(joined.own).length && Object.keys(joined.guests).length) own.joined = joined;
      const short = addAvailable(call, own, guests.lines);
      own.coupon ??= guests.coupon;
      delete call.state.carts[guests.id];
      return cartRecord(call, own, short);
    }
    return cartRecord(call, own);
  });

  // Keeps one of two carts that were joined, or both. After a change of the cart there is nothing left to choose.
  const choose = (address: string, message: LocalizedText, pick?: 'own' | 'guests') =>
    patients.put(at.BASE_URL + address, call => {
      const own = getOrCreateCart(call);
      if (own.joined && pick) own.lines = own.joined[pick];
      delete own.joined;
      const items = cartRecord(call, own).body.delivery_groups.flatMap(group => group.items);
      return { data: { items, message: call.translate(message) } };
    });
  choose(at.MERGE_CART, { en: 'Everything is in your cart.', ar: 'كل المنتجات في سلتك.' });
  choose(at.NEW_MERGE_CART, { en: 'Your new cart is ready.', ar: 'سلتك الجديدة جاهزة.' }, 'guests');
  choose(at.CANCEL_MERGE_CART, { en: 'Your cart is as it was.', ar: 'عادت سلتك كما كانت.' }, 'own');

  /** Refuses to change a cart that was ordered, perhaps in another window. */
  const change = (act: (call: VisitorCall, own: Cart) => object) => (call: VisitorCall) => {
    const { id } = call.pathParams;
    if (findOrderOfCart(call, id) && !call.state.carts[id!]) return cartRefusal(call, ordered, '10002');
    const own = withNewId(call, getCart(call, id));
    delete own.joined;
    return act(call, own);
  };

  visitors.post(at.BASE_URL + at.ADD_ITEMS_TO_CART, call => {
    const own = withNewId(call, getOrCreateCart(call));
    const { items: lines = [] } = getBody<{ items?: { sku: string; quantity: number }[] }>(call);
    const refusal = getRefusal(lines);
    if (refusal) return cartRefusal(call, refusal.text, refusal.code);
    delete own.joined;
    return cartRecord(call, own, addToCart(call, own, lines), lines.length > 1);
  });
  visitors.get(at.BASE_URL + at.GET_CART_DETAILS(), call => cartRecord(call, getOrCreateCart(call)));
  visitors.get(at.BASE_URL + at.GET_CART_DETAILS(':id'), call =>
    cartRecord(call, getCurrentCart(call, call.pathParams.id)),
  );
  visitors.put(
    at.BASE_URL + at.UPDATE_ITEMS_IN_CART(':id'),
    change((call, own) => {
      const { sku, quantity } = getBody<{ sku: string; quantity: number }>(call);
      // It was removed on another phone.
      if (!(sku in own.lines)) return cartRefusal(call, gone);
      if (!(quantity > 0) || quantity > getMaxQuantityOf(call, own.id, sku))
        return cartRefusal(call, describeShortage(call, own.id, [sku], false));
      own.lines[sku] = quantity;
      return cartRecord(call, own);
    }),
  );
  const leave = (skusIn: (call: VisitorCall) => string[]) =>
    change((call, own) => {
      for (const sku of skusIn(call)) delete own.lines[sku];
      return cartRecord(call, own);
    });
  visitors.delete(
    at.BASE_URL + at.REMOVE_ITEM_FROM_CART({ cartId: ':id', sku: ':sku' }),
    leave(({ pathParams }) => [pathParams.sku!]),
  );
  visitors.delete(
    at.BASE_URL + at.REMOVE_MULTIPLE_ITEMS_FROM_CART({ cartId: ':id' }).slice(1),
    leave(({ query }) => (query.skus ?? '').split(',')),
  );

  // Makes a separate cart of products that are ordered by themselves. They stay in the first cart until then.
  visitors.post(at.BASE_URL + at.CREATE_RX_CART, call => {
    const { skus = [], cart_id: cartId } = getBody<{ skus?: string[]; cart_id?: string }>(call);
    const whole = getCart(call, cartId);
    const lines = Object.fromEntries(Object.entries(whole.lines).filter(([sku]) => skus.includes(sku)));
    for (const { id, partOf } of Object.values(call.state.carts))
      if (partOf === whole.id) delete call.state.carts[id];
    const part = createCart(call, getCartOwner(call), lines, whole.id);
    part.prescribed = whole.prescribed;
    return cartRecord(call, part);
  });

  const address = at.BASE_URL + at.CART_WISH_LIST;
  patients.get(address, call => ({
    status: 200,
    body: { items: getSavedProducts(call), currency: currencyOf(call) },
  }));
  patients.get(at.BASE_URL + at.GET_WISH_LIST_SKU_IDS, ({ state, account }) => ({
    data: state.wishLists[account.id] ?? [],
  }));
  const keep = ({ state, account }: PatientCall, told: string[], isSaved: boolean) => {
    const skus = told.filter(sku => wareCalled(sku));
    const others = (state.wishLists[account.id] ?? []).filter(sku => !skus.includes(sku));
    state.wishLists[account.id] = isSaved ? [...others, ...skus] : others;
  };
  const said = ({ translate }: PatientCall, ...words: LocalizedText[]) => ({
    status: 200,
    body: { message: words.map(translate).join(' ') },
  });
  patients.post(address, call => {
    const { sku = [], remove_from_cart: isMoved } = getBody<{ sku?: string[]; remove_from_cart?: boolean }>(
      call,
    );
    keep(call, sku, true);
    const { lines } = getOrCreateCart(call);
    const counts = (call.state.savedCounts[call.account.id] ??= {});
    for (const one of sku) {
      counts[one] = (isMoved && lines[one]) || 1;
      if (isMoved) delete lines[one];
    }
    return said(call, added);
  });
  patients.delete(address, call => {
    const { sku: skus = [], add_to_cart: isMoved } = call.body as { sku?: string[]; add_to_cart?: boolean };
    const left = isMoved
      ? addToCart(
          call,
          getOrCreateCart(call),
          skus.map(sku => ({ sku, quantity: 1 })),
        )
      : [];
    const why = describeShortage(call, getOrCreateCart(call).id, left, skus.length > 1);
    if (skus.length && left.length === skus.length) throw refuse(409, why);
    keep(
      call,
      skus.filter(sku => !left.includes(sku)),
      false,
    );
    return said(call, isMoved ? moved : removed, ...(left.length ? [why] : []));
  });
};
