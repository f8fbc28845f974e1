/*
 * Connects the payment state of usePackageCheckout to the shared payment components. The method,
 * the cards and the errors live in `checkout`, and changes go back through its functions. Only the
 * visibility of the card popup is kept here.
 */
import { useState } from 'react';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { CheckoutPayOptionCard } from '@/components/money/CheckoutPayOptionCard';
import { PaymentOptions } from '@/components/money/PaymentOptions';
import { SelectCardPopup } from '@/components/money/SelectCardPopup';
import type { usePackageCheckout } from '../logic/usePackageCheckout';

const { PAY_AT_CLINIC, PAY_VIA_CARD } = PAYMENT_OPTIONS;

/** How a package is paid, and with which card. */
export function WaysToPay({ checkout }: { checkout: ReturnType<typeof usePackageCheckout> }) {
  const t = useText();
  // Set to true from within the card option below a payment method, and to false by the popup.
  const [isPicking, setIsPicking] = useState(false);
  const { savedCards, discount, method, setbacks } = checkout;
  // The note about paying online appears only at the option to pay at the clinic, and only with a
  // positive discount: 10 passes 10 as the percentage, 0 shows no note.
  return (
    <>
      <PaymentOptions
        title={t('Checkout.paymentDetails')}
        options={checkout.options.map(option => ({
          ...option,
          title: t(option.title),
          description:
            discount > 0 && option.key === PAY_AT_CLINIC.key
              ? t('PackageCheckout.cheaperOnline', { percent: discount })
              : undefined,
          below: (
            <CheckoutPayOptionCard
              itemKKey={option.key}
              payViaCards={PAY_VIA_CARD.key}
              cardListData={savedCards.cards}
              selectedCard={savedCards.selected}
              setIsCardSelectionVisible={setIsPicking}
            />
          ),
        }))}
        selectedKey={method}
        onSelect={({ key }) => checkout.choose(key)}
        error={setbacks.lacking ? t('quickBooking.SelectPaymentOptionMessage') : null}
      />
      <SelectCardPopup
        visible={isPicking}
        cardDataRecord={savedCards.cards}
        onClose={() => setIsPicking(false)}
        onPressConfirm={cards => {
          // Stores the card before closing. Closing without confirming leaves the earlier
          // selection as it was.
          savedCards.choose(cards);
          setIsPicking(false);
        }}
      />
    </>
  );
}
