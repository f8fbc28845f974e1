import { useEffect, useRef, useState } from 'react';
import {
  analyticsNoProducts,
  analyticsProductsFiltered,
  analyticsProductsFound,
  analyticsProductsSorted,
} from '@/base/analytics/events/productLists';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { keepSelection } from '@/components/filters/facets';
import { isSortFacet } from '@/components/filters/isSortFacet';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useZone } from '@/features/places/shared/useZone';
import { useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import type {
  FilterFacet,
  PharmacyProduct,
  ProductBucket,
  ProductCarousel,
  ProductSearchResult,
} from '../../data/types';
import { inPairs } from '../../components/ProductPair';
import {
  categoriesToChoose,
  chooseNoCategory,
  chooseNothing,
  choosePrices,
  countFilters,
  facetsIn,
  isSwitchedOn,
  pressProductBucket,
  productQuery,
  turnSwitch,
  withNames,
} from './productFacets';
import { useFlashEnabled } from '../../shared/switches';
import { FilterTypeConstants } from './filterTypes';
import { listOf, readProducts, type ProductListParams } from '../../logic/productSource';

const { STR_CATEGORY_PATH, STR_EXPRESS_BOOL, STR_IS_FLASH, STR_PRICE, STR_RANGE } = FilterTypeConstants;

const PAGE_SIZE = 20;
const ownSize = { flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG, keys: [FLAG_KEYS.PRODUCTS_PER_PAGE] };

/** The configured page size. It doesn't change while a list is open: products would be skipped between two pages. */
function usePageSize() {
  const wanted = useEndFlagObject(ownSize);
  return useState(Number.isInteger(wanted) && Number(wanted) > 0 ? Number(wanted) : PAGE_SIZE)[0];
}

// The same product stays the same record, so that a further page draws only what is in it.
const named = weakMemoize((product: PharmacyProduct) => ({ ...product, id: product.sku }));
const productsOf = ({ data = [] }: ProductSearchResult) => data.map(named);

/** Reports on a product say where in the list it stood. */
const withPlaces = (answer: ProductSearchResult, first: number): ProductSearchResult => ({
  ...answer,
  data: answer.data?.map((product, place) => ({ ...product, position: first + place })),
});

/** The filters for the list. Those without values are left out, except ranges, which need none. */
const facetsOf = ({ facetList }: ProductSearchResult) =>
  facetList
    ?.map(facet => ({ ...facet, facetBuckets: facet.facetBuckets ?? [] }))
    .filter(({ dataType, facetBuckets }) => dataType === STR_RANGE || facetBuckets.length > 0);

const isFlashThere = ({ key, facetBuckets }: FilterFacet) => key === STR_IS_FLASH && facetBuckets?.length > 0;

/** The products of a category, a brand, a set or a search, and how they are narrowed. */
export function useProductList(params: ProductListParams) {
  const zone = useZone();
  const pageSize = usePageSize();
  const [facets, setFacets] = useState(() => facetsIn(params.q ?? params.item?.q));
  const pages = useInfiniteQuery(
    { of: listOf(params), q: productQuery(facets), zone },
    async (wanted, page) =>
      withPlaces(
        await readProducts(params, { q: wanted.q, ...(zone && { zone }), page, pageSize }),
        page * pageSize,
      ),
    productsOf,
    pageSize,
    'products',
    ({ totalPages, totalItems }) =>
      totalPages ?? (totalItems === undefined ? undefined : Math.ceil(totalItems / pageSize)),
  );
  // Prices and stock may have changed meanwhile.
  useOnReturn(pages.refetch);

  const answer = pages.data?.answer;
  const [seen, setSeen] = useState<typeof answer>();
  const [others, setOthers] = useState<{ zone?: string; row: ProductCarousel }>();
  if (answer && answer !== seen) {
    setSeen(answer);
    if (answer.recommendationData?.data?.length) setOthers({ zone, row: answer.recommendationData });
    setFacets(keepSelection(facetsOf(answer), facets));
  }

  /** That there is something is said once. */
  const isReported = useRef(false);
  useEffect(() => {
    if (!answer) return;
    if (!answer.data?.length && !answer.oosData?.length)
      return analyticsNoProducts(params, answer.didYouMeanData?.length);
    if (!isReported.current) analyticsProductsFound(params);
    isReported.current = true;
  }, [answer]);

  // What is sold out comes last.
  const soldOut = pages.hasNextPage ? [] : (answer?.oosData ?? []).map(named);
  const items = [...(pages.data?.items ?? []), ...soldOut];
  const listed = seen?.categoryPath ?? '';
  const isFlashOffered = useFlashEnabled() && !!seen?.facetList?.some(isFlashThere);
  const isExpress = isSwitchedOn(facets, STR_EXPRESS_BOOL);
  const isFlash = isSwitchedOn(facets, STR_IS_FLASH);
  const shown = withNames(facets);
  const tree = shown.find(({ key }) => key === STR_CATEGORY_PATH);
  return {
    pages: {
      ...pages,
      data: pages.data && { answer: pages.data.answer, items: inPairs(items) },
    },
    answer,
    total: Math.max(answer?.totalItems ?? 0, items.length),
    /** Its name stays while the list is narrowed. */
    name: seen?.metaData?.name,
    /** Products that others buy. They stay when a later answer has none, unless the delivery zone has changed. */
    others: others?.zone === zone ? others?.row : undefined,
    facets: shown,
    press(bucket: ProductBucket, facet: FilterFacet) {
      if (isSortFacet(facet)) analyticsProductsSorted(params, bucket.key);
      else
        analyticsProductsFiltered({
          list: params,
          category: facet.name,
          value: bucket.displayName.toLowerCase(),
          isOn: !bucket.isSelected,
        });
      setFacets(pressProductBucket(facets, bucket, facet));
    },
    choosePrices(low: number, high: number) {
      // All prices together narrow nothing.
      const { min, max } = facets.find(({ key }) => key === STR_PRICE)!;
      const isNarrower = low !== min || high !== max;
      analyticsProductsFiltered({
        list: params,
        category: 'price',
        value: `${low} AED to ${high} AED`,
        isOn: isNarrower,
      });
      setFacets(choosePrices(facets, low, high));
    },
    isExpress,
    turnExpress() {
      analyticsProductsFiltered({ list: params, category: 'express', value: 'express', isOn: !isExpress });
      setFacets(turnSwitch(facets, STR_EXPRESS_BOOL));
    },
    /** Some products can be delivered within the hour. */
    isFlashOffered: isFlashOffered || isFlash,
    isFlash,
    turnFlash() {
      analyticsProductsFiltered({ list: params, category: 'flash', value: 'flash', isOn: !isFlash });
      setFacets(turnSwitch(facets, STR_IS_FLASH));
    },
    clear: () => setFacets(chooseNothing(facets)),
    clearCategories: () => setFacets(chooseNoCategory(facets)),
    categories: tree ? categoriesToChoose(tree, listed) : [],
    chosen: countFilters(facets),
  };
}

export type ListOfProducts = ReturnType<typeof useProductList>;
