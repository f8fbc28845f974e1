import type { AddedFrom } from '../logic/addedFrom';
import type { Patient } from 'fhir/r4';
import type { HospitalProfile } from '@/features/person/data/profiles';

export interface MemberFormParams extends AddedFrom {
  /** The member to edit. Without one somebody is added. */
  userProfile?: { resource: Patient };
  /** The member's expired Emirates ID is to be renewed. */
  isEmirateExpired?: boolean;
  /** Why the code step leads back here: the hospital knows another document. */
  title?: string;
  message?: string;
}

/** The hospital knows people by the account's number. */
export interface SuggestionsParams extends AddedFrom {
  response: { body: HospitalProfile[] };
  /** A relationship has to be told, and several people can be linked at once. */
  fromZekoFlow?: boolean;
}
