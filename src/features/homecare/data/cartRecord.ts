import { isSameId } from '@/base/helpers/ids';
import { convertToShape } from '@/base/helpers/json';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { accountHolder, familyMemberById, nextBookingPatientId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import type { HomecareItem } from './services';
import { removeVisitNotes } from './visitNotes';

/** A service in the cart. */
export interface CareCartItem {
  entryNo: number;
  productId: string;
  productName?: string;
  price?: { base?: number; sale?: number; discount?: number };
  totalAmount?: number;
  additionalDetails?: HomecareItem;
}

/** The cart as the server last returned it. */
export interface CareCart {
  count?: number;
  cartId?: string;
  items?: CareCartItem[];
  currency?: string;
  totalAmount?: number;
}

interface CartRecord {
  cartInfo: CareCart;
  /** The owner of the cart. A guest has no id. */
  userId?: string;
  /** The patient of the visit, once chosen. Removed when the cart is empty. */
  patientId?: string;
}

const SET_HC_CART_INFO = 'SET_HC_CART_INFO';
const initial: CartRecord = { cartInfo: { count: 0 } };

/** Cleared when the session ends. The server keeps the cart, but not the patient of the visit. */
export const careCartPart: StatePart<CartRecord> = {
  path: ['homecare', 'hcCartInfo'],
  initial,
  on: { [SET_HC_CART_INFO]: (record, { data }: { data: Partial<CartRecord> }) => ({ ...record, ...data }) },
  reset: resetOnLeave('account', initial),
  isSealed: ['patientId'],
  // The screens use the list of services as soon as they open.
  restore: stored => convertToShape<CartRecord>({ cartInfo: { items: [] } }, stored),
};

export const storeCareCart = (cartInfo: CareCart): void => {
  const userId = store.getState().userReducer.loggedInUser.userId || undefined;
  // The request that only counts the services needn't return them.
  const isEmpty = !(cartInfo.items?.length ?? cartInfo.count);
  const patientId = selectCarePatient(store.getState())?.id;
  store.dispatch({
    type: SET_HC_CART_INFO,
    data: { cartInfo, userId, ...(isEmpty && { patientId: undefined }) },
  });
  if (isEmpty && patientId) removeVisitNotes(patientId);
};

export const setCarePatient = (patientId?: string): void =>
  void store.dispatch({ type: SET_HC_CART_INFO, data: { patientId } });

/** The stored cart. The type has to be changed, since the other fields of `homecare` are answers of requests. */
export const hcCartInfoSelector = () => (state: RootState) =>
  (state.homecare?.hcCartInfo as unknown as CartRecord | undefined) ?? initial;

const none: readonly CareCartItem[] = [];

export const chosenCarePatientId = (state: RootState) => hcCartInfoSelector()(state).patientId;

/**
 * The id of the patient of the visit: the one chosen for this cart, even if other things are booked for another patient
 * meanwhile.
 */
export const carePatientId = (state: RootState) => chosenCarePatientId(state) ?? nextBookingPatientId(state);
const selectCarePatient = (state: RootState) =>
  familyMemberById(carePatientId(state))(state) ?? accountHolder(state);

/** The services in the cart. The list stays the same object until it changes. */
export const careCartItems = (state: RootState) => hcCartInfoSelector()(state).cartInfo.items ?? none;

/** The stored cart, for code outside components. */
export const cartRecord = () => hcCartInfoSelector()(store.getState());

export const isInCareCart = (hisid: HomecareItem['hisid']) => (state: RootState) =>
  careCartItems(state).some(({ productId }) => isSameId(productId, hisid));
