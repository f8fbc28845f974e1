import { useEffect } from 'react';
import { store } from '@/base/store/handle';
import { sendRequest } from '@/server/network/wrapper';
import { setPaymentMode } from '../../data/checkout';
import { withCustomer } from '../../shared/cart';

/** Tells the cart's server how it is going to be paid. The order says so again, so nobody waits for it. */
export function useModeTold(cartId?: string, mode?: string) {
  useEffect(() => {
    if (!cartId || !mode) return;
    const { userId } = store.getState().userReducer.loggedInUser;
    const wanted = {
      cartId,
      userId,
      payment_mode: mode,
      page: 'CHECKOUT',
      atp_check: false,
      merge_shipment: false,
    };
    sendRequest(setPaymentMode, { params: withCustomer(wanted, true), showLoader: false }).catch(error =>
      console.log('The way to pay is not known yet:', error),
    );
  }, [cartId, mode]);
}
