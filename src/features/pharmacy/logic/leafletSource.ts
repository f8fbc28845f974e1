import { UserManager } from '@/base/store/singletons/userManager';
import type { AnalyticsContext } from '../shared/analyticsContext';

/** The `initiation_source` of a product that was opened from the leaflet. */
export const LEAFLET_SOURCE = 'ipaper';

/** Remembers until the next order that the buyer has added this product from the leaflet. */
export function rememberLeafletProduct(sku: string, { initiation_source }: AnalyticsContext['page']) {
  if (initiation_source !== LEAFLET_SOURCE) return;
  const manager = UserManager.getInstance();
  manager.setIPaperItems({ ...manager.getIPaperItems(), [sku]: true });
}
