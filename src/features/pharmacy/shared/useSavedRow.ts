import { useWishList } from '../logic/useWishList';

/** The saved products that the user can still buy. */
export const useSavedRow = () => useWishList().items;
