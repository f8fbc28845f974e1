/*
 * Checks that HighlightedText matches across a non-breaking space and regardless of case, and
 * renders the match as one piece.
 */
import { render, screen } from '@testing-library/react-native';
import { HighlightedText } from './HighlightedText';

it('highlights words that were typed with a normal space if the text contains a non-breaking one', async () => {
  await render(<HighlightedText text={'Sun milk SPF 50+, 100\u00a0ml'} searchTerms={['spf 50+, 100 ml']} />);
  expect(screen.getByText('SPF 50+, 100 ml')).toBeOnTheScreen();
});
