import { useSelector } from 'react-redux';
import {
  analyticsAddToWishlist,
  analyticsRemoveFromWishlist,
} from '@/base/analytics/events/pharmacyWishList';
import { bindToSession } from '@/base/helpers/sessionBound';
import { wishListMapSelector } from '@/server/network/commonService';
import { errorToast, successToast } from '@/server/network/toasts';
import type { PharmacyProduct } from '../data/types';
import { useWishList } from '../logic/useWishList';
import { wantedMarks } from '../logic/wanted';
import { leaveWish } from './leftWishes';
import { keepProduct } from './savedProducts';
import type { AnalyticsContext } from './surroundings';

/** What somebody has saved for later, and how to save more. A guest signs in for it. */
export function useSavedProducts({ section, page }: AnalyticsContext) {
  const { userId } = useWishList();
  const { data } = useSelector(wishListMapSelector);
  const wanted = wantedMarks.useAll();
  const isSaved = ({ sku }: PharmacyProduct) => !!userId && (wanted[sku] ?? sku in data);

  async function change(product: PharmacyProduct) {
    const { sku } = product;
    if (!userId) return leaveWish(sku, 'keep');
    const isKept = !isSaved(product);
    await wantedMarks.during(sku, isKept, async () => {
      try {
        successToast(await bindToSession(keepProduct(sku, isKept)));
        const { screen_name, page_type, pellio_category } = page;
        const report = isKept ? analyticsAddToWishlist : analyticsRemoveFromWishlist;
        // These events take over whatever they are given.
        report(section, product, { screen_name, page_type, pellio_category });
      } catch (error) {
        errorToast(error);
      }
    });
  }
  return { isSaved, change: (product: PharmacyProduct): void => void change(product) };
}
export type SavedProducts = ReturnType<typeof useSavedProducts>;
