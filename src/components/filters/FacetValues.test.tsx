import { fireEvent, render, screen } from '@testing-library/react-native';
import { FacetValues, matchesQuery } from './FacetValues';

const brands = Array.from({ length: 120 }, (_, index) => ({
  key: `${index}`,
  displayName: `Brand ${index}`,
  count: 1,
  isSelected: index === 99,
}));
const renderBrands = (query: string) => (
  <FacetValues
    values={brands}
    name="Brand"
    query={query}
    onPress={() => {}}
    initialCount={6}
    isSingleSelect={false}
    keepsSelected={false}
    isNumbered={false}
  />
);

const expectRows = (count: number) => {
  expect(screen.getByRole('checkbox', { name: /^Brand 99 / })).toBeChecked();
  expect(screen.getAllByRole('checkbox')).toHaveLength(count);
};
const pressButton = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));

test('a filter with many brands shows 50 more with each press, and always the selected one', async () => {
  const { rerender } = await render(renderBrands(''));
  expectRows(7);
  await pressButton(/^\+113 more/);
  expectRows(57);
  await pressButton(/^\+63 more/);
  await pressButton(/^\+14 more/);
  expectRows(120);
  await pressButton(/^Show less/);
  expectRows(7);
  // A single letter can match hundreds of brands.
  await rerender(renderBrands('b'));
  expectRows(51);
  await rerender(renderBrands('brand 9'));
  expectRows(11);
  expect(screen.queryByRole('button')).toBeNull();
});

test('a brand whose name a shop has escaped for its website is found by the name on the screen', () =>
  expect(matchesQuery({ key: '1', displayName: 'Johnson &amp; Johnson', count: 1 }, 'johnson & j')).toBe(
    true,
  ));
