import type { Field } from '../../fields';
import { emptyGuestUser, emptyLoggedInUser, likeUser } from '../user';

/** Who uses the application. */
export const peopleFields = {
  loggedInUser: {
    initial: emptyLoggedInUser,
    sets: { setLoggedInUserData: 'SET_LOGGED_IN_USER_DATA' },
    mend: likeUser(emptyLoggedInUser),
  },
  guestUser: {
    initial: emptyGuestUser,
    sets: { setGuestUserData: 'SET_GUEST_USER_DATA' },
    mend: likeUser(emptyGuestUser),
  },
} satisfies Record<string, Field>;
