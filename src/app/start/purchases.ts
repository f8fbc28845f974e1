/*
 * Ties the name of each payable kind of order to its texts and to a function that loads its
 * adapter. The text bundles are requested as soon as this module runs, but the adapter's module is
 * imported only when `loadAdapter` is called. Payments stored on devices refer to these keys, so a
 * renamed key no longer matches them.
 */
import type { PurchaseModule } from '@/features/payment/shared/purchases';
import { getTextBundles } from './texts/features';

/** Each kind of order that can be paid, by the name under which devices store its payments. */
export const purchases: Record<string, PurchaseModule> = {
  visit: {
    texts: getTextBundles('purchase:visit'),
    loadAdapter: async () => (await import('@/features/booking/checkout/logic/visitAdapter')).visitAdapter,
  },
  package: {
    texts: getTextBundles('purchase:package'),
    loadAdapter: async () =>
      (await import('@/features/packages/checkout/logic/clinicPackageAdapter')).clinicPackageAdapter,
  },
  partnerPackage: {
    texts: getTextBundles('purchase:partnerPackage'),
    loadAdapter: async () =>
      (await import('@/features/packages/partners/logic/partnerPackageAdapter')).partnerPackageAdapter,
  },
  order: {
    texts: getTextBundles('purchase:order'),
    loadAdapter: async () => (await import('@/features/pharmacy/checkout/logic/shopOrders')).shopOrders,
  },
  care: {
    texts: getTextBundles('purchase:care'),
    loadAdapter: async () => (await import('@/features/homecare/checkout/logic/careVisits')).careVisits,
  },
};
