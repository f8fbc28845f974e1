import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import {
  analyticsAddToWishlistHC,
  analyticsRemoveToWishlistHC,
} from '@/base/analytics/events/homecareWishList';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import type { HomecareItem, Place } from '../data/services';
import { addToWishHomecareList, removeFromWishHomecareList } from '../data/savedServices';
import { useVisitPlace } from './useVisitPlace';

/** Where somebody saves a service or removes it, for reports. */
export interface SavingPage {
  screenName: string;
  route: { name: string };
  /** Whether that is a list or the page of a service. */
  listing?: string;
  homecare?: true;
}

/**
 * Reads the saved services at home with `read`, and saves or removes one. A guest has none, and is asked to sign in
 * first.
 */
export function useSavedServices<Saved>(read: (place: Place) => Promise<Saved>, page: SavingPage) {
  const navigation = useNavigation();
  const { userId } = useSelector(loggedInUserSelector());
  const place = useVisitPlace();
  const saved = useRead(userId ? place : null, read);
  // Another screen may have changed them.
  useOnReturn(saved.readAgain);

  const change = useAct(async (item: HomecareItem, isSaved: boolean) => {
    if (!userId) {
      await signInWithBiometrics({ navigation, referrerPage: page.screenName });
      return false;
    }
    try {
      const params = { itemID: item.hisid };
      await ask(isSaved ? removeFromWishHomecareList : addToWishHomecareList, { params });
    } catch (error) {
      errorToast(error);
      return false;
    }
    saved.readAgain();
    successToast(
      getLocalizedText(
        isSaved ? 'ServiceAndPackage.itemremovedFromList' : 'ServiceAndPackage.saveItForLaterMsg',
      ),
    );
    const title = item.title || item.name;
    const report = isSaved ? analyticsRemoveToWishlistHC : analyticsAddToWishlistHC;
    report({ ...item, ...page, route: { ...page.route, params: { title } } });
    return true;
  });

  return {
    isGuest: !userId,
    saved,
    /** Resolves to whether it has worked. */
    change: async (item: HomecareItem, isSaved: boolean) => (await change.run(item, isSaved)) === true,
  };
}
