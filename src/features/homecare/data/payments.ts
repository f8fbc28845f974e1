import type { PaymentOrder } from '@/features/payment/data/payments';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, put } from '@/server/network/send';
import { buildUrlWithoutEmptyValues } from '@/server/network/url';

interface PaymentParams {
  userId: string;
  /** The order for the payment service. Its amount is in whole minor units. */
  payment: { amount: { currencyCode: string; value: number }; [field: string]: unknown };
  homecareDetails: {
    cartId?: string;
    customerId: string;
    bookingId: string;
    paymentMode: 'CASH' | 'CARD' | 'APPLE PAY' | 'PAY LATER';
  };
}

/** The order as a JSON text, or the number of a transaction if the visit is paid in cash. */
interface PaymentAnswer {
  data?: string | { transactionId: string };
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;

/** Requests that pay for visits at home. */
export const carePayments = defineRequests('homecare', {
  initiateHomecarePayment: {
    command: 'INITIATE_HOMECARE_PAYMENT',
    slot: 'initiateHomecarePayment',
    showsLoader: false,
    owner: 'patient',
    send: (params: PaymentParams, token): Promise<PaymentAnswer> =>
      post(getUrl(EndpointConst.INITIATE_HOMECARE_PAYMENT_URL), token, params),
    select: ({ data }: PaymentAnswer): PaymentOrder | { transactionId: string } =>
      typeof data === 'string' ? JSON.parse(data) : data!,
  },
  getHomecarePaymentOrderstatus: {
    command: 'GET_HOMECARE_PAYMENT_STATUS',
    slot: 'getHomecarePaymentOrderstatus',
    showsLoader: false,
    owner: 'patient',
    send: (params: { orderReferenceId: string; userId: string }, token): Promise<PaymentOrder> =>
      get(buildUrlWithoutEmptyValues(getUrl(EndpointConst.GET_HOMECARE_PAYMENT_STATUS_URL), params), token),
  },
  /** Books the times that were held, once they are paid. Returns the id of the booking. */
  confirmSlot: {
    command: 'CONFIRM_SLOT',
    slot: 'confirmSlot',
    showsLoader: false,
    owner: 'patient',
    send: (params: { bookingId: string; referenceId: string }, token): Promise<{ data?: string }> =>
      post(buildUrlWithoutEmptyValues(getUrl(EndpointConst.HOMECARE_CONFIRM_SLOT), params), token),
    select: ({ data }: { data?: string }) => data,
  },
  /** Adds a payment to an existing booking. */
  updatePayment: {
    command: 'UPDATE_PAYMENT',
    slot: 'updatePayment',
    showsLoader: false,
    owner: 'patient',
    send: (
      params: { bookingId: string; referenceId: string; consigmentId: null; updateConsigmentLevel: false },
      token,
    ): Promise<{ data?: { bookingId: string } }> =>
      put(getUrl(EndpointConst.UPDATE_PAYMENT_URL), token, params),
    select: ({ data }: { data?: { bookingId: string } }) => data?.bookingId,
  },
});

export const { initiateHomecarePayment, getHomecarePaymentOrderstatus, confirmSlot, updatePayment } =
  carePayments.commands;
