import { navigationRef } from '@/base/navigation/ref';
import { noScreenCallback } from '@/base/navigation/useScreenCallback';

interface Params {
  /** The account holder or a family member. */
  userId?: string;
  referrer_page: string;
  isFromHomecare?: boolean;
}

/** Asks for the identity document that is needed before buying. Afterwards the calling page is shown again. */
export const completeProfile = (params: Params) =>
  navigationRef.navigate('VelmoHealthProfile', {
    ...params,
    isFromBookAppointment: true,
    refreshWhenCompletedProfile: noScreenCallback,
  });
