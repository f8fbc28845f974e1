import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { pulse } from '@/platform/haptics';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import {
  addItemsToCart,
  getCartDetails,
  removeItemFromCart,
  removeItemsFromCart,
  updateItemsInCart,
} from '../data/cart';
import { inTurn } from '../data/cartTurns';
import { asCustomer } from '../data/customer';
import { readKnownCart } from '../data/knownCart';
import { cartInfoSelector, withLines, type CartLine } from '../data/localCart';
import {
  cartItemsOf,
  isGift,
  isRefusedCart,
  quantitiesIn,
  type CartItem,
  type PharmacyCart,
} from '../data/pharmacyCart';
import { tellSearch } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import { addToWishList } from '../data/wishList';
import { inSteps, pageNow } from '../logic/cartSteps';
import { keepProduct, withSaved } from './savedProducts';

/** More of one product aren't sold at a time. */
export const MAX_QUANTITY_SELECTABLE = 10;

/** The highest quantity that can be chosen. Lists have the stock in one of two fields, or not at all. */
export const mostOf = ({ availableStock, quantity }: Pick<PharmacyProduct, 'availableStock' | 'quantity'>) =>
  Math.min(
    availableStock || (quantity ?? availableStock ?? MAX_QUANTITY_SELECTABLE),
    MAX_QUANTITY_SELECTABLE,
  );

/** Who it is, and where things are to go: in a body as records, else as text. */
export const withCustomer = <Params extends object>(params: Params, isBody: boolean) =>
  userZoneValueSendToAPIs({ ...params, ...asCustomer() }, isBody, true, true);

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Lets the cart's icon wobble and the phone vibrate. On the cart's own page it doesn't vibrate, since the change is
 * visible.
 */
export function tellChange() {
  if (pageNow() !== 'Cart') pulse();
  localEventEmitter.emit('cartWobble', true);
}

const changed = (cart: PharmacyCart) => {
  tellChange();
  return cart;
};

/** Resolves when all running changes of the cart are done, such as the merge of a guest's cart. */
export const cartSettled = () => inTurn(async () => {});

function readCart(id = cartId()) {
  const wanted = { cartId: id, cart_type: 'AE', page: 'CART' };
  return inSteps('read', () => sendRequest(getCartDetails, { params: withCustomer(wanted, false) }));
}

/**
 * Does what other pages have marked for the next reading of the cart: its icon wobbles, or the cart is shown again. A
 * mark holds once, even if the reading fails.
 */
export async function heedMarks<Cart>(reading: Promise<Cart>) {
  const manager = UserManager.getInstance();
  try {
    const cart = await reading;
    if (manager.getShouldWobble()) tellChange();
    return cart;
  } finally {
    if (manager.shouldShimmerSetFalse()) store.dispatch(setWholeCartShimmer(false));
    manager.setShouldWobble(false);
    manager.setShimmeringFalse(false);
  }
}

/** Reads the cart, which may have changed on another device. An empty `id` reads the person's current one. */
export const getCartInfoAPI = (id?: string) => heedMarks(readKnownCart(() => readCart(id)));

const countOf = (lines: readonly CartLine[], sku: string) =>
  lines.find(line => line.sku === sku)?.quantity ?? 0;
const inCart = (sku: string) => countOf(cartInfoSelector(store.getState()), sku);

/**
 * Returns the cart if a change has worked though its answer was lost. Otherwise throws the error. Without this, another
 * try would make the change twice.
 */
async function cartIfChanged(error: unknown, hasComeAbout: () => boolean) {
  if (!isTransientError(error as object)) throw error;
  const cart = await readCart().catch(() => undefined);
  if (!cart || !hasComeAbout()) throw error;
  return cart;
}

/** The error when some of the products to add can't be had. */
export interface LeftOut {
  leftOut: readonly string[];
  /** Why. */
  data: { message: string };
}

/** Puts products into the cart, unless one of them can’t be had. */
export const addToCartAPI = (items: readonly CartLine[]) =>
  inTurn(async () => {
    const wanted = { cartType: 'AE', items: [...items], showCart: true };
    const expected = items.map(({ sku, quantity }) => ({ sku, quantity: inCart(sku) + quantity }));
    // The search learns what was wanted, also when the shop refuses it.
    const tellWish = () => items.forEach(({ sku }) => tellSearch('ADD_TO_CART', sku));
    const cart = await inSteps('add', async () => {
      try {
        const answer = await sendRequest(addItemsToCart, { params: withCustomer(wanted, true) });
        tellWish();
        return answer;
      } catch (error) {
        if (isRefusedCart(error as object)) tellWish();
        throw error;
      }
    }).catch(error =>
      cartIfChanged(error, () => expected.every(({ sku, quantity }) => inCart(sku) >= quantity)),
    );
    const leftOut = items.map(({ sku }) => sku).filter(sku => cart.failed_skus?.includes(sku));
    if (leftOut.length)
      throw {
        leftOut,
        data: { message: cart.message || getLocalizedText('ProductCard.cantBeHad') },
      } satisfies LeftOut;
    return changed(cart);
  });

export const addToCart = (sku: string, quantity = 1) => addToCartAPI([{ sku, quantity }]);

