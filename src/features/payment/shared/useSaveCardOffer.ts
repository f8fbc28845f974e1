import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import type { PaymentOrder } from '../data/payments';
import { saveNewCard } from '../data/savedCards';
import { getDecidingPayment, providerStatusOf } from '../logic/providerStatus';

/** The service's status code for a card that was saved. The answer needn't contain the list of all cards. */
const SAVED = 201;

/** A card can only be saved if it is new and the payment has worked. */
export const canSaveCard = (payment: PaymentOrder | undefined, method: string) =>
  !!payment &&
  method === PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key &&
  payment.isPaymentCardExists === false &&
  providerStatusOf(payment) === 'paid';

/** Asks the buyer whether to save the card that has just paid. The service is also told if the answer is no. */
export function useSaveCardOffer(payment: PaymentOrder | undefined) {
  const { userId } = useSelector(signedInAccount);
  const card = payment && getDecidingPayment(payment)?.savedCard;
  const [isOpen, setIsOpen] = useState(!!card);

  async function answer(isSaveCard: boolean) {
    setIsOpen(false);
    const params = {
      refID: payment!.reference,
      params: { userId, isSaveCard, isFromManagePayment: false },
      body: card!,
    };
    try {
      const response = await sendRequest(saveNewCard, { params, showLoader: false });
      if (!isSaveCard || !response.message) return;
      // Otherwise the card wasn't saved, and the message says why.
      if (response.statusCode === SAVED || response.data?.length) successToast(response.message);
      else errorMessageToast(response.message);
    } catch (error) {
      if (isSaveCard) errorToast(error);
    }
  }
  return { isOpen, answer: (isWanted: boolean) => void answer(isWanted) };
}
