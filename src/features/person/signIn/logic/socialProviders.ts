import { LoginImages } from '@/base/pictures/loginImages';
import { providerNames } from '@/server/network/endpoints/loginService';

/** The names under which the login service lists the providers. */
export const SOCIAL_PROVIDERS = providerNames;

const appearances = {
  [SOCIAL_PROVIDERS.GOOGLE]: { icon: LoginImages.googleIcon, text: 'LoginFlow.google' },
  [SOCIAL_PROVIDERS.FACEBOOK]: { icon: LoginImages.facebookIcon, text: 'LoginFlow.facebook' },
  [SOCIAL_PROVIDERS.INSTAGRAM]: { icon: LoginImages.instagramIcon, text: 'LoginFlow.instagram' },
  [SOCIAL_PROVIDERS.UAE_PASS]: { icon: LoginImages.fingerPrintIcon, text: 'LoginFlow.uaePass' },
} as const;

/** The icon and the name of a provider, or undefined for an unknown provider. */
export const getProviderAppearance = (name?: string) =>
  (appearances as Record<string, (typeof appearances)[keyof typeof appearances] | undefined>)[name ?? ''];
