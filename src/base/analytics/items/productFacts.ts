/*
 * Derives the fields that describe one product in an event, each computed from the same `product`.
 * Without a product, some fields still get text, such as "Optics" giving way to the pharmacy's
 * type.
 */
import { getLocalizedText } from '@/base/texts/text';
import { bundleMark, getPromotionName, offerText } from './pharmacyDetails';
import type { Reported } from './product';
import { availabilityOf } from './pharmacyItems';

interface Given {
  product?: Reported;
}

/** Lenses are a kind of their own. */
export const product_type = ({ product }: Given) =>
  product?.showViewDetails ? 'Optics' : getLocalizedText('GaPharmacy.epharmacy');

/** What the events of one product tell of it, as rows of the table. */
export const productFacts = {
  // An empty badge list on the outer product still counts as present, so the inner product's
  // badges aren't read.
  promotion_name: ({ product }: Given) =>
    getPromotionName(
      product?.badgeDetails?.velmoBadge || product?.product?.badgeDetails?.velmoBadge,
      product?.lowestPriceLabel,
    ),
  promotion_value_tag: ({ product }: Given) => offerText(product),
  availability: ({ product }: Given) => availabilityOf(product),
  // Sent as the text "true" or "false"; missing flags give "false".
  express_availability: ({ product }: Given) =>
    String(Boolean(product?.express || product?.express_bool || product?.item?.express_bool)),
  delivery_promise: ({ product }: Given) => (product?.deliverByV2 || product?.delivery_by_V2)?.toLowerCase(),
  bundle_deal_availability: ({ product }: Given) =>
    bundleMark(product?.isBundled, product?.product?.isBundled, product?.item?.isBundled),
};
