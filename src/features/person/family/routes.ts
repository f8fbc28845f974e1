import type { Patient } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ProfileCompleted } from '@/features/person/data/profileList';
import type { HospitalProfile } from '@/features/person/data/profiles';

/** Where somebody has begun to add a member, for analytics. */
export interface Origin {
  screenName?: string;
  pageType?: string;
  referrer_page?: string;
  doctorID?: string;
  doctorName?: string;
}

/** What a member is added for. Every step on the way hands it on. */
export interface AddedFrom {
  analyticsData?: Origin;
  /** It is for the choice of a person, who the new member is then. */
  fromSwitchProfile?: boolean;
  /** Goes on with the new member, and says so itself. */
  refreshWhenAddProfile?: ProfileCompleted;
  isFromBookingFlow?: boolean;
}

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
interface SuggestionsParams extends AddedFrom {
  response: { body: HospitalProfile[] };
  /** A relationship has to be told, and several people can be linked at once. */
  fromZekoFlow?: boolean;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    FamilyMemberView: { isFromQuickLink?: boolean } | undefined;
    FamilyMemberDetails: { userProfile: { resource: Patient } };
    AddEditFamilyMember: MemberFormParams | undefined;
    FamilyProfileSuggestions: SuggestionsParams;
    FamilyProfileFound: { profilesData: SuggestionsParams['response']; fromZekoFlow?: boolean };
  }
}

/** In the tab of the account. */
export const familyScreens: readonly ScreenEntry[] = [
  {
    name: 'FamilyMemberView',
    screen: async () => (await import('./screens/FamilyMemberView')).FamilyMemberView,
  },
];

export const memberScreens: readonly ScreenEntry[] = [
  {
    name: 'FamilyMemberDetails',
    screen: async () => (await import('./screens/FamilyMemberDetails')).FamilyMemberDetails,
  },
  {
    name: 'AddEditFamilyMember',
    screen: async () => (await import('./screens/AddEditFamilyMember')).AddEditFamilyMember,
  },
  {
    name: 'FamilyProfileSuggestions',
    screen: async () => (await import('./screens/FamilyProfileSuggestions')).FamilyProfileSuggestions,
  },
  {
    name: 'FamilyProfileFound',
    screen: async () => (await import('./screens/FamilyProfileFound')).FamilyProfileFound,
  },
];
