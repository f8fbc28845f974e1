import { useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
} from '@/base/analytics/names/pharmacyNames';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { runInCartQueue } from '../../data/cartQueue';
import { cartQuantitySelector } from '../../data/localCart';
import type { OrderSummary } from '../../data/order';
import { reorder, type ReorderedItem, type SoldOutProduct } from '../../data/orders';
import { getCartInfoAPI, signalCartChange, withCustomerAndZone } from '../../shared/cart';

const reportView = (view: 'REORDER_POP_UP' | 'OUT_OF_STOCK') =>
  analyticsScreenView({
    screenName: GA_EVENT_SCREEN_NAMES_EPHARMACY[view],
    pageType: GA_EVENT_PAGE_TYPE_EPHARMACY[view],
  });

interface ReorderRequest {
  order: Pick<OrderSummary, 'order_id' | 'names'>;
  /** Leave this out to order everything again. */
  items?: readonly ReorderedItem[];
}

/**
 * Adds the products of an order to the cart again. If the cart isn't empty, the buyer decides what happens to its
 * products.
 */
export function useReorderProcess() {
  const navigation = useNavigation();
  const page = useRoute().name === 'MyOrders' ? 'ORDER_LISTING' : 'ORDER_DETAILS';
  const quantity = useSelector(cartQuantitySelector);
  /** The request for which the buyer still has to decide about the cart. */
  const [undecidedRequest, setUndecidedRequest] = useState<ReorderRequest>();
  const [missingProducts, setMissingProducts] = useState<readonly SoldOutProduct[]>([]);
  /** Other products of the order are in the cart now. */
  const [hasOtherProducts, setHasOtherProducts] = useState(false);
  const openCart = () => navigation.navigate('TabBar', { screen: 'Cart' }, { pop: true });

  const reordering = useMutation(async ({ order, items }: ReorderRequest, merge_cart: boolean) => {
    setUndecidedRequest(undefined);
    const { cartId } = store.getState().epharmacyReducer.cartReducer;
    const params = {
      page,
      cart_type: 'AE',
      order_id: order.order_id,
      reorder_items: items,
      merge_cart,
      cart_id: cartId,
    } as const;
    let soldOutProducts: readonly SoldOutProduct[] = [];
    try {
      const { body } = await runInCartQueue(() =>
        sendRequest(reorder, { params: withCustomerAndZone(params, true) }),
      );
      UserManager.getInstance().setcallCartAPI(true);
      soldOutProducts = body?.productOOSList ?? [];
      if (!soldOutProducts.length) {
        if (body?.message) successToast(body.message);
        signalCartChange();
        if (navigation.isFocused()) openCart();
      }
    } catch (error) {
      errorToast(error);
    }
    // Read the cart even after a failure, since the products may be in the cart. The next press then asks what to do
    // with them.
    await getCartInfoAPI().catch(() => {});
    if (!soldOutProducts.length) return;
    // The answer contains the unavailable products. All others are in the cart.
    const hasAddedProducts = soldOutProducts.length < (items ?? order.names ?? []).length;
    if (hasAddedProducts) signalCartChange();
    setHasOtherProducts(hasAddedProducts);
    setMissingProducts(soldOutProducts);
    reportView('OUT_OF_STOCK');
  });

  return {
    openCart,
    isPending: reordering.isPending,
    handleReorder(order: ReorderRequest['order'], items?: readonly ReorderedItem[]) {
      const request = { order, items };
      if (!quantity) return void reordering.mutateAsync(request, true);
      setUndecidedRequest(request);
      reportView('REORDER_POP_UP');
    },
    question: undecidedRequest && {
      quantity,
      answer: (shouldMerge: boolean) => void reordering.mutateAsync(undecidedRequest, shouldMerge),
      close: () => setUndecidedRequest(undefined),
    },
    missingProducts,
    hasOtherProducts,
    continueToCart() {
      setMissingProducts([]);
      openCart();
    },
  };
}
