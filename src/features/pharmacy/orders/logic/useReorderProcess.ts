import { useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsScreenView } from '@/base/analytics/screenView';
import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
} from '@/base/analytics/names/pharmacyNames';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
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

interface Wanted {
  order: Pick<OrderSummary, 'order_id' | 'names'>;
  /** Left out, it is the whole order. */
  items?: readonly ReorderedItem[];
}

/** Puts the products of an order into the cart again. Who has others there already is asked what becomes of them. */
export function useReorderProcess() {
  const navigation = useNavigation();
  const page = useRoute().name === 'MyOrders' ? 'ORDER_LISTING' : 'ORDER_DETAILS';
  const quantity = useSelector(cartQuantitySelector);
  /** The order about which the question is open. */
  const [asked, setAsked] = useState<Wanted>();
  const [missing, setMissing] = useState<readonly SoldOutProduct[]>([]);
  /** Something else of the order is in the cart now. */
  const [hasRest, setHasRest] = useState(false);
  const openCart = () => navigation.navigate('TabBar', { screen: 'Cart' }, { pop: true });

  const sending = useMutation(async ({ order, items }: Wanted, merge_cart: boolean) => {
    setAsked(undefined);
    const { cartId } = store.getState().epharmacyReducer.cartReducer;
    const wanted = {
      page,
      cart_type: 'AE',
      order_id: order.order_id,
      reorder_items: items,
      merge_cart,
      cart_id: cartId,
    } as const;
    let gone: readonly SoldOutProduct[] = [];
    try {
      const { body } = await runInCartQueue(() => sendRequest(reorder, { params: withCustomerAndZone(wanted, true) }));
      UserManager.getInstance().setcallCartAPI(true);
      gone = body?.productOOSList ?? [];
      if (!gone.length) {
        if (body?.message) successToast(body.message);
        signalCartChange();
        if (navigation.isFocused()) openCart();
      }
    } catch (error) {
      errorToast(error);
    }
    // Read even after a lost answer, since the products may be in the cart. Then another press asks what to do with
    // them.
    await getCartInfoAPI().catch(() => {});
    if (!gone.length) return;
    // The answer names what can't be had. All else that was wanted is in the cart.
    const isAnyThere = gone.length < (items ?? order.names ?? []).length;
    if (isAnyThere) signalCartChange();
    setHasRest(isAnyThere);
    setMissing(gone);
    reportView('OUT_OF_STOCK');
  });

  return {
    openCart,
    isPending: sending.isPending,
    handleReorder(order: Wanted['order'], items?: readonly ReorderedItem[]) {
      const again = { order, items };
      if (!quantity) return void sending.mutate(again, true);
      setAsked(again);
      reportView('REORDER_POP_UP');
    },
    question: asked && {
      quantity,
      answer: (merges: boolean) => void sending.mutate(asked, merges),
      close: () => setAsked(undefined),
    },
    missing,
    hasRest,
    goOn() {
      setMissing([]);
      openCart();
    },
  };
}
