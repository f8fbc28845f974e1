import { useText } from '@/base/texts/text';
import { useZone } from '@/features/places/shared/useZone';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getFBTProductsBySearch, getRecommendedProducts } from '../../data/products';
import type { PharmacyProduct } from '../../data/types';
import { ProductRow } from '../../shared/ProductRow';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import type { OpenAnother } from '../logic/useOpenAnother';
import { TOGETHER } from './FbtSection';
import { ProductPart } from './ProductPart';

interface Wanted {
  sku: string;
  zone: string;
}
interface Kind {
  title: 'ProductDetail.FrequentlyBoughtTogether' | 'ProductDetail.RecommendedProducts';
  /** The name of the row in reports, if it isn't the title. */
  section?: string;
  read: (wanted: Wanted) => Promise<readonly PharmacyProduct[]>;
}

const kinds = {
  together: {
    title: 'ProductDetail.FrequentlyBoughtTogether',
    section: TOGETHER,
    read: ({ sku, zone }) => sendRequest(getFBTProductsBySearch, { params: { skuIds: [sku], zone } }),
  },
  recommended: {
    title: 'ProductDetail.RecommendedProducts',
    read: async ({ sku, zone }) =>
      (
        await sendRequest(getRecommendedProducts, {
          params: { productIds: sku, zone, page: 0, pageSize: 10 },
        })
      ).data ?? [],
  },
} satisfies Record<string, Kind>;

interface Props {
  kind: keyof typeof kinds;
  /** The product on whose page the row is. */
  sku: string;
  around: AnalyticsContext;
  onOpen: OpenAnother;
}

/** A row of products that the shop's search finds for a product. Used if editors have configured no rows. */
export function OlderRow({ kind, sku, around, onOpen }: Props) {
  const t = useText();
  const zone = useZone();
  const { title: key, section, read }: Kind = kinds[kind];
  const products = useQuery(zone ? { sku, zone } : null, read).data ?? [];
  if (!products.length) return null;
  const title = t(key);
  const name = section ?? title;
  return (
    <ProductPart isWide title={title}>
      <ProductRow
        products={products}
        analyticsContext={{ ...around, section: name }}
        onOpen={product => onOpen(name, product, products.indexOf(product))}
      />
    </ProductPart>
  );
}
