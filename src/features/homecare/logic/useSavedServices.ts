import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import {
  analyticsAddToWishlistHC,
  analyticsRemoveToWishlistHC,
} from '@/base/analytics/events/homecareWishList';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { afterSignIn } from '@/server/session/signedIn';
import type { Coordinates } from '@/platform/position';
import type { HomecareItem } from '../data/services';
import { addToWishHomecareList, removeFromWishHomecareList } from '../data/savedServices';
import { useVisitPlace } from './useVisitPlace';

/** Where somebody saves a service or removes it, for reports. */
export interface SavingPage {
  screenName: string;
  /** `title` is that of a list. Elsewhere reports contain the service's. */
  route: { name: string; params?: { title?: string } };
  /** Whether that is a list or the page of a service. */
  listing?: string;
  homecare?: true;
}

let forgetWish = () => {};

/** What a guest wants is done after the sign-in for it. */
function onceSignedIn(act: () => void) {
  forgetWish();
  forgetWish = afterSignIn(() => {
    forgetWish();
    act();
  });
}

/**
 * Reads the saved services at home with `read`, and saves or removes one. A guest has none, and is asked to sign in
 * first.
 */
export function useSavedServices<Saved>(read: (place: Coordinates) => Promise<Saved>, page: SavingPage) {
  const navigation = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const place = useVisitPlace();
  const saved = useQuery(userId ? place : null, read);
  useOnReturn(() => {
    // Somebody has gone back from the sign-in. The next one may be for something else.
    if (!userId) forgetWish();
    // Another screen may have changed them.
    saved.refetch();
  });

  async function save(item: HomecareItem, isSaved: boolean, then?: () => unknown) {
    try {
      const params = { itemID: item.hisid };
      await sendRequest(isSaved ? removeFromWishHomecareList : addToWishHomecareList, { params });
    } catch (error) {
      return errorToast(error);
    }
    saved.refetch();
    successToast(
      getLocalizedText(
        isSaved ? 'ServiceAndPackage.itemremovedFromList' : 'ServiceAndPackage.saveItForLaterMsg',
      ),
    );
    const title = page.route.params?.title || item.title || item.name;
    const report = isSaved ? analyticsRemoveToWishlistHC : analyticsAddToWishlistHC;
    report({ ...item, ...page, route: { ...page.route, params: { title } } });
    await then?.();
  }

  const change = useMutation(async (...wish: Parameters<typeof save>) => {
    if (userId) return save(...wish);
    onceSignedIn(() => void save(...wish));
    await signInWithBiometrics({ navigation, referrerPage: page.screenName });
  });

  return {
    isGuest: !userId,
    saved,
    /** `then` follows once that has worked. */
    change: (...wish: Parameters<typeof save>) => change.mutate(...wish),
  };
}
