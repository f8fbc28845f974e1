import { emptiedFor, type StatePart } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';
import type { HomecareItem } from './services';

/** A service in the cart. */
export interface CareCartItem {
  entryNo: number;
  productId: string;
  productName?: string;
  price?: { base?: number; sale?: number; discount?: number };
  totalAmount?: number;
  additionalDetails?: HomecareItem;
}

/** The cart as the server last had it. */
export interface CareCart {
  count?: number;
  cartId?: string;
  items?: CareCartItem[];
  currency?: string;
  totalAmount?: number;
}

interface CartRecord {
  cartInfo: CareCart;
}

const SET_HC_CART_INFO = 'SET_HC_CART_INFO';
const initial: CartRecord = { cartInfo: { count: 0 } };

/** The next person on this phone begins with an empty one. */
export const careCartPart: StatePart<CartRecord> = {
  path: ['homecare', 'hcCartInfo'],
  initial,
  on: { [SET_HC_CART_INFO]: (record, { data }) => ({ ...record, ...data }) },
  leave: emptiedFor('account', initial),
};

export const setHcCartInfo = (cartInfo: CareCart = initial.cartInfo) => ({
  type: SET_HC_CART_INFO,
  data: { cartInfo },
});

/** What is in the cart of care at home: a record, where its neighbours are the answers of requests. */
export const hcCartInfoSelector = () => (state: RootState) =>
  (state.homecare?.hcCartInfo as unknown as CartRecord | undefined) ?? initial;

const none: readonly CareCartItem[] = [];

/** The services in it; the same list as long as nothing changes. */
export const careCartItems = (state: RootState) => hcCartInfoSelector()(state).cartInfo.items ?? none;
