import type { Patient } from 'fhir/r4';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { store } from '@/base/store/handle';

/** Somebody whom the account holder is about to add. At first they are taken to live with them and be reached like them. */
export function newMember(): Patient {
  const { userProfileList, primaryUserId } = store.getState().userReducer.loggedInUser;
  const holder = userProfileList.find(({ resource }) => resource.id === primaryUserId)?.resource;
  const nationality = getExtension(holder?.extension, 'nationality');
  return {
    resourceType: 'Patient',
    telecom: holder?.telecom,
    address: holder?.address,
    extension: nationality && withExtension([], 'nationality', nationality),
  };
}
