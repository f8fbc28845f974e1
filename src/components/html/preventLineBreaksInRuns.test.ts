import type * as Module from './preventLineBreaksInRuns';

// The test setup replaces this module with one that adds no invisible characters, so load the real one.
jest.resetModules();
jest.unmock('@/base/texts/preventLineBreaks');
const { preventLineBreaksInRuns } = jest.requireActual<typeof Module>('./preventLineBreaksInRuns');

it.each([
  [
    ['خذ ', '500', ' mg 3 مرات'],
    ['خذ ', '\u200f\u2066500', '\u00a0mg\u2069\u20033\u00a0مرات'],
  ],
  // The marks surround the whole name.
  [
    ['تناول Vitamin ', 'D'],
    ['تناول \u200f\u2066Vitamin ', 'D\u2069'],
  ],
  [
    ['500 ', 'mg 👍'],
    ['500\u00a0', 'mg 👍'],
  ],
  // The HTML contained "&amp;lt;", and was decoded already.
  [
    ['Write "&lt;" for ', '"<"', ' here'],
    ['Write "&lt;" for ', '"<"', ' here'],
  ],
])('the parts of a paragraph %j keep their styles', (texts, expected) =>
  expect(preventLineBreaksInRuns(texts.map(text => ({ text, marks: [] }))).map(({ text }) => text)).toEqual(
    expected,
  ),
);
