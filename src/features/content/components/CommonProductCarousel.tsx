import { useSelector } from 'react-redux';
import { cartInfoSelector } from '@/features/pharmacy/data/localCart';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import { useCarousel } from '@/features/pharmacy/shared/useCarousel';
import { useOpenWhole } from '@/features/pharmacy/shared/useOpenWhole';
import { useSavedRow } from '@/features/pharmacy/shared/useSavedRow';
import type { BlockProps } from '../logic/components';
import { useBlockAnalytics } from '../logic/useBlockAnalytics';
import { BlockFrame } from './BlockFrame';

type CarouselRecord = Parameters<typeof useCarousel>[0];

/** Beside these, a row of products says what it holds as every row does. */
type Own = Omit<CarouselRecord, 'source_type'> & {
  source: string;
  /** "Mini" or "Large". */
  displayType: string;
  /** Products that need no asking, under their other name. */
  products?: CarouselRecord['data'];
};
type Props = Pick<BlockProps<Own>, 'data'>;

/** Editors call the products that the person has saved so. */
const SAVED = 'Recent Saved Products';

/** Products of the pharmacy beside each other. Without any it takes no room. */
export const CommonProductCarousel = ({ data }: Props) =>
  data.source === SAVED ? (
    <SavedProductCarousel data={data} />
  ) : (
    // An empty list is none: then the row's source is asked.
    <ProductCarouselsV2 data={{ ...data, data: [data.products, data.data].find(list => list?.length) }} />
  );

/** The shop knows what it shows here: reports don't hear of it. */
const SavedProductCarousel = ({ data }: Props) => (
  <ProductCarouselsV2 data={{ ...data, source: undefined, data: useSavedRow() }} isReported={false} />
);

function ProductCarouselsV2({ data, isReported = true }: Props & { isReported?: boolean }) {
  const row = useCarousel(data as CarouselRecord);
  const { title, products, whole, isLoading } = row;
  const page = useBlockAnalytics();
  const openWhole = useOpenWhole(page);
  const cart = useSelector(cartInfoSelector);
  // What fits beside the cart leaves the row as soon as it is in it.
  const shown =
    data.displayType === 'Mini'
      ? products.filter(({ sku }) => !cart.some(line => line.sku === sku))
      : products;
  if (!shown.length && !isLoading) return null;

  const { showViewAllLink, mobileLink } = data.viewAll ?? {};
  const viewAll = {
    ...data.viewAll,
    showViewAllLink: showViewAllLink && !!(mobileLink || data.linkMobileViewAll || whole),
  };
  return (
    <BlockFrame data={{ ...data, title, viewAll }} onViewAll={() => openWhole(row, data)}>
      <ProductRow
        products={isLoading ? undefined : shown}
        around={{ section: title, page }}
        isSmall={data.displayType !== 'Large'}
        isReported={isReported}
      />
    </BlockFrame>
  );
}
