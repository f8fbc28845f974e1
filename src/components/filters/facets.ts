import { EXCLUDED_FILTER } from '@/base/constants/doctors';

/** A value of a facet, by which a list can be filtered. */
export interface FacetBucket {
  key: string;
  displayName: string;
  count: number;
  isSelected?: boolean;
  /** The parts of this value, such as the subcategories of a category. */
  parts?: FacetBucket[];
}

/** A filter of any list. */
export interface AnyFacet {
  key: string;
  dataType: string;
  facetBuckets: FacetBucket[];
}

/** A filter of the doctors' lists, with the fields that their sheet needs. */
export interface Facet extends AnyFacet {
  name: string;
  priority: number;
  dataType: 'single_select' | 'multi_select';
  placeholder?: string;
}

const getSelectedBuckets = ({ facetBuckets }: AnyFacet) =>
  facetBuckets.filter(({ isSelected }) => isSelected);

/** The number of selected values. */
export const countSelectedValues = (facets: AnyFacet[]) =>
  facets.filter(({ key }) => key !== EXCLUDED_FILTER).flatMap(getSelectedBuckets).length;

/**
 * Returns the facets after a press on a value. In a single-select facet, the other values are deselected. Values are
 * compared by their key alone.
 */
export const toggleBucket = <Kind extends AnyFacet>(
  facets: Kind[],
  pressed: FacetBucket,
  { key, dataType }: AnyFacet,
): Kind[] =>
  facets.map(facet => ({
    ...facet,
    facetBuckets: facet.facetBuckets.map(bucket => {
      if (bucket.key === pressed.key) return { ...bucket, isSelected: !pressed.isSelected };
      return facet.key === key && dataType === 'single_select' ? { ...bucket, isSelected: false } : bucket;
    }),
  }));

/**
 * Returns the selected values in the form that the search service expects: "gender:female:language:Arabic$,French",
 * encoded. The same selection always gives the same text, in whatever order the answer has listed its values.
 */
export const getFacetQuery = (facets: AnyFacet[]) =>
  facets
    .map(
      facet =>
        [
          facet.key,
          getSelectedBuckets(facet)
            .map(({ key }) => encodeURIComponent(key))
            .sort(),
        ] as const,
    )
    .filter(([, values]) => values.length)
    .map(([key, values]) => `${key}:${values.join('$,')}`)
    .sort()
    .join(':');

const withoutResults = (bucket: FacetBucket): FacetBucket => ({ ...bucket, count: 0 });

/**
 * Combines the facets of a new answer with the current selection. A selected value stays in the list even if it has no
 * results any more, so that the user can deselect it. If there are no new facets, the old ones stay.
 */
export function keepSelection<Kind extends AnyFacet>(
  newFacets: Kind[] | undefined,
  currentFacets: Kind[],
): Kind[] {
  if (!newFacets?.length) return currentFacets;
  const missing = currentFacets
    .filter(facet => getSelectedBuckets(facet).length && !newFacets.some(({ key }) => key === facet.key))
    .map(facet => ({ ...facet, facetBuckets: getSelectedBuckets(facet).map(withoutResults) }));
  const mergedFacets = newFacets.map(facet => {
    const selectedBuckets = currentFacets.filter(({ key }) => key === facet.key).flatMap(getSelectedBuckets);
    const selectedKeys = new Set(selectedBuckets.map(({ key }) => key));
    const missingBuckets = selectedBuckets.filter(
      ({ key }) => !facet.facetBuckets.some(bucket => bucket.key === key),
    );
    return {
      ...facet,
      facetBuckets: [
        ...facet.facetBuckets.map(bucket => ({ ...bucket, isSelected: selectedKeys.has(bucket.key) })),
        ...missingBuckets.map(withoutResults),
      ],
    };
  });
  return [...mergedFacets, ...missing];
}
