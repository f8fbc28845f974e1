import type { NavigationState, PartialState } from '@react-navigation/native';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { giveBack, keptNow } from '@/base/navigation/useKept';
import { changeLoggedInUser } from '@/base/store/changeUser';
import { store } from '@/base/store/handle';
import { patientInUse } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import { UserManager } from '@/base/store/singletons/userManager';
import type { DeliveryAddress } from '@/base/store/slices/preferences/places';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { findZone } from '@/server/links/guest';
import { fromLeftText, holdsFunction, toLeftText } from './leftText';
import { isOwnScreen } from './loginRoute';
import type { ProfileEntry } from './profileEntry';
import { selectedUserOf } from './userRecord';

type Screens = PartialState<NavigationState>;

interface Left {
  screens: Screens;
  kept: ReturnType<typeof keptNow>;
}

/** Where the server has ended somebody's session, with what they had done there. */
export interface LeftPage {
  /** Another market, or another version of the application, may not know these screens. */
  madeIn: string;
  /** Whom it was for, and where things were to go. */
  patientId: string;
  address: DeliveryAddress;
  left: string;
}

const here = () => `${processValues.countryCode} ${processValues.appVersion}`;

/** Screens as they can be opened again. One that tells the screen below something can't be without it. */
function screensIn({ type, index = 0, routes }: NavigationState | Screens): Screens {
  const end = type === 'stack' ? routes.findIndex(({ params }) => holdsFunction(params)) : -1;
  const staying = end < 0 ? routes : routes.slice(0, end);
  return {
    index: Math.min(index, staying.length - 1),
    // What a navigator was opened with has led to where it stands.
    routes: staying.map(({ key, name, params, state }) =>
      state ? { key, name, state: screensIn(state) } : { key, name, params },
    ),
  };
}

/** The page on which somebody is now, and those below it. Nothing where they haven't got that far. */
function readPage(): LeftPage | undefined {
  const state = navigationRef.isReady() && navigationRef.getRootState();
  if (!state) return undefined;
  const screens = screensIn({ ...state, routes: state.routes.filter(isOwnScreen) });
  if (!screens.routes.length) return undefined;
  const { userReducer } = store.getState();
  return {
    madeIn: here(),
    patientId: patientInUse(store.getState()),
    address: userReducer.epharmacyUserAddress,
    left: toLeftText({ screens, kept: keptNow() } satisfies Left),
  };
}

/** The session ends in any case: a page that can't be written down is lost. */
export function pageNow() {
  try {
    return readPage();
  } catch {
    return undefined;
  }
}

/** Who comes back hasn't moved: otherwise it would be found out anew where they are. */
function sendThingsTo(address: DeliveryAddress) {
  const manager = UserManager.getInstance();
  manager.setLocationUpdateRequiredAfterLogin(false);
  manager.setLocationUpdateRequiredAfterLogout(false);
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  const [lat = '', long = ''] = address.latLong!.split(',');
  findZone({ lat, long }).catch(() => {
    // The market's own counts until another one is known.
  });
}

/** What opens it again; nothing when that isn't possible any more. */
export function wayBackTo({ madeIn, patientId, address, left }: LeftPage, profiles: ProfileEntry[]) {
  const patient = profiles.find(({ resource }) => resource.id === patientId);
  const { screens, kept } = fromLeftText(left) as Left;
  if (madeIn !== here() || !patient || !screens.routes.every(({ name }) => isRoute(name))) return undefined;
  return () => {
    const { userId } = store.getState().userReducer.loggedInUser;
    changeLoggedInUser(userId, { selectedUser: selectedUserOf(patient.resource) });
    if (address.latLong) sendThingsTo(address);
    giveBack(kept);
    navigationRef.reset(screens);
  };
}
