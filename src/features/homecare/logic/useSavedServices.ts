import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import {
  analyticsAddToWishlistHC,
  analyticsRemoveToWishlistHC,
} from '@/base/analytics/events/homecareWishList';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { afterSignIn } from '@/server/session/signedIn';
import { addToWishHomecareList, removeFromWishHomecareList } from '../data/savedServices';
import type { HomecareItem } from '../data/services';
import { useVisitCoordinates } from './useVisitCoordinates';

/** Where the user saves or removes a service, for analytics. */
export interface SavingPage {
  screenName: string;
  /** `title` is the title of a list. On other screens the reports contain the name of the service. */
  route: { name: string; params?: { title?: string } };
  /** Whether the screen is a list or shows a single service. */
  listing?: string;
  homecare?: true;
}

let cancelPendingSave = () => {};

/** Runs the action of a guest once they have signed in for it. */
function runAfterSignIn(action: () => void) {
  cancelPendingSave();
  cancelPendingSave = afterSignIn(() => {
    cancelPendingSave();
    action();
  });
}

/**
 * Reads the saved services at home with `readSaved`, and saves or removes services. A guest has none, and is asked to
 * sign in first.
 */
export function useSavedServices<Saved>(
  readSaved: (place: Coordinates) => Promise<Saved>,
  context: SavingPage,
) {
  const navigation = useNavigation();
  const { userId } = useSelector(signedInAccount);
  const place = useVisitCoordinates();
  const saved = useQuery(userId ? place : null, readSaved);
  useOnReturn(() => {
    // The guest has come back from the sign-in. The next sign-in may be for something else.
    if (!userId) cancelPendingSave();
    // Another screen may have changed the saved services.
    saved.refetch();
  });

  async function save(item: HomecareItem, isSaved: boolean, onSuccess?: () => unknown) {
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
    const title = context.route.params?.title || item.title || item.name;
    const report = isSaved ? analyticsRemoveToWishlistHC : analyticsAddToWishlistHC;
    report({ ...item, ...context, route: { ...context.route, params: { title } } });
    await onSuccess?.();
  }

  const change = useMutation(async (...args: Parameters<typeof save>) => {
    if (userId) return save(...args);
    runAfterSignIn(() => void save(...args));
    await signInWithBiometrics({ navigation, referrerPage: context.screenName });
  });

  return {
    isGuest: !userId,
    saved,
    /** `onSuccess` is called once the change has worked. */
    change: (...args: Parameters<typeof save>) => change.mutateAsync(...args),
  };
}
