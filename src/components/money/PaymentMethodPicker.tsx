import { useState, type ComponentProps } from 'react';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { SectionError } from '../screen/SectionError';
import { CheckoutPayOptionCard } from './CheckoutPayOptionCard';
import { PaymentOptions, type PaymentOption } from './PaymentOptions';
import type { SavedCardRecord } from './savedCard';
import { SelectCardPopup } from './SelectCardPopup';

interface Props<Card> {
  /** If there are no options, the list isn't shown. */
  options: readonly PaymentOption[];
  method?: string;
  onSelect: (key: string) => void;
  /** Set if the buyer wants to pay without having selected an option. */
  isMethodMissing?: boolean;
  /** The key of the option that charges a saved card, in lower case. */
  savedCard?: string;
  /** The saved cards. The selected card has `isSelected`. */
  cards: readonly Card[];
  selectedCard?: Card;
  /** Set while the saved cards couldn't be loaded. */
  cardsError?: Pick<ComponentProps<typeof SectionError>, 'isLoading' | 'onRetry'>;
  onCardsChange: (cards: Card[]) => void;
}

/** Lets the buyer select a payment option and a saved card. */
export function PaymentMethodPicker<Card extends SavedCardRecord>({
  options,
  savedCard = PAYMENT_OPTIONS.PAY_VIA_CARD.key,
  cards,
  ...rest
}: Props<Card>) {
  const t = useText();
  /** The key of the option whose card is being selected. */
  const [openedKey, setOpenedKey] = useState<string>();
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
              selectedCard={rest.selectedCard}
              setIsCardSelectionVisible={() => setOpenedKey(option.key)}
            />
          ),
        }))}
        selectedKey={rest.method}
        onSelect={({ key }) => rest.onSelect(key)}
        error={rest.isMethodMissing ? t('quickBooking.SelectPaymentOptionMessage') : null}
      />
      {rest.cardsError && <SectionError message={t('WaysToPay.cardsUnread')} {...rest.cardsError} />}
      <SelectCardPopup
        visible={!!openedKey}
        cardDataRecord={cards}
        onClose={() => setOpenedKey(undefined)}
        onPressConfirm={updatedCards => {
          rest.onCardsChange(updatedCards);
          // Buyers who confirm a card want to pay with it, so select its option, too.
          if (openedKey && updatedCards.some(card => card.isSelected)) rest.onSelect(openedKey);
          setOpenedKey(undefined);
        }}
      />
    </>
  );
}
