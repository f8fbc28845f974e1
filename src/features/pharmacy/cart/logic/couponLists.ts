import type { Coupon } from '../../data/checkout';

const MAX_REFERRALS = 2;

/** Sorts the coupons into the lists of the coupon section. */
export function couponLists(coupons: readonly Coupon[] = []) {
  const allCoupons = coupons.filter(({ title }) => title);
  const referrals = allCoupons.filter(({ isReferral }) => isReferral);
  const others = allCoupons.filter(({ isReferral }) => !isReferral);
  const firstReferral = referrals.find(({ isApplicable }) => isApplicable);
  const fitting = others.filter(({ isApplicable }) => isApplicable);
  return {
    allCoupons,
    /** The coupons that fit the cart. Of the referral coupons, only the first is among them. */
    fitting: firstReferral ? [firstReferral, ...fitting] : fitting,
    referrals: referrals.slice(0, MAX_REFERRALS),
    /** How many more referral coupons are on the referral page. */
    moreReferrals: Math.max(0, referrals.length - MAX_REFERRALS),
    others,
  };
}

/** The first items of an HTML list with more than three; undefined for a shorter one. */
export function splitListItems(html = '') {
  const items = html.match(/<li>.*?<\/li>/g) ?? [];
  return items.length > 3 ? `<ul>${items.slice(0, 3).join('')}</ul>` : undefined;
}
