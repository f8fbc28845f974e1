import { isSameId } from '@/base/helpers/ids';
import { createFieldSlice } from '@/base/store/fields';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import type { RootState } from '@/base/store/state';

/** The quantity of a product in the cart. */
export interface CartLine {
  sku: string;
  quantity: number;
}

/** The products for which each page of a prescription was uploaded, by the page's id. */
export type PageSkus = Readonly<Record<string, readonly string[]>>;

/** A product in a cart of the older services. */
interface OlderCartItem {
  sku: string;
  qty?: number;
  item_id?: string | number;
  [field: string]: unknown;
}

// The actions in `on` are dispatched by modules in an earlier layer (`featureCommands.ts`).
const slice = createFieldSlice(['epharmacyReducer', 'cartReducer'], {
  /** Empty until the server has created a cart for this device. */
  cartId: { initial: '', on: ['setCartId'], repair: (id?: string) => id ?? '' },
  /** The owner of that cart. Empty for a guest. */
  cartUserId: { initial: '', sets: { setCartUserId: 'setCartUserId' } },
  /** A guest's cart that may not have been merged into the user's own cart yet. */
  guestCartId: {
    initial: '',
    sets: { setGuestCartId: 'setGuestCartId' },
    isSealed: true,
  },
  /** Whether this session has tried to merge that cart. If not, the cart comes from an earlier session. */
  isJoinTried: { initial: false },
  cartQuantity: {
    initial: 0,
    on: ['setCartQuantity'],
    repair: (count?: number) => Math.max(0, count ?? 0),
  },
  cartArr: { initial: [] as CartLine[], sets: { setCartInfo: 'setCartInfo' } },
  /** The cart in the format of the older services, and its products. */
  data: {
    initial: {} as { items?: OlderCartItem[]; items_qty?: number | null },
    sets: { setCartData: 'setCartData' },
    repair: (cart?: object) => cart ?? {},
  },
  arr: {
    initial: [] as OlderCartItem[],
    sets: { setLocalCartData: 'setLocalCartData' },
    repair: (items?: OlderCartItem[]) => items ?? [],
  },
  /** Pictures of the prescription for the cart, and the prescription's id after the upload. */
  rxUri: { initial: [] as unknown[], sets: { setRxUri: 'setRxUri' }, isSealed: true },
  pomErxId: {
    initial: null as string | null,
    sets: { setPomErxId: 'setPomErxId' },
    isSealed: true,
  },
  /**
   * The products in the cart when a page was attached, by the page's id. A page without an entry is for all products.
   */
  rxSkus: { initial: {} as PageSkus, sets: { setRxSkus: 'setRxSkus' }, isSealed: true },
  /** A guest's cart was merged into the user's own, and the user hasn't chosen yet which products to keep. */
  isJoined: { initial: false, sets: { setIsJoined: 'setIsJoined' } },
  wholeCartShimmer: { initial: false, on: ['setWholeCartShimmer'] },
  disableCheckout: { initial: false, sets: { setDisableCheckout: 'setDisableCheckout' } },
  shimmerAllShipments: { initial: false, sets: { setShimmerAllShipments: 'setShimmerAllShipments' } },
});
type LocalCart = typeof slice.initial;

/** Adds the quantities to those of the same products. */
export function addLines(lines: readonly CartLine[], added: readonly CartLine[]) {
  const quantities = new Map(lines.map(({ sku, quantity }) => [sku, quantity]));
  for (const { sku, quantity } of added) quantities.set(sku, (quantities.get(sku) ?? 0) + quantity);
  return [...quantities].map(([sku, quantity]) => ({ sku, quantity }));
}

/** Actions that change only a part of the cart, by their types. */
const changes: Record<string, (cart: LocalCart, payload: never) => Partial<LocalCart>> = {
  setGuestCartId: (_, guestCartId: string) => ({ guestCartId, isJoinTried: !!guestCartId }),
  addCartInfo: ({ cartArr }, added: CartLine[]) => ({ cartArr: addLines(cartArr, added) }),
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
    // Only one guest's cart can be merged. If a guest has filled another cart since the session ended, that one is
    // used.
    const isReplaced = !cart.isJoinTried && cart.cartQuantity > 0;
    return {
      ...cart,
      guestCartId: isReplaced ? '' : cart.guestCartId,
      // The changes that were running when the app was closed aren't running any more.
      wholeCartShimmer: false,
      disableCheckout: false,
      shimmerAllShipments: false,
    };
  },
};

/** The products that the shop last recommended for the cart. */
const fillers = { data: [] as unknown };
const SET_CART_FILLERS_DATA = 'setCartFillersData';
export const cartFillersPart: StatePart<typeof fillers> = {
  path: ['epharmacyReducer', 'cartFillersReducer'],
  initial: fillers,
  on: {
    [SET_CART_FILLERS_DATA]: (current, { payload }: { payload: unknown }) => ({ ...current, data: payload }),
  },
  reset: resetOnLeave('account', fillers),
};

/** How many changes of the cart the older services are processing. */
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
  reset: resetOnLeave('account', operations),
  // No change is running when the app starts.
  isMemoryOnly: true,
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

/** Actions that change the cart on this device. The server doesn't learn of these changes. */
export const localCart = {
  ...slice.creators,
  addCartInfo: (payload: CartLine[]) => ({ type: 'addCartInfo', payload }),
  /** A quantity of 0 removes the line. */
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
/** The quantity of each product in the cart. */
export const cartInfoSelector = (state: RootState): readonly CartLine[] => cartOf(state).cartArr;
export const wholeCartShimmer = (state: RootState) => cartOf(state).wholeCartShimmer;
export const isCartMerged = (state: RootState) => cartOf(state).isJoined;
export const hasPrescriptionPages = (state: RootState) => cartOf(state).rxUri.length > 0;
/** The quantity of a product in the cart. */
export const quantityInCart = (sku: string) => (state: RootState) =>
  cartOf(state).cartArr.find(line => isSameId(line.sku, sku))?.quantity ?? 0;
