import type { CartLine } from '../../data/localCart';
import type { ProductDetails, ProductVariant } from '../../data/types';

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

/** What goes into the cart for each eye's power. Without its lens the cart refuses all, rather than one eye alone. */
export function lensLines(product: Optical, powers: readonly string[], quantity = 1): CartLine[] {
  const quantities = new Map<string, number>();
  for (const power of powers) {
    const sku = getVarientInfo(product, power)?.sku ?? '';
    quantities.set(sku, (quantities.get(sku) ?? 0) + quantity);
  }
  return [...quantities].map(([sku, count]) => ({ sku, quantity: count }));
}
