import { getFacetQuery, toggleBucket, type FacetBucket } from '@/components/filters/facets';
import type { ProductBucket, FilterFacet } from '../../data/types';
import { FilterTypeConstants } from './filterTypes';

export const BRAND = 'brand';
const { STR_CATEGORY_PATH, STR_IS_FLASH, STR_MULTI_SELECT, STR_PRICE, STR_RANGE, STR_SINGLE_SELECT } =
  FilterTypeConstants;

/** Some catalogues end the key of a category with "/", others don't. */
const bare = (key: string) => key.replace(/\/$/, '');
/** The key of a category begins with those above it, as "skin/creams". Everything is below "". */
const isBelow = (key: string, above: string) => !above || bare(key).startsWith(`${bare(above)}/`);
const isChosen = ({ isSelected }: ProductBucket) => !!isSelected;

const withBuckets = (
  facets: FilterFacet[],
  wanted: string,
  change: (buckets: ProductBucket[]) => ProductBucket[],
) =>
  facets.map(facet =>
    facet.key === wanted ? { ...facet, facetBuckets: change(facet.facetBuckets) } : facet,
  );

/** The filters of a link, such as "brand:501:price:10,50", as chosen values. Their names come with the list. */
export const facetsIn = (query = ''): FilterFacet[] =>
  [...query.matchAll(/(\w+):([^:]+)/g)].map(([, key = '', values = '']) => ({
    key,
    name: '',
    dataType: STR_MULTI_SELECT,
    facetBuckets: values
      .split('$,')
      .map(value => ({ key: value, displayName: '', count: 0, isSelected: true })),
  }));

/** The facets without values that have no name yet. A range needs no names. */
export const withNames = (facets: FilterFacet[]) =>
  facets.map(facet => ({
    ...facet,
    facetBuckets: facet.facetBuckets.filter(({ displayName }) => displayName || facet.dataType === STR_RANGE),
  }));

const letGo = (buckets: ProductBucket[]) => buckets.map(bucket => ({ ...bucket, isSelected: false }));

export const chooseNothing = (facets: FilterFacet[]): FilterFacet[] =>
  facets.map(facet => ({ ...facet, facetBuckets: letGo(facet.facetBuckets) }));

export const chooseNoCategory = (facets: FilterFacet[]) => withBuckets(facets, STR_CATEGORY_PATH, letGo);

/** What is chosen stands in front, or it would be out of sight. */
export const chosenFirst = <Bucket extends ProductBucket>(buckets: Bucket[]) => [
  ...buckets.filter(isChosen),
  ...buckets.filter(bucket => !isChosen(bucket)),
];

/** Of chosen categories keeps only the innermost: the key of a category begins with those above it. */
const narrowest = (facets: FilterFacet[]) =>
  withBuckets(facets, STR_CATEGORY_PATH, buckets =>
    buckets.map(bucket => ({
      ...bucket,
      isSelected:
        isChosen(bucket) && !buckets.some(other => isChosen(other) && isBelow(other.key, bucket.key)),
    })),
  );

export const productQuery = (facets: FilterFacet[]) => getFacetQuery(narrowest(facets));

/** The number of chosen filters, the order included. The switch for deliveries within the hour doesn't count. */
export const countFilters = (facets: FilterFacet[]) =>
  facets
    .filter(({ key }) => key !== STR_IS_FLASH)
    .flatMap(({ facetBuckets }) => facetBuckets.filter(isChosen)).length;

/**
 * The facets after a press on a value. Only the facet with this key changes: others can have a value of the same key.
 * Deselecting a category also deselects those inside it.
 */
export const pressProductBucket = (facets: FilterFacet[], pressed: ProductBucket, { key }: FilterFacet) =>
  facets.flatMap(facet => {
    if (facet.key !== key) return facet;
    const after = toggleBucket([facet], pressed, facet);
    if (key !== STR_CATEGORY_PATH) return after;
    return withBuckets(after, key, buckets =>
      buckets.map(bucket => (isBelow(bucket.key, pressed.key) ? { ...bucket, isSelected: false } : bucket)),
    );
  });

const chosenValue = (key: string): ProductBucket => ({ key, displayName: key, count: 0, isSelected: true });

/** Sets the filter for prices, whose single value has both ends. */
export const choosePrices = (facets: FilterFacet[], low: number, high: number) =>
  withBuckets(facets, STR_PRICE, () => [chosenValue(`${low},${high}`)]);

export const isSwitchedOn = (facets: FilterFacet[], wanted: string) =>
  facets.some(({ key, facetBuckets }) => key === wanted && facetBuckets.some(isChosen));

/** Switches a filter on or off that isn't among the facets of an answer. */
export const turnSwitch = (facets: FilterFacet[], wanted: string): FilterFacet[] => [
  ...facets.filter(({ key }) => key !== wanted),
  ...(isSwitchedOn(facets, wanted)
    ? []
    : [{ key: wanted, name: '', dataType: STR_SINGLE_SELECT, facetBuckets: [chosenValue('true')] }]),
];

/** The tree of categories inside the listed one, or of all. The key of a category begins with those above it. */
export function categoriesToChoose({ facetBuckets }: FilterFacet, listed: string): FacetBucket[] {
  const inside = facetBuckets.filter(({ key }) => isBelow(key, listed));
  const parts = new Map<string, ProductBucket[]>();
  for (const bucket of inside) {
    const above = inside.map(({ key }) => key).filter(key => isBelow(bucket.key, key));
    const parent = above.reduce((longest, key) => (key.length > longest.length ? key : longest), '');
    parts.set(parent, [...(parts.get(parent) ?? []), bucket]);
  }
  const below = (parent: string): FacetBucket[] =>
    (parts.get(parent) ?? []).map(bucket => ({ ...bucket, parts: below(bucket.key) }));
  return below('');
}
