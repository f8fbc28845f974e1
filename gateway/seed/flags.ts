import type { FlagSetting } from '../records.ts';

/** What is not listed is unset, so that the application's own defaults hold. */
export const flags = (): Record<string, FlagSetting> => ({
  dc_login_biometric: { enabled: true },
});
