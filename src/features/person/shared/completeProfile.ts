import { navigationRef } from '@/base/navigation/ref';
import { noScreenCallback } from '@/base/navigation/useScreenCallback';

interface Asked {
  /** The account holder, or a member. */
  userId?: string;
  referrer_page: string;
  isFromHomecare?: boolean;
}

/**
 * Asks for the identity document that is needed before buying. Afterwards the page that called this is in front again.
 */
export const completeProfile = (asked: Asked) =>
  navigationRef.navigate('VelmoHealthProfile', {
    ...asked,
    isFromBookAppointment: true,
    refreshWhenCompletedProfile: noScreenCallback,
  });
