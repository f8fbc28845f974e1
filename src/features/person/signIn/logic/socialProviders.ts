import { providerNames } from '@/server/network/endpoints/loginService';
import { LoginImages } from '@/base/pictures/loginImages';

/** The names under which the login service lists the providers. */
export const SOCIAL_PROVIDERS = providerNames;

const looks = {
  [SOCIAL_PROVIDERS.GOOGLE]: { icon: LoginImages.googleIcon, text: 'LoginFlow.google' },
  [SOCIAL_PROVIDERS.FACEBOOK]: { icon: LoginImages.facebookIcon, text: 'LoginFlow.facebook' },
  [SOCIAL_PROVIDERS.INSTAGRAM]: { icon: LoginImages.instagramIcon, text: 'LoginFlow.instagram' },
  [SOCIAL_PROVIDERS.UAE_PASS]: { icon: LoginImages.fingerPrintIcon, text: 'LoginFlow.uaePass' },
} as const;

/** Icon and name of a provider; nothing for one that isn't known. */
export const lookOfProvider = (name?: string) =>
  (looks as Record<string, (typeof looks)[keyof typeof looks] | undefined>)[name ?? ''];
