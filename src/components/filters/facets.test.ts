import type { Facet } from './facets';
import { countChosen, facetQuery, keepChosen, pressBucket } from './facets';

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

const pressBuckets = (...presses: string[]) =>
  presses.reduce((list, name) => {
    const of = list.find(({ facetBuckets }) => facetBuckets.some(({ key }) => key === name))!;
    return pressBucket(
      list,
      of.facetBuckets.find(({ key }) => key === name)!,
      of,
    );
  }, facets);

test.each([
  [[], ''],
  [['female'], 'gender:female'],
  [['female', 'male'], 'gender:male'],
  [['female', 'female'], ''],
  [['French', 'male', 'Arabic'], 'gender:male:language:Arabic$,French'],
  [['Sign & touch'], 'language:Sign%20%26%20touch'],
])('after a press on %j is asked for "%s"', (presses, query) =>
  expect(facetQuery(pressBuckets(...presses))).toBe(query),
);

test('the same choice is asked for in the same words, however an answer orders its values', () => {
  const chosen = pressBuckets('French', 'Arabic', 'male');
  const turned = facets.toReversed().map(one => ({ ...one, facetBuckets: one.facetBuckets.toReversed() }));
  expect(facetQuery(keepChosen(turned, chosen))).toBe(facetQuery(chosen));
});

test('a choice outlives new facets, its value missing among them, and an answer without any', () => {
  const chosen = pressBuckets('female', 'French');
  const fresh = [facets[0]!, facet('language', 'multi_select', 'Arabic')];
  const kept = keepChosen(fresh, chosen);
  expect(facetQuery(kept)).toBe('gender:female:language:French');
  const french = { key: 'French', displayName: 'French', count: 0, isSelected: true };
  expect(kept[1]!.facetBuckets).toEqual([
    { key: 'Arabic', displayName: 'Arabic', count: 2, isSelected: false },
    french,
  ]);
  expect(keepChosen([facets[0]!], chosen)[1]).toMatchObject({ key: 'language', facetBuckets: [french] });
  expect(keepChosen([], chosen)).toBe(chosen);
  // A link can name each value of one facet by itself.
  expect(facetQuery(keepChosen(facets, [...pressBuckets('French'), ...pressBuckets('Arabic')]))).toBe(
    'language:Arabic$,French',
  );
  expect(countChosen([...chosen, pressBuckets('male')[0]!, { ...chosen[0]!, key: 'location' }])).toBe(3);
});
