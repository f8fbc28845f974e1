import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { createStack, type ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenProps } from '@/base/navigation/routes';
import { store } from '@/base/store/handle';
import { backButton } from '@/platform/backButton';
import { giveUpJourneys } from '@/server/session/parkedJourneys';
import { ZEKO, type LoginJourneyParams } from '../logic/journey';
import { LoginScreen } from './LoginScreen';
import { VerifyOTPScreen } from './VerifyOTPScreen';

/** The steps of the sign-in. The first gets the parameters with which the sign-in was opened. */
const steps = (opened?: object): ScreenEntry[] => [
  {
    name: 'LoginScreen',
    component: LoginScreen,
    initialParams: { ...ZEKO.mobileNumberScreen, ...opened } satisfies LoginJourneyParams,
  },
  {
    name: 'VerifyOTPScreen',
    // Loaded with the first step: everybody needs it next, and the network may be lost meanwhile.
    component: VerifyOTPScreen,
    initialParams: ZEKO.otpScreen,
  },
  {
    name: 'LastSocialLogin',
    screen: async () => (await import('./LastSocialLogin')).LastSocialLogin,
    initialParams: ZEKO.socialLoginScreen,
  },
  {
    name: 'LoginEmailWithOTP',
    screen: async () => (await import('./LoginEmailWithOTP')).LoginEmailWithOTP,
    initialParams: ZEKO.loginWithEmail,
  },
  {
    name: 'LoginEmailWithPassword',
    screen: async () => (await import('./LoginEmailWithPassword')).LoginEmailWithPassword,
    initialParams: ZEKO.loginWithEmail,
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
    initialParams: ZEKO.createPassword,
  },
  {
    name: 'ForgotPasswordEmailSent',
    screen: async () => (await import('./ForgotPasswordEmailSent')).ForgotPasswordEmailSent,
  },
  {
    name: 'RegisterScreen',
    screen: async () => (await import('./RegisterScreen')).RegisterScreen,
    initialParams: ZEKO.basicRegistrationScreen,
  },
];

const holdBackButton = () => backButton.on(() => true);

function endWithoutPerson() {
  if (!store.getState().userReducer.loggedInUser.userId) giveUpJourneys();
}

const withoutSwipe = (step: ScreenEntry): ScreenEntry => ({ ...step, options: { gestureEnabled: false } });

/**
 * The sign-in, from the mobile number to the session. The system's back button and swipe do nothing here: each step has
 * its own buttons for that.
 */
export function AuthStackNavigator({ route }: ScreenProps<'LoginSSO'>) {
  const [Steps] = useState(() => createStack(steps(route.params).map(withoutSwipe)));
  const navigation = useNavigation();
  useFocusEffect(holdBackButton);
  useEffect(() => navigation.addListener('beforeRemove', endWithoutPerson), []);
  return <Steps />;
}
