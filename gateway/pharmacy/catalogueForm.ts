import type { productItem } from './records.ts';

type Item = ReturnType<typeof productItem>;

/** A product in the format of the catalogue service, which differs from that of the shop's other services. */
export const toCatalogueItem = (item: Item, power?: string) => ({
  id: item.productId,
  productId: item.productId,
  sku: item.sku,
  name: item.name,
  options: power ? [{ name: power }] : [],
  assets: [{ id: item.productId, source: item.small_image, position: 0 }],
  ogPriceWithTax: item.price,
  priceWithTax: item.specialPrice ?? item.price,
  currencyCode: item.currency,
  isBundled: item.isBundled,
  loyaltyPoints: item.loyaltyPoints,
  notifyMe: item.notifyMe,
  badgeDetails: item.badgeDetails,
  deliveryPromise: {
    deliverBy: item.deliverByV2,
    availableStock: item.availableStock,
    isExpress: item.express,
    isOutOfStock: item.outOfStock,
    isLowStock: item.lowStock,
  },
  customFields: { isOpticalProduct: item.isOpticalProduct },
});
