import { DONT_KNOW } from '@/base/constants/health';

/**
 * Formats a blood group with its rhesus factor, such as "A+". An invisible mark at the end keeps the sign after the
 * letter in Arabic, too. An unknown factor is left out.
 */
export const formatBloodGroup = (group: string, factor?: string | null) =>
  factor && factor !== DONT_KNOW ? `${group}${factor}\u200E` : group;
