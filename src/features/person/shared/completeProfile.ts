import { navigationRef } from '@/base/navigation/ref';
import { noAnswer } from '@/base/navigation/useAnswer';

interface Asked {
  /** The account holder, or a member. */
  userId?: string;
  referrer_page: string;
  isFromHomecare?: boolean;
}

/** Nobody buys before it is known who they are. Afterwards the page that asked for it lies in front again. */
export const completeProfile = (asked: Asked) =>
  navigationRef.navigate('VelmoHealthProfile', {
    ...asked,
    isFromBookAppointment: true,
    refreshWhenCompletedProfile: noAnswer,
  });
