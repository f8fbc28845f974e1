import { getPageEnding } from './pageEnding';

const ok = 'https://pay.example/ok';
const cards = {
  'https://pellio.example/cards': 'done',
  'https://pellio.example/cards/cancel': 'left',
} as const;
const byQuery = { [`${ok}?r=ok`]: 'done', [`${ok}?r=no`]: 'refused', [ok]: 'left' } as const;

it.each([
  [ok, { [ok]: 'done' }, 'done'],
  [`${ok}/`, { [ok]: 'done' }, 'done'],
  [ok, { [`${ok}/`]: 'done' }, 'done'],
  [`${ok}/done?ref=5`, { [ok]: 'done' }, 'done'],
  [`${ok}ay`, { [ok]: 'done' }, undefined],
  ['https://pay.example/card?next=/ok', { [ok]: 'done' }, undefined],
  ['https://bank.example/ok', { [ok]: 'done' }, undefined],
  // One address is the beginning of the other.
  ['https://pellio.example/cards?ref=5', cards, 'done'],
  ['https://pellio.example/cards/cancel/', cards, 'left'],
  // These addresses differ only in their parameters.
  [`${ok}?ref=5&r=ok`, byQuery, 'done'],
  [`${ok}/?r=no`, byQuery, 'refused'],
  [`${ok}?r=other`, byQuery, 'left'],
  // An address without a path would otherwise match every page of that website.
  ['https://pay.example/card', { 'https://pay.example': 'done' }, undefined],
  ['https://pay.example/?ref=5', { 'https://pay.example': 'done' }, 'done'],
  ['about:blank', { [ok]: 'done', '': 'left' }, undefined],
] as const)('a payment page at %s, with the endings %j, ends with: %s', (address, endings, expected) =>
  expect(getPageEnding(address, endings)).toBe(expected),
);
