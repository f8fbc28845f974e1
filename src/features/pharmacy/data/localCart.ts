import { createFieldSlice } from '@/base/store/fields';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';

/** How many of a product are in the cart. */
export interface CartLine {
  sku: string;
  quantity: number;
}

/** For which products the pages of a prescription are, by the page's id. */
export type PageSkus = Readonly<Record<string, readonly string[]>>;

/** A product in a cart of the older services. */
interface OlderCartItem {
  sku: string;
  qty?: number;
  item_id?: string | number;
  [field: string]: unknown;
}

// The actions in `on` are written by modules on a lower floor (`featureCommands.ts`).
const slice = createFieldSlice(['epharmacyReducer', 'cartReducer'], {
  /** "" as long as the server has no cart for this phone. */
  cartId: { initial: '', on: ['setCartId'], mend: (id?: string) => id ?? '' },
  /** Whose cart that is; a guest has no id. */
  cartUserId: { initial: '', sets: { setCartUserId: 'setCartUserId' } },
  /** A guest's cart that may not be in the person's own yet. */
  guestCartId: {
    initial: '',
    sets: { setGuestCartId: 'setGuestCartId' },
    isSealed: true,
  },
  /** Whether this session has tried to merge it. If not, it comes from an ended session. */
  isJoinTried: { initial: false },
  cartQuantity: {
    initial: 0,
    on: ['setCartQuantity'],
    mend: (count?: number) => Math.max(0, count ?? 0),
  },
  cartArr: { initial: [] as CartLine[], sets: { setCartInfo: 'setCartInfo' } },
  /** The cart as the older services write it, and its products. */
  data: {
    initial: {} as { items?: OlderCartItem[]; items_qty?: number | null },
    sets: { setCartData: 'setCartData' },
    mend: (cart?: object) => cart ?? {},
  },
  arr: {
    initial: [] as OlderCartItem[],
    sets: { setLocalCartData: 'setLocalCartData' },
    mend: (items?: OlderCartItem[]) => items ?? [],
  },
  /** Pictures of the prescription that goes with the cart, and its id once it is uploaded. */
  rxUri: { initial: [] as unknown[], sets: { setRxUri: 'setRxUri' }, isSealed: true },
  pomErxId: {
    initial: null as string | null,
    sets: { setPomErxId: 'setPomErxId' },
    isSealed: true,
  },
  /** What was in the cart when a page was attached, by the page's id. A page that isn't here is for everything. */
  rxSkus: { initial: {} as PageSkus, sets: { setRxSkus: 'setRxSkus' }, isSealed: true },
  /** A guest's cart has been joined to the person's own, who hasn't said yet what to keep. */
  isJoined: { initial: false, sets: { setIsJoined: 'setIsJoined' } },
  wholeCartShimmer: { initial: false, on: ['setWholeCartShimmer'] },
  disableCheckout: { initial: false, sets: { setDisableCheckout: 'setDisableCheckout' } },
  shimmerAllShipments: { initial: false, sets: { setShimmerAllShipments: 'setShimmerAllShipments' } },
});
type LocalCart = typeof slice.initial;

/** A product that is there already gets the new ones on top. */
export function withLines(lines: readonly CartLine[], added: readonly CartLine[]) {
  const quantities = new Map(lines.map(({ sku, quantity }) => [sku, quantity]));
  for (const { sku, quantity } of added) quantities.set(sku, (quantities.get(sku) ?? 0) + quantity);
  return [...quantities].map(([sku, quantity]) => ({ sku, quantity }));
}

/** Actions that change only a part of the cart, by their types. */
const changes: Record<string, (cart: LocalCart, payload: never) => Partial<LocalCart>> = {
  setGuestCartId: (_, guestCartId: string) => ({ guestCartId, isJoinTried: !!guestCartId }),
  addCartInfo: ({ cartArr }, added: CartLine[]) => ({ cartArr: withLines(cartArr, added) }),
  updateCartInfo: ({ cartArr }, { sku, quantity }: CartLine) => ({
    cartArr: cartArr
      .map(line => (line.sku === sku ? { sku, quantity } : line))
      .filter(line => line.quantity > 0),
  }),
  removeCartInfo: ({ cartArr }, skus: string[]) => ({
    cartArr: cartArr.filter(({ sku }) => !skus.includes(sku)),
  }),
  resetCartInfo: () => ({ cartArr: [] }),
  localAddToCart: ({ arr }, item: OlderCartItem) => ({ arr: [...arr, item] }),
  localRemove: ({ arr }, { sku }: OlderCartItem) => ({ arr: arr.filter(item => item.sku !== sku) }),
  localUpdate: ({ arr }, { item_id, sku, qty }: OlderCartItem) => ({
    arr: arr.map(item => (item.item_id === item_id && item.sku === sku ? { ...item, qty } : item)),
  }),
  localUpdateId: ({ arr }, { sku, item_id }: OlderCartItem) => ({
    arr: arr.map(item => (item.sku === sku ? { ...item, item_id } : item)),
  }),
};

