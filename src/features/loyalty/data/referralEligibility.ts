import type { ProfileEntry } from '@/server/session/profileEntry';
import type { LoggedInUser } from '@/base/store/slices/user';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { createSignalAction, emptySlot, type RequestState } from '@/base/store/signals';
import { getExtension } from '@/base/helpers/fhir';

type Eligibility = RequestState<{ referralEligibility: boolean }>;
const unknown: Eligibility = { ...emptySlot, data: undefined };

const toldBy = (profiles: readonly ProfileEntry[] = []): Eligibility => ({
  isFetching: false,
  finished: true,
  error: null,
  data: {
    referralEligibility: getExtension(profiles[0]?.resource.extension, 'referralEligibility') === true,
  },
});

/** Whether the account may invite others, as its profile list last said: a sign-in brings the first one. */
export const referralEligibilityPart: StatePart<Eligibility> = {
  path: ['velmocore', 'referralEligibility'],
  initial: unknown,
  on: {
    [createSignalAction('GET_PATIENT_PROFILE_LIST_API').SUCCESS]: (
      _,
      { data }: { data?: { entry?: ProfileEntry[] } },
    ) => toldBy(data?.entry),
    SET_LOGGED_IN_USER_DATA: (known, { payload }: { payload: LoggedInUser }) =>
      known.data || !payload.userProfileList.length ? known : toldBy(payload.userProfileList),
  },
  leave: resetOnLeave('account', unknown),
};

declare module '@/base/store/state' {
  interface CoreSlots {
    referralEligibility?: Eligibility;
  }
}
