import { refundText } from './RefundInfo';

it.each([
  ['before it is called off', { money: 'paid', amount: 15_000 }, 'Payment.willGoBack'],
  ['before some of it is', { money: 'paid', amount: 15_000, isMost: true }, 'Payment.mostGoesBack'],
  ['where nobody says whether it was paid', { money: 'confirmed' }, 'Payment.comesBack'],
  ['while a bank looks at its payment', { money: 'atBank', amount: 0 }, 'Payment.mayGoBack'],
  ['afterwards', { money: 'cancelled', amount: 15_000 }, 'Payment.goesBack'],
  ['afterwards, where nobody knows how much it was', { money: 'cancelled' }, 'Payment.comesBack'],
  ['of what is paid at the visit', { money: 'paid', amount: 0 }, undefined],
  ['of what nobody has paid yet', { money: 'due', amount: 15_000 }, undefined],
] as const)('what is said of the money %s', (_, back, words) => {
  expect(refundText(back)).toBe(words);
});
