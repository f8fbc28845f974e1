import type { Field } from '../../fields';

type Fields = Record<string, unknown>;

/** An order, or some of its products. */
export type SettledOrder = string | { orderId: string; skus: string[] };

/** What the pharmacy remembers about its customer. */
export const shoppingFields = {
  /** Prescriptions that aren't sent yet. Each of them contains its patient. */
  uploadDocument: {
    isMixed: true,
    initial: [] as object,
    sets: { setUploadDocument: 'SET_UPLOAD_DOCUMENT' },
    isShared: true,
    isSealed: true,
  },
  reviveSuggestions: {
    initial: {} as Fields,
    sets: { setReviveSuggestedProducts: 'SET_REVIVE_SUGGESTED_PRODUCTS' },
    owner: 'patient',
  },
  searchTermResponse: {
    initial: {} as { correlationId?: string },
    sets: { setSearchTermResponse: 'SET_SEARCH_TERM_RESPONSE' },
  },
  isFirstOrder: { initial: true, sets: { setIsFirstOrder: 'IS_FIRST_ORDER' } },
  /** Orders that the patient has cancelled: the app doesn't ask about them again. */
  settledOrders: {
    initial: [] as SettledOrder[],
    sets: { setSettledOrders: 'SET_SETTLED_ORDERS' },
    isShared: true,
  },
  focusedEpharmacyTab: {
    initial: '',
    sets: { setFocusedEpharmacyTab: 'SET_FOCUSED_EPHARMACY_TAB' },
    owner: 'everyone',
  },
  hasUserSeenRxPopup: {
    initial: false,
    sets: { setIfUserHasSeenRXPopup: 'SET_IF_USER_HAS_SEEN_RX_POPUP' },
    owner: 'everyone',
  },
  updateCartTime: {
    initial: new Date().toISOString(),
    sets: { setCartUpdateTime: 'SET_CART_UPDATE_TIME' },
    owner: 'everyone',
  },
} satisfies Record<string, Field>;
