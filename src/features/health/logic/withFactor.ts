import { DONT_KNOW } from '@/base/constants/health';

/** "A+". The mark at its end keeps the sign behind the letter in Arabic too. A factor that nobody knows isn't written. */
export const withFactor = (group: string, factor?: string | null) =>
  factor && factor !== DONT_KNOW ? `${group}${factor}\u200E` : group;
