/*
 * Replays presses on filter values and checks the query text they give, then how a selection is
 * carried into the facets of a later answer. Every scenario starts from the same unselected
 * fixtures. They can be shared because toggleBucket and keepSelection return new facets instead of
 * changing those they receive.
 */
import type { Facet } from './facets';
import { countSelectedValues, getFacetQuery, keepSelection, toggleBucket } from './facets';

const facet = (key: string, dataType: Facet['dataType'], ...buckets: string[]): Facet => ({
  key,
  dataType,
  name: key,
  priority: 1,
  facetBuckets: buckets.map(name => ({ key: name, displayName: name, count: 2 })),
});
const facets = [
  facet('gender', 'single_select', 'female', 'male'),
  facet('language', 'multi_select', 'Arabic', 'French', 'Sign & touch'),
];

const toggleBuckets = (...presses: string[]) =>
  presses.reduce((list, name) => {
    // The facet and its bucket are looked up in the current list, not in the fixtures:
    // toggleBucket negates the isSelected of the pressed bucket, so an outdated one would make a
    // second press on "female" select it again.
    const pressedFacet = list.find(({ facetBuckets }) => facetBuckets.some(({ key }) => key === name))!;
    return toggleBucket(
      list,
      pressedFacet.facetBuckets.find(({ key }) => key === name)!,
      pressedFacet,
    );
  }, facets);

test.each([
  [[], ''],
  [['female'], 'gender:female'],
  [['female', 'male'], 'gender:male'],
  [['female', 'female'], ''],
  [['French', 'male', 'Arabic'], 'gender:male:language:Arabic$,French'],
  [['Sign & touch'], 'language:Sign%20%26%20touch'],
])('after presses on %j the query is "%s"', (presses, query) =>
  expect(getFacetQuery(toggleBuckets(...presses))).toBe(query),
);

test('the same selection gives the same query, in whatever order an answer lists the values', () => {
  const selectedFacets = toggleBuckets('French', 'Arabic', 'male');
  // Both levels are reversed, since getFacetQuery sorts the values within a facet as well as the
  // facets.
  const reversedFacets = facets
    .toReversed()
    .map(facet => ({ ...facet, facetBuckets: facet.facetBuckets.toReversed() }));
  expect(getFacetQuery(keepSelection(reversedFacets, selectedFacets))).toBe(getFacetQuery(selectedFacets));
});

test('a selection survives new facets, even if its value is missing there, and an answer without facets', () => {
  const selectedFacets = toggleBuckets('female', 'French');
  const newFacets = [facets[0]!, facet('language', 'multi_select', 'Arabic')];
  const mergedFacets = keepSelection(newFacets, selectedFacets);
  expect(getFacetQuery(mergedFacets)).toBe('gender:female:language:French');
  // The count falls from 2 to 0, because the new answer has no results for this value.
  const french = { key: 'French', displayName: 'French', count: 0, isSelected: true };
  expect(mergedFacets[1]!.facetBuckets).toEqual([
    { key: 'Arabic', displayName: 'Arabic', count: 2, isSelected: false },
    french,
  ]);
  // Here the whole language facet is missing, so it is appended with its selected value alone,
  // without Arabic.
  expect(keepSelection([facets[0]!], selectedFacets)[1]).toMatchObject({
    key: 'language',
    facetBuckets: [french],
  });
  expect(keepSelection([], selectedFacets)).toBe(selectedFacets);
  // A link can repeat a facet for each of its values.
  expect(getFacetQuery(keepSelection(facets, [...toggleBuckets('French'), ...toggleBuckets('Arabic')]))).toBe(
    'language:Arabic$,French',
  );
  // The sum is female and French, plus male. The copy with the key "location" also holds female
  // but isn't counted.
  expect(
    countSelectedValues([
      ...selectedFacets,
      toggleBuckets('male')[0]!,
      { ...selectedFacets[0]!, key: 'location' },
    ]),
  ).toBe(3);
});
