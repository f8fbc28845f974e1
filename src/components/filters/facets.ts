import { EXCLUDED_FILTER } from '@/base/constants/doctors';

/** A value by which a list can be narrowed. */
export interface FacetBucket {
  key: string;
  displayName: string;
  count: number;
  isSelected?: boolean;
  /** What it is divided into, as a category is. */
  parts?: FacetBucket[];
}

/** What a list can be narrowed by, whatever is in it. */
export interface AnyFacet {
  key: string;
  dataType: string;
  facetBuckets: FacetBucket[];
}

/** The same with what the sheet of the doctors' lists says about it. */
export interface Facet extends AnyFacet {
  name: string;
  priority: number;
  dataType: 'single_select' | 'multi_select';
  placeholder?: string;
}

const chosenOf = ({ facetBuckets }: AnyFacet) => facetBuckets.filter(({ isSelected }) => isSelected);

/** How many values are chosen. */
export const countChosen = (facets: AnyFacet[]) =>
  facets.filter(({ key }) => key !== EXCLUDED_FILTER).flatMap(chosenOf).length;

/** The facets after a press on a value. Of a single choice the others are let go. Values are known by their key alone. */
export const pressBucket = <Kind extends AnyFacet>(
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
 * The chosen values as the search service reads them: "gender:female:language:Arabic$,French", encoded. The same choice
 * is the same text, in whatever order an answer has named its values.
 */
export const facetQuery = (facets: AnyFacet[]) =>
  facets
    .map(
      facet =>
        [
          facet.key,
          chosenOf(facet)
            .map(({ key }) => encodeURIComponent(key))
            .sort(),
        ] as const,
    )
    .filter(([, values]) => values.length)
    .map(([key, values]) => `${key}:${values.join('$,')}`)
    .sort()
    .join(':');

const withNone = (bucket: FacetBucket): FacetBucket => ({ ...bucket, count: 0 });

/**
 * The facets of a new answer with the former choice. A chosen value stays in the list even if nothing has it any more,
 * so that it can be removed. Without new facets the old ones stay.
 */
export function keepChosen<Kind extends AnyFacet>(fresh: Kind[] | undefined, held: Kind[]): Kind[] {
  if (!fresh?.length) return held;
  const missing = held
    .filter(facet => chosenOf(facet).length && !fresh.some(({ key }) => key === facet.key))
    .map(facet => ({ ...facet, facetBuckets: chosenOf(facet).map(withNone) }));
  const kept = fresh.map(facet => {
    const chosen = held.filter(({ key }) => key === facet.key).flatMap(chosenOf);
    const keys = new Set(chosen.map(({ key }) => key));
    const gone = chosen.filter(({ key }) => !facet.facetBuckets.some(bucket => bucket.key === key));
    return {
      ...facet,
      facetBuckets: [
        ...facet.facetBuckets.map(bucket => ({ ...bucket, isSelected: keys.has(bucket.key) })),
        ...gone.map(withNone),
      ],
    };
  });
  return [...kept, ...missing];
}
