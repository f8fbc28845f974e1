import { capitalizeName } from '@/base/helpers/capitals';
import { extractFirstName, getGivenNames } from '@/base/helpers/fhirPatient';
import { accountHolder } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

/** The name in the greeting. Until the profile has been read, it is taken from the account. */
export const accountHolderFirstName = (state: RootState) =>
  capitalizeName(
    getGivenNames(accountHolder(state)) || extractFirstName(state.userReducer.loggedInUser.name),
  );
