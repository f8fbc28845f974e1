/*
 * Checks how saved products get from the service's answers into the store, and how their stock
 * fields are unified. The first test sends requests in a started application and looks at the skus
 * in the store after each read. The second calls `withoutDiscontinued` directly, without a store.
 */
import { store } from '@/base/store/store';
import { wishListMapSelector } from '@/server/network/commonService';
import { sendRequest } from '@/server/network/sendRequest';
import { openSession, startApplication } from '../../../../testing/application';
import {
  addToWishList,
  getWishList,
  removeFromWishList,
  withoutDiscontinued,
  type SavedProduct,
} from './wishList';

test('saved products are found by their sku in the list that was read last', async () => {
  await startApplication();
  await openSession('501000007');
  const kind = { cart_type: 'AE', wishlist_type: 'AE' };
  // A function, because each call must read the state anew.
  const saved = () => Object.keys(wishListMapSelector(store.getState()).data);
  const more = { wishlist_name: 'Shopping List 1', is_default: true };
  await sendRequest(addToWishList, { params: { ...kind, ...more, sku: ['21311', '33211'] } });
  const readParams = { params: { userId: '9715010000070', wishlist_type: 'AE' } };
  await sendRequest(getWishList, readParams);
  expect(saved()).toEqual(['21311', '33211']);
  await sendRequest(removeFromWishList, { params: { ...kind, sku: ['33211'], add_to_cart: true } });
  await sendRequest(getWishList, readParams);
  expect(saved()).toEqual(['21311']);
  const { fetch } = globalThis;
  // Each call makes a new Response, since a body can be read only once.
  globalThis.fetch = async () => Response.json({ body: { message: 'Come back later' } });
  await sendRequest(getWishList, readParams);
  // A failed read rejects for the sender, but the stored list must survive it too.
  globalThis.fetch = async () => new Response('', { status: 500 });
  await expect(sendRequest(getWishList, readParams)).rejects.toBeDefined();
  globalThis.fetch = fetch;
  // An answer without a list doesn't change the stored one.
  expect(saved()).toEqual(['21311']);
  // The selector returns the same object, so that nothing renders again.
  expect(wishListMapSelector(store.getState())).toBe(wishListMapSelector(store.getState()));
});

// In the last case, null has to be removed first: a default replaces only undefined, so
// `outOfStock: null` would otherwise hide `out_of_stock: true` and count as in stock.
test.each([
  [{}, true],
  [{ inStock: false }, false],
  [{ out_of_stock: true }, false],
  [{ outOfStock: false, out_of_stock: true }, true],
  [{ outOfStock: null, out_of_stock: true }, false],
])('a saved product with %o is in stock: %s', (stockFields: object, isInStock) => {
  const entry = { sku: '1', name: 'Zinc', price: 1, currency: 'AED', small_image: '' };
  // The service may send the status as a number.
  const entries = ['1', 1].map(status => ({ ...entry, ...stockFields, status }));
  const available = { inStock: isInStock };
  // The lengths are compared too, so this fails if either form of the status is filtered out.
  expect(withoutDiscontinued(entries as SavedProduct[])).toMatchObject([available, available]);
});
