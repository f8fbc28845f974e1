import { stillSold } from '../data/wishList';
import { useWishList } from '../logic/useWishList';

/** What somebody has saved and can still buy, for a row of it. */
export function useSavedRow() {
  const { saved } = useWishList();
  return saved.data ? stillSold(saved.data) : [];
}
