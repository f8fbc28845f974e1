import { useEffect } from 'react';
import { store } from '@/base/store/store';
import { sendRequest } from '@/server/network/sendRequest';
import { setPaymentMode } from '../../data/checkout';
import { withCustomerAndZone } from '../../shared/cart';

/** Sends the payment mode to the cart's server. The order contains the mode again, so nobody waits for this request. */
export function useSendPaymentMode(cartId?: string, mode?: string) {
  useEffect(() => {
    if (!cartId || !mode) return;
    const { userId } = store.getState().userReducer.loggedInUser;
    const params = {
      cartId,
      userId,
      payment_mode: mode,
      page: 'CHECKOUT',
      atp_check: false,
      merge_shipment: false,
    };
    sendRequest(setPaymentMode, { params: withCustomerAndZone(params, true), showLoader: false }).catch(
      error => console.log('The way to pay is not known yet:', error),
    );
  }, [cartId, mode]);
}
