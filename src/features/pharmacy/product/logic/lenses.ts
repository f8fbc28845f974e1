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

/** The same as a product; of a power that there is none of it is the lenses in general. */
export function lensFor(product: ProductDetails, power?: string): PharmacyProduct {
  const lens = power === undefined ? undefined : getVarientInfo(product, power)?.productData;
  return lens ? { ...lens, name: lens.name.localizedValue } : product;
}

/** What goes into the cart for each eye's power. Without its lens the cart refuses all, rather than one eye alone. */
export function lensLines(product: Optical, powers: readonly string[], quantity = 1): CartLine[] {
  const quantities = new Map<string, number>();
  for (const power of powers) {
    const sku = getVarientInfo(product, power)?.sku ?? '';
    quantities.set(sku, (quantities.get(sku) ?? 0) + quantity);
  }
  return [...quantities].map(([sku, count]) => ({ sku, quantity: count }));
}

/** What is still to be added where some of it is in the cart already. */
export const without = (lines: readonly CartLine[], had: readonly CartLine[]) =>
  lines
    .map(({ sku, quantity }) => ({
      sku,
      quantity: quantity - (had.find(line => line.sku === sku)?.quantity ?? 0),
    }))
    .filter(({ quantity }) => quantity > 0);
