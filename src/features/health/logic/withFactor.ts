import { DONT_KNOW } from '@/base/constants/health';

/** "A+". An invisible mark at its end keeps the sign behind the letter in Arabic too. An unknown factor is left out. */
export const withFactor = (group: string, factor?: string | null) =>
  factor && factor !== DONT_KNOW ? `${group}${factor}\u200E` : group;
