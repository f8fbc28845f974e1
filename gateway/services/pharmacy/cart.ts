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
import { getBody, type PatientCall, type Service, type VisitorCall } from '../../routers.ts';
import { getProductBySku } from '../../seed/pharmacy/catalogue.ts';

const savedText = { en: 'Saved for later.', ar: 'تم الحفظ لوقت لاحق.' };
const movedText = { en: 'Moved to your cart.', ar: 'نُقل إلى سلتك.' };
const removedText = { en: 'No longer saved.', ar: 'أُزيل من المحفوظات.' };
const missingText = { en: 'This product isn’t in your cart any more.', ar: 'لم يعد هذا المنتج في سلتك.' };
const orderedText = { en: 'This cart has been ordered already.', ar: 'تم طلب هذه السلة من قبل.' };

/** The pharmacy's cart, and the products that users have saved for later. */
export const cart: Service = ({ visitors, patients }, endpoints) => {
  // Must come before the routes for carts with an id, because their paths also match this URL.
  patients.put(endpoints.BASE_URL + endpoints.MERGE_CART_DETAILS, call => {
    const ownCart = getOrCreateCart(call);
    const guestCart = call.state.carts[call.query.cart_id ?? ''];
    if (guestCart?.owner.startsWith(`${call.country} guest`)) {
      const joined = { own: { ...ownCart.lines }, guests: guestCart.lines };
      if (Object.keys(joined.own).length && Object.keys(joined.guests).length) ownCart.joined = joined;
      const unavailableSkus = addAvailable(call, ownCart, guestCart.lines);
      ownCart.coupon ??= guestCart.coupon;
      delete call.state.carts[guestCart.id];
      return cartRecord(call, ownCart, unavailableSkus);
    }
    return cartRecord(call, ownCart);
  });

  // After a merge, the buyer can keep one of the two carts, or both. Any change of the merged cart removes this choice.
  const addMergeRoute = (path: string, message: LocalizedText, keptCart?: 'own' | 'guests') =>
    patients.put(endpoints.BASE_URL + path, call => {
      const ownCart = getOrCreateCart(call);
      if (ownCart.joined && keptCart) ownCart.lines = ownCart.joined[keptCart];
      delete ownCart.joined;
      const items = cartRecord(call, ownCart).body.delivery_groups.flatMap(group => group.items);
      return { data: { items, message: call.translate(message) } };
    });
  addMergeRoute(endpoints.MERGE_CART, { en: 'Everything is in your cart.', ar: 'كل المنتجات في سلتك.' });
  addMergeRoute(
    endpoints.NEW_MERGE_CART,
    { en: 'Your new cart is ready.', ar: 'سلتك الجديدة جاهزة.' },
    'guests',
  );
  addMergeRoute(
    endpoints.CANCEL_MERGE_CART,
    { en: 'Your cart is as it was.', ar: 'عادت سلتك كما كانت.' },
    'own',
  );

  /** Refuses to change a cart that was already ordered, perhaps in another window. */
  const createCartHandler = (changeCart: (call: VisitorCall, own: Cart) => object) => (call: VisitorCall) => {
    const { id } = call.pathParams;
    if (findOrderOfCart(call, id) && !call.state.carts[id!]) return cartRefusal(call, orderedText, '10002');
    const ownCart = withNewId(call, getCart(call, id));
    delete ownCart.joined;
    return changeCart(call, ownCart);
  };

  visitors.post(endpoints.BASE_URL + endpoints.ADD_ITEMS_TO_CART, call => {
    const ownCart = withNewId(call, getOrCreateCart(call));
    const { items: lines = [] } = getBody<{ items?: { sku: string; quantity: number }[] }>(call);
    const refusal = getRefusal(lines);
    if (refusal) return cartRefusal(call, refusal.text, refusal.code);
    delete ownCart.joined;
    return cartRecord(call, ownCart, addToCart(call, ownCart, lines), lines.length > 1);
  });
  visitors.get(endpoints.BASE_URL + endpoints.GET_CART_DETAILS(), call =>
    cartRecord(call, getOrCreateCart(call)),
  );
  visitors.get(endpoints.BASE_URL + endpoints.GET_CART_DETAILS(':id'), call =>
    cartRecord(call, getCurrentCart(call, call.pathParams.id)),
  );
  visitors.put(
    endpoints.BASE_URL + endpoints.UPDATE_ITEMS_IN_CART(':id'),
    createCartHandler((call, ownCart) => {
      const { sku, quantity } = getBody<{ sku: string; quantity: number }>(call);
      // The product was removed on another phone.
      if (!(sku in ownCart.lines)) return cartRefusal(call, missingText);
      if (!(quantity > 0) || quantity > getMaxQuantityOf(call, ownCart.id, sku))
        return cartRefusal(call, describeShortage(call, ownCart.id, [sku], false));
      ownCart.lines[sku] = quantity;
      return cartRecord(call, ownCart);
    }),
  );
  const removeProducts = (getSkus: (call: VisitorCall) => string[]) =>
    createCartHandler((call, ownCart) => {
      for (const sku of getSkus(call)) delete ownCart.lines[sku];
      return cartRecord(call, ownCart);
    });
  visitors.delete(
    endpoints.BASE_URL + endpoints.REMOVE_ITEM_FROM_CART({ cartId: ':id', sku: ':sku' }),
    removeProducts(({ pathParams }) => [pathParams.sku!]),
  );
  visitors.delete(
    endpoints.BASE_URL + endpoints.REMOVE_MULTIPLE_ITEMS_FROM_CART({ cartId: ':id' }).slice(1),
    removeProducts(({ query }) => (query.skus ?? '').split(',')),
  );

  // Creates a separate cart for products that are ordered on their own. They stay in the first cart until the order.
  visitors.post(endpoints.BASE_URL + endpoints.CREATE_RX_CART, call => {
    const { skus = [], cart_id: cartId } = getBody<{ skus?: string[]; cart_id?: string }>(call);
    const fullCart = getCart(call, cartId);
    const lines = Object.fromEntries(Object.entries(fullCart.lines).filter(([sku]) => skus.includes(sku)));
    for (const { id, partOf } of Object.values(call.state.carts))
      if (partOf === fullCart.id) delete call.state.carts[id];
    const partialCart = createCart(call, getCartOwner(call), lines, fullCart.id);
    partialCart.prescribed = fullCart.prescribed;
    return cartRecord(call, partialCart);
  });

  const wishListUrl = endpoints.BASE_URL + endpoints.CART_WISH_LIST;
  patients.get(wishListUrl, call => ({
    status: 200,
    body: { items: getSavedProducts(call), currency: currencyOf(call) },
  }));
  patients.get(endpoints.BASE_URL + endpoints.GET_WISH_LIST_SKU_IDS, ({ state, account }) => ({
    data: state.wishLists[account.id] ?? [],
  }));
  const setSaved = ({ state, account }: PatientCall, requestedSkus: string[], isSaved: boolean) => {
    const skus = requestedSkus.filter(sku => getProductBySku(sku));
    const otherSkus = (state.wishLists[account.id] ?? []).filter(sku => !skus.includes(sku));
    state.wishLists[account.id] = isSaved ? [...otherSkus, ...skus] : otherSkus;
  };
  const toMessage = ({ translate }: PatientCall, ...texts: LocalizedText[]) => ({
    status: 200,
    body: { message: texts.map(translate).join(' ') },
  });
  patients.post(wishListUrl, call => {
    const { sku = [], remove_from_cart: isMoved } = getBody<{ sku?: string[]; remove_from_cart?: boolean }>(
      call,
    );
    setSaved(call, sku, true);
    const { lines } = getOrCreateCart(call);
    const counts = (call.state.savedCounts[call.account.id] ??= {});
    for (const savedSku of sku) {
      counts[savedSku] = (isMoved && lines[savedSku]) || 1;
      if (isMoved) delete lines[savedSku];
    }
    return toMessage(call, savedText);
  });
  patients.delete(wishListUrl, call => {
    const { sku: skus = [], add_to_cart: isMoved } = call.body as { sku?: string[]; add_to_cart?: boolean };
    const unavailableSkus = isMoved
      ? addToCart(
          call,
          getOrCreateCart(call),
          skus.map(sku => ({ sku, quantity: 1 })),
        )
      : [];
    const shortageText = describeShortage(call, getOrCreateCart(call).id, unavailableSkus, skus.length > 1);
    if (skus.length && unavailableSkus.length === skus.length) throw refuse(409, shortageText);
    setSaved(
      call,
      skus.filter(sku => !unavailableSkus.includes(sku)),
      false,
    );
    return toMessage(
      call,
      isMoved ? movedText : removedText,
      ...(unavailableSkus.length ? [shortageText] : []),
    );
  });
};
