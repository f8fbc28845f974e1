import { useState } from 'react';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { firstCardService, type StoredCard, type CardServiceResult } from './cardService';
import { secondCardService } from './cardServiceV2';

/** The account holder's saved payment cards, and functions to change them. */
export function usePaymentCards(userId: string) {
  const usesSecondVersion = Boolean(
    useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys: [FLAG_KEYS.PAYMENT_SERVICE_V2] }),
  );
  // The two versions of the service identify cards differently, so use the same one until the screen closes.
  const [service] = useState(usesSecondVersion ? secondCardService : firstCardService);
  const cardsQuery = useQuery(userId || null, async id => {
    const { cards, message = '' } = await service.list(id);
    const [header, description] = message.split(',');
    return { cards, header, message: description };
  });
  // The user may have saved a card during a purchase, or on another device.
  useOnReturn(cardsQuery.refetch);

  const changeCard = useMutation(
    async (sendChange: () => Promise<CardServiceResult | undefined>, defaultError: string) => {
      try {
        const result = await sendChange();
        if (!result) return;
        if (!result.isDone) errorMessageToast(result.message || defaultError);
        else if (result.message) successToast(result.message);
      } catch (error) {
        errorToast(error);
      }
      // Read the cards again even after an error: the change may have worked although the answer was lost.
      cardsQuery.refetch();
    },
  );
  const getDefaultError = () => getLocalizedText('Button.alertMsg');
  return {
    query: cardsQuery,
    isPending: changeCard.isPending,
    makeDefault: (card: StoredCard) =>
      void changeCard.mutateAsync(() => service.makeDefault(userId, card), getDefaultError()),
    remove: (card: StoredCard) =>
      void changeCard.mutateAsync(() => service.remove(userId, card), getDefaultError()),
    add: () =>
      void changeCard.mutateAsync(() => service.add(userId), getLocalizedText('MyPayments.notAdded')),
  };
}
