/*
 * Checks MarkedText by an exact text query, which succeeds only if the match has a Text of its
 * own.
 */
import { render, screen } from '@testing-library/react-native';
import { MarkedText } from './MarkedText';

it('marks words that were typed with a blank where the text has one that doesn’t break', async () => {
  await render(<MarkedText text={'Sun milk SPF 50+, 100\u00a0ml'} words={['spf 50+, 100 ml']} />);
  expect(screen.getByText('SPF 50+, 100 ml')).toBeOnTheScreen();
});
