/*
 * Checks the two ways of marking bold text. `renderBoldText` returns strings mixed with `Text`
 * elements and accepts only "**" around a limited set of characters, so "**12.5**" keeps its
 * asterisks because of the dot. `getFormattedTextParts` returns plain data, and also understands
 * "<b>" tags and line breaks inside a bold part.
 */
import { render, screen } from '@testing-library/react-native';
import { Children, isValidElement } from 'react';
import { Text, type TextProps } from 'react-native';
import { getFormattedTextParts, renderBoldText } from './boldText';

const bold = { fontWeight: '700' } as const;

// The text with markers, the text on the screen, and its bold parts.
test.each([
  ['Save **20%** today', 'Save 20% today', ['20%']],
  ['**Free** is **Free**', 'Free is Free', ['Free', 'Free']],
  ['وفّر **٢٠ درهمًا** اليوم', 'وفّر ٢٠ درهمًا اليوم', ['٢٠ درهمًا']],
  // `preventLineBreaks` has added the marks and the wide space.
  [
    'خذ **\u200f\u2066500 mg\u2069\u20033 مرات**',
    'خذ \u200f\u2066500 mg\u2069\u20033 مرات',
    ['\u200f\u2066500 mg\u2069\u20033 مرات'],
  ],
  ['Only **12.5** left', 'Only **12.5** left', []],
  ['2 ** 3', '2 ** 3', []],
  ['', '', []],
])('%s', async (text, visibleText, boldParts) => {
  await render(<Text testID="all">{renderBoldText(text, bold)}</Text>);
  expect(screen.getByTestId('all')).toHaveTextContent(visibleText);
  // Plain pieces are strings, so keeping only the elements leaves the bold parts in their order.
  const boldElements = Children.toArray(renderBoldText(text, bold)).filter(piece =>
    isValidElement<TextProps>(piece),
  );
  expect(boldElements.map(({ props }) => [props.children, props.style])).toEqual(
    boldParts.map(part => [part, bold]),
  );
});

test('a text without a value renders nothing', () => expect(renderBoldText(undefined, bold)).toBeUndefined());

// The split yields three pieces per round: "Pay" is at index 1 and "two\nparts" at index 5, which
// divided by 3 and rounded down give 0 and 1.
test('bold parts are numbered across both kinds of markers', () => {
  expect(getFormattedTextParts('<b>Pay</b> in **two\nparts**.')).toEqual([
    { text: 'Pay', isBold: true, boldTextIndex: 0 },
    { text: ' in ', isBold: false },
    { text: 'two\nparts', isBold: true, boldTextIndex: 1 },
    { text: '.', isBold: false },
  ]);
  // A tag that is never closed stays in the text as it is.
  expect(getFormattedTextParts('Pay <b>now')).toEqual([{ text: 'Pay <b>now', isBold: false }]);
  expect(getFormattedTextParts(null)).toEqual([]);
});
