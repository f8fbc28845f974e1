import type { TextKey } from '@/base/texts/text';

/** Says where a reading comes from: the hospital, or somebody who has entered it. */
export const syncCheck = (syncStatus?: boolean): TextKey =>
  syncStatus ? 'HealthProfile.labSync' : 'HealthProfile.manualSync';
