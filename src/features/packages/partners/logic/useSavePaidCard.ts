import { useState } from 'react';
import { useSelector } from 'react-redux';
import { accountHolderId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { saveNewCardV2 } from '@/features/payment/data/savedCards';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import type { PaymentOrderIds } from '../../params';

/** Asks whether to save the card of a payment. Only the ids of the payment are known. */
export function useSavePaidCard({ pgOrderId, buOrderId }: PaymentOrderIds = {}) {
  const userId = useSelector(accountHolderId);
  const [isOpen, setIsOpen] = useState(!!pgOrderId && !!buOrderId);

  async function save() {
    const params = {
      paymentGatewayOrderId: pgOrderId!,
      businessUnitOrderId: buOrderId!,
      user: { userId },
    };
    try {
      const { body } = await sendRequest(saveNewCardV2, { params, showLoader: false });
      if (body?.message) successToast(body.message);
      else errorMessageToast(body?.errorMessage || getLocalizedText('Button.alertMsg'));
    } catch (error) {
      errorToast(error);
    }
  }
  return {
    isOpen,
    answer(shouldSave: boolean) {
      setIsOpen(false);
      return shouldSave ? void save() : undefined;
    },
  };
}
