import type { Coupon } from '../../data/checkout';

const MOST_REFERRALS = 2;

/** The coupons in the lists in which they are shown: those that fit, those from friends, and the others. */
export function couponLists(coupons: readonly Coupon[] = []) {
  const known = coupons.filter(({ title }) => title);
  const referrals = known.filter(({ isReferral }) => isReferral);
  const others = known.filter(({ isReferral }) => !isReferral);
  const firstReferral = referrals.find(({ isApplicable }) => isApplicable);
  const fitting = others.filter(({ isApplicable }) => isApplicable);
  return {
    known,
    /** Of the coupons from friends only the first is among these. */
    fitting: firstReferral ? [firstReferral, ...fitting] : fitting,
    referrals: referrals.slice(0, MOST_REFERRALS),
    /** So many more stand on the page of invitations. */
    moreReferrals: Math.max(0, referrals.length - MOST_REFERRALS),
    others,
  };
}

/** The first items of an HTML list with more than three; undefined for a shorter one. */
export function splitListItems(html = '') {
  const items = html.match(/<li>.*?<\/li>/g) ?? [];
  return items.length > 3 ? `<ul>${items.slice(0, 3).join('')}</ul>` : undefined;
}
