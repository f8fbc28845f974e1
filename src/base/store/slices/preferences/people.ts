import type { Field } from '../../fields';
import { emptyGuestUser, emptyLoggedInUser, createUserRepair } from '../user';

/** The people who use the app. */
export const peopleFields = {
  loggedInUser: {
    initial: emptyLoggedInUser,
    sets: { setLoggedInUserData: 'SET_LOGGED_IN_USER_DATA' },
    repair: createUserRepair(emptyLoggedInUser),
  },
  guestUser: {
    initial: emptyGuestUser,
    sets: { setGuestUserData: 'SET_GUEST_USER_DATA' },
    repair: createUserRepair(emptyGuestUser),
  },
} satisfies Record<string, Field>;
