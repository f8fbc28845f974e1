import { shapedLike } from '@/base/helpers/json';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { store } from '@/base/store/handle';
import { accountHolder, familyMemberById, nextBookingPatientId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import type { HomecareItem } from './services';
import { forgetNotes } from './visitNotes';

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
  /** Whose it is; a guest has no id. */
  userId?: string;
  /** The patient of the visit, once chosen. Forgotten when the cart is empty. */
  patientId?: string;
}

const SET_HC_CART_INFO = 'SET_HC_CART_INFO';
const initial: CartRecord = { cartInfo: { count: 0 } };

/** Emptied when the session ends. The service keeps the cart, but not who is to be visited. */
export const careCartPart: StatePart<CartRecord> = {
  path: ['homecare', 'hcCartInfo'],
  initial,
  on: { [SET_HC_CART_INFO]: (record, { data }: { data: Partial<CartRecord> }) => ({ ...record, ...data }) },
  leave: resetOnLeave('account', initial),
  isSealed: ['patientId'],
  // Pages go through the services as soon as they open.
  restore: stored => shapedLike<CartRecord>({ cartInfo: { items: [] } }, stored),
};

export const keepCareCart = (cartInfo: CareCart): void => {
  const userId = store.getState().userReducer.loggedInUser.userId || undefined;
  // The request that only counts needn't name the services.
  const isEmpty = !(cartInfo.items?.length ?? cartInfo.count);
  const patientId = patientOfCart(store.getState())?.id;
  store.dispatch({
    type: SET_HC_CART_INFO,
    data: { cartInfo, userId, ...(isEmpty && { patientId: undefined }) },
  });
  if (isEmpty && patientId) forgetNotes(patientId);
};

export const visitAtHome = (patientId?: string): void =>
  void store.dispatch({ type: SET_HC_CART_INFO, data: { patientId } });

/** The stored cart. The type has to be changed, since the other fields of `homecare` are answers of requests. */
export const hcCartInfoSelector = () => (state: RootState) =>
  (state.homecare?.hcCartInfo as unknown as CartRecord | undefined) ?? initial;

const none: readonly CareCartItem[] = [];

export const patientAtHome = (state: RootState) => hcCartInfoSelector()(state).patientId;

/** The id of who is to be visited: whom somebody has chosen, whoever other things are booked for meanwhile. */
export const idOfCart = (state: RootState) => patientAtHome(state) ?? nextBookingPatientId(state);
const patientOfCart = (state: RootState) => familyMemberById(idOfCart(state))(state) ?? accountHolder(state);

/** The services in the cart. The list stays the same record until it changes. */
export const careCartItems = (state: RootState) => hcCartInfoSelector()(state).cartInfo.items ?? none;

/** For code outside components. */
export const cartRecord = () => hcCartInfoSelector()(store.getState());

export const isInCareCart = (hisid: HomecareItem['hisid']) => (state: RootState) =>
  careCartItems(state).some(({ productId }) => String(productId) === String(hisid));
