import { useSelector } from 'react-redux';
import { cartInfoSelector } from '@/features/pharmacy/data/localCart';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import { useCarousel } from '@/features/pharmacy/shared/useCarousel';
import { useOpenFullList } from '@/features/pharmacy/shared/useOpenFullList';
import { useSavedRow } from '@/features/pharmacy/shared/useSavedRow';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

type CarouselRecord = Parameters<typeof useCarousel>[0];

/** The fields of this block, besides those of every row of products. */
type ProductFields = Omit<CarouselRecord, 'source_type'> & {
  source: string;
  /** "Mini" or "Large". */
  displayType: string;
  /** Products that come with the block and needn't be requested. They may also be in `data`. */
  products?: CarouselRecord['data'];
};
type Props = Pick<BlockProps<ProductFields>, 'data'>;

/** The editors' name for the products that the user has saved. */
const SAVED = 'Recent Saved Products';

/** A row of the pharmacy's products. It is hidden if there are none. */
export const CommonProductCarousel = ({ data }: Props) =>
  data.source === SAVED ? (
    <SavedProductCarousel data={data} />
  ) : (
    // An empty list counts as missing, so the products are read from the row's source.
    <ProductCarouselsV2 data={{ ...data, data: [data.products, data.data].find(list => list?.length) }} />
  );

/** Saved products aren't reported as seen. */
const SavedProductCarousel = ({ data }: Props) => (
  <ProductCarouselsV2 data={{ ...data, source: undefined, data: useSavedRow() }} isReported={false} />
);

function ProductCarouselsV2({ data, isReported = true }: Props & { isReported?: boolean }) {
  const carousel = useCarousel(data as CarouselRecord);
  const { title, products, listParams, isLoading } = carousel;
  const page = useBlockAnalytics();
  const openFullList = useOpenFullList(page);
  const cart = useSelector(cartInfoSelector);
  // Small rows suggest additions to the cart, so products that are in it are left out.
  const visibleProducts =
    data.displayType === 'Mini'
      ? products.filter(({ sku }) => !cart.some(item => item.sku === sku))
      : products;
  if (!visibleProducts.length && !isLoading) return null;

  const { showViewAllLink, mobileLink } = data.viewAll ?? {};
  // The catalogue can't list the products that are recommended to a person.
  const isPersonal = /recommend/i.test(`${data.source_id} ${data.sourceId}`);
  const viewAll = {
    ...data.viewAll,
    showViewAllLink:
      showViewAllLink && !!(mobileLink || data.linkMobileViewAll || (!isPersonal && listParams)),
  };
  return (
    <BlockFrame data={{ ...data, title, viewAll }} onViewAll={() => openFullList(carousel, data)}>
      <ProductRow
        products={isLoading ? undefined : visibleProducts}
        analyticsContext={{ section: title, page }}
        isSmall={data.displayType !== 'Large'}
        isReported={isReported}
      />
    </BlockFrame>
  );
}
