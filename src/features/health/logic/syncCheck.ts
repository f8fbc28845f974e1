import type { TextKey } from '@/base/texts/text';

/** The text that says where a reading comes from: from the hospital, or from a user who has entered it. */
export const syncCheck = (syncStatus?: boolean): TextKey =>
  syncStatus ? 'HealthProfile.labSync' : 'HealthProfile.manualSync';
