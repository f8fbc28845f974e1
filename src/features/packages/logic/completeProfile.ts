import { navigationRef } from '@/base/navigation/ref';

/** Nobody books before it is known who they are. Afterwards the page that asked for it lies in front again. */
export const completeProfile = (userId: string | undefined, referrer_page: string) =>
  navigationRef.navigate('VelmoHealthProfile', {
    userId,
    isFromBookAppointment: true,
    referrer_page,
    refreshWhenCompletedProfile: () => {},
  });
