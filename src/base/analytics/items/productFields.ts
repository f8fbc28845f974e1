import { getLocalizedText } from '@/base/texts/text';
import { firstValueAsText, getPromotionName, offerText } from './pharmacyDetails';
import { availabilityOf } from './pharmacyItems';
import type { OptionalProduct } from './product';

interface Params {
  product?: OptionalProduct;
}

/** Contact lenses have a product type of their own. */
export const product_type = ({ product }: Params) =>
  product?.showViewDetails ? 'Optics' : getLocalizedText('GaPharmacy.epharmacy');

/** Fields that all events about a single product contain. Spread them into the table of `defineEvent`. */
export const productFields = {
  promotion_name: ({ product }: Params) =>
    getPromotionName(
      product?.badgeDetails?.velmoBadge || product?.product?.badgeDetails?.velmoBadge,
      product?.lowestPriceLabel,
    ),
  promotion_value_tag: ({ product }: Params) => offerText(product),
  availability: ({ product }: Params) => availabilityOf(product),
  express_availability: ({ product }: Params) =>
    String(Boolean(product?.express || product?.express_bool || product?.item?.express_bool)),
  delivery_promise: ({ product }: Params) => (product?.deliverByV2 || product?.delivery_by_V2)?.toLowerCase(),
  bundle_deal_availability: ({ product }: Params) =>
    firstValueAsText(product?.isBundled, product?.product?.isBundled, product?.item?.isBundled),
};
