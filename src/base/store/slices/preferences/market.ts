import type { Field } from '../../fields';

const codeOrNone = (code: unknown) => (typeof code === 'string' ? code : null);

/** Where and in which language the application is used. */
export const marketFields = {
  storedLanguageCode: {
    initial: null as string | null,
    sets: { setReduxLanguageCode: 'SET_LANGUAGE_CODE' },
    mend: codeOrNone,
    owner: 'everyone',
  },
  storedCountryCode: {
    initial: null as string | null,
    sets: { setReduxCountryCode: 'SET_COUNTRY_CODE' },
    mend: codeOrNone,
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
