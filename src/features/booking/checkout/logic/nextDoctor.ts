import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, informationToast } from '@/server/network/toasts';
import { priceVisit } from '../../logic/priceVisit';
import { findProposedDoctor } from '../../shared/soonestVisit';
import type { CheckoutParams } from './params';

/** Finds the doctor who can see this patient now. */
export async function fetchNextDoctor({ selectedProfile }: Pick<CheckoutParams, 'selectedProfile'>) {
  const { lat, long: lon } = store.getState().app.AppReducer.userData.userLocation;
  const status = getExtension(selectedProfile.resource.extension, 'status')?.toLowerCase();
  const params = { lat, lon, kycVerified: status === USER_PROFILE_STATUS.VERIFIED };
  return findProposedDoctor(await sendRequest(getInstantGpDoctor, { params, showLoader: true }));
}

/**
 * Call this when the doctor is no longer free. Returns the parameters for a checkout with the next doctor. If no doctor
 * is free, users who are still on the checkout (`isOnCheckout`) return to the first screen.
 */
export async function findNextDoctor(
  { selectedProfile }: CheckoutParams,
  isOnCheckout: () => boolean,
): Promise<CheckoutParams | undefined> {
  try {
    const nextDoctor = await fetchNextDoctor({ selectedProfile });
    if (nextDoctor) {
      const params = await priceVisit(nextDoctor.visit, { profile: selectedProfile, isInstantGP: true });
      informationToast(getLocalizedText('Checkout.DODDoctorChangeError'));
      return params;
    }
    informationToast(getLocalizedText('ConfirmBooking.slotNotAvailableTitleInstaGP'));
    if (isOnCheckout())
      navigationRef.navigate('InformationView', { profileId: selectedProfile.resource.id }, { pop: true });
  } catch {
    errorToast(undefined);
  }
  return undefined;
}
