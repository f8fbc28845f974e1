/*
 * Describes the stored market settings, which all belong to `everyone`; both codes start as null
 * and share one repair function.
 */
import type { Field } from '../../fields';

/**
 * Checks the type only: 'en' stays, 7 or a record becomes null, and a string that is no known code
 * passes unchanged.
 */
const codeOrNull = (code: unknown) => (typeof code === 'string' ? code : null);

/** The country and the language in which the app is used. */
export const marketFields = {
  storedLanguageCode: {
    initial: null as string | null,
    sets: { setReduxLanguageCode: 'SET_LANGUAGE_CODE' },
    repair: codeOrNull,
    owner: 'everyone',
  },
  storedCountryCode: {
    initial: null as string | null,
    sets: { setReduxCountryCode: 'SET_COUNTRY_CODE' },
    repair: codeOrNull,
    owner: 'everyone',
  },
  defaultLandingHomePage: {
    isMixed: true,
    initial: true as unknown,
    sets: { setDefaultLandingHomePage: 'SET_DEFAULT_LANDING_HOME_PAGE' },
    owner: 'everyone',
  },
  isInsiderEnabled: { initial: true, on: ['SET_INSIDER_ENABLED'], owner: 'everyone' },
} satisfies Record<string, Field>;
