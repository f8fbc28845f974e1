import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { pulse } from '@/platform/haptics';
import { setWholeCartShimmer } from '@/server/network/featureCommands';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import {
  addItemsToCart,
  getCartDetails,
  removeItemFromCart,
  removeItemsFromCart,
  updateItemsInCart,
} from '../data/cart';
import { runInCartQueue } from '../data/cartQueue';
import { getCustomerParams } from '../data/customer';
import { readKnownCart } from '../data/knownCart';
import { cartInfoSelector, addLines, type CartLine } from '../data/localCart';
import {
  cartItemsOf,
  isRefusedCart,
  quantitiesIn,
  type CartItem,
  type PharmacyCart,
} from '../data/pharmacyCart';
import { reportSearchClick } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import { addToWishList } from '../data/wishList';
import { withCartLog, getCurrentRouteName } from '../logic/cartLog';
import { setProductSaved, changeAndReadSaved } from './savedProducts';

/** A cart can't contain more units of one product. */
export const MAX_QUANTITY_SELECTABLE = 10;

/** The highest quantity that a buyer can choose. Lists have the stock in one of two fields, or not at all. */
export const maxQuantityOf = ({
  availableStock,
  quantity,
}: Pick<PharmacyProduct, 'availableStock' | 'quantity'>) =>
  Math.min(
    availableStock || (quantity ?? availableStock ?? MAX_QUANTITY_SELECTABLE),
    MAX_QUANTITY_SELECTABLE,
  );

/** Adds the customer's id and the delivery zones: as a list for a body, as text for a query. */
export const withCustomerAndZone = <Params extends object>(params: Params, isBody: boolean) =>
  userZoneValueSendToAPIs({ ...params, ...getCustomerParams() }, isBody, true, true);

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/**
 * Makes the cart's icon wobble and the phone vibrate. On the cart screen the phone doesn't vibrate, since the change is
 * visible.
 */
export function signalCartChange() {
  if (getCurrentRouteName() !== 'Cart') pulse();
  localEventEmitter.emit('cartWobble', true);
}

const withSignal = (cart: PharmacyCart) => {
  signalCartChange();
  return cart;
};

/** Resolves when all running changes of the cart are finished, such as the merge of a guest's cart. */
export const waitForCartChanges = () => runInCartQueue(async () => {});

function readCart(id = cartId()) {
  const params = { cartId: id, cart_type: 'AE', page: 'CART' };
  return withCartLog('read', () =>
    sendRequest(getCartDetails, { params: withCustomerAndZone(params, false) }),
  );
}

/**
 * Applies what other pages have requested for the next reading of the cart: its icon wobbles, or its placeholders are
 * removed. Each request applies once, even if the reading fails.
 */
export async function applyPendingCartEffects<Cart>(reading: Promise<Cart>) {
  const manager = UserManager.getInstance();
  try {
    const cart = await reading;
    if (manager.getShouldWobble()) signalCartChange();
    return cart;
  } finally {
    if (manager.shouldShimmerSetFalse()) store.dispatch(setWholeCartShimmer(false));
    manager.setShouldWobble(false);
    manager.setShimmeringFalse(false);
  }
}

/** Reads the cart, which may have changed on another device. An empty `id` reads the user's current cart. */
export const getCartInfoAPI = (id?: string) => applyPendingCartEffects(readKnownCart(() => readCart(id)));

const quantityOf = (lines: readonly CartLine[], sku: string) =>
  lines.find(line => line.sku === sku)?.quantity ?? 0;
const currentQuantity = (sku: string) => quantityOf(cartInfoSelector(store.getState()), sku);

/**
 * Returns the cart if the change was made although its answer was lost. Otherwise throws the error. Without this check,
 * another try would make the change twice.
 */
async function cartIfChanged(error: unknown, isChanged: () => boolean) {
  if (!isTransientError(error as object)) throw error;
  const cart = await readCart().catch(() => undefined);
  if (!cart || !isChanged()) throw error;
  return cart;
}

/** The error if some products couldn't be added, since they aren't available. */
export interface UnavailableProductsError {
  unavailableSkus: readonly string[];
  /** The reason. */
  data: { message: string };
}

/** Adds products to the cart. Throws an error with the products that aren't available. */
export const addToCartAPI = (items: readonly CartLine[]) =>
  runInCartQueue(async () => {
    const params = { cartType: 'AE', items: [...items], showCart: true };
    const expected = items.map(({ sku, quantity }) => ({ sku, quantity: currentQuantity(sku) + quantity }));
    // The search learns which products the buyer wanted, even if the shop refuses them.
    const reportToSearch = () => items.forEach(({ sku }) => reportSearchClick('ADD_TO_CART', sku));
    const cart = await withCartLog('add', async () => {
      try {
        const answer = await sendRequest(addItemsToCart, { params: withCustomerAndZone(params, true) });
        reportToSearch();
        return answer;
      } catch (error) {
        if (isRefusedCart(error as object)) reportToSearch();
        throw error;
      }
    }).catch(error =>
      cartIfChanged(error, () => expected.every(({ sku, quantity }) => currentQuantity(sku) >= quantity)),
    );
    const unavailableSkus = items.map(({ sku }) => sku).filter(sku => cart.failed_skus?.includes(sku));
    if (unavailableSkus.length)
      throw {
        unavailableSkus,
        data: { message: cart.message || getLocalizedText('ProductCard.cantBeHad') },
      } satisfies UnavailableProductsError;
    return withSignal(cart);
  });

