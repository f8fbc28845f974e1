import type { ProfileEntry } from '@/server/session/profileEntry';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import { createSignalAction, emptySlot, type RequestState } from '@/base/store/signals';
import { getExtension } from '@/base/helpers/fhir';

interface Profiles {
  entry?: ProfileEntry[];
}

const mayRefer = (answer?: Profiles) =>
  getExtension(answer?.entry?.[0]?.resource.extension, 'referralEligibility') === true;

type Eligibility = RequestState<{ referralEligibility: boolean }>;
const unknown: Eligibility = { ...emptySlot, data: undefined };

/** Whether the account may invite others, as its profile list last said. */
export const referralEligibilityPart: StatePart<Eligibility> = {
  path: ['velmocore', 'referralEligibility'],
  initial: unknown,
  on: {
    [createSignalAction('GET_PATIENT_PROFILE_LIST_API').SUCCESS]: (_, { data }: { data?: Profiles }) => ({
      isFetching: false,
      finished: true,
      error: null,
      data: { referralEligibility: mayRefer(data) },
    }),
  },
  leave: emptiedFor('account', unknown),
};

declare module '@/base/store/state' {
  interface CoreSlots {
    referralEligibility?: Eligibility;
  }
}
