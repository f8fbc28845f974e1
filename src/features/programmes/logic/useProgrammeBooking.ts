/*
 * Returns a mutation that goes from a press to the checkout: it calls `report`, requests a doctor
 * for the user's position, and navigates with the answer and the profile status. `report` runs
 * first, so it is called even if the request fails or the user leaves meanwhile.
 */
import { useNavigation } from '@react-navigation/native';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { MemberParams } from '../params';
import { useProfileStatus } from './useProfileStatus';

/** Finds the doctor who is available next, and opens the programme's checkout with this doctor. */
export function useProgrammeBooking({ isNewUser, condition }: MemberParams, report: () => void) {
  const navigation = useNavigation();
  const { userProfileStatus, isVerified } = useProfileStatus();
  const { lat, long } = useDistanceOrigin();
  return useMutation(async () => {
    report();
    // Until the profile status has loaded, `isVerified` is false, so an early press asks for a
    // doctor as an unverified user.
    const params = { lat, lon: long, kycVerified: isVerified };
    try {
      const doctorInformationData = await sendRequest(getInstantGpDoctor, { params, showLoader: true });
      // Continue only if the user is still on this screen.
      if (!navigation.isFocused()) return;
      navigation.navigate('CDMInstantGPCheckout', {
        userProfileStatus,
        doctorInformationData,
        newCDMUser: isNewUser,
        condition,
        instantGP: true,
        referrerPage: GA_EVENT_SCREEN_NAMES.CARE_PLAN,
      });
    } catch (error) {
      // The error ends here: the user sees a toast and stays on the screen, and the mutation
      // itself doesn't reject.
      errorToast(error);
    }
  });
}
