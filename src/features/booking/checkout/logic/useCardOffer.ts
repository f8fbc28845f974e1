/*
 * Holds the state of the offer to save a card, and sends the patient's answer. The reference and
 * the card are taken from the payment's response, and the offer is shown only if both are there.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { saveNewCard } from '@/features/payment/data/savedCards';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { successToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';
import type { ConfirmationParams } from './params';

/** Whether the card that has just paid is kept for the next time. The service hears of a refusal too. */
export function useCardOffer({ showSaveCardPopup, savedCardResponse }: ConfirmationParams) {
  const { userId } = useSelector((state: RootState) => state.userReducer.loggedInUser);
  // The parameter is read on the first render only, so a later change doesn't open the offer
  // again.
  const [isOpen, setIsOpen] = useState(showSaveCardPopup === true);
  const { reference, _embedded } = (savedCardResponse ?? {}) as Partial<PaymentOrder>;
  const card = _embedded?.payment?.[0]?.savedCard;

  async function answer(isSaveCard: boolean) {
    // Closing comes before the request, so a slow or failed one doesn't keep the offer open.
    setIsOpen(false);
    const params = { reference: reference!, query: { userId, isSaveCard }, card: card! };
    // A failure becomes undefined, so no success message follows.
    const told = await ask(saveNewCard, { params, showLoader: false }).catch(() => undefined);
    if (isSaveCard && told?.message) successToast(told.message);
  }
  return { isOpen: isOpen && !!reference && !!card, answer: (isWanted: boolean) => void answer(isWanted) };
}
