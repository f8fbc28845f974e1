import { store } from '@/base/store/handle';
import type { Field } from '@/base/store/fields';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { journeyFields } from '@/base/store/slices/preferences/journeys';
import { pendingJourney } from './journeys';
import { pageNow, type LeftPage } from './leftPage';
import { isLoginOverNothing } from './loginRoute';
import { UserManager } from '@/base/store/singletons/userManager';
import { sessionCreators, sessionPart, type SessionData } from '@/base/store/slices/session';
import { userPreferencesPart, type UserPreferences } from '@/base/store/slices/userPreferences';

interface Action {
  type: string;
  payload?: unknown;
}

/** Everything that can go on after a sign-in, as the actions that store it where its screens look for it. */
const journeysIn = (session: SessionData, preferences: UserPreferences): Action[] => [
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

const isBegun = ({ payload }: Action) => Object.values(payload ?? {}).some(Boolean);

function begunJourneys() {
  const { app, userReducer } = store.getState();
  return journeysIn(app.AppReducer.userData, userReducer).filter(isBegun);
}

const dispatchAll = (actions: Action[]) => actions.forEach(action => store.dispatch(action));

/** What waits on this device for somebody's next sign-in. */
interface ParkedJourneys {
  journeys: Action[];
  /** The page on which the server has ended their session, or the phone the application. */
  page?: LeftPage;
  /** What the end of a run has left counts until then. Later somebody means something else. */
  until?: number;
}

const COUNTS_MS = 30 * 60_000;
const soon = () => Date.now() + COUNTS_MS;
const isOver = ({ until = Infinity }: ParkedJourneys) => until < Date.now();

const neverBegun = { at: 0 };

/** When something was last begun. The next start may come days later, and can't tell that otherwise. */
export const lastBegunPart: StatePart<typeof neverBegun> = {
  path: ['lastBegun'],
  initial: neverBegun,
  on: Object.fromEntries(
    [
      ...journeysIn(sessionPart.initial, userPreferencesPart.initial),
      // These are kept in the same place as `setGuestRecordLogin`.
      sessionCreators.setGuestAppointmentLogin(),
      sessionCreators.setGuestPaymentLogin(),
      sessionCreators.setGuestAddress(),
      sessionCreators.setGuestMyInsuranceLogin(),
    ].map(({ type }) => [
      type,
      (last: typeof neverBegun, action: Action) => (isBegun(action) ? { at: Date.now() } : last),
    ]),
  ),
  leave: resetOnLeave('account', neverBegun),
  vital: true,
};

const PARK_JOURNEYS = 'PARK_JOURNEYS';
const none: ParkedJourneys = { journeys: [] };
const park = (payload: ParkedJourneys) => store.dispatch({ type: PARK_JOURNEYS, payload });

export const parkedJourneysPart: StatePart<ParkedJourneys> = {
  path: ['parkedJourneys'],
  initial: none,
  on: { [PARK_JOURNEYS]: (_, { payload }: { payload: ParkedJourneys }) => payload },
  leave: resetOnLeave('account', none),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    parkedJourneys: ParkedJourneys;
    lastBegun: typeof neverBegun;
  }
}

/**
 * Ends all that waits for a sign-in. With `areKept` it goes on at the same person's next sign-in, on the page where
 * they are now.
 */
export function endJourneys(areKept: boolean) {
  const journeys = areKept ? begunJourneys() : [];
  // While the application starts, it is still the page of the last run.
  const page = areKept ? (pageNow() ?? takeParkedPage()) : undefined;
  park(journeys.length || page ? { journeys, page } : none);
  dispatchAll(journeysIn(sessionPart.initial, userPreferencesPart.initial));
}

/** Forgets what waits for a sign-in, except the package that the home still offers. */
function clearJourneys() {
  const { packageDetails } = store.getState().app.AppReducer.userData;
  dispatchAll(journeysIn({ ...sessionPart.initial, packageDetails }, userPreferencesPart.initial));
}

/** A guest closes the sign-in. What it was opened for is forgotten, or the next sign-in would lead there. */
export function giveUpJourneys() {
  clearJourneys();
  UserManager.getInstance().setGuestDeeplinkData(null);
}

/**
 * The last run has ended in the middle of a sign-in. What that was for waits, and gives way to whatever the guest
 * begins now. It counts from when it was begun, however late they open the application again.
 */
export function putJourneysAside() {
  // The package stays where it is: the home leads back to it, once.
  const journeys = begunJourneys().filter(({ type }) => type !== 'SET_CACHED_PACKAGE_DETAILS');
  if (!journeys.length) return;
  park({ journeys, until: store.getState().lastBegun.at + COUNTS_MS });
  clearJourneys();
}

const isSignedIn = () => !!store.getState().userReducer.loggedInUser.userId;

/** Writes down the page in front, which its account finds at the next start. */
export function parkPage() {
  const page = isSignedIn() ? pageNow() : undefined;
  if (page) park({ journeys: [], page, until: soon() });
}

/** The page that the end of the last run has left, once. */
export function takeParkedPage() {
  if (!isSignedIn()) return undefined;
  const parked = store.getState().parkedJourneys;
  if (parked !== none) park(none);
  return isOver(parked) ? undefined : parked.page;
}

/**
 * Brings back what somebody has left on this device, and returns the page on which they were. What they have begun
 * since as a guest, and a page from which they sign in now, take precedence.
 */
export function takeUpJourneys() {
  const parked = store.getState().parkedJourneys;
  const { journeys, page } = parked;
  park(none);
  if (isOver(parked) || begunJourneys().length || pendingJourney() || !isLoginOverNothing()) return undefined;
  dispatchAll(journeys);
  return page;
}
