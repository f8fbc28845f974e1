import { store } from '@/base/store/handle';
import type { Field } from '@/base/store/fields';
import { emptiedFor, type StatePart } from '@/base/store/parts';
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

/** What a person goes on with after signing in, as the actions that put it where the screens look for it. */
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

/** What is put aside for the person who has left it here. */
interface ParkedJourneys {
  journeys: Action[];
  /** The page on which the server has ended their session. */
  page?: LeftPage;
}

const PARK_JOURNEYS = 'PARK_JOURNEYS';
const none: ParkedJourneys = { journeys: [] };
const park = (payload: ParkedJourneys) => store.dispatch({ type: PARK_JOURNEYS, payload });

export const parkedJourneysPart: StatePart<ParkedJourneys> = {
  path: ['parkedJourneys'],
  initial: none,
  on: { [PARK_JOURNEYS]: (_, { payload }: { payload: ParkedJourneys }) => payload },
  leave: emptiedFor('account', none),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    parkedJourneys: ParkedJourneys;
  }
}

/** Ends all journeys. Those that are kept go on at the person's next sign-in, on the page where they are now. */
export function endJourneys(areKept: boolean) {
  const journeys = areKept ? begunJourneys() : [];
  const page = areKept ? pageNow() : undefined;
  park(journeys.length || page ? { journeys, page } : none);
  dispatchAll(journeysIn(sessionPart.initial, userPreferencesPart.initial));
}

/** Nothing waits for a sign-in any more. Only a package is still offered at home. */
function clearJourneys() {
  const { packageDetails } = store.getState().app.AppReducer.userData;
  dispatchAll(journeysIn({ ...sessionPart.initial, packageDetails }, userPreferencesPart.initial));
}

/**
 * A guest leaves the sign-in as one. What it was for is given up, or the next sign-in would lead there instead of to what
 * that one is for.
 */
export function giveUpJourneys() {
  clearJourneys();
  UserManager.getInstance().setGuestDeeplinkData(null);
}

/** The phone has closed the application in the middle of a sign-in. What it was for waits behind what is begun now. */
export function putJourneysAside() {
  const journeys = begunJourneys();
  if (!journeys.length) return;
  park({ journeys });
  clearJourneys();
}

/**
 * Brings back what the person has left here, and gives the page on which they were. What a guest has begun since counts
 * more, and so does the page on which they sign in now.
 */
export function takeUpJourneys() {
  const { journeys, page } = store.getState().parkedJourneys;
  park(none);
  if (begunJourneys().length || pendingJourney() || !isLoginOverNothing()) return undefined;
  dispatchAll(journeys);
  return page;
}
