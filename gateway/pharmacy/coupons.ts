import { amountCalled } from '../counted.ts';
import type { VisitorCall } from '../doors.ts';
import type { Cart } from '../records.ts';
import type { Words } from '../refusals.ts';
import { invitationCodes, invitationCoupon } from './invitations.ts';
import { isAlive } from './orderState.ts';
import { cents } from './money.ts';
import { currencyOf } from './records.ts';

interface Coupon {
  code: string;
  /** Without it, the text names the discount and the value from which it counts. */
  description?: Words;
  terms: Words;
  /** The discount in percent. */
  percent?: number;
  /** The discount as an amount. */
  amount?: number;
  from: number;
  /** It comes from an invitation: for the friend, or as a reward for whoever has invited them. */
  isReferral?: boolean;
  hasEnded?: boolean;
  /** Why it isn't for this person. */
  fault?: Words;
}

const usual: Words = {
  en: '<ul><li>Once for each person</li><li>Not for medicines on prescription</li></ul>',
  ar: '<ul><li>مرة واحدة لكل شخص</li><li>لا تشمل الأدوية التي تتطلب وصفة طبية</li></ul>',
};

export const coupons: readonly Coupon[] = [
  {
    code: 'PELLIO10',
    terms: usual,
    percent: 10,
    from: 100,
  },
  {
    code: 'FAMILY15',
    terms: usual,
    percent: 15,
    from: 300,
  },
  {
    code: 'SAVE10',
    description: { en: '10% off everything', ar: 'خصم 10% على جميع المنتجات' },
    terms: usual,
    percent: 10,
    from: 1,
  },
  {
    code: 'REF20',
    description: { en: '20% off, from a friend', ar: 'خصم 20% هدية من صديق' },
    terms: usual,
    percent: 20,
    from: 50,
    isReferral: true,
  },
  {
    code: 'SUMMER25',
    description: { en: '25% off all summer', ar: 'خصم 25% طوال الصيف' },
    terms: usual,
    percent: 25,
    from: 1,
    hasEnded: true,
  },
];

/** What a coupon brings, in the currency of the market. */
export function offerOfCoupon(call: VisitorCall, { description, percent, from }: Coupon): Words {
  const least = amountCalled(from, currencyOf(call));
  return (
    description ?? {
      en: `${percent}% off orders from ${least.en}`,
      ar: `خصم ${percent}% على الطلبات من ${least.ar} فأكثر`,
    }
  );
}

const hasEnded = ({ state }: VisitorCall, { code, hasEnded: isOver }: Coupon) =>
  isOver || state.endedCoupons.includes(code);

/** A coupon for everybody, or one that comes from an invitation. */
function couponCalled(call: VisitorCall, code: string, cartId: string): Coupon | undefined {
  const known = coupons.find(coupon => coupon.code === code);
  if (known) return known;
  const invited = invitationCoupon(call, code, cartId);
  return invited && { ...invited, terms: usual };
}

/** The coupons that are offered to the person. */
export const couponsNow = (call: VisitorCall, cartId: string) => [
  ...invitationCodes(call).flatMap(code => couponCalled(call, code!, cartId) ?? []),
  ...coupons.filter(coupon => !hasEnded(call, coupon)),
];

const unknown: Words = { en: 'There is no such coupon.', ar: 'هذه القسيمة غير موجودة.' };
const over: Words = { en: 'This coupon has ended.', ar: 'انتهت صلاحية هذه القسيمة.' };
const used: Words = { en: 'You have used this coupon already.', ar: 'استخدمت هذه القسيمة من قبل.' };

/** Why a coupon takes nothing off a cart of this value; nothing if it does. */
export function couponFault(call: VisitorCall, { id, owner }: Cart, code: string, value: number) {
  const coupon = couponCalled(call, code, id);
  if (!coupon) return unknown;
  if (hasEnded(call, coupon)) return over;
  const isUsed = call.state.placedOrders.some(
    order =>
      order.owner === owner &&
      order.coupon?.code === code &&
      order.cartId !== id &&
      isAlive(call.state, order, call.now),
  );
  if (isUsed) return used;
  const { from, fault } = coupon;
  if (fault) return fault;
  if (value >= from) return;
  const least = amountCalled(from, currencyOf(call));
  return {
    en: `Your cart has to come to ${least.en} at least.`,
    ar: `الحد الأدنى لقيمة السلة هو ${least.ar}.`,
  };
}

/** How much the cart's coupon takes off. One that no longer fits takes nothing. */
export function couponValue(call: VisitorCall, cart: Cart, value: number) {
  const coupon = cart.coupon && couponCalled(call, cart.coupon, cart.id);
  if (!coupon || couponFault(call, cart, coupon.code, value)) return 0;
  return coupon.amount ?? cents((value * coupon.percent!) / 100);
}
