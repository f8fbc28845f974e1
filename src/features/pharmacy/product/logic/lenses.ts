import type { CartLine } from '../../data/localCart';
import type { PharmacyProduct, ProductDetails, ProductVariant } from '../../data/types';

type WithVariants = Pick<ProductDetails, 'extensionAttributes'>;

/** The powers in which lenses are available. Empty for other products. */
export const getPowers = ({ extensionAttributes }: WithVariants) =>
  extensionAttributes?.groups?.find(({ code }) => code === 'power')?.options ?? [];

/** The lens with this power. */
export const getVarientInfo = (
  { extensionAttributes }: WithVariants,
  power: string,
): ProductVariant | undefined =>
  extensionAttributes?.variantData?.[0]?.variants.findLast(({ productData }) =>
    productData.customAttribute?.some(
      ({ attributeCode, value }) => attributeCode === 'power' && value === power,
    ),
  );

/** The lens with this power as a product, or the product itself if there is none. */
export function getLens(product: ProductDetails, power?: string): PharmacyProduct {
  const lens = power === undefined ? undefined : getVarientInfo(product, power)?.productData;
  return lens ? { ...lens, name: lens.name.localizedValue } : product;
}

/**
 * The cart lines for the power of each eye. If a power isn't available, the sku is empty: the cart then refuses all
 * lines, and doesn't add a lens for one eye only.
 */
export function toCartLines(product: WithVariants, powers: readonly string[], quantity = 1): CartLine[] {
  const quantities = new Map<string, number>();
  for (const power of powers) {
    const sku = getVarientInfo(product, power)?.sku ?? '';
    quantities.set(sku, (quantities.get(sku) ?? 0) + quantity);
  }
  return [...quantities].map(([sku, count]) => ({ sku, quantity: count }));
}

/** Returns the lines without the quantities of other lines. */
export const subtractLines = (lines: readonly CartLine[], linesToSubtract: readonly CartLine[]) =>
  lines
    .map(({ sku, quantity }) => ({
      sku,
      quantity: quantity - (linesToSubtract.find(line => line.sku === sku)?.quantity ?? 0),
    }))
    .filter(({ quantity }) => quantity > 0);
