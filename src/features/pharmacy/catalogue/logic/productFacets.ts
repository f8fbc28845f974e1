import { getFacetQuery, toggleBucket, type FacetBucket } from '@/components/filters/facets';
import type { ProductBucket, FilterFacet } from '../../data/types';
import { FilterTypeConstants } from './filterTypes';

export const BRAND_FACET = 'brand';
const { STR_CATEGORY_PATH, STR_IS_FLASH, STR_MULTI_SELECT, STR_PRICE, STR_RANGE, STR_SINGLE_SELECT } =
  FilterTypeConstants;

/** The keys of categories end with "/" in some catalogues, and don't in others. */
const withoutSlash = (key: string) => key.replace(/\/$/, '');
/** The key of a category begins with the keys of its parents, as in "skin/creams". All categories are inside "". */
const isInside = (key: string, parent: string) =>
  !parent || withoutSlash(key).startsWith(`${withoutSlash(parent)}/`);
const isBucketSelected = ({ isSelected }: ProductBucket) => !!isSelected;

const withBuckets = (
  facets: FilterFacet[],
  facetKey: string,
  change: (buckets: ProductBucket[]) => ProductBucket[],
) =>
  facets.map(facet =>
    facet.key === facetKey ? { ...facet, facetBuckets: change(facet.facetBuckets) } : facet,
  );

/**
 * Converts the filters of a link, such as "brand:501:price:10,50", to selected values. The list provides their names.
 */
export const parseFacets = (query = ''): FilterFacet[] =>
  [...query.matchAll(/(\w+):([^:]+)/g)].map(([, key = '', values = '']) => ({
    key,
    name: '',
    dataType: STR_MULTI_SELECT,
    facetBuckets: values
      .split('$,')
      .map(value => ({ key: value, displayName: '', count: 0, isSelected: true })),
  }));

/** The facets without the values whose names are still unknown. Ranges need no names. */
export const withoutUnnamedValues = (facets: FilterFacet[]) =>
  facets.map(facet => ({
    ...facet,
    facetBuckets: facet.facetBuckets.filter(({ displayName }) => displayName || facet.dataType === STR_RANGE),
  }));

const deselectAll = (buckets: ProductBucket[]) => buckets.map(bucket => ({ ...bucket, isSelected: false }));

export const clearFacets = (facets: FilterFacet[]): FilterFacet[] =>
  facets.map(facet => ({ ...facet, facetBuckets: deselectAll(facet.facetBuckets) }));

export const clearCategories = (facets: FilterFacet[]) => withBuckets(facets, STR_CATEGORY_PATH, deselectAll);

/** Puts the selected values first, so that they are visible. */
export const sortSelectedFirst = <Bucket extends ProductBucket>(buckets: Bucket[]) => [
  ...buckets.filter(isBucketSelected),
  ...buckets.filter(bucket => !isBucketSelected(bucket)),
];

/** If a category and its subcategory are selected, keeps only the subcategory. */
const withoutParentCategories = (facets: FilterFacet[]) =>
  withBuckets(facets, STR_CATEGORY_PATH, buckets =>
    buckets.map(bucket => ({
      ...bucket,
      isSelected:
        isBucketSelected(bucket) &&
        !buckets.some(other => isBucketSelected(other) && isInside(other.key, bucket.key)),
    })),
  );

/** The selected values as a query. It isn't encoded, since the requests for products do that. */
export const toProductQuery = (facets: FilterFacet[]) =>
  decodeURIComponent(getFacetQuery(withoutParentCategories(facets)));

/**
 * The number of selected filters, including the sort order. The switch for deliveries within the hour doesn't count.
 */
export const countFilters = (facets: FilterFacet[]) =>
  facets
    .filter(({ key }) => key !== STR_IS_FLASH)
    .flatMap(({ facetBuckets }) => facetBuckets.filter(isBucketSelected)).length;

/**
 * Returns the facets after a press on a value. Only the facet with this key changes, because another facet can have a
 * value with the same key. Deselecting a category also deselects its subcategories.
 */
export const toggleProductBucket = (
  facets: FilterFacet[],
  pressedBucket: ProductBucket,
  { key }: FilterFacet,
) =>
  facets.flatMap(facet => {
    if (facet.key !== key) return facet;
    const changedFacets = toggleBucket([facet], pressedBucket, facet);
    if (key !== STR_CATEGORY_PATH) return changedFacets;
    return withBuckets(changedFacets, key, buckets =>
      buckets.map(bucket =>
        isInside(bucket.key, pressedBucket.key) ? { ...bucket, isSelected: false } : bucket,
      ),
    );
  });

const createSelectedBucket = (key: string): ProductBucket => ({
  key,
  displayName: key,
  count: 0,
  isSelected: true,
});

/** Sets the price filter. Its single value contains both ends of the range. */
export const setPriceRange = (facets: FilterFacet[], low: number, high: number) =>
  withBuckets(facets, STR_PRICE, () => [createSelectedBucket(`${low},${high}`)]);

export const isSwitchedOn = (facets: FilterFacet[], facetKey: string) =>
  facets.some(({ key, facetBuckets }) => key === facetKey && facetBuckets.some(isBucketSelected));

/** Switches a filter on or off that isn't part of the shop's facets. */
export const toggleSwitch = (facets: FilterFacet[], facetKey: string): FilterFacet[] => [
  ...facets.filter(({ key }) => key !== facetKey),
  ...(isSwitchedOn(facets, facetKey)
    ? []
    : [
        {
          key: facetKey,
          name: '',
          dataType: STR_SINGLE_SELECT,
          facetBuckets: [createSelectedBucket('true')],
        },
      ]),
];

/** The tree of the subcategories of the listed category, or of all categories. */
export function buildCategoryTree({ facetBuckets }: FilterFacet, listedCategory: string): FacetBucket[] {
  const buckets = facetBuckets.filter(({ key }) => isInside(key, listedCategory));
  const bucketsByParent = new Map<string, ProductBucket[]>();
  for (const bucket of buckets) {
    const parents = buckets.map(({ key }) => key).filter(key => isInside(bucket.key, key));
    const parent = parents.reduce((longest, key) => (key.length > longest.length ? key : longest), '');
    bucketsByParent.set(parent, [...(bucketsByParent.get(parent) ?? []), bucket]);
  }
  const getSubcategories = (parent: string): FacetBucket[] =>
    (bucketsByParent.get(parent) ?? []).map(bucket => ({ ...bucket, parts: getSubcategories(bucket.key) }));
  return getSubcategories('');
}