export const localCartPart: StatePart<LocalCart> = {
  ...slice.part,
  on: {
    ...slice.part.on,
    ...Object.fromEntries(
      Object.entries(changes).map(([type, change]) => [
        type,
        (cart: LocalCart, { payload }: { payload?: unknown }) => ({
          ...cart,
          ...change(cart, payload as never),
        }),
      ]),
    ),
    CLEAR_CART_DATA: () => slice.initial,
  },
  restore(stored) {
    const cart = slice.part.restore!(stored);
    // Only one guest's cart can be merged. If somebody has filled another since the session ended, that one is used.
    const isReplaced = !cart.isJoinTried && cart.cartQuantity > 0;
    return {
      ...cart,
      guestCartId: isReplaced ? '' : cart.guestCartId,
      // What was under way when the application was closed isn't any more.
      wholeCartShimmer: false,
      disableCheckout: false,
      shimmerAllShipments: false,
    };
  },
};

/** Products that go well with what is in the cart, as the shop last said. */
const fillers = { data: [] as unknown };
const SET_CART_FILLERS_DATA = 'setCartFillersData';
export const cartFillersPart: StatePart<typeof fillers> = {
  path: ['epharmacyReducer', 'cartFillersReducer'],
  initial: fillers,
  on: { [SET_CART_FILLERS_DATA]: (kept, { payload }: { payload: unknown }) => ({ ...kept, data: payload }) },
  leave: resetOnLeave('account', fillers),
};

/** How many changes of the cart are underway at the older services. */
const operations = { add_to_cart_count: 0, update_to_cart_count: 0 };
export const cartOperationsPart: StatePart<typeof operations> = {
  path: ['epharmacyNotPersist', 'cartOperationData'],
  initial: operations,
  on: {
    SET_CART_OPERATION_DATA: (counts, { data }: { data: Partial<typeof operations> }) => ({
      ...counts,
      ...data,
    }),
  },
  leave: resetOnLeave('account', operations),
  // The next run has nothing underway.
  isOfRun: true,
};

declare module '@/base/store/state' {
  interface EpharmacyNotPersist {
    cartOperationData: typeof operations;
  }
  interface RootState {
    epharmacyNotPersist: EpharmacyNotPersist;
    epharmacyReducer: { cartReducer: LocalCart; cartFillersReducer: typeof fillers };
  }
}

/** The actions that change the cart on this phone. The server isn't told. */
export const localCart = {
  ...slice.creators,
  addCartInfo: (payload: CartLine[]) => ({ type: 'addCartInfo', payload }),
  /** With none left the line is gone. */
  updateCartInfo: (payload: CartLine) => ({ type: 'updateCartInfo', payload }),
  removeCartInfo: (payload: string[]) => ({ type: 'removeCartInfo', payload }),
  resetCartInfo: () => ({ type: 'resetCartInfo' }),
  localAddToCart: (payload: OlderCartItem) => ({ type: 'localAddToCart', payload }),
  localRemove: (payload: OlderCartItem) => ({ type: 'localRemove', payload }),
  localUpdate: (payload: OlderCartItem) => ({ type: 'localUpdate', payload }),
  localUpdateId: (payload: OlderCartItem) => ({ type: 'localUpdateId', payload }),
  setCartFillersData: (payload: unknown) => ({ type: SET_CART_FILLERS_DATA, payload }),
};

const cartOf = (state: RootState) => state.epharmacyReducer.cartReducer;

export const cartQuantitySelector = (state: RootState) => cartOf(state).cartQuantity;
/** How many of each product are in the cart. */
export const cartInfoSelector = (state: RootState): readonly CartLine[] => cartOf(state).cartArr;
export const wholeCartShimmer = (state: RootState) => cartOf(state).wholeCartShimmer;
export const isCartJoined = (state: RootState) => cartOf(state).isJoined;
export const hasPrescriptionPages = (state: RootState) => cartOf(state).rxUri.length > 0;
/** How many of a product are in the cart. */
export const quantityInCart = (sku: string) => (state: RootState) =>
  cartOf(state).cartArr.find(line => line.sku === sku)?.quantity ?? 0;
