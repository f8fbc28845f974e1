/*
 * Checks that both conditional components go by truthiness and never render the condition itself.
 */
import { render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { RNConditional, RNIFTrue } from './conditional';

// With a plain `value && view`, a 0 or NaN would itself end up among the children.
test.each([[0], [''], [null], [undefined], [false], [Number.NaN]])(
  '%p counts as false and isn’t shown itself',
  async value => {
    await render(
      <View testID="box">
        <RNIFTrue isTrue={value}>
          <Text>shown</Text>
        </RNIFTrue>
        <RNConditional condition={value} renderIfTrue={<Text>shown</Text>} />
      </View>,
    );
    expect(screen.getByTestId('box')).toBeEmptyElement();
  },
);

// Nested choices act as an if, else-if and else: 11 is above 10, 3 is only truthy, and 0 falls
// through to the last view.
test('a choice among several views', async () => {
  const bar = (slots: number) => (
    <RNConditional
      condition={slots > 10}
      renderIfTrue={<Text>many</Text>}
      renderIfFalse={
        <RNConditional condition={slots} renderIfTrue={<Text>few</Text>} renderIfFalse={<Text>none</Text>} />
      }
    />
  );
  await render(bar(11));
  expect(screen.getByText('many')).toBeTruthy();
  await screen.rerender(bar(3));
  expect(screen.getByText('few')).toBeTruthy();
  await screen.rerender(bar(0));
  expect(screen.getByText('none')).toBeTruthy();
});
