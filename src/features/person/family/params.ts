import type { AddedFrom } from '../logic/addedFrom';
import type { Patient } from 'fhir/r4';
import type { HospitalProfile } from '@/features/person/data/profiles';

export interface MemberFormParams extends AddedFrom {
  /** The member to edit; without one a new member is added. */
  userProfile?: { resource: Patient };
  /** Opened to renew the member's expired document, of whatever kind. */
  isEmirateExpired?: boolean;
  /** Opened from the shop, in whose colour the button is. */
  IsFromEpharmacy?: boolean;
  /** Set when the code step leads back here, because the hospital has another document for this person. */
  title?: string;
  message?: string;
}

/** The hospital has found people under the account's mobile number. */
export interface SuggestionsParams extends AddedFrom {
  response: { body: HospitalProfile[] };
  /** Several people can be linked at once, each with a relationship. */
  fromZekoFlow?: boolean;
}
