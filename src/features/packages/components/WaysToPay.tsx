/*
 * Shows the payment options, each with a card area below it, and the popup in which a saved card
 * is marked. The caller owns the chosen method and the cards: choices leave through `onChoose` and
 * `onMark`, and come back as props. The only state kept here is whether the popup is open.
 */
import { useState } from 'react';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { CheckoutPayOptionCard } from '@/components/money/CheckoutPayOptionCard';
import { PaymentOptions, type PaymentOption } from '@/components/money/PaymentOptions';
import type { SavedCardRecord } from '@/components/money/savedCard';
import { SelectCardPopup } from '@/components/money/SelectCardPopup';

interface Props<Card> {
  options: readonly PaymentOption[];
  method?: string;
  onChoose: (key: string) => void;
  /** Somebody wants to pay, and hasn't said how. */
  isLacking: boolean;
  /** The saved cards, of which one is marked. */
  cards: readonly Card[];
  selected?: Card;
  /**
   * Gets a list of cards, as the popup hands it over on confirmation, and not a single card.
   */
  onMark: (cards: Card[]) => void;
}

/** How a package is paid, and with which card. */
export function WaysToPay<Card extends SavedCardRecord>({ options, cards, ...given }: Props<Card>) {
  const t = useText();
  // The card area below an option sets this through `setIsCardSelectionVisible`. Both ways out of
  // the popup set it back to false.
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
              payViaCards={PAYMENT_OPTIONS.PAY_VIA_CARD.key}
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
      <SelectCardPopup
        visible={isPicking}
        cardDataRecord={cards}
        onClose={() => setIsPicking(false)}
        onPressConfirm={marked => {
          // Only a confirmation reports cards to the caller. Closing through `onClose` just hides
          // the popup.
          given.onMark(marked);
          setIsPicking(false);
        }}
      />
    </>
  );
}
