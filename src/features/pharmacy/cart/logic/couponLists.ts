import type { Coupon } from '../../data/checkout';

const MOST_REFERRALS = 2;

/** The coupons as they are shown: beside each other those that fit, and all of them in a sheet, friends' first. */
export function couponLists(coupons: readonly Coupon[] = []) {
  const known = coupons.filter(({ title }) => title);
  const referrals = known.filter(({ isReferral }) => isReferral);
  const others = known.filter(({ isReferral }) => !isReferral);
  const firstReferral = referrals.find(({ isApplicable }) => isApplicable);
  const fitting = others.filter(({ isApplicable }) => isApplicable);
  return {
    known,
    /** One from a friend is enough, and comes first. */
    fitting: firstReferral ? [firstReferral, ...fitting] : fitting,
    referrals: referrals.slice(0, MOST_REFERRALS),
    /** So many more stand on the page of invitations. */
    moreReferrals: Math.max(0, referrals.length - MOST_REFERRALS),
    others: [...fitting, ...others.filter(({ isApplicable }) => !isApplicable)],
  };
}

/** The first items of a list that is long, as HTML; nothing for one that can be read at a glance. */
export function splitListItems(html = '') {
  const items = html.match(/<li>.*?<\/li>/g) ?? [];
  return items.length > 3 ? `<ul>${items.slice(0, 3).join('')}</ul>` : undefined;
}
