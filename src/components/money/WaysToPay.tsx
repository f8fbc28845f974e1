import { useState, type ComponentProps } from 'react';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { SectionError } from '../screen/SectionError';
import { CheckoutPayOptionCard } from './CheckoutPayOptionCard';
import { PaymentOptions, type PaymentOption } from './PaymentOptions';
import type { SavedCardRecord } from './savedCard';
import { SelectCardPopup } from './SelectCardPopup';

interface Props<Card> {
  /** Without any nothing is shown. */
  options: readonly PaymentOption[];
  method?: string;
  onChoose: (key: string) => void;
  /** Somebody wants to pay, and hasn't said how. */
  isLacking?: boolean;
  /** The key of the option that charges a saved card, in small letters. */
  savedCard?: string;
  /** The saved cards, of which one is marked. */
  cards: readonly Card[];
  selected?: Card;
  /** Given while nobody knows whether there are some. */
  unread?: Pick<ComponentProps<typeof SectionError>, 'isLoading' | 'onRetry'>;
  onMark: (cards: Card[]) => void;
}

/** Asks how something is paid, and with which card. */
export function WaysToPay<Card extends SavedCardRecord>({
  options,
  savedCard = PAYMENT_OPTIONS.PAY_VIA_CARD.key,
  cards,
  ...given
}: Props<Card>) {
  const t = useText();
  const [isPicking, setIsPicking] = useState(false);
  return (
    <>
      <PaymentOptions
        title={t('Checkout.paymentDetails')}
        options={options.map(option => ({
          ...option,
          below: (
            <CheckoutPayOptionCard
              itemKKey={option.key}
              payViaCards={savedCard}
              cardListData={cards}
              selectedCard={given.selected}
              setIsCardSelectionVisible={setIsPicking}
            />
          ),
        }))}
        selectedKey={given.method}
        onSelect={({ key }) => given.onChoose(key)}
        error={given.isLacking ? t('quickBooking.SelectPaymentOptionMessage') : null}
      />
      {given.unread && <SectionError message={t('WaysToPay.cardsUnread')} {...given.unread} />}
      <SelectCardPopup
        visible={isPicking}
        cardDataRecord={cards}
        onClose={() => setIsPicking(false)}
        onPressConfirm={marked => {
          given.onMark(marked);
          setIsPicking(false);
        }}
      />
    </>
  );
}
