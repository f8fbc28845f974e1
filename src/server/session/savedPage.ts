import type { NavigationState, PartialState } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';
import { restorableValues } from '@/base/navigation/useRestorableState';
import { nextBookingPatientId, activePatientId } from '@/base/store/patient';
import { processValues } from '@/base/store/singletons/processValues';
import type { DeliveryAddress } from '@/base/store/slices/preferences/places';
import { store } from '@/base/store/store';
import { canStayAfterSignIn } from './loginRoute';
import { containsFunction, toPageText } from './pageText';

type Screens = PartialState<NavigationState>;

export interface SavedScreens {
  screens: Screens;
  kept: ReturnType<typeof restorableValues>;
}

/** The page on which a session has ended, with the user's input. */
export interface SavedPage {
  /** The market and the app version in which the page was saved. */
  madeIn: string;
  /** The active patient, the patient of new bookings, and the delivery address. */
  patientId: string;
  bookingFor?: string;
  address: DeliveryAddress;
  /** The open screens and the user's input, as the text of `toPageText`. */
  left: string;
}

/** A saved page is only opened in the same market and version: others may not have the same screens. */
export const getMarketAndVersion = () => `${processValues.countryCode} ${processValues.appVersion}`;

/**
 * The screens that can be stored. If a screen has a function among its parameters, this screen and those above it are
 * left out.
 */
function getStorableScreens({ type, index = 0, routes }: NavigationState | Screens): Screens {
  const end = type === 'stack' ? routes.findIndex(({ params }) => containsFunction(params)) : -1;
  const storable = end < 0 ? routes : routes.slice(0, end);
  return {
    index: Math.min(index, storable.length - 1),
    // The parameters of a navigator only contain its first screen, but its state contains the current one.
    routes: storable.map(({ key, name, params, state }) =>
      state ? { key, name, state: getStorableScreens(state) } : { key, name, params },
    ),
  };
}

/**
 * The current page and those below it. Returns undefined on the splash screen and during the questions of a first
 * start.
 */
function readPage(): SavedPage | undefined {
  const state = navigationRef.isReady() && navigationRef.getRootState();
  if (!state) return undefined;
  const screens = getStorableScreens({ ...state, routes: state.routes.filter(canStayAfterSignIn) });
  if (!screens.routes.length) return undefined;
  const { userReducer } = store.getState();
  return {
    madeIn: getMarketAndVersion(),
    patientId: activePatientId(store.getState()),
    bookingFor: nextBookingPatientId(store.getState()),
    address: userReducer.epharmacyUserAddress,
    left: toPageText({ screens, kept: restorableValues() } satisfies SavedScreens),
  };
}

/** Like `readPage`, but a page that can't be stored is lost: the end of the session must not fail because of it. */
export function captureCurrentPage() {
  try {
    return readPage();
  } catch {
    return undefined;
  }
}
