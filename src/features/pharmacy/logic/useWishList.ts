import { useSelector } from 'react-redux';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getWishList } from '../data/wishList';

/** Which of the lists and carts it is, for whoever changes it. */
export const wishListKind = { cart_type: 'AE', wishlist_type: 'AE' };

/** The list of what somebody has saved for later. A guest has none. */
export function useWishList() {
  const { userId } = useSelector(loggedInUserSelector());
  const saved = useRead(userId || null, () =>
    ask(getWishList, {
      params: userZoneValueSendToAPIs({ userId, wishlist_type: 'AE' }, false, true, true),
    }),
  );
  // Another screen may have changed it.
  useOnReturn(saved.readAgain);
  return { userId, saved };
}
