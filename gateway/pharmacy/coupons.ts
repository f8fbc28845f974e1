import type { Words } from '../refusals.ts';

interface Coupon {
  code: string;
  description: Words;
  /** Of what the cart costs. */
  percent: number;
  from: number;
}

export const coupons: readonly Coupon[] = [
  {
    code: 'PELLIO10',
    description: { en: '10% off from 100 on', ar: 'خصم 10% ابتداءً من 100' },
    percent: 10,
    from: 100,
  },
  {
    code: 'FAMILY15',
    description: { en: '15% off from 300 on', ar: 'خصم 15% ابتداءً من 300' },
    percent: 15,
    from: 300,
  },
];

/** How much a coupon takes off. One for which the cart has become too small takes nothing. */
export function couponValue(code: string | undefined, total: number) {
  const coupon = coupons.find(known => known.code === code);
  return coupon && total >= coupon.from ? (total * coupon.percent) / 100 : 0;
}
