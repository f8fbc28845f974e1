import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import { getMaxQuantity } from './carts.ts';
import { getTitle } from './records.ts';

const maxQuantityText = (maxQuantity: number): LocalizedText => ({
  en: `We can send you ${maxQuantity} of these at most.`,
  ar: `الحد الأقصى للطلب من هذا المنتج: ${maxQuantity}.`,
});
const unavailableText: LocalizedText = {
  en: 'This product isn’t available right now.',
  ar: 'هذا المنتج غير متوفر حاليًا.',
};

/** The highest quantity of a product in the cart; 0 for products that aren't sold on their own. */
export function getMaxQuantityOf(call: VisitorCall, cartId: string, sku: string) {
  const product = getProductBySku(sku);
  return product && !product.cartFault && !product.powers ? getMaxQuantity(call, product, cartId) : 0;
}

/**
 * Why the cart takes no more of these products: the highest quantity is reached, or they aren't available. The text can only
 * leave out the names if the buyer has added a single product.
 */
export function describeShortage(
  call: VisitorCall,
  cartId: string,
  skus: string[],
  hasNames = true,
): LocalizedText {
  const texts = skus.map(sku => {
    const product = hasNames && getProductBySku(sku);
    const name = product && getTitle(product);
    const maxQuantity = getMaxQuantityOf(call, cartId, sku);
    const { en, ar } = maxQuantity ? maxQuantityText(maxQuantity) : unavailableText;
    return name ? { en: `${name.en}: ${en}`, ar: `${name.ar}: ${ar}` } : { en, ar };
  });
  return { en: texts.map(({ en }) => en).join(' '), ar: texts.map(({ ar }) => ar).join(' ') };
}
