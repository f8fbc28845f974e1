import type { Patient } from 'fhir/r4';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { store } from '@/base/store/handle';
import { accountHolder } from '@/base/store/patient';

/**
 * The record with which the form for a new member begins: it has the account holder's contact data, address and
 * nationality.
 */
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
