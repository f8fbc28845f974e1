import { useSelector } from 'react-redux';
import {
  analyticsAddToWishlist,
  analyticsRemoveFromWishlist,
} from '@/base/analytics/events/pharmacyWishList';
import { bindToSession } from '@/base/helpers/sessionBound';
import { wishListMapSelector } from '@/server/network/commonService';
import { errorToast, successToast } from '@/server/network/toasts';
import type { PharmacyProduct } from '../data/types';
import { pendingSaves } from '../logic/pendingChanges';
import { useWishList } from '../logic/useWishList';
import type { AnalyticsContext } from './analyticsContext';
import { signInForProduct } from './productJourney';
import { setProductSaved } from './savedProducts';

/** The user's saved products, and a function that saves or removes one. A guest has to sign in first. */
export function useSavedProducts({ section, page }: AnalyticsContext) {
  const { userId } = useWishList();
  const { data } = useSelector(wishListMapSelector);
  const pendingChanges = pendingSaves.useAllValues();
  const isSaved = ({ sku }: PharmacyProduct) => !!userId && (pendingChanges[sku] ?? sku in data);

  async function change(product: PharmacyProduct) {
    const { sku } = product;
    if (!userId) return signInForProduct(sku, 'keep');
    const shouldSave = !isSaved(product);
    await pendingSaves.whilePending(sku, shouldSave, async () => {
      try {
        successToast(await bindToSession(setProductSaved(sku, shouldSave)));
        const { screen_name, page_type, pellio_category } = page;
        const report = shouldSave ? analyticsAddToWishlist : analyticsRemoveFromWishlist;
        // These events report all fields that they get.
        report(section, product, { screen_name, page_type, pellio_category });
      } catch (error) {
        errorToast(error);
      }
    });
  }
  return { isSaved, change: (product: PharmacyProduct): void => void change(product) };
}
export type SavedProducts = ReturnType<typeof useSavedProducts>;
