import type { Coupon } from '../../data/checkout';
import { splitListItems, couponLists } from './couponLists';

/** "ANNA" is from a friend, "ten" fits no cart. */
const coupons = (...codes: string[]) =>
  codes.map(title => ({
    title,
    isReferral: /^anna/i.test(title),
    isApplicable: title === title.toUpperCase(),
  })) as Coupon[];
const codes = (list: readonly Coupon[]) => list.map(({ title }) => title).join(' ');

test.each([
  ['all stand in the shop’s order', ['ten', 'FIVE'], 'FIVE', '', 0, 'ten FIVE'],
  [
    'one from a friend comes first',
    ['FIVE', 'anna1', 'ANNA2', 'ANNA3'],
    'ANNA2 FIVE',
    'anna1 ANNA2',
    1,
    'FIVE',
  ],
  ['none without a code', ['', 'ANNA1'], 'ANNA1', 'ANNA1', 0, ''],
])('of the coupons %s', (_, given, fitting, referrals, moreReferrals, others) => {
  const lists = couponLists(coupons(...given));
  expect([codes(lists.fitting), codes(lists.referrals), lists.moreReferrals, codes(lists.others)]).toEqual([
    fitting,
    referrals,
    moreReferrals,
    others,
  ]);
});

test('only terms with more than three items are shortened', () => {
  const terms = (count: number) => `<ul>${'<li>a</li>'.repeat(count)}</ul>`;
  expect([3, 4].map(count => splitListItems(terms(count)))).toEqual([undefined, terms(3)]);
});
