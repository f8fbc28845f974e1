/*
 * Runs the cart's actions through a real root reducer that is built from just the cart part and
 * the recommendations part, then reads the result directly or through selectors. No server or
 * shared store is involved: each case begins with a fresh state and applies its actions in order.
 */
import { endSession } from '@/base/store/parts';
import { createRootReducer } from '@/base/store/reducer';
import type { RootState } from '@/base/store/state';
import { createStoreParts } from '@/base/store/storeParts';
import { setCartId, setCartQuantity } from '@/server/network/featureCommands';
import { cartFillersPart, cartQuantitySelector, quantityInCart, localCart, localCartPart } from './localCart';
import { cartFillersSelector } from './selectors';

const parts = createStoreParts([localCartPart, cartFillersPart]);
const reducer = createRootReducer<RootState>(parts, () => '');

/** The store after these actions. */
const after = (...actions: { type: string }[]) =>
  actions.reduce(reducer, reducer(undefined, { type: 'begin' }));

const line = (sku: string, quantity: number) => ({ sku, quantity });
/**
 * One unit of a and five of b. The total of 6 is set separately, because the actions that change
 * lines don't recalculate it.
 */
const filled = [
  setCartId('c1'),
  setCartQuantity(6),
  localCart.setCartInfo([line('a', 1), line('b', 5)]),
  localCart.setRxUri(['file:///prescription.jpg']),
  localCart.setPomErxId('rx1'),
  localCart.setCartFillersData([{ sku: 'c' }]),
];

test.each([
  ['a session ends', endSession()],
  ['the cart is cleared', { type: 'CLEAR_CART_DATA' }],
])('the cart and the prescription are removed when %s', (_, end) => {
  const state = after(...filled, end);
  // Comparing the whole part also covers the pictures and the id of the prescription, which
  // `filled` has set.
  expect(state.epharmacyReducer.cartReducer).toEqual(localCartPart.initial);
  expect([cartQuantitySelector(state), quantityInCart('b')(state)]).toEqual([0, 0]);
});

test('a cart of the older services follows changes of its lines', () => {
  const [a, b] = [
    { sku: 'a', qty: 1 },
    { sku: 'b', qty: 1, item_id: 7 },
  ];
  // The order matters: `localUpdate` compares both the sku and the item_id, so a must receive its
  // item_id 6 first, or its quantity would stay 1.
  const { cartReducer } = after(
    localCart.setLocalCartData([a, b]),
    localCart.localUpdateId({ sku: 'a', item_id: 6 }),
    localCart.localUpdate({ sku: 'a', item_id: 6, qty: 3 }),
    localCart.localAddToCart({ sku: 'c' }),
    localCart.localRemove({ sku: 'b' }),
  ).epharmacyReducer;
  expect(cartReducer.arr).toEqual([{ sku: 'a', qty: 3, item_id: 6 }, { sku: 'c' }]);
});

// The reducer stores any payload unchecked, so the selector has to turn this object into an empty
// list.
test('the recommended products are always a list', () => {
  const state = after(localCart.setCartFillersData({ message: 'none' }));
  expect(cartFillersSelector()(state)).toEqual([]);
});

test('a restart restores the cart, but no change that was running', () => {
  // Checkout is disabled after filling, so that the reset by `restore` becomes visible.
  const { cartReducer } = after(...filled, localCart.setDisableCheckout(true)).epharmacyReducer;
  expect(localCartPart.restore!(cartReducer)).toEqual({ ...cartReducer, disableCheckout: false });
});

// Each row starts from a = 1 and b = 5, so adding two of a gives 3. The last row also removes c,
// which isn't in the cart, to show that an unknown product does no harm.
test.each([
  [
    'more units of one product and a new product',
    localCart.addCartInfo([line('a', 2), line('c', 1)]),
    [3, 5, 1],
  ],
  ['another quantity of one product', localCart.updateCartInfo(line('b', 2)), [1, 2, 0]],
  ['the quantity 0 of one product', localCart.updateCartInfo(line('b', 0)), [1, 0, 0]],
  ['the removal of sold out products', localCart.removeCartInfo(['a', 'c']), [0, 5, 0]],
])('the quantities are right after %s', (_, change, quantities) => {
  const state = after(...filled, change);
  expect(['a', 'b', 'c'].map(sku => quantityInCart(sku)(state))).toEqual(quantities);
  // `quantityInCart` gives 0 both for a missing line and for a line with quantity 0. Only this
  // check shows that the emptied line is really gone.
  expect(state.epharmacyReducer.cartReducer.cartArr.every(({ quantity }) => quantity > 0)).toBe(true);
});