/** Removes products. The server has one request for a single product and another for several. */
function takeOut(skus: readonly string[]) {
  const from = { cartId: cartId(), showCart: true };
  return inSteps('remove', () =>
    (skus.length > 1
      ? sendRequest(removeItemsFromCart, {
          params: withCustomer({ ...from, skus: skus.join(), page: 'CART' }, false),
        })
      : sendRequest(removeItemFromCart, { params: withCustomer({ ...from, sku: skus[0]! }, false) })
    ).then(changed),
  );
}

/** Changes the quantity of a product. 0 removes it. */
export const updateProductQuantityAPI = (sku: string, quantity: number) =>
  inTurn(async () => {
    const wanted = { cartId: cartId(), sku, quantity, showCart: true };
    const change =
      quantity > 0
        ? inSteps('change', async () =>
            changed(await sendRequest(updateItemsInCart, { params: withCustomer(wanted, true) })),
          )
        : takeOut([sku]);
    return change.catch(async error =>
      changed(await cartIfChanged(error, () => inCart(sku) === Math.max(quantity, 0))),
    );
  });

/** Sets the quantity of each product to its `qty`. */
export async function takeThese(items: readonly CartItem[]) {
  for (const { sku, qty = 1 } of items) await updateProductQuantityAPI(sku, qty);
}

/**
 * Takes so many of each product out of the cart. Of those with more there, the rest stays. `held` is what the cart holds, if
 * somebody has just read it.
 */
export async function takeFromCart(
  lines: readonly CartLine[],
  held: readonly CartLine[] = cartInfoSelector(store.getState()),
) {
  const left = lines.map(({ sku, quantity }) => ({ sku, quantity: countOf(held, sku) - quantity }));
  for (const { sku, quantity } of left.filter(line => line.quantity > 0))
    await updateProductQuantityAPI(sku, quantity);
  return removeItemFromCartAPI(left.flatMap(({ sku, quantity }) => (quantity > 0 ? [] : sku)));
}

/** A row of the cart: a product can stand in several, split over its deliveries, and once more as a gift. */
type Row = Pick<CartItem, 'sku' | 'qty' | 'extension_attributes'>;

/** What leaves the cart with these rows. A gift counts nothing beside its product, and goes alone where it has none. */
const linesOf = (rows: readonly Row[]) =>
  withLines(
    [],
    rows.map(row => ({ sku: row.sku, quantity: isGift(row) ? 0 : (row.qty ?? 0) })),
  );

/** Takes rows out of the cart. A product with other rows keeps what these hold. `cart` is the one that they are from. */
export const takeRows = (rows: readonly Row[], cart?: PharmacyCart) =>
  takeFromCart(linesOf(rows), cart && quantitiesIn(cartItemsOf(cart)));

/** Removes several products. With an empty list nothing is sent, since that would remove all. */
export const removeItemFromCartAPI = (skus: readonly string[]) =>
  inTurn(async () => {
    // A product that is split over two deliveries is named by both.
    if (skus.length) await takeOut([...new Set(skus)]);
  }).then(
    () => getCartInfoAPI(),
    async error => {
      // They may be gone all the same: an answer can get lost.
      const cart = await getCartInfoAPI().catch(() => undefined);
      if (!cart || skus.some(inCart)) throw error;
      return cart;
    },
  );

/**
 * Sends a change whose answer doesn't have the cart, and then reads the cart. After a lost answer, the change counts as
 * done if the quantity of every product in `skus` has changed.
 */
export const changeThenRead = <Answer>(change: () => Promise<Answer>, skus: readonly string[] = []) =>
  inTurn(() => {
    const before = skus.map(inCart);
    const haveMoved = () => skus.length > 0 && skus.every((sku, at) => inCart(sku) !== before[at]);
    return change()
      .finally(() => readCart().catch(() => {}))
      .catch((error: ApiError): Answer | undefined => {
        if (!isTransientError(error) || !haveMoved()) throw error;
        return undefined;
      });
  });

/** Moves whole products from the cart to the saved ones, with one request. */
const moveToSaved = (sku: readonly string[]) =>
  withSaved(
    sku,
    true,
    changeThenRead(() => {
      const { userId } = store.getState().userReducer.loggedInUser;
      const wanted = {
        userId,
        sku: [...sku],
        remove_from_cart: true,
        showCart: true,
        cart_type: 'AE',
        wishlist_type: 'AE',
        wishlist_name: 'Shopping List 1',
        is_default: true,
      };
      const params = userZoneValueSendToAPIs(wanted, true, true, true);
      return sendRequest(addToWishList, { params, showLoader: false });
    }, sku),
  );

/** Moves rows from the cart to the saved products. Returns the shop's message. */
export async function saveForLater(rows: readonly Row[]) {
  const lines = linesOf(rows);
  const parts = lines.filter(({ sku, quantity }) => quantity < inCart(sku));
  const whole = lines.flatMap(line => (parts.includes(line) ? [] : line.sku));
  let message: string | undefined;
  for (const { sku } of parts) message = await keepProduct(sku, true);
  if (parts.length) await takeFromCart(parts);
  return whole.length ? moveToSaved(whole) : message;
}
