import type { PurchaseModule } from '@/features/payment/shared/purchases';
import { textsOf } from './texts/features';

/** Each kind of thing that can be bought, by the name under which devices keep its payments. */
export const purchases: Record<string, PurchaseModule> = {
  visit: {
    texts: textsOf('purchase:visit'),
    loadAdapter: async () => (await import('@/features/booking/checkout/logic/visitAdapter')).visitAdapter,
  },
  package: {
    texts: textsOf('purchase:package'),
    loadAdapter: async () => (await import('@/features/packages/checkout/logic/ownPackages')).ownPackages,
  },
  partnerPackage: {
    texts: textsOf('purchase:partnerPackage'),
    loadAdapter: async () => (await import('@/features/packages/partners/logic/partnerPackages')).partnerPackages,
  },
  order: {
    texts: textsOf('purchase:order'),
    loadAdapter: async () => (await import('@/features/pharmacy/checkout/logic/shopOrders')).shopOrders,
  },
  care: {
    texts: textsOf('purchase:care'),
    loadAdapter: async () => (await import('@/features/homecare/checkout/logic/careVisits')).careVisits,
  },
};