export const addToCart = (sku: string, quantity = 1) => addToCartAPI([{ sku, quantity }]);

/** Removes products. The server has one request for a single product and another for several. */
function removeSkus(skus: readonly string[]) {
  const cartParams = { cartId: cartId(), showCart: true };
  return withCartLog('remove', () =>
    (skus.length > 1
      ? sendRequest(removeItemsFromCart, {
          params: withCustomerAndZone({ ...cartParams, skus: skus.join(), page: 'CART' }, false),
        })
      : sendRequest(removeItemFromCart, {
          params: withCustomerAndZone({ ...cartParams, sku: skus[0]! }, false),
        })
    ).then(withSignal),
  );
}

/** Changes the quantity of a product. 0 removes it. */
export const updateProductQuantityAPI = (sku: string, quantity: number) =>
  runInCartQueue(async () => {
    const params = { cartId: cartId(), sku, quantity, showCart: true };
    const change =
      quantity > 0
        ? withCartLog('change', async () =>
            withSignal(await sendRequest(updateItemsInCart, { params: withCustomerAndZone(params, true) })),
          )
        : removeSkus([sku]);
    return change.catch(async error =>
      withSignal(await cartIfChanged(error, () => currentQuantity(sku) === Math.max(quantity, 0))),
    );
  });

/** Sets the quantity of each product to its `qty`. */
export async function setCartQuantities(items: readonly CartItem[]) {
  for (const { sku, qty = 1 } of items) await updateProductQuantityAPI(sku, qty);
}

/**
 * Removes these quantities from the cart. If it contains more of a product, the rest stays. `currentLines` are the
 * quantities in the cart, if the caller has just read them.
 */
export async function removeQuantities(
  lines: readonly CartLine[],
  currentLines: readonly CartLine[] = cartInfoSelector(store.getState()),
) {
  const remaining = lines.map(({ sku, quantity }) => ({
    sku,
    quantity: quantityOf(currentLines, sku) - quantity,
  }));
  for (const { sku, quantity } of remaining.filter(line => line.quantity > 0))
    await updateProductQuantityAPI(sku, quantity);
  return removeItemFromCartAPI(remaining.flatMap(({ sku, quantity }) => (quantity > 0 ? [] : sku)));
}

/** A row of the cart. A product in two deliveries has two. */
type CartRow = Pick<CartItem, 'sku' | 'qty'>;

const linesOf = (rows: readonly CartRow[]) =>
  addLines(
    [],
    rows.map(({ sku, qty = 0 }) => ({ sku, quantity: qty })),
  );

/** Removes rows from the cart. A product with other rows keeps their quantity. `cart` is the cart with these rows. */
export const removeCartRows = (rows: readonly CartRow[], cart?: PharmacyCart) =>
  removeQuantities(linesOf(rows), cart && quantitiesIn(cartItemsOf(cart)));

/** Removes several products. With an empty list nothing is sent, since that would remove all. */
export const removeItemFromCartAPI = (skus: readonly string[]) =>
  runInCartQueue(async () => {
    // A product in two deliveries is in the list twice.
    if (skus.length) await removeSkus([...new Set(skus)]);
  }).then(
    () => getCartInfoAPI(),
    async error => {
      // The products may be removed although the answer was lost.
      const cart = await getCartInfoAPI().catch(() => undefined);
      if (!cart || skus.some(currentQuantity)) throw error;
      return cart;
    },
  );

/**
 * Sends a change whose answer doesn't contain the cart, and then reads the cart. If the answer was lost, the change
 * counts as done if the quantity of every product in `skus` has changed.
 */
export const changeAndReadCart = <Answer>(change: () => Promise<Answer>, skus: readonly string[] = []) =>
  runInCartQueue(() => {
    const quantitiesBefore = skus.map(currentQuantity);
    const haveChanged = () =>
      skus.length > 0 && skus.every((sku, index) => currentQuantity(sku) !== quantitiesBefore[index]);
    return change()
      .finally(() => readCart().catch(() => {}))
      .catch((error: ApiError): Answer | undefined => {
        if (!isTransientError(error) || !haveChanged()) throw error;
        return undefined;
      });
  });

/** Moves whole products from the cart to the saved ones, with one request. */
const moveToSaved = (skus: readonly string[]) =>
  changeAndReadSaved(
    skus,
    true,
    changeAndReadCart(() => {
      const { userId } = store.getState().userReducer.loggedInUser;
      const product = {
        userId,
        sku: [...skus],
        remove_from_cart: true,
        showCart: true,
        cart_type: 'AE',
        wishlist_type: 'AE',
        wishlist_name: 'Shopping List 1',
        is_default: true,
      };
      const params = userZoneValueSendToAPIs(product, true, true, true);
      return sendRequest(addToWishList, { params, showLoader: false });
    }, skus),
  );

/** Moves rows from the cart to the saved products. Returns the shop's message. */
export async function saveForLater(rows: readonly CartRow[]) {
  const lines = linesOf(rows);
  const partialLines = lines.filter(({ sku, quantity }) => quantity < currentQuantity(sku));
  const wholeSkus = lines.flatMap(line => (partialLines.includes(line) ? [] : line.sku));
  let message: string | undefined;
  for (const { sku } of partialLines) message = await setProductSaved(sku, true);
  if (partialLines.length) await removeQuantities(partialLines);
  return wholeSkus.length ? moveToSaved(wholeSkus) : message;
}
