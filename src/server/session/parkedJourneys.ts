import type { Field } from '@/base/store/fields';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { UserManager } from '@/base/store/singletons/userManager';
import { journeyFields } from '@/base/store/slices/preferences/journeys';
import { sessionCreators, sessionPart, type SessionData } from '@/base/store/slices/session';
import { userPreferencesPart, type UserPreferences } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { pendingJourney } from './journeys';
import { isLoginOverFirstPage } from './loginRoute';
import { captureCurrentPage, type SavedPage } from './savedPage';

interface Action {
  type: string;
  payload?: unknown;
}

/** Everything that can continue after a sign-in, as the actions that store it for its screens. */
const getJourneyActions = (session: SessionData, preferences: UserPreferences): Action[] => [
  sessionCreators.setGuestAppointment(session.guestAppointment),
  sessionCreators.setHomecareSlot(session.homecareSlotDetail),
  sessionCreators.setGuestRecordLogin(session.guestLogin),
  sessionCreators.setAppointmentSlotDetails(session.slotDetails),
  sessionCreators.setCachedPackageDetails(session.packageDetails),
  sessionCreators.setNotifiableSKUForStock(session.notifiableSkuForStock),
  sessionCreators.setDodAppointmentDetails(session.dodDetails),
  ...Object.entries<Field>(journeyFields).map(([name, { sets = {}, on = Object.values(sets) }]) => ({
    type: on[0]!,
    payload: preferences[name as keyof typeof journeyFields],
  })),
];

const isStarted = ({ payload }: Action) => Object.values(payload ?? {}).some(Boolean);

function getStartedJourneys() {
  const { app, userReducer } = store.getState();
  return getJourneyActions(app.AppReducer.userData, userReducer).filter(isStarted);
}

const dispatchAll = (actions: Action[]) => actions.forEach(action => store.dispatch(action));

/** Journeys and a page that are stored on this device until the user's next sign-in. */
interface ParkedJourneys {
  journeys: Action[];
  /** The page on which the server has ended the session, or the phone has closed the app. */
  page?: SavedPage;
  /** The journeys of a closed app expire at this time. Later the user probably wants something else. */
  until?: number;
}

const MAX_AGE_MS = 30 * 60_000;
const getExpiryTime = () => Date.now() + MAX_AGE_MS;
const isExpired = ({ until = Infinity }: ParkedJourneys) => until < Date.now();

const neverStarted = { at: 0 };

/** When the guest last started a journey. The next start of the app can come days later, so the time is stored. */
export const lastJourneyStartPart: StatePart<typeof neverStarted> = {
  path: ['lastBegun'],
  initial: neverStarted,
  on: Object.fromEntries(
    [
      ...getJourneyActions(sessionPart.initial, userPreferencesPart.initial),
      // These actions fill the same field as `setGuestRecordLogin`.
      sessionCreators.setGuestAppointmentLogin(),
      sessionCreators.setGuestPaymentLogin(),
      sessionCreators.setGuestAddress(),
      sessionCreators.setGuestMyInsuranceLogin(),
    ].map(({ type }) => [
      type,
      (last: typeof neverStarted, action: Action) => (isStarted(action) ? { at: Date.now() } : last),
    ]),
  ),
  reset: resetOnLeave('account', neverStarted),
  vital: true,
};

const PARK_JOURNEYS = 'PARK_JOURNEYS';
const emptyJourneys: ParkedJourneys = { journeys: [] };
const park = (payload: ParkedJourneys) => store.dispatch({ type: PARK_JOURNEYS, payload });

export const parkedJourneysPart: StatePart<ParkedJourneys> = {
  path: ['parkedJourneys'],
  initial: emptyJourneys,
  on: { [PARK_JOURNEYS]: (_, { payload }: { payload: ParkedJourneys }) => payload },
  reset: resetOnLeave('account', emptyJourneys),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    parkedJourneys: ParkedJourneys;
    lastBegun: typeof neverStarted;
  }
}

/**
 * Ends all journeys that wait for a sign-in. With `areParked` they are stored together with the current page, and
 * continue at the same user's next sign-in.
 */
export function endJourneys(areParked: boolean) {
  const journeys = areParked ? getStartedJourneys() : [];
  // While the app starts, the current page is still the one of the last run.
  const page = areParked ? (captureCurrentPage() ?? takeParkedPage()) : undefined;
  park(journeys.length || page ? { journeys, page } : emptyJourneys);
  dispatchAll(getJourneyActions(sessionPart.initial, userPreferencesPart.initial));
}

/** Clears all journeys that wait for a sign-in, except for the package that the home screen still offers. */
function clearJourneys() {
  const { packageDetails } = store.getState().app.AppReducer.userData;
  dispatchAll(getJourneyActions({ ...sessionPart.initial, packageDetails }, userPreferencesPart.initial));
}

/** A guest has closed the sign-in. Without this, the next sign-in would open the screens of the abandoned journey. */
export function discardJourneys() {
  clearJourneys();
  UserManager.getInstance().setGuestDeeplinkData(null);
}

/**
 * If the last run has ended during a sign-in, this stores its journeys until the next sign-in. If the guest starts a
 * new journey before, the old ones are dropped. They expire some time after they were started, however late the app
 * starts.
 */
export function parkUnfinishedJourneys() {
  // The package stays in its field, because the home screen offers it once.
  const journeys = getStartedJourneys().filter(({ type }) => type !== 'SET_CACHED_PACKAGE_DETAILS');
  if (!journeys.length) return;
  park({ journeys, until: store.getState().lastBegun.at + MAX_AGE_MS });
  clearJourneys();
}

const isSignedIn = () => !!store.getState().userReducer.loggedInUser.userId;

/** Stores the current page for the next start of the app. */
export function parkPage() {
  const page = isSignedIn() ? captureCurrentPage() : undefined;
  if (page) park({ journeys: [], page, until: getExpiryTime() });
}

/** Returns the page that the last run has stored, and deletes it. */
export function takeParkedPage() {
  if (!isSignedIn()) return undefined;
  const parked = store.getState().parkedJourneys;
  if (parked !== emptyJourneys) park(emptyJourneys);
  return isExpired(parked) ? undefined : parked.page;
}

/**
 * Restores the journeys that were stored on this device, and returns the stored page. They are dropped if the guest has
 * started another journey since, or signs in from another page than the first one of a tab.
 */
export function restoreJourneys() {
  const parked = store.getState().parkedJourneys;
  const { journeys, page } = parked;
  park(emptyJourneys);
  if (isExpired(parked) || getStartedJourneys().length || pendingJourney() || !isLoginOverFirstPage())
    return undefined;
  dispatchAll(journeys);
  return page;
}
