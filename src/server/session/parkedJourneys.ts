import { store } from '@/base/store/handle';
import type { Field } from '@/base/store/fields';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import { journeyFields } from '@/base/store/slices/preferences/journeys';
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

const isBegun = ({ payload }: Action) => Object.keys(payload ?? {}).length > 0;

function begunJourneys() {
  const { app, userReducer } = store.getState();
  return journeysIn(app.AppReducer.userData, userReducer).filter(isBegun);
}

const dispatchAll = (actions: Action[]) => actions.forEach(action => store.dispatch(action));

/** Journeys put aside for the person who has left them here. */
interface ParkedJourneys {
  journeys: Action[];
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

/** Ends all journeys. Those that are kept go on at the person's next sign-in. */
export function endJourneys(areKept: boolean) {
  const journeys = areKept ? begunJourneys() : [];
  park(journeys.length ? { journeys } : none);
  dispatchAll(journeysIn(sessionPart.initial, userPreferencesPart.initial));
}

/**
 * A guest leaves the sign-in as one. What it was for is given up, or the next sign-in would lead there instead of to what
 * that one is for. Only a package is still offered at home.
 */
export function giveUpJourneys() {
  const { userData } = store.getState().app.AppReducer;
  const session = { ...sessionPart.initial, packageDetails: userData.packageDetails };
  dispatchAll(journeysIn(session, userPreferencesPart.initial));
  UserManager.getInstance().setGuestDeeplinkData(null);
}

/** Brings back what the person has left here. What a guest has begun since counts more. */
export function takeUpJourneys() {
  const { journeys } = store.getState().parkedJourneys;
  if (begunJourneys().length === 0) dispatchAll(journeys);
  park(none);
}
