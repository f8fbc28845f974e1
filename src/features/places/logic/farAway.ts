import { FLAGSMITH_FLAGS, flagValue } from '@/base/helpers/flags';

const FAR_AWAY_M = 300;

/** Whether the user is so far from an address that another one may be better for the delivery. */
export const isFarAway = (metres: number) =>
  metres >
  (flagValue<{ addressFarAwayInMetres?: number }>(FLAGSMITH_FLAGS.AE_APP_COMMON)?.addressFarAwayInMetres ??
    FAR_AWAY_M);
