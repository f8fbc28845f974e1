import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { getLocalizedText } from '@/base/texts/text';
import { getInstantGpDoctor } from '@/features/doctors/data/instantDoctor';
import { errorToast, informationToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';
import { priceVisit } from '../../logic/priceVisit';
import { proposedBy } from '../../shared/soonestVisit';
import type { CheckoutParams } from './params';

/** Asks for the doctor who is free now for this patient. */
export async function askNextDoctor({ selectedProfile }: Pick<CheckoutParams, 'selectedProfile'>) {
  const { lat, long: lon } = store.getState().app.AppReducer.userData.userLocation;
  const status = getExtension(selectedProfile.resource.extension, 'status')?.toLowerCase();
  const params = { lat, lon, kycVerified: status === USER_PROFILE_STATUS.VERIFIED };
  return proposedBy(await sendRequest(getInstantGpDoctor, { params, showLoader: true }));
}

/**
 * The doctor is taken: returns the parameters for a checkout with the next doctor. Where nobody is free, whoever still looks
 * at the checkout (`isHere`) is led back to the beginning.
 */
export async function findNextDoctor(
  { selectedProfile }: CheckoutParams,
  isHere: () => boolean,
): Promise<CheckoutParams | undefined> {
  try {
    const next = await askNextDoctor({ selectedProfile });
    if (next) {
      const params = await priceVisit(next.visit, { profile: selectedProfile, isInstantGP: true });
      informationToast(getLocalizedText('Checkout.DODDoctorChangeError'));
      return params;
    }
    informationToast(getLocalizedText('ConfirmBooking.slotNotAvailableTitleInstaGP'));
    if (isHere())
      navigationRef.navigate('InformationView', { profileId: selectedProfile.resource.id }, { pop: true });
  } catch {
    errorToast(undefined);
  }
  return undefined;
}
