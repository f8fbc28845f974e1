/*
 * Keeps in the store whether the first profile of the account carries the `referralEligibility`
 * extension. Two actions fill it: a successful read of the profile list replaces the value, while
 * the data of a signed-in user only fills a gap.
 */
import { getExtension } from '@/base/helpers/fhir';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { createSignalAction, emptySlot, type RequestState } from '@/base/store/signals';
import type { LoggedInUser } from '@/base/store/slices/user';
import type { ProfileEntry } from '@/server/session/profileEntry';

type Eligibility = RequestState<{ referralEligibility: boolean }>;
/**
 * Undefined `data` means "not known yet", which differs from a known `false`.
 */
const initialState: Eligibility = { ...emptySlot, data: undefined };

/**
 * Only the boolean `true` counts; a missing extension or the text "true" gives `false`.
 */
const getEligibility = (profiles: readonly ProfileEntry[] = []): Eligibility => ({
  isFetching: false,
  finished: true,
  error: null,
  data: {
    referralEligibility: getExtension(profiles[0]?.resource.extension, 'referralEligibility') === true,
  },
});

/**
 * Whether the account holder may invite friends, according to the latest list of profiles. A sign-in delivers the first
 * one.
 */
export const referralEligibilityPart: StatePart<Eligibility> = {
  path: ['velmocore', 'referralEligibility'],
  initial: initialState,
  on: {
    [createSignalAction('GET_PATIENT_PROFILE_LIST_API').SUCCESS]: (
      _,
      { data }: { data?: { entry?: ProfileEntry[] } },
    ) => getEligibility(data?.entry),
    // Keeps an existing answer, even a negative one, and ignores an empty list, which would
    // otherwise be stored as "not eligible".
    SET_LOGGED_IN_USER_DATA: (current, { payload }: { payload: LoggedInUser }) =>
      current.data || !payload.userProfileList.length ? current : getEligibility(payload.userProfileList),
  },
  reset: resetOnLeave('account', initialState),
};

declare module '@/base/store/state' {
  interface CoreSlots {
    referralEligibility?: Eligibility;
  }
}
