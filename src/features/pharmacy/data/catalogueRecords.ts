import { removeNulls } from '@/base/helpers/removeNulls';
import { currentLanguage } from '@/base/texts/text';
import { firstPicture, type Asset } from './assets';
import type { PharmacyProduct, ProductDetails, ProductVariant } from './types';

/** A product in the catalogue's own format. */
export interface CatalogueProduct {
  id?: string | number;
  productId: string | number;
  sku: string;
  name: string;
  /** The first option of a lens is its power. */
  options?: { name: string }[];
  assets?: Asset[];
  /** The price before a discount, and the current one. */
  ogPriceWithTax: number;
  priceWithTax: number;
  currencyCode?: string;
  isBundled?: boolean;
  loyaltyPoints?: number;
  notifyMe?: boolean;
  badgeDetails?: PharmacyProduct['badgeDetails'];
  deliveryPromise?: {
    deliveryText?: string;
    deliverBy?: string;
    availableStock?: number;
    orderWithin?: string;
    isExpress?: boolean;
    isOutOfStock?: boolean;
    isLowStock?: boolean;
    isScheduled?: boolean;
  };
  customFields?: { isOpticalProduct?: boolean };
}

/** The fields that lenses and other products have in common. */
function factsOf(product: CatalogueProduct) {
  const { deliveryPromise: promise = {} } = product;
  return {
    productId: String(product.productId),
    sku: product.sku,
    price: product.ogPriceWithTax,
    isBundled: product.isBundled ?? false,
    small_image: firstPicture(product.assets) ?? '',
    availableStock: promise.availableStock,
    deliveryTextV2: promise.deliveryText,
    deliverByV2: promise.deliverBy,
  };
}

/** The colour in a lens's name: "Daily Lenses Hazel Brown 2 Pack" contains "Hazel Brown". */
const colourIn = (name: string) => /Lenses ([\w\s]+) \d/.exec(name)?.[1]?.trim() ?? '';

/** Converts the lenses of a product, one for each power, to the format of the product's page. */
export const convertVendureVariantsToLegacy = (variants: readonly CatalogueProduct[] = []) =>
  variants.map((variant): ProductVariant => {
    const { name, options, deliveryPromise: promise = {} } = variant;
    const isEnglish = currentLanguage() === 'en';
    const facts = factsOf(variant);
    const attribute = (attributeCode: string, value = '') => ({ attributeCode, value });
    return {
      productId: facts.productId,
      sku: facts.sku,
      productData: {
        ...facts,
        name: { en: isEnglish ? name : '', ar: isEnglish ? '' : name, localizedValue: name },
        customAttribute: [
          attribute('color', colourIn(name)),
          attribute('power', options?.[0]?.name),
          ...['small_image', 'thumbnail', 'image'].map(code => attribute(code, facts.small_image)),
        ],
        specialPrice: variant.priceWithTax,
        currency: variant.currencyCode ?? '',
        loyaltyPoints: variant.loyaltyPoints,
        notifyMe: variant.notifyMe,
        express: promise.isExpress,
        inStock: !promise.isOutOfStock,
        outOfStock: promise.isOutOfStock,
        lowStock: promise.isLowStock,
        isOpticalProduct: variant.customFields?.isOpticalProduct,
      },
    };
  });

/** Converts a product that is often bought with another one. The catalogue only returns those that are in stock. */
export const convertVendureFbtToOld = (product: CatalogueProduct, currency?: string) => ({
  ...factsOf(product),
  name: product.name,
  currency,
  quantity: product.deliveryPromise?.availableStock,
  special_price: product.priceWithTax,
  inStock: true,
  express_bool: product.deliveryPromise?.isExpress ?? false,
  badgeDetails: product.badgeDetails,
  isOpticalProduct: product.customFields?.isOpticalProduct ?? false,
});

/** The answer about one product. Its lenses and related products are still in the catalogue's own format. */
export interface CatalogueAnswer {
  body?: ProductDetails & {
    variants?: CatalogueProduct[];
    frequentlyBoughtTogether?: CatalogueProduct[];
  };
}

/**
 * Lenses are chosen by the name of their first option, the power. If some differ only in their base curve, colour or
 * pack size, the name contains all options of a lens.
 */
function withUniquePowers(lenses: readonly CatalogueProduct[]) {
  const powers = new Set(lenses.map(({ options }) => options![0]!.name));
  if (powers.size === lenses.length) return lenses;
  return lenses.map(lens => ({
    ...lens,
    options: [{ name: lens.options!.flatMap(({ name }) => name || []).join(' · ') }],
  }));
}

/** Converts the answer to the format of the product's page. */
export function pdpVendureWrapper({ body }: CatalogueAnswer): { body?: ProductDetails } {
  if (!body) return {};
  const { variants = [], frequentlyBoughtTogether, ...product } = removeNulls(body);
  const isOptical =
    product.productType === 'Optics' || variants.some(({ customFields }) => customFields?.isOpticalProduct);
  // Catalogues give other products variants too, and a lens case has one without an option.
  const lenses = isOptical ? withUniquePowers(variants.filter(({ options }) => options?.[0]?.name)) : [];
  return {
    body: {
      ...product,
      ...(lenses.length > 0 && {
        extensionAttributes: {
          groups: [
            { code: 'power', options: lenses.map(({ options }, id) => ({ id, value: options![0]!.name })) },
          ],
          variantData: [{ variants: convertVendureVariantsToLegacy(lenses) }],
        },
      }),
      ...(frequentlyBoughtTogether && {
        productLink: frequentlyBoughtTogether.map(other => convertVendureFbtToOld(other, product.currency)),
      }),
    },
  };
}
