import type { GatewayOrder } from '@/platform/payments/types';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post } from '@/server/network/send';
import { recordUrl, queryWithEmptyValues } from '@/server/network/url';

/** The data of a saved card that the payment service needs. */
export interface SavedCardToken {
  maskedPan: string;
  scheme: string;
  cardholderName: string;
  expiry: string;
  recaptureCsc: boolean;
  cardToken: string;
}

/** An order at the payment service. Amounts are whole minor units. */
export interface PaymentOrder {
  reference: string;
  amount?: { value: number; currencyCode: string };
  _links?: GatewayOrder['_links'];
  _embedded?: { payment?: { state?: string; savedCard?: Partial<SavedCardToken> }[] };
  isPaymentCardExists?: boolean;
  /** Set after a failed payment: whether the buyer may pay in cash instead. */
  takesCash?: boolean;
  /** Why the payment has failed, as a text to show. */
  reason?: string;
}

interface PaymentRequest {
  action: 'SALE';
  amount: { currencyCode: string; value: number };
  language: string;
  emailAddress: string;
  merchantAttributes: { redirectUrl: string; cancelUrl: string; skipConfirmationPage: boolean };
  savedCard?: SavedCardToken;
}

// The answers contain card tokens, so they are deleted when the session ends.
export const payments = defineRequests('teleconsultant', {
  initiatePayment: {
    command: 'INITIATE_PAYMENT',
    owner: 'patient',
    send: (order: { appointmentId: string; payment: PaymentRequest }, token): Promise<PaymentOrder> =>
      post(`${EndpointConst.BASE_URL}${EndpointConst.APPOINTMENT_SERVICE_REST_URL}/payment`, token, order),
  },
  getPaymentOrderstatus: {
    command: 'GET_PAYMENT_STATUS',
    owner: 'patient',
    // Both ids are fields of the command itself.
    send: (
      _: void,
      token,
      { order_ref_id, user_id }: { order_ref_id: string; user_id: string },
    ): Promise<PaymentOrder> =>
      get(
        EndpointConst.BASE_URL +
          recordUrl(`${EndpointConst.GET_PAYMENT_STATUS}/`, order_ref_id) +
          queryWithEmptyValues({ userId: encodeURIComponent(user_id) }),
        token,
      ),
  },
});

export const { initiatePayment, getPaymentOrderstatus } = payments.commands;
