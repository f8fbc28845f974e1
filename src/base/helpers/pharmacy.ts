import { getLocalizedText, type TextKey } from '@/base/texts/text';

type Text = string | null | undefined;

const addressLabels = new Map<Text, TextKey>([
  ['Home', 'EpharmacyAddress.home'],
  ['Office', 'EpharmacyAddress.office'],
  ['Other', 'EpharmacyAddress.other'],
]);

/** The kinds of saved addresses, as they are stored. */
export const ADDRESS_TYPES = {
  HOME: 'Home',
  OFFICE: 'Office',
  OTHER: 'Other',
  /** A name that the user has given stays as it was typed. */
  getLocalized<Type extends Text>(type: Type): Type | string {
    const label = addressLabels.get(type);
    return label ? getLocalizedText(label) : type;
  },
} as const;

interface Delivery {
  express?: boolean;
  deliverBy?: string;
}

/** When a product, or the product of a cart line, will be there. */
export function getDeliveryPromise(item?: (Delivery & { product?: Delivery }) | null) {
  if (item?.express || item?.product?.express) return 'Express';
  return item?.deliverBy || item?.product?.deliverBy || '';
}

interface FilterState {
  sort?: string;
  order?: string;
  brandId?: string;
  categoryId?: string;
  minPrice?: string | number;
  maxPrice?: string | number;
}

/** The filter of a product list, as reports carry it. */
export const getFilterEventObj = (state?: FilterState | null) => ({
  ...(state?.sort && { sort_by: state.sort, order_by: state.order }),
  ...(state?.brandId && { filter_brand: state.brandId }),
  ...(state?.categoryId && { filter_category: state.categoryId }),
  ...(state && 'minPrice' in state && { filter_minprice: state.minPrice, filter_maxprice: state.maxPrice }),
});

const paymentModes = new Map<Text, string>([
  ['APPLE_PAY', 'pay via apple pay'],
  ['SAVED_CARD', 'pay via saved card'],
  ['CARD', 'pay via credit/debit card'],
  ['COD', 'pay via cash on delivery'],
  ['CASH', 'pay at clinic'],
]);

/** The cart service's code of a way to pay, as reports carry it. */
export const getPaymentModeTextForAnalytics = (mode: Text) => paymentModes.get(mode);
