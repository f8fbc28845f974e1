import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import { mostOf } from './carts.ts';
import { titleOf } from './records.ts';

const atMost = (most: number): Words => ({
  en: `We can send you ${most} of these at most.`,
  ar: `الحد الأقصى للطلب من هذا المنتج: ${most}.`,
});
const none: Words = { en: 'This product isn’t available right now.', ar: 'هذا المنتج غير متوفر حاليًا.' };

/** How many of a product the cart can have; none of what isn't sold by itself. */
export function mostCalled(call: VisitorCall, cartId: string, sku: string) {
  const ware = wareCalled(sku);
  return ware && !ware.trial && !ware.powers ? mostOf(call, ware, cartId) : 0;
}

/**
 * Why the cart takes no more of these: it has all that it may, or there are none. Only whoever has asked for a single
 * product knows which is meant.
 */
export function shortageOf(call: VisitorCall, cartId: string, skus: string[], isNamed = true): Words {
  const told = skus.map(sku => {
    const ware = isNamed && wareCalled(sku);
    const name = ware && titleOf(ware);
    const most = mostCalled(call, cartId, sku);
    const { en, ar } = most ? atMost(most) : none;
    return name ? { en: `${name.en}: ${en}`, ar: `${name.ar}: ${ar}` } : { en, ar };
  });
  return { en: told.map(({ en }) => en).join(' '), ar: told.map(({ ar }) => ar).join(' ') };
}
