import { useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsScreenView } from '@/base/analytics/screenView';
import {
  GA_EVENT_PAGE_TYPE_EPHARMACY,
  GA_EVENT_SCREEN_NAMES_EPHARMACY,
} from '@/base/analytics/names/pharmacyNames';
import { asBefore } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { getLocalizedText } from '@/base/texts/text';
import { concernsNobody, errorMessageToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { inTurn } from '../../data/cartTurns';
import { cartInfoSelector, cartQuantitySelector } from '../../data/localCart';
import { reorder, type ReorderedItem, type SoldOut } from '../../data/orders';
import { getCartInfoAPI, tellChange, withCustomer } from '../../shared/cart';

const reportView = (view: 'REORDER_POP_UP' | 'OUT_OF_STOCK') =>
  analyticsScreenView({
    screenName: GA_EVENT_SCREEN_NAMES_EPHARMACY[view],
    pageType: GA_EVENT_PAGE_TYPE_EPHARMACY[view],
  });

interface Wanted {
  order_id: string;
  /** Left out, it is the whole order. */
  reorder_items?: readonly ReorderedItem[];
}

/** Puts the products of an order into the cart again. Who has others there already is asked what becomes of them. */
export function useReorderProcess() {
  const navigation = useNavigation();
  const page = useRoute().name === 'MyOrders' ? 'ORDER_LISTING' : 'ORDER_DETAILS';
  const quantity = useSelector(cartQuantitySelector);
  /** The order about which the question is open. */
  const [asked, setAsked] = useState<Wanted>();
  const [missing, setMissing] = useState<readonly SoldOut[]>([]);
  /** Something else of the order is in the cart now. */
  const [hasRest, setHasRest] = useState(false);
  const openCart = () => navigation.navigate('TabBar', { screen: 'Cart' }, { pop: true });

  const sending = useAct(async (again: Wanted, merge_cart: boolean) => {
    setAsked(undefined);
    const before = cartInfoSelector(store.getState());
    const { cartId } = store.getState().epharmacyReducer.cartReducer;
    const wanted = { page, cart_type: 'AE', ...again, merge_cart, cart_id: cartId } as const;
    let gone: readonly SoldOut[] = [];
    try {
      const { body } = await inTurn(() => ask(reorder, { params: withCustomer(wanted, true) }));
      UserManager.getInstance().setcallCartAPI(true);
      gone = body?.productOOSList ?? [];
      if (!gone.length) {
        if (body?.message) successToast(body.message);
        tellChange();
        if (navigation.isFocused()) openCart();
      }
    } catch (error) {
      if (!concernsNobody(error)) errorMessageToast(getLocalizedText('Button.alertMsg'));
    }
    // Read even after a lost answer, since the products may be in the cart. Then another press asks what to do with
    // them.
    const cart = await getCartInfoAPI().catch(() => undefined);
    if (!gone.length) return;
    const lines = cartInfoSelector(store.getState());
    const isAnyThere = !cart || (lines.length > 0 && asBefore(before, lines) !== before);
    if (isAnyThere) tellChange();
    setHasRest(isAnyThere);
    setMissing(gone);
    reportView('OUT_OF_STOCK');
  });

  return {
    openCart,
    isActing: sending.isActing,
    handleReorder(orderId: string, items?: readonly ReorderedItem[]) {
      const again = { order_id: orderId, reorder_items: items };
      if (!quantity) return void sending.run(again, true);
      setAsked(again);
      reportView('REORDER_POP_UP');
    },
    question: asked && {
      quantity,
      answer: (merges: boolean) => void sending.run(asked, merges),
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
