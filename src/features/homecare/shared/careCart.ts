import { HOMECARE_PAGE } from '@/base/constants/homecare';
import { createQueue } from '@/base/helpers/queue';
import { userZone } from '@/base/helpers/zones';
import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';
import { ask } from '@/server/network/wrapper';
import {
  createCart,
  deleteMultipleCartEntryNumber,
  getCartCount,
  getHcCart,
  updateCartMapUser,
} from '../data/cart';
import { cartRecord } from '../data/cartRecord';
import type { HomecareItem } from '../data/services';

const DAY_MS = 86_400_000;

/** For so long the server keeps what nobody has booked. */
const KEPT_DAYS = 30;
const LONGEST_NAME = 100;

/** The entry that was to go is gone already. */
const GONE = 'CART004';

// Each answer is the whole cart, so an older one must not undo a newer.
const inTurn = createQueue();

const person = () => ({ userId: store.getState().userReducer.loggedInUser.userId || undefined });

/** Begins with the cart as it was last known, if that was this person's, and otherwise asks whether there is one. */
async function findCart(): Promise<string | undefined> {
  const { userId } = person();
  const { cartInfo, userId: owner } = cartRecord();
  const known = cartInfo.cartId;
  if (known && owner === userId) return known;
  // What a guest has chosen goes along into the account.
  const isGuests = known && userId && !owner;
  const { cartId } = isGuests
    ? await ask(updateCartMapUser, { params: { cartId: known, userId } })
    : await ask(getCartCount, { params: { cartType: HOMECARE_PAGE.HOMECARE, userId } });
  if (cartId) await readAt(cartId);
  return cartId;
}

const readAt = (cartId: string) =>
  ask(getHcCart, { params: { cartId, zone: userZone()?.join(), ...person() } });

async function read() {
  const cartId = await findCart();
  return cartId ? readAt(cartId) : undefined;
}

/** What is in the cart, wherever it was changed last; nothing before anybody has put something into it. */
export const readCareCart = () => inTurn(read);

export const addToCareCart = ({ hisid, name = '', price }: HomecareItem) =>
  inTurn(async () => {
    // A guest's cart first becomes the person's own.
    await findCart();
    const now = Date.now();
    return ask(createCart, {
      params: {
        productId: String(hisid),
        productName: name.slice(0, LONGEST_NAME),
        quantity: 1,
        price: price?.salesPrice || price?.originalPrice,
        startTime: new Date(now).toISOString(),
        endTime: new Date(now + KEPT_DAYS * DAY_MS).toISOString(),
        cartType: HOMECARE_PAGE.HOMECARE,
        ...person(),
      },
    });
  });

/** Takes services out, however often each is in it. What is gone already isn't missed. */
export const removeFromCareCart = (ids: readonly HomecareItem['hisid'][]) =>
  inTurn(async () => {
    const id = await findCart();
    const wanted = ids.map(String);
    const itemIDs = (cartRecord().cartInfo.items ?? [])
      .filter(({ productId }) => wanted.includes(String(productId)))
      .map(({ entryNo }) => entryNo);
    if (!id || !itemIDs.length) return read();
    try {
      return await ask(deleteMultipleCartEntryNumber, {
        params: { cartId: id, itemIDs, ...person() },
      });
    } catch (error) {
      if ((error as ApiError).data?.code !== GONE) throw error;
      return read();
    }
  });
