import { useState } from 'react';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { firstCardService, type KeptCard, type Told } from './cardService';
import { secondCardService } from './cardServiceV2';

/** The payment cards that an account keeps, and what can be done with them. */
export function usePaymentCards(userId: string) {
  const isSecond = Boolean(
    useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys: [FLAG_KEYS.PAYMENT_SERVICE_V2] }),
  );
  // The two generations don't know each other's cards, so a visit to the page stays with one of them.
  const [service] = useState(isSecond ? secondCardService : firstCardService);
  const read = useRead(userId || null, async id => {
    const { cards, message = '' } = await service.list(id);
    const [header, description] = message.split(',');
    return { cards, header, message: description };
  });
  // Another phone, or a purchase, may have kept one meanwhile.
  useOnReturn(read.readAgain);

  const acting = useAct(async (act: () => Promise<Told | undefined>, refusal: string) => {
    try {
      const told = await act();
      if (!told) return;
      if (!told.isDone) errorMessageToast(told.message || refusal);
      else if (told.message) successToast(told.message);
    } catch (error) {
      errorToast(error);
    }
    // The answer may be lost though it has worked.
    read.readAgain();
  });
  const unexplained = () => getLocalizedText('Button.alertMsg');
  return {
    read,
    isActing: acting.isActing,
    makeDefault: (card: KeptCard) => void acting.run(() => service.makeDefault(userId, card), unexplained()),
    remove: (card: KeptCard) => void acting.run(() => service.remove(userId, card), unexplained()),
    add: () => void acting.run(() => service.add(userId), getLocalizedText('MyPayments.notAdded')),
  };
}
