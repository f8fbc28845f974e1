import { createFieldSlice } from '@/base/store/fields';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';

/** How many of a product are in the cart. */
export interface CartLine {
  sku: string;
  quantity: number;
}

// What senders on a lower floor set (`featureCommands.ts`) stands here by its type.
const slice = createFieldSlice(['epharmacyReducer', 'cartReducer'], {
  /** "" as long as the server has no cart for this phone. */
  cartId: { initial: '', on: ['setCartId'], owner: 'account', mend: (id?: string) => id ?? '' },
  cartQuantity: {
    initial: 0,
    on: ['setCartQuantity'],
    owner: 'account',
    mend: (count?: number) => Math.max(0, count ?? 0),
  },
  cartArr: { initial: [] as CartLine[], sets: { setCartInfo: 'setCartInfo' }, owner: 'account' },
  /** Pictures of the prescription that goes with the cart, and its id once it is uploaded. */
  rxUri: { initial: [] as unknown[], sets: { setRxUri: 'setRxUri' }, owner: 'account' },
  pomErxId: { initial: null as string | null, sets: { setPomErxId: 'setPomErxId' }, owner: 'account' },
  /** A guest's cart has been joined to the person's own, who hasn't said yet what to keep. */
  isJoined: { initial: false, sets: { setIsJoined: 'setIsJoined' }, owner: 'account' },
  wholeCartShimmer: { initial: false, on: ['setWholeCartShimmer'] },
  disableCheckout: { initial: false, sets: { setDisableCheckout: 'setDisableCheckout' } },
  shimmerAllShipments: { initial: false, sets: { setShimmerAllShipments: 'setShimmerAllShipments' } },
});
type LocalCart = typeof slice.initial;

export const localCartPart: StatePart<LocalCart> = {
  ...slice.part,
  on: { ...slice.part.on, CLEAR_CART_DATA: () => slice.initial },
  // What was under way when the application was closed isn't any more.
  restore: stored => ({
    ...slice.part.restore!(stored),
    wholeCartShimmer: false,
    disableCheckout: false,
    shimmerAllShipments: false,
  }),
};

/** Products that go well with what is in the cart. */
const fillers = { data: [] as any };
const SET_CART_FILLERS_DATA = 'setCartFillersData';
export const cartFillersPart: StatePart<typeof fillers> = {
  path: ['epharmacyReducer', 'cartFillersReducer'],
  initial: fillers,
  on: { [SET_CART_FILLERS_DATA]: (kept, { payload }) => ({ ...kept, data: payload }) },
  leave: emptiedFor('account', fillers),
};

/** How many changes of the cart are under way. */
export const SET_CART_OPERATION_DATA = 'SET_CART_OPERATION_DATA';
const operations = { add_to_cart_count: 0, update_to_cart_count: 0 };
export const cartOperationsPart: StatePart<typeof operations> = {
  path: ['epharmacyNotPersist', 'cartOperationData'],
  initial: operations,
  on: { [SET_CART_OPERATION_DATA]: (counts, { data }) => ({ ...counts, ...data }) },
  leave: emptiedFor('account', operations),
  restore: () => operations,
};

declare module '@/base/store/state' {
  interface EpharmacyNotPersist {
    cartOperationData: typeof operations;
  }
  interface RootState {
    epharmacyReducer: { cartReducer: LocalCart; cartFillersReducer: typeof fillers };
  }
}

/** What changes the cart that this phone knows. */
export const localCart = {
  ...slice.creators,
  setCartFillersData: (payload: unknown) => ({ type: SET_CART_FILLERS_DATA, payload }),
};

const cartOf = (state: RootState) => state.epharmacyReducer.cartReducer;
const none: readonly any[] = [];

export const cartQuantitySelector = (state: RootState) => cartOf(state).cartQuantity;
export const isCartJoined = (state: RootState) => cartOf(state).isJoined;
/** How many of a product are in the cart. */
export const quantityInCart = (sku: string) => (state: RootState) =>
  cartOf(state).cartArr.find(line => line.sku === sku)?.quantity ?? 0;
export const cartFillersSelector = (state: RootState): readonly any[] => {
  const { data } = state.epharmacyReducer.cartFillersReducer;
  return Array.isArray(data) ? data : none;
};
