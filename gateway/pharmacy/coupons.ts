import { formatAmount } from '../formatAmount.ts';
import type { Cart } from '../records.ts';
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { invitationCodes, invitationCoupon } from './invitations.ts';
import { roundToCents } from './money.ts';
import { isActive } from './orderState.ts';
import { currencyOf } from './records.ts';

interface Coupon {
  code: string;
  /** Without a description, the text names the discount and the minimum value. */
  description?: LocalizedText;
  terms: LocalizedText;
  /** The discount in percent. */
  percent?: number;
  /** The discount as an amount. */
  amount?: number;
  from: number;
  /** The coupon comes from an invitation: for the invited friend, or as a reward for the inviter. */
  isReferral?: boolean;
  hasEnded?: boolean;
  /** Why this person can't use the coupon. */
  fault?: LocalizedText;
}

const usualTerms: LocalizedText = {
  en: '<ul><li>Once for each person</li><li>Not for medicines on prescription</li></ul>',
  ar: '<ul><li>مرة واحدة لكل شخص</li><li>لا تشمل الأدوية التي تتطلب وصفة طبية</li></ul>',
};

export const coupons: readonly Coupon[] = [
  {
    code: 'PELLIO10',
    terms: usualTerms,
    percent: 10,
    from: 100,
  },
  {
    code: 'FAMILY15',
    terms: usualTerms,
    percent: 15,
    from: 300,
  },
  {
    code: 'SAVE10',
    description: { en: '10% off everything', ar: 'خصم 10% على جميع المنتجات' },
    terms: usualTerms,
    percent: 10,
    from: 1,
  },
  {
    code: 'REF20',
    description: { en: '20% off, from a friend', ar: 'خصم 20% هدية من صديق' },
    terms: usualTerms,
    percent: 20,
    from: 50,
    isReferral: true,
  },
  {
    code: 'SUMMER25',
    description: { en: '25% off all summer', ar: 'خصم 25% طوال الصيف' },
    terms: usualTerms,
    percent: 25,
    from: 1,
    hasEnded: true,
  },
];

/** The description of a coupon, with amounts in the currency of the market. */
export function describeCoupon(call: VisitorCall, { description, percent, from }: Coupon): LocalizedText {
  const minimum = formatAmount(from, currencyOf(call));
  return (
    description ?? {
      en: `${percent}% off orders from ${minimum.en}`,
      ar: `خصم ${percent}% على الطلبات من ${minimum.ar} فأكثر`,
    }
  );
}

const hasEnded = ({ state }: VisitorCall, { code, hasEnded: hasEndedAlready }: Coupon) =>
  hasEndedAlready || state.endedCoupons.includes(code);

/** Finds a public coupon, or one that comes from an invitation. */
function findCoupon(call: VisitorCall, code: string, cartId: string): Coupon | undefined {
  const publicCoupon = coupons.find(coupon => coupon.code === code);
  if (publicCoupon) return publicCoupon;
  const invitation = invitationCoupon(call, code, cartId);
  return invitation && { ...invitation, terms: usualTerms };
}

/** The coupons that are offered to this person. */
export const getOfferedCoupons = (call: VisitorCall, cartId: string) => [
  ...invitationCodes(call).flatMap(code => findCoupon(call, code!, cartId) ?? []),
  ...coupons.filter(coupon => !hasEnded(call, coupon)),
];

const unknownCoupon: LocalizedText = { en: 'There is no such coupon.', ar: 'هذه القسيمة غير موجودة.' };
const endedCoupon: LocalizedText = { en: 'This coupon has ended.', ar: 'انتهت صلاحية هذه القسيمة.' };
const usedCoupon: LocalizedText = {
  en: 'You have used this coupon already.',
  ar: 'استخدمت هذه القسيمة من قبل.',
};

/** Why a coupon can't be used for a cart of this value. Undefined if it can. */
export function getCouponFault(call: VisitorCall, { id, owner }: Cart, code: string, value: number) {
  const coupon = findCoupon(call, code, id);
  if (!coupon) return unknownCoupon;
  if (hasEnded(call, coupon)) return endedCoupon;
  const isUsed = call.state.placedOrders.some(
    order =>
      order.owner === owner &&
      order.coupon?.code === code &&
      order.cartId !== id &&
      isActive(call.state, order, call.now),
  );
  if (isUsed) return usedCoupon;
  const { from, fault } = coupon;
  if (fault) return fault;
  if (value >= from) return;
  const minimum = formatAmount(from, currencyOf(call));
  return {
    en: `Your cart has to come to ${minimum.en} at least.`,
    ar: `الحد الأدنى لقيمة السلة هو ${minimum.ar}.`,
  };
}

/** The discount from the cart's coupon. It is 0 if the coupon isn't valid any more. */
export function getCouponValue(call: VisitorCall, cart: Cart, value: number) {
  const coupon = cart.coupon && findCoupon(call, cart.coupon, cart.id);
  if (!coupon || getCouponFault(call, cart, coupon.code, value)) return 0;
  return coupon.amount ?? roundToCents((value * coupon.percent!) / 100);
}
