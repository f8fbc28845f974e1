import type { CartLine } from '../../data/localCart';
import type { PharmacyProduct, ProductDetails, ProductVariant } from '../../data/types';

type Optical = Pick<ProductDetails, 'extensionAttributes'>;

/** The powers in which lenses come; none for anything else. */
export const powersOf = ({ extensionAttributes }: Optical) =>
  extensionAttributes?.groups?.find(({ code }) => code === 'power')?.options ?? [];

/** The lens of one power. */
export const getVarientInfo = ({ extensionAttributes }: Optical, power: string): ProductVariant | undefined =>
  extensionAttributes?.variantData?.[0]?.variants.findLast(({ productData }) =>
    productData.customAttribute?.some(
      ({ attributeCode, value }) => attributeCode === 'power' && value === power,
    ),
  );

/** The lens of one power as a product. If there is none, the product itself. */
export function lensFor(product: ProductDetails, power?: string): PharmacyProduct {
  const lens = power === undefined ? undefined : getVarientInfo(product, power)?.productData;
  return lens ? { ...lens, name: lens.name.localizedValue } : product;
}

/**
 * The cart lines for the power of each eye. Without a lens the sku is empty, and the cart refuses all, rather than one
 * eye alone.
 */
export function lensLines(product: Optical, powers: readonly string[], quantity = 1): CartLine[] {
  const quantities = new Map<string, number>();
  for (const power of powers) {
    const sku = getVarientInfo(product, power)?.sku ?? '';
    quantities.set(sku, (quantities.get(sku) ?? 0) + quantity);
  }
  return [...quantities].map(([sku, count]) => ({ sku, quantity: count }));
}

/** The lines without the quantities that are in the cart already. */
export const notYetInCart = (lines: readonly CartLine[], had: readonly CartLine[]) =>
  lines
    .map(({ sku, quantity }) => ({
      sku,
      quantity: quantity - (had.find(line => line.sku === sku)?.quantity ?? 0),
    }))
    .filter(({ quantity }) => quantity > 0);
