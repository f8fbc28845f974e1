import { useWishList } from '../logic/useWishList';

/** What somebody has saved and can still buy, for a row of it. */
export const useSavedRow = () => useWishList().items;
