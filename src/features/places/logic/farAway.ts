import { FLAGSMITH_FLAGS, flagValue } from '@/base/helpers/flags';

const FAR_AWAY_M = 300;

/** Whether somebody stands so far from an address that they may want to have things brought elsewhere. */
export const isFarAway = (metres: number) =>
  metres >
  (flagValue<{ addressFarAwayInMetres?: number }>(FLAGSMITH_FLAGS.AE_APP_COMMON)?.addressFarAwayInMetres ??
    FAR_AWAY_M);
