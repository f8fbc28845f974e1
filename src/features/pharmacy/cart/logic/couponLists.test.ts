/*
 * Checks how coupons are sorted into lists and how long conditions are shortened. The coupons are
 * made from bare codes, so the spelling of a code decides whether it is a referral and whether it
 * fits.
 */
import type { Coupon } from '../../data/checkout';
import { splitListItems, couponLists } from './couponLists';

/** Codes that begin with "ANNA" are referrals. Codes in lower case fit no cart. */
const coupons = (...codes: string[]) =>
  codes.map(title => ({
    title,
    isReferral: /^anna/i.test(title),
    isApplicable: title === title.toUpperCase(),
  })) as Coupon[];
const codes = (list: readonly Coupon[]) => list.map(({ title }) => title).join(' ');

// In the second case, anna1 is a referral that doesn't fit, so ANNA2 leads the fitting coupons. Of
// the three referrals two are listed, which leaves 1 more.
test.each([
  ['in the shop’s order', ['ten', 'FIVE'], 'FIVE', '', 0, 'ten FIVE'],
  [
    'with the first referral at the beginning',
    ['FIVE', 'anna1', 'ANNA2', 'ANNA3'],
    'ANNA2 FIVE',
    'anna1 ANNA2',
    1,
    'FIVE',
  ],
  ['without those that have no code', ['', 'ANNA1'], 'ANNA1', 'ANNA1', 0, ''],
])('the coupons are sorted: %s', (_, titles, fitting, referrals, moreReferrals, others) => {
  const lists = couponLists(coupons(...titles));
  expect([codes(lists.fitting), codes(lists.referrals), lists.moreReferrals, codes(lists.others)]).toEqual([
    fitting,
    referrals,
    moreReferrals,
    others,
  ]);
});

test('only conditions with more than three items are shortened', () => {
  const terms = (count: number) => `<ul>${'<li>a</li>'.repeat(count)}</ul>`;
  // Three items give undefined because nothing has to be cut; four give a list of the first three.
  expect([3, 4].map(count => splitListItems(terms(count)))).toEqual([undefined, terms(3)]);
});
