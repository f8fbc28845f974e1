import type { Patient } from 'fhir/r4';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { store } from '@/base/store/handle';
import { accountHolder } from '@/base/store/patient';

/** Somebody whom the account holder is about to add. At first they are taken to live with them and be reached like them. */
export function newMember(): Patient {
  const holder = accountHolder(store.getState());
  const nationality = getExtension(holder?.extension, 'nationality');
  return {
    resourceType: 'Patient',
    telecom: holder?.telecom,
    address: holder?.address,
    extension: nationality && withExtension([], 'nationality', nationality),
  };
}
