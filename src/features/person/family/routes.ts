/*
 * Registers the family screens twice: as types in the app's route map, with the parameters each
 * one takes, and as lists that pair a name with a loader. The names have to agree in both places.
 */
import type { Patient } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { MemberFormParams, SuggestionsParams } from './params';

/**
 * Merges into the Routes interface of that module. This affects type checking only and adds
 * nothing at run time.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    FamilyMemberView: { isFromQuickLink?: boolean } | undefined;
    FamilyMemberDetails: { userProfile: { resource: Patient } };
    /**
     * Without parameters the screen adds a new member.
     */
    AddEditFamilyMember: MemberFormParams | undefined;
    FamilyProfileSuggestions: SuggestionsParams;
    FamilyProfileFound: { profilesData: SuggestionsParams['response']; fromZekoFlow?: boolean };
  }
}

/** Screens in the tab of the account. */
export const familyScreens: readonly ScreenEntry[] = [
  {
    name: 'FamilyMemberView',
    // The dynamic import puts off loading the screen's code until the loader is called, and the
    // loader yields the component, not the module.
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
