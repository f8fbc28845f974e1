/*
 * Connects the profile screens to the navigation. The declaration merges their parameter types
 * into the shared `Routes`, and the list pairs the same names with loaders, so a new screen needs
 * an entry in both.
 */
import type { ScreenEntry } from '@/base/navigation/createStack';
import type {
  CompleteProfileParams,
  EditOtpParams,
  CodeStepParams,
  IdentityConfirmationParams,
  ProfileStatusParams,
} from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    CompleteProfile: CompleteProfileParams | undefined;
    /** Set when the user was asked to change the e-mail address. Going back then opens the home. */
    ProfileDetails: { forceUpdateEmail?: boolean } | undefined;
    ProfileStatus: Partial<ProfileStatusParams> | undefined;
    /**
     * Neither code screen accepts `undefined`: both need `requestBody`, the profile that is saved
     * after the code.
     */
    EditOtpScreen: EditOtpParams;
    OTPContainer: CodeStepParams;
    VelmoHealthProfile: IdentityConfirmationParams | undefined;
  }
}

/**
 * A screen's module is imported when its loader runs, not with this list.
 */
export const profileScreens: readonly ScreenEntry[] = [
  {
    name: 'CompleteProfile',
    screen: async () => (await import('./screens/CompleteProfile')).CompleteProfile,
  },
  { name: 'ProfileDetails', screen: async () => (await import('./screens/ProfileDetails')).ProfileDetails },
  { name: 'ProfileStatus', screen: async () => (await import('./screens/ProfileStatus')).ProfileStatus },
  { name: 'EditOtpScreen', screen: async () => (await import('./screens/EditOtpScreen')).EditOtpScreen },
  { name: 'OTPContainer', screen: async () => (await import('./screens/OTPContainer')).OTPContainer },
  {
    name: 'VelmoHealthProfile',
    screen: async () => (await import('./screens/VelmoHealthProfile')).VelmoHealthProfile,
  },
];
