import type { NavigationState, PartialState } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { restorableValues } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { nextBookingPatientId, activePatientId } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import type { DeliveryAddress } from '@/base/store/slices/preferences/places';
import { holdsFunction, toLeftText } from './leftText';
import { isOwnScreen } from './loginRoute';

type Screens = PartialState<NavigationState>;

export interface Left {
  screens: Screens;
  kept: ReturnType<typeof restorableValues>;
}

/** Where the server has ended somebody's session, with what they had done there. */
export interface LeftPage {
  madeIn: string;
  /** Who was in use, for whom bookings began, and where things were to go. */
  patientId: string;
  bookingFor?: string;
  address: DeliveryAddress;
  left: string;
}

/** Another market, or another version of the application, may not know the screens of this one. */
export const madeHere = () => `${processValues.countryCode} ${processValues.appVersion}`;

/**
 * The screens that can be opened again. A function among a screen's parameters can't be stored: that screen is left
 * out, with those above it.
 */
function screensIn({ type, index = 0, routes }: NavigationState | Screens): Screens {
  const end = type === 'stack' ? routes.findIndex(({ params }) => holdsFunction(params)) : -1;
  const staying = end < 0 ? routes : routes.slice(0, end);
  return {
    index: Math.min(index, staying.length - 1),
    // A navigator's parameters only say where it began; its state says where it is now.
    routes: staying.map(({ key, name, params, state }) =>
      state ? { key, name, state: screensIn(state) } : { key, name, params },
    ),
  };
}

/** The page on which somebody is now, and those below it. Nothing during the splash and the first questions. */
function readPage(): LeftPage | undefined {
  const state = navigationRef.isReady() && navigationRef.getRootState();
  if (!state) return undefined;
  const screens = screensIn({ ...state, routes: state.routes.filter(isOwnScreen) });
  if (!screens.routes.length) return undefined;
  const { userReducer } = store.getState();
  return {
    madeIn: madeHere(),
    patientId: activePatientId(store.getState()),
    bookingFor: nextBookingPatientId(store.getState()),
    address: userReducer.epharmacyUserAddress,
    left: toLeftText({ screens, kept: restorableValues() } satisfies Left),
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
