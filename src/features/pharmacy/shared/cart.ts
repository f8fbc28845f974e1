import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { getLocalizedText } from '@/base/texts/text';
import { ask } from '@/server/network/wrapper';
import { addItemsToCart, getCartDetails, removeItemFromCart, updateItemsInCart } from '../data/cart';
import { inTurn } from '../data/cartTurns';
import { asCustomer } from '../data/customer';
import type { CartLine } from '../data/localCart';
import { acceptedCart, type CartRefusal, type PharmacyCart } from '../data/pharmacyCart';

/** More of one product aren't sold at a time. */
export const MAX_QUANTITY_SELECTABLE = 10;

/** Who it is, and where things are to go: in a body as records, else as text. */
const withCustomer = <Params extends object>(params: Params, isBody: boolean) =>
  userZoneValueSendToAPIs({ ...params, ...asCustomer() }, isBody, true, true);

const cartId = () => store.getState().epharmacyReducer.cartReducer.cartId;

const changed = (answer: PharmacyCart | CartRefusal) => {
  const cart = acceptedCart(answer);
  localEventEmitter.emit('cartWobble', true);
  return cart;
};

/** Settles when all that is under way with the cart is through, such as joining a guest's to the person's own. */
export const cartSettled = () => inTurn(async () => {});

/** What is in the cart, wherever it was changed last. */
export const readCart = () =>
  inTurn(() => {
    const wanted = { cartId: cartId(), cart_type: 'AE', page: 'CART' };
    return ask(getCartDetails, { params: withCustomer(wanted, false) }).then(acceptedCart);
  });

/** Puts products into the cart, unless one of them can’t be had. */
export const addAllToCart = (items: readonly CartLine[]) =>
  inTurn(async () => {
    const wanted = { cartType: 'AE', items: [...items], showCart: true };
    const cart = acceptedCart(await ask(addItemsToCart, { params: withCustomer(wanted, true) }));
    if (items.some(({ sku }) => cart.failed_skus?.includes(sku)))
      throw { errorCode: 'failed_skus', data: { message: getLocalizedText('ProductCard.cantBeHad') } };
    return changed(cart);
  });

export const addToCart = (sku: string, quantity = 1) => addAllToCart([{ sku, quantity }]);

/** With none left it is out of the cart. */
export const setQuantity = (sku: string, quantity: number) =>
  inTurn(async () => {
    const line = { cartId: cartId(), sku, showCart: true };
    return changed(
      quantity > 0
        ? await ask(updateItemsInCart, { params: withCustomer({ ...line, quantity }, true) })
        : await ask(removeItemFromCart, { params: withCustomer(line, false) }),
    );
  });
