import { useEffect, useRef, useState } from 'react';
import {
  analyticsNoProducts,
  analyticsProductsFiltered,
  analyticsProductsFound,
  analyticsProductsSorted,
} from '@/base/analytics/events/productLists';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { keepSelection } from '@/components/filters/facets';
import { isSortFacet } from '@/components/filters/isSortFacet';
import { useZone } from '@/features/places/shared/useZone';
import { useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { toPairs } from '../../components/ProductPair';
import type {
  FilterFacet,
  PharmacyProduct,
  ProductBucket,
  ProductCarousel,
  ProductSearchResult,
} from '../../data/types';
import { getListKey, readProducts, type ProductListParams } from '../../logic/productSource';
import { useFlashEnabled } from '../../shared/switches';
import { FilterTypeConstants } from './filterTypes';
import {
  buildCategoryTree,
  clearCategories,
  clearFacets,
  setPriceRange,
  countFilters,
  parseFacets,
  isSwitchedOn,
  toggleProductBucket,
  toProductQuery,
  toggleSwitch,
  withoutUnnamedValues,
} from './productFacets';

const { STR_CATEGORY_PATH, STR_EXPRESS_BOOL, STR_IS_FLASH, STR_PRICE, STR_RANGE } = FilterTypeConstants;

const PAGE_SIZE = 20;
const pageSizeFlag = { flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG, keys: [FLAG_KEYS.PRODUCTS_PER_PAGE] };

/**
 * The configured page size. It doesn't change while a list is open, because products would be skipped between two
 * pages.
 */
function usePageSize() {
  const configuredSize = useEndFlagObject(pageSizeFlag);
  return useState(
    Number.isInteger(configuredSize) && Number(configuredSize) > 0 ? Number(configuredSize) : PAGE_SIZE,
  )[0];
}

// The same product always returns the same object, so that the next page renders only its new rows.
const withId = weakMemoize((product: PharmacyProduct) => ({ ...product, id: product.sku }));
const getProducts = ({ data = [] }: ProductSearchResult) => data.map(withId);

/** Adds the position in the list to each product, for reports. */
const withPositions = (answer: ProductSearchResult, firstPosition: number): ProductSearchResult => ({
  ...answer,
  data: answer.data?.map((product, index) => ({ ...product, position: firstPosition + index })),
});

/** The filters of a list. Filters without values are left out, except ranges, which need none. */
const getFacets = ({ facetList }: ProductSearchResult) =>
  facetList
    ?.map(facet => ({ ...facet, facetBuckets: facet.facetBuckets ?? [] }))
    .filter(({ dataType, facetBuckets }) => dataType === STR_RANGE || facetBuckets.length > 0);

const offersFlash = ({ key, facetBuckets }: FilterFacet) => key === STR_IS_FLASH && facetBuckets?.length > 0;

/** The products of a category, a brand, a collection or a search, with their filters. */
export function useProductList(params: ProductListParams) {
  const zone = useZone();
  const pageSize = usePageSize();
  const [facets, setFacets] = useState(() => parseFacets(params.q ?? params.item?.q));
  const pages = useInfiniteQuery(
    { of: getListKey(params), q: toProductQuery(facets), zone },
    async (query, page) =>
      withPositions(
        await readProducts(params, { q: query.q, ...(zone && { zone }), page, pageSize }),
        page * pageSize,
      ),
    getProducts,
    pageSize,
    'products',
    ({ totalPages, totalItems }) =>
      totalPages ?? (totalItems === undefined ? undefined : Math.ceil(totalItems / pageSize)),
  );
  // Prices and stock may have changed meanwhile.
  useOnReturn(pages.refetch);

  const answer = pages.data?.answer;
  const [latestAnswer, setLatestAnswer] = useState<typeof answer>();
  const [alsoBought, setAlsoBought] = useState<{ zone?: string; row: ProductCarousel }>();
  if (answer && answer !== latestAnswer) {
    setLatestAnswer(answer);
    if (answer.recommendationData?.data?.length) setAlsoBought({ zone, row: answer.recommendationData });
    setFacets(keepSelection(getFacets(answer), facets));
  }

  /** Found products are reported only once. */
  const isReported = useRef(false);
  useEffect(() => {
    if (!answer) return;
    if (!answer.data?.length && !answer.oosData?.length)
      return analyticsNoProducts(params, answer.didYouMeanData?.length);
    if (!isReported.current) analyticsProductsFound(params);
    isReported.current = true;
  }, [answer]);

  // Sold-out products are last.
  const soldOutProducts = pages.hasNextPage ? [] : (answer?.oosData ?? []).map(withId);
  const items = [...(pages.data?.items ?? []), ...soldOutProducts];
  const listedCategory = latestAnswer?.categoryPath ?? '';
  const isFlashOffered = useFlashEnabled() && !!latestAnswer?.facetList?.some(offersFlash);
  const isExpress = isSwitchedOn(facets, STR_EXPRESS_BOOL);
  const isFlash = isSwitchedOn(facets, STR_IS_FLASH);
  const visibleFacets = withoutUnnamedValues(facets);
  const categoryFacet = visibleFacets.find(({ key }) => key === STR_CATEGORY_PATH);
  return {
    pages: {
      ...pages,
      data: pages.data && { answer: pages.data.answer, items: toPairs(items) },
    },
    answer,
    total: Math.max(answer?.totalItems ?? 0, items.length),
    /** The name of the list. It doesn't change when the list is filtered. */
    name: latestAnswer?.metaData?.name,
    /** Products that others also buy. They stay if a later answer has none, unless the delivery zone has changed. */
    alsoBought: alsoBought?.zone === zone ? alsoBought?.row : undefined,
    facets: visibleFacets,
    toggleFilter(bucket: ProductBucket, facet: FilterFacet) {
      if (isSortFacet(facet)) analyticsProductsSorted(params, bucket.key);
      else
        analyticsProductsFiltered({
          list: params,
          category: facet.name,
          value: bucket.displayName.toLowerCase(),
          isOn: !bucket.isSelected,
        });
      setFacets(currentFacets => toggleProductBucket(currentFacets, bucket, facet));
    },
    selectPrices(low: number, high: number) {
      // The full price range doesn't filter anything.
      const { min, max } = facets.find(({ key }) => key === STR_PRICE)!;
      const isNarrower = low !== min || high !== max;
      analyticsProductsFiltered({
        list: params,
        category: 'price',
        value: `${low} AED to ${high} AED`,
        isOn: isNarrower,
      });
      setFacets(currentFacets => setPriceRange(currentFacets, low, high));
    },
    isExpress,
    toggleExpress() {
      analyticsProductsFiltered({ list: params, category: 'express', value: 'express', isOn: !isExpress });
      setFacets(toggleSwitch(facets, STR_EXPRESS_BOOL));
    },
    /** Some products can be delivered within the hour. */
    isFlashOffered: isFlashOffered || isFlash,
    isFlash,
    toggleFlash() {
      analyticsProductsFiltered({ list: params, category: 'flash', value: 'flash', isOn: !isFlash });
      setFacets(toggleSwitch(facets, STR_IS_FLASH));
    },
    clearFilters: () => setFacets(clearFacets(facets)),
    clearCategories: () => setFacets(clearCategories(facets)),
    categories: categoryFacet ? buildCategoryTree(categoryFacet, listedCategory) : [],
    selectedCount: countFilters(facets),
  };
}

export type ProductListState = ReturnType<typeof useProductList>;
