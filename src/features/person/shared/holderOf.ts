import { getSelectedProfileItem } from '@/base/helpers/fhirPatient';
import type { LoggedInUser } from '@/base/store/slices/user';

/** The account holder's own profile, whoever of the family is in use. */
export const holderOf = ({ userProfileList, primaryUserId }: LoggedInUser) =>
  getSelectedProfileItem(userProfileList, primaryUserId)?.resource;
