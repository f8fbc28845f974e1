import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useZone } from '@/features/places/shared/useZone';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { useQuery } from '@/server/network/useQuery';
import { stillSold, type WishList } from '../data/wishList';
import { readSavedProductsOnce } from '../shared/savedProducts';

/** What somebody has saved for later and can still buy. A guest has saved nothing. */
export function useWishList() {
  const { userId } = useSelector(signedInAccount);
  // What of it can be had depends on the place.
  const zone = useZone();
  const saved = useQuery(userId ? { userId, zone } : null, wanted => readSavedProductsOnce(wanted.zone));
  // Another screen may have changed it.
  useOnReturn(saved.refetch);
  // The list comes from the store, so that products saved on this screen appear at once.
  const { wishListItems } = useSelector(serviceDataReducerSelector);
  const data: WishList | undefined =
    userId && wishListItems ? { ...saved.data, items: wishListItems } : saved.data;
  return { userId, saved: { ...saved, data }, items: data ? stillSold(data.items) : [] };
}
