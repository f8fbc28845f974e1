import type { PatientCall, Service } from '../../doors.ts';
import type { Words } from '../../refusals.ts';
import { add, cartCalled, cartOf, cartRecord, mostOf } from '../../pharmacy/carts.ts';
import { savedWares } from '../../pharmacy/lists.ts';
import { refuse } from '../../refusals.ts';
import { wares } from '../../seed/pharmacy/catalogue.ts';

const added = { en: 'Saved for later.', ar: 'تم الحفظ لوقت لاحق.' };
const soldOut = { en: 'There are no more of these right now.', ar: 'لا تتوفر كمية أخرى حاليًا.' };
const moved = { en: 'Moved to your cart.', ar: 'نُقل إلى سلتك.' };
const removed = { en: 'No longer saved.', ar: 'أُزيل من المحفوظات.' };

/** The pharmacy's cart, and what people have saved for later. */
export const cart: Service = ({ visitors, patients }, at) => {
  // Before the carts with an id, whose address it shares.
  patients.put(at.BASE_URL + at.MERGE_CART_DETAILS, call => {
    const own = cartOf(call);
    const guests = call.state.carts[call.query.cart_id ?? ''];
    if (guests?.owner.startsWith(`${call.country} guest`)) {
      const joined = { own: { ...own.lines }, guests: guests.lines };
      if (Object.keys(joined.own).length && Object.keys(joined.guests).length) own.joined = joined;
      add(
        call,
        own,
        Object.entries(guests.lines).map(([sku, quantity]) => ({ sku, quantity })),
      );
      delete call.state.carts[guests.id];
    }
    return cartRecord(call, own);
  });

  // What becomes of the two carts that have been joined. Nothing, once somebody has gone on with them.
  const choose = (address: string, message: Words, pick?: 'own' | 'guests') =>
    patients.put(at.BASE_URL + address, call => {
      const own = cartOf(call);
      if (own.joined && pick) own.lines = own.joined[pick];
      delete own.joined;
      const { body } = cartRecord(call, own);
      const items = body.delivery_groups.flatMap(group => group.items);
      return { data: { ...body, items, message: call.say(message) } };
    });
  choose(at.MERGE_CART, { en: 'Everything is in your cart.', ar: 'كل المنتجات في سلتك.' });
  choose(at.NEW_MERGE_CART, { en: 'Your new cart is ready.', ar: 'سلتك الجديدة جاهزة.' }, 'guests');
  choose(at.CANCEL_MERGE_CART, { en: 'Your cart is as it was.', ar: 'عادت سلتك كما كانت.' }, 'own');

  visitors.post(at.BASE_URL + at.ADD_ITEMS_TO_CART, call => {
    const own = cartOf(call);
    delete own.joined;
    return cartRecord(call, own, add(call, own, call.body.items ?? []));
  });
  visitors.get(at.BASE_URL + at.GET_CART_DETAILS(), call => cartRecord(call, cartOf(call)));
  visitors.get(at.BASE_URL + at.GET_CART_DETAILS(':id'), call =>
    cartRecord(call, cartCalled(call, call.path.id)),
  );
  visitors.put(at.BASE_URL + at.UPDATE_ITEMS_IN_CART(':id'), call => {
    const own = cartCalled(call, call.path.id);
    const { sku, quantity } = call.body;
    const ware = wares.find(known => known.sku === sku);
    if (!ware || !(sku in own.lines) || !(quantity > 0) || quantity > mostOf(call, ware)) {
      const most = ware ? mostOf(call, ware) : 0;
      const data = call.say({
        en: `We can send you ${most} of these at most.`,
        ar: `يمكننا إرسال ${most} كحد أقصى من هذا المنتج.`,
      });
      return { status: 200, body: { statusCode: '10001', data } };
    }
    own.lines[sku] = quantity;
    delete own.joined;
    return cartRecord(call, own);
  });
  visitors.delete(at.BASE_URL + at.REMOVE_ITEM_FROM_CART({ cartId: ':id', sku: ':sku' }), call => {
    const own = cartCalled(call, call.path.id);
    delete own.lines[call.path.sku!];
    delete own.joined;
    return cartRecord(call, own);
  });

  visitors.delete(at.BASE_URL + at.REMOVE_MULTIPLE_ITEMS_FROM_CART({ cartId: ':id' }).slice(1), call => {
    const own = cartCalled(call, call.path.id);
    for (const sku of (call.query.skus ?? '').split(',')) delete own.lines[sku];
    delete own.joined;
    return cartRecord(call, own);
  });

  const address = at.BASE_URL + at.CART_WISH_LIST;
  patients.get(address, call => ({ body: { items: savedWares(call) } }));
  patients.get(at.BASE_URL + at.GET_WISH_LIST_SKU_IDS, ({ state, account }) => ({
    data: state.wishLists[account.id] ?? [],
  }));
  const save = (isSaved: boolean) => (call: PatientCall) => {
    const { state, account, body, say } = call;
    const skus = wares.filter(({ sku }) => body.sku?.includes(sku)).map(({ sku }) => sku);
    const others = (state.wishLists[account.id] ?? []).filter(sku => !skus.includes(sku));
    state.wishLists[account.id] = isSaved ? [...others, ...skus] : others;
    return { status: 200, body: { message: say(isSaved ? added : removed) } };
  };
  patients.post(address, save(true));
  patients.delete(address, call => {
    if (!call.body.add_to_cart) return save(false)(call);
    const skus: string[] = call.body.sku;
    const left = add(
      call,
      cartOf(call),
      skus.map(sku => ({ sku, quantity: 1 })),
    );
    if (left.length === skus.length) throw refuse(409, soldOut);
    const taken = skus.filter(sku => !left.includes(sku));
    save(false)({ ...call, body: { sku: taken } });
    return { status: 200, body: { message: call.say(moved) } };
  });
};
