import type { Patient } from 'fhir/r4';
import type { HospitalProfile } from '@/features/person/data/profiles';
import type { AddMemberContext } from '../logic/addMemberContext';

export interface MemberFormParams extends AddMemberContext {
  /** The member to edit; without one a new member is added. */
  userProfile?: { resource: Patient };
  /** Opened to renew the member's expired document of any kind. */
  isEmirateExpired?: boolean;
  /** Opened from the shop: the button has the shop's colour. */
  IsFromEpharmacy?: boolean;
  /** Set if the code screen leads back here, because the hospital has another document for this person. */
  title?: string;
  message?: string;
}

/** The people whom the hospital has under the account's mobile number, and why the user adds a member. */
export interface SuggestionsParams extends AddMemberContext {
  response: { body: HospitalProfile[] };
  /** Whether several people can be linked at the same time, each with a relationship. */
  fromZekoFlow?: boolean;
}
