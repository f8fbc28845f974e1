import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useZone } from '@/features/places/shared/useZone';
import { serviceDataReducerSelector } from '@/server/network/commonService';
import { useQuery } from '@/server/network/useQuery';
import { withoutDiscontinued, type WishList } from '../data/wishList';
import { readSavedProductsOnce } from '../shared/savedProducts';

/** The products that the user has saved for later and can still buy. For a guest there are none. */
export function useWishList() {
  const { userId } = useSelector(signedInAccount);
  // The delivery zone decides which of them are available.
  const zone = useZone();
  const savedQuery = useQuery(userId ? { userId, zone } : null, params => readSavedProductsOnce(params.zone));
  // Another screen may have changed the list.
  useOnReturn(savedQuery.refetch);
  // The list comes from the store, so that products saved on this screen appear immediately.
  const { wishListItems } = useSelector(serviceDataReducerSelector);
  const data: WishList | undefined =
    userId && wishListItems ? { ...savedQuery.data, items: wishListItems } : savedQuery.data;
  return { userId, query: { ...savedQuery, data }, items: data ? withoutDiscontinued(data.items) : [] };
}
