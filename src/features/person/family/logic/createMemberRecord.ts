import type { Patient } from 'fhir/r4';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { accountHolder } from '@/base/store/patient';
import { store } from '@/base/store/store';

/**
 * Creates the record with which the form for a new member begins: with the account holder's home address, nationality,
 * and first contact of each kind. Further addresses and contacts may belong to an office.
 */
export function createMemberRecord(): Patient {
  const holder = accountHolder(store.getState());
  const nationality = getExtension(holder?.extension, 'nationality');
  return {
    resourceType: 'Patient',
    telecom: holder?.telecom?.filter(
      ({ system }, index, contacts) => contacts.findIndex(contact => contact.system === system) === index,
    ),
    address: holder?.address?.slice(0, 1),
    extension: nationality && withExtension([], 'nationality', nationality),
  };
}
