/*
 * Lists the saved payment cards of the signed-in account and lets the user add one, remove one or
 * pay with another by default. The cards and the actions come from usePaymentCards, and CardPage
 * displays them. A removal first goes through cardToRemove and a dialog, while the other actions
 * start directly. PaymentWebView is mounted beside the list.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import type { ScreenProps } from '@/base/navigation/routes';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { PaymentCard } from '@/components/money/PaymentCard';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { getCardLabel } from '@/components/money/savedCard';
import { CardPage } from '../components/CardPage';
import { CardWithActions } from '../components/CardWithActions';
import type { StoredCard } from '../logic/cardService';
import { usePaymentCards } from '../logic/usePaymentCards';

/** The account holder's saved payment cards. */
export function MyPayments({ route: { params } }: ScreenProps<'MyPayments'>) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  // The same isPending marks the add button as busy and locks the cards, so one running action
  // holds up the others.
  const { query, isPending, makeDefault, remove, add } = usePaymentCards(userId);
  // The dialog is open exactly as long as a card is kept here.
  const [cardToRemove, setCardToRemove] = useState<StoredCard>();
  // The default action is missing for a card that already is the default and for an expired one.
  // The list of actions then holds false in its place, so CardWithActions has to cope with that.
  return (
    <>
      <CardPage
        title={t('MyPayments.title')}
        openedFrom={params}
        picture={InsuranceImages.NO_PAYMENT_CARD}
        guest={{
          title: t('MyPayments.guestTitle'),
          description: t('MyPayments.guestDescription'),
          page: PRE_LOGIN_SCREEN.MY_PAYMENTS,
          referrerPage: GA_TABBAR_EVENT.PAGE_MANAGE_PAYMENT,
        }}
        query={query}
        addTitle={t('MyPayments.AddNew')}
        isAdding={isPending}
        onAdd={add}
        getKey={(_, index) => String(index)}
        renderCard={card => (
          <CardWithActions
            name={getCardLabel(card)}
            isLocked={isPending}
            actions={[
              !card.isDefault &&
                !card.isExpired && { title: t('MyCards.makeDefault'), onPress: () => makeDefault(card) },
              { title: t('MyCards.remove'), onPress: () => setCardToRemove(card), isDestructive: true },
            ]}
          >
            <PaymentCard card={card} />
          </CardWithActions>
        )}
      />
      <ConfirmationModal
        isvisible={!!cardToRemove}
        title={t('MyPayments.removeQuestion')}
        description={t('MyPayments.removeDetail')}
        leftBtTitle={t('MyCards.keep')}
        onLeftButtonClcik={() => setCardToRemove(undefined)}
        rightBtTitle={t('MyCards.remove')}
        onRighButtonClick={() => {
          setCardToRemove(undefined);
          // Still the confirmed card, although the state was just cleared, because this handler
          // keeps the value of its own render.
          if (cardToRemove) remove(cardToRemove);
        }}
      />
      <PaymentWebView />
    </>
  );
}
