import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { getLocalizedText } from '@/base/texts/text';
import { pulse } from '@/platform/haptics';
import { saysNothing, type ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';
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
import { quantityInCart, type CartLine } from '../data/localCart';
import { acceptedCart, type CartRefusal, type PharmacyCart } from '../data/pharmacyCart';
import { tellSearch } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import { addToWishList } from '../data/wishList';
import { inSteps, pageNow } from '../logic/cartSteps';
import { readSaved } from './savedProducts';

/** More of one product aren't sold at a time. */
export const MAX_QUANTITY_SELECTABLE = 10;

/** How many of a product one can have. Some lists know its stock by its other name, or not at all. */
export const mostOf = ({ availableStock, quantity }: Pick<PharmacyProduct, 'availableStock' | 'quantity'>) =>
  Math.min(
    availableStock || (quantity ?? availableStock ?? MAX_QUANTITY_SELECTABLE),
    MAX_QUANTITY_SELECTABLE,
  );

/** Who it is, and where things are to go: in a body as records, else as text. */
export const withCustomer = <Params extends object>(params: Params, isBody: boolean) =>
  userZoneValueSendToAPIs({ ...params, ...asCustomer() }, isBody, true, true);

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

/** The cart's sign nods, and the hand feels it, but for the cart's own page: there one sees what has changed. */
export function tellChange() {
  if (pageNow() !== 'Cart') pulse();
  localEventEmitter.emit('cartWobble', true);
}

const changed = (answer: PharmacyCart | CartRefusal) => {
  const cart = acceptedCart(answer);
  tellChange();
  return cart;
};

/** Settles when all that is under way with the cart is through, such as joining a guest's to the person's own. */
export const cartSettled = () => inTurn(async () => {});

function readCart(id = cartId()) {
  const wanted = { cartId: id, cart_type: 'AE', page: 'CART' };
  return inSteps('read', () =>
    ask(getCartDetails, { params: withCustomer(wanted, false) }).then(acceptedCart),
  );
}

/** What is in the cart, wherever it was changed last. With "" it is the one that somebody has now. */
export const getCartInfoAPI = (id?: string) => readKnownCart(() => readCart(id));

const inCart = (sku: string) => quantityInCart(sku)(store.getState());

/**
 * The cart after a change that has failed, if it has come about all the same: its answer got lost, and who tries again
 * would do it twice.
 */
async function cartAnyway(error: unknown, hasComeAbout: () => boolean) {
  if (!saysNothing(error as object)) throw error;
  const cart = await readCart().catch(() => undefined);
  if (!cart || !hasComeAbout()) throw error;
  return cart;
}

/** Puts products into the cart, unless one of them can’t be had. */
export const addToCartAPI = (items: readonly CartLine[]) =>
  inTurn(async () => {
    const wanted = { cartType: 'AE', items: [...items], showCart: true };
    const expected = items.map(({ sku, quantity }) => ({ sku, quantity: inCart(sku) + quantity }));
    const cart = await inSteps('add', async () => {
      const answer = await ask(addItemsToCart, { params: withCustomer(wanted, true) });
      for (const { sku } of items) tellSearch('ADD_TO_CART', sku);
      return acceptedCart(answer);
    }).catch(error =>
      cartAnyway(error, () => expected.every(({ sku, quantity }) => inCart(sku) >= quantity)),
    );
    const leftOut = items.map(({ sku }) => sku).filter(sku => cart.failed_skus?.includes(sku));
    if (leftOut.length)
      throw {
        errorCode: 'failed_skus',
        leftOut,
        data: { message: cart.message || getLocalizedText('ProductCard.cantBeHad') },
      };
    return changed(cart);
  });

export const addToCart = (sku: string, quantity = 1) => addToCartAPI([{ sku, quantity }]);

/** One product has an address of its own, several are named together. */
function takeOut(skus: readonly string[]) {
  const from = { cartId: cartId(), showCart: true };
  return inSteps('remove', () =>
    (skus.length > 1
      ? ask(removeItemsFromCart, {
          params: withCustomer({ ...from, skus: skus.join(), page: 'CART' }, false),
        })
      : ask(removeItemFromCart, { params: withCustomer({ ...from, sku: skus[0]! }, false) })
    ).then(changed),
  );
}

/** With none left it is out of the cart. */
export const updateProductQuantityAPI = (sku: string, quantity: number) =>
  inTurn(async () => {
    const wanted = { cartId: cartId(), sku, quantity, showCart: true };
    const change =
      quantity > 0
        ? inSteps('change', async () =>
            changed(await ask(updateItemsInCart, { params: withCustomer(wanted, true) })),
          )
        : takeOut([sku]);
    return change.catch(async error =>
      changed(await cartAnyway(error, () => inCart(sku) === Math.max(quantity, 0))),
    );
  });

/** Several products leave the cart at once. Nothing is asked for without any: that would mean all of them. */
export const removeItemFromCartAPI = (skus: readonly string[]) =>
  inTurn(async () => {
    if (skus.length) await takeOut(skus);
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
 * Some changes of the cart are answered without it: by the list of what is saved for later, say. They are through when the
 * cart has been read, whatever the answer was. One that got lost did what it should where none of the products in question
 * is as often in the cart as before.
 */
export const changeThenRead = <Answer>(change: () => Promise<Answer>, skus: readonly string[] = []) =>
  inTurn(() => {
    const before = skus.map(inCart);
    const haveMoved = () => skus.length > 0 && skus.every((sku, at) => inCart(sku) !== before[at]);
    return change()
      .finally(() => readCart().catch(() => {}))
      .catch((error: ApiError): Answer | undefined => {
        if (!saysNothing(error) || !haveMoved()) throw error;
        return undefined;
      });
  });

/** From the cart to what somebody has saved for later. Gives what the shop says to it. */
export const saveForLater = (sku: readonly string[]) =>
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
    return ask(addToWishList, { params, showLoader: false });
  }, sku).finally(() => readSaved().catch(() => {}));
