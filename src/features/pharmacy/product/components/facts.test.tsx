/*
 * Renders the same facts in both components that show them, and expects the same three texts from
 * each.
 */
import { render, screen } from '@testing-library/react-native';
import { FactRows } from './FactRows';
import { KeyFacts } from './KeyFacts';

// The test needs the real function, as it checks the no-break space that it inserts.
jest.unmock('@/base/texts/preventLineBreaks');

/**
 * Covers a text, a number and a missing value. The cast lets the incomplete fact past the type
 * check.
 */
const facts = [
  { attributeLabel: 'Strength', label: '250 mg' },
  { attributeLabel: 'Tablets', label: 30 },
  { attributeLabel: 'Brand' } as never,
];

test.each([
  ['the rows', <FactRows key="" title="Facts" facts={facts} />],
  ['the picture', <KeyFacts key="" isVisible facts={facts} />],
])('%s with facts keep an amount on one line, and accept numbers and missing values', async (_, element) => {
  await render(element);
  // The default normalizer turns a no-break space into a plain one, which would hide the
  // difference. This one changes nothing.
  expect(screen.getByText('250 mg')).toHaveTextContent('250\u00a0mg', { normalizer: text => text });
  expect(screen.getByText('30')).toBeOnTheScreen();
  expect(screen.getByText('Brand')).toBeOnTheScreen();
});
