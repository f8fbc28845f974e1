import type { PaymentOrder } from '@/features/payment/data/payments';
import { buildUrlWithoutEmptyValues } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, put } from '@/server/network/send';

interface WantedOrder {
  userId: string;
  /** The order for the payment gateway. Its amount is in whole minor units. */
  payment: { amount: { currencyCode: string; value: number }; [field: string]: unknown };
  homecareDetails: {
    cartId?: string;
    customerId: string;
    bookingId: string;
    paymentMode: 'CASH' | 'CARD' | 'APPLE PAY' | 'PAY LATER';
  };
}

/** The order as a JSON text, or a transaction's number if the visit is paid in cash. */
interface Opened {
  data?: string | { transactionId: string };
}

const at = (path: string) => EndpointConst.BASE_URL + path;

/** Paying for visits at home. */
export const carePayments = defineRequests('homecare', {
  initiateHomecarePayment: {
    command: 'INITIATE_HOMECARE_PAYMENT',
    slot: 'initiateHomecarePayment',
    showsLoader: false,
    owner: 'patient',
    send: (wanted: WantedOrder, token): Promise<Opened> =>
      post(at(EndpointConst.INITIATE_HOMECARE_PAYMENT_URL), token, wanted),
    select: ({ data }: Opened): PaymentOrder | { transactionId: string } =>
      typeof data === 'string' ? JSON.parse(data) : data!,
  },
  getHomecarePaymentOrderstatus: {
    command: 'GET_HOMECARE_PAYMENT_STATUS',
    slot: 'getHomecarePaymentOrderstatus',
    showsLoader: false,
    owner: 'patient',
    send: (wanted: { orderReferenceId: string; userId: string }, token): Promise<PaymentOrder> =>
      get(buildUrlWithoutEmptyValues(at(EndpointConst.GET_HOMECARE_PAYMENT_STATUS_URL), wanted), token),
  },
  /** Makes a booking of the times that were held, once they are paid. Gives its id. */
  confirmSlot: {
    command: 'CONFIRM_SLOT',
    slot: 'confirmSlot',
    showsLoader: false,
    owner: 'patient',
    send: (paid: { bookingId: string; referenceId: string }, token): Promise<{ data?: string }> =>
      post(buildUrlWithoutEmptyValues(at(EndpointConst.HOMECARE_CONFIRM_SLOT), paid), token),
    select: ({ data }: { data?: string }) => data,
  },
  /** Adds a payment to an existing booking. */
  updatePayment: {
    command: 'UPDATE_PAYMENT',
    slot: 'updatePayment',
    showsLoader: false,
    owner: 'patient',
    send: (
      paid: { bookingId: string; referenceId: string; consigmentId: null; updateConsigmentLevel: false },
      token,
    ): Promise<{ data?: { bookingId: string } }> => put(at(EndpointConst.UPDATE_PAYMENT_URL), token, paid),
    select: ({ data }: { data?: { bookingId: string } }) => data?.bookingId,
  },
});

export const { initiateHomecarePayment, getHomecarePaymentOrderstatus, confirmSlot, updatePayment } =
  carePayments.commands;
