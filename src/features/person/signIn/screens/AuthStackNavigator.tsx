import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenProps } from '@/base/navigation/routes';
import { store } from '@/base/store/store';
import { backButton } from '@/platform/backButton';
import { discardJourneys } from '@/server/session/parkedJourneys';
import { UaePassSheet } from '../components/UaePassSheet';
import { screenViews, type LoginJourneyParams } from '../logic/loginJourney';
import { LoginScreen } from './LoginScreen';
import { VerifyOTPScreen } from './VerifyOTPScreen';

/** The steps of the sign-in. The first step gets the parameters with which the sign-in was opened. */
const steps = (params?: object): ScreenEntry[] => [
  {
    name: 'LoginScreen',
    component: LoginScreen,
    initialParams: { ...screenViews.mobileNumberScreen, ...params } satisfies LoginJourneyParams,
  },
  {
    name: 'VerifyOTPScreen',
    // Loaded with the first step: every user needs this screen next, and the network may be lost by then.
    component: VerifyOTPScreen,
    initialParams: screenViews.otpScreen,
  },
  {
    name: 'LastSocialLogin',
    screen: async () => (await import('./LastSocialLogin')).LastSocialLogin,
    initialParams: screenViews.socialLoginScreen,
  },
  {
    name: 'LoginEmailWithOTP',
    screen: async () => (await import('./LoginEmailWithOTP')).LoginEmailWithOTP,
    initialParams: screenViews.loginWithEmail,
  },
  {
    name: 'LoginEmailWithPassword',
    screen: async () => (await import('./LoginEmailWithPassword')).LoginEmailWithPassword,
    initialParams: screenViews.loginWithEmail,
  },
  {
    name: 'CreatePassword',
    screen: async () => (await import('./CreatePassword')).CreatePassword,
  },
  {
    name: 'EmailMismatchVerification',
    screen: async () => (await import('./EmailMismatchVerification')).EmailMismatchVerification,
  },
  {
    name: 'CreateNewPassword',
    screen: async () => (await import('./CreateNewPassword')).CreateNewPassword,
    initialParams: screenViews.createPassword,
  },
  {
    name: 'ForgotPasswordEmailSent',
    screen: async () => (await import('./ForgotPasswordEmailSent')).ForgotPasswordEmailSent,
  },
  {
    name: 'RegisterScreen',
    screen: async () => (await import('./RegisterScreen')).RegisterScreen,
    initialParams: screenViews.basicRegistrationScreen,
  },
];

const disableBackButton = () => backButton.on(() => true);

function cancelIfNotSignedIn() {
  if (!store.getState().userReducer.loggedInUser.userId) discardJourneys();
}

const withoutSwipe = (step: ScreenEntry): ScreenEntry => ({ ...step, options: { gestureEnabled: false } });

/**
 * The sign-in, from the mobile number to the session. The system's back button and swipe do nothing here, since each
 * step has its own buttons.
 */
export function AuthStackNavigator({ route }: ScreenProps<'LoginSSO'>) {
  const [Steps] = useState(() => createStack(steps(route.params).map(withoutSwipe)));
  const navigation = useNavigation();
  useFocusEffect(disableBackButton);
  useEffect(() => navigation.addListener('beforeRemove', cancelIfNotSignedIn), []);
  return (
    <>
      <Steps />
      <UaePassSheet />
    </>
  );
}
