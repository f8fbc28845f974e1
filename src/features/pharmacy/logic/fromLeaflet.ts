import { UserManager } from '@/base/store/singletons/userManager';
import type { AnalyticsContext } from '../shared/analyticsContext';

/** The source that the leaflet gives when it opens a product. */
export const LEAFLET = 'ipaper';

/** Remembers until the next order what has come into the cart from the leaflet. */
export function noteFromLeaflet(sku: string, { initiation_source }: AnalyticsContext['page']) {
  if (initiation_source !== LEAFLET) return;
  const manager = UserManager.getInstance();
  manager.setIPaperItems({ ...manager.getIPaperItems(), [sku]: true });
}
