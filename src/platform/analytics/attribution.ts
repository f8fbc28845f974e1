import { adjust } from './adjust';
import { createAnalyticsService } from './createAnalyticsService';

export type { AttributionEvent } from './adjust/types';

/** Adjust. It only runs on phones, and only in builds with a key (`PELLIO_ATTRIBUTION_KEY`). */
export const attribution = createAnalyticsService('attribution', adjust);
