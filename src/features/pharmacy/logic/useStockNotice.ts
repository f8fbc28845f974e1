/*
 * Links a product's request for a back-in-stock notice to state kept outside React. The hook reads
 * from the UserManager singleton whether the product is already waiting, and reads it again on
 * each 'NotifiedForOOS' event. The mutation branches on the account: a guest goes to sign-in,
 * while a signed-in user's request is sent, confirmed and then logged.
 */
import { useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import { notifyButtonPressAnalytics } from '@/base/analytics/events/pharmacy';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '@/base/analytics/names/pharmacyNames';
import { signedInAccount } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { deviceEvents } from '@/platform/events';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { signInForProduct } from '../shared/productJourney';
import { requestStockNotice } from '../shared/savedProducts';

/**
 * Stays outside the hook to keep one identity: useSyncExternalStore subscribes again whenever it
 * receives a different function.
 */
const subscribe = (listener: () => void) => deviceEvents.on('NotifiedForOOS', listener);

/** Requests a notification for when a product is back in stock. A guest has to sign in first. */
export function useStockNotice({ sku, name }: PharmacyProduct, { page }: AnalyticsContext) {
  const { userId } = useSelector(signedInAccount);
  const isRequested = useSyncExternalStore(subscribe, () =>
    UserManager.getInstance().getWaitingStateForProduct(sku),
  );

  const request = useMutation(async () => {
    // Returns before the try block, so a guest gets no success toast and no analytics event.
    if (!userId) return signInForProduct(sku, 'notice');
    try {
      await requestStockNotice(sku);
      successToast(getLocalizedText('ProductDetail.notedNotification'));
      notifyButtonPressAnalytics({
        ...page,
        product_sku: sku,
        product_name: name,
        pellio_category: GA_LOG_EVENT_VELMO_CATEGORY.EPHARMACY,
      });
    } catch (error) {
      errorToast(error);
    }
  });
  return { isRequested, isPending: request.isPending, requestNotice: (): void => void request.mutateAsync() };
}
