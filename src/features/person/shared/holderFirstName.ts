import { extractFirstName, givenNames } from '@/base/helpers/fhirPatient';
import { accountHolder } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';

/** By which the account holder is greeted. Until the profile is known, the account's own name has to do. */
export const holderFirstName = (state: RootState) =>
  givenNames(accountHolder(state)) || extractFirstName(state.userReducer.loggedInUser.name);
