import { useState } from 'react';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { firstCardService, type KeptCard, type Told } from './cardService';
import { secondCardService } from './cardServiceV2';

/** The payment cards that an account keeps, and what can be done with them. */
export function usePaymentCards(userId: string) {
  const isSecond = Boolean(
    useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys: [FLAG_KEYS.PAYMENT_SERVICE_V2] }),
  );
  // The two generations don't know each other's cards, so a visit to the page stays with one of them.
  const [service] = useState(isSecond ? secondCardService : firstCardService);
  const read = useQuery(userId || null, async id => {
    const { cards, message = '' } = await service.list(id);
    const [header, description] = message.split(',');
    return { cards, header, message: description };
  });
  // Another phone, or a purchase, may have kept one meanwhile.
  useOnReturn(read.refetch);

  const acting = useMutation(async (act: () => Promise<Told | undefined>, refusal: string) => {
    try {
      const told = await act();
      if (!told) return;
      if (!told.isDone) errorMessageToast(told.message || refusal);
      else if (told.message) successToast(told.message);
    } catch (error) {
      errorToast(error);
    }
    // The answer may be lost though it has worked.
    read.refetch();
  });
  const unexplained = () => getLocalizedText('Button.alertMsg');
  return {
    read,
    isPending: acting.isPending,
    makeDefault: (card: KeptCard) =>
      void acting.mutate(() => service.makeDefault(userId, card), unexplained()),
    remove: (card: KeptCard) => void acting.mutate(() => service.remove(userId, card), unexplained()),
    add: () => void acting.mutate(() => service.add(userId), getLocalizedText('MyPayments.notAdded')),
  };
}
