import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { useRead } from '@/server/network/useRead';
import { stillSold, type WishList } from '../data/wishList';
import { readSaved } from '../shared/savedProducts';

/** What somebody has saved for later and can still buy. A guest has saved nothing. */
export function useWishList() {
  const { userId } = useSelector(loggedInUserSelector());
  // What is on the screen stays there.
  const saved = useRead(userId || null, (_, last?: WishList) =>
    readSaved().catch(error => last ?? Promise.reject(error)),
  );
  // Another screen may have changed it.
  useOnReturn(saved.readAgain);
  // What is saved on this very screen comes to the list at once.
  const { wishListItems } = useSelector(serviceDataReducerSelector);
  const items = saved.data ? stillSold(wishListItems ?? saved.data.items) : [];
  return { userId, saved, items };
}
