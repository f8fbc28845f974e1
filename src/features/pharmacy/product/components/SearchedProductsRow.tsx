/*
 * Draws one row of products for a product's page, either those bought together with it or those
 * recommended for it. The kind picks an entry of a fixed table, which holds the key of the title,
 * an optional name for reports and the function that requests the products. The sku and the
 * buyer's zone make up the query, and its result goes to the shared row component. Without
 * products nothing is drawn, not even the title.
 */
import { useText } from '@/base/texts/text';
import { useZone } from '@/features/places/shared/useZone';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getFBTProductsBySearch, getRecommendedProducts } from '../../data/products';
import type { PharmacyProduct } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductRow } from '../../shared/ProductRow';
import type { OpenRelatedProduct } from '../logic/useOpenRelatedProduct';
import { FBT_SECTION } from './FbtSection';
import { ProductPageSection } from './ProductPageSection';

interface Query {
  sku: string;
  zone: string;
}
interface RowKind {
  title: 'ProductDetail.FrequentlyBoughtTogether' | 'ProductDetail.RecommendedProducts';
  /** The name of the row in reports, if it differs from the title. */
  section?: string;
  /**
   * Both requests are brought to the same plain list here, so the component needn't know which of
   * them ran.
   */
  readProducts: (query: Query) => Promise<readonly PharmacyProduct[]>;
}

const rowKinds = {
  together: {
    title: 'ProductDetail.FrequentlyBoughtTogether',
    section: FBT_SECTION,
    readProducts: ({ sku, zone }) => sendRequest(getFBTProductsBySearch, { params: { skuIds: [sku], zone } }),
  },
  recommended: {
    title: 'ProductDetail.RecommendedProducts',
    // This answer wraps its products in `data`. If that is missing, the empty list hides the row.
    readProducts: async ({ sku, zone }) =>
      (
        await sendRequest(getRecommendedProducts, {
          params: { productIds: sku, zone, page: 0, pageSize: 10 },
        })
      ).data ?? [],
  },
} satisfies Record<string, RowKind>;

interface Props {
  kind: keyof typeof rowKinds;
  /** The product on whose page the row is. */
  sku: string;
  analyticsContext: AnalyticsContext;
  onOpen: OpenRelatedProduct;
}

/** A row of products that the shop's search finds for a product. Used if editors haven't configured any rows. */
export function SearchedProductsRow({ kind, sku, analyticsContext, onOpen }: Props) {
  const t = useText();
  const zone = useZone();
  // The annotation is needed: `satisfies` keeps the exact type of each entry, and "recommended"
  // has no `section` to destructure.
  const { title: key, section, readProducts }: RowKind = rowKinds[kind];
  // A query needs a zone, so it is null until there is one.
  const products = useQuery(zone ? { sku, zone } : null, readProducts).data ?? [];
  if (!products.length) return null;
  const title = t(key);
  // Used for the row's analytics context and for `onOpen`, so both report the same section.
  const name = section ?? title;
  return (
    <ProductPageSection isWide title={title}>
      <ProductRow
        products={products}
        analyticsContext={{ ...analyticsContext, section: name }}
        onOpen={product => onOpen(name, product, products.indexOf(product))}
      />
    </ProductPageSection>
  );
}
