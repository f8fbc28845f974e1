import type { Service } from './doors.ts';
import { biometrics } from './services/biometrics.ts';
import { cart } from './services/cart.ts';
import { contacts } from './services/contacts.ts';
import { content } from './services/content.ts';
import { emailLogin } from './services/emailLogin.ts';
import { environment } from './services/environment.ts';
import { family } from './services/family.ts';
import { featureFlags } from './services/featureFlags.ts';
import { identity } from './services/identity.ts';
import { identityCards } from './services/identityCards.ts';
import { lists } from './services/lists.ts';
import { loyalty } from './services/loyalty.ts';
import { passwordSettings } from './services/passwordSettings.ts';
import { patients } from './services/patients.ts';
import { phoneLogin } from './services/phoneLogin.ts';
import { places } from './services/places.ts';
import { providers } from './services/providers.ts';
import { referrals } from './services/referrals.ts';
import { registration } from './services/registration.ts';
import { settings } from './services/settings.ts';
import { splash } from './services/splash.ts';
import { support } from './services/support.ts';
import { website } from './services/website.ts';

/** Every family of addresses that the gateway answers. */
export const services: Service[] = [
  environment,
  featureFlags,
  phoneLogin,
  emailLogin,
  providers,
  registration,
  biometrics,
  passwordSettings,
  patients,
  family,
  contacts,
  identity,
  identityCards,
  support,
  settings,
  loyalty,
  referrals,
  lists,
  // Before the pages that share its address.
  splash,
  content,
  places,
  cart,
  website,
];
