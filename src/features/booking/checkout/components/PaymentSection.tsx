import { StyleSheet, View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { PaymentSummaryView } from '@/components/money/PaymentSummaryView';
import { PointsEarned } from '@/components/money/PointsEarned';
import { useCurrency } from '@/components/money/useCurrency';
import {
  mayHaveUnknownInsurance,
  PriceWithoutInsurance,
} from '@/features/appointments/shared/PriceWithoutInsurance';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { feeOf } from '../logic/fee';
import { isRefused, statusOf } from '../logic/insuranceRules';
import type { useCheckout } from '../logic/useCheckout';
import { getHospitalText } from '../logic/visitRecord';

/** The payment options, and the amount. */
export function PaymentSection({ checkout }: { checkout: ReturnType<typeof useCheckout> }) {
  const t = useText();
  const currency = useCurrency();
  const { savedCards, charges, method = '', payer, isVideo: isOnline, bookedAppointment } = checkout;
  const fee = feeOf(charges);
  // A visit that was booked to be paid at the reception keeps this choice, whichever method is selected now.
  const isPaidThere =
    (!!method && mayHaveUnknownInsurance({ isOnline, payerType: payer.type.key, paymentChoice: method })) ||
    (!!bookedAppointment && mayHaveUnknownInsurance(readAppointment(bookedAppointment)));
  // A valid card that doesn't pay for this visit can't lower the price at the reception either. But a card that ends
  // before the visit may have been renewed by then.
  const isCardRefused =
    !!payer.card &&
    !payer.endsOn &&
    statusOf(payer.card) === 'valid' &&
    (isRefused(payer.card) || !payer.paysThemselves);
  const points = Number(getExtension(charges?.extension, 'loyaltyPointsEarned')) || 0;

  return (
    <>
      <PaymentMethodPicker
        options={checkout.options.map(option => ({ ...option, title: t(option.title) }))}
        method={method}
        onSelect={checkout.choose}
        isMethodMissing={checkout.missingInput === 'choice'}
        cards={savedCards.cards}
        selectedCard={savedCards.selected}
        cardsError={savedCards.error}
        onCardsChange={savedCards.choose}
      />
      {charges && (
        <View style={styles.summary}>
          <PaymentSummaryView
            currency={currency}
            paymentData={[
              {
                label: t(payer.isInsured ? 'Checkout.CoPay' : 'Checkout.ConsultationFees'),
                automation: payer.isInsured ? AutomationIds.CHECKOUT.CO_PAY : undefined,
                detail: payer.isInsured ? getHospitalText(charges, 'coPayMessage') : undefined,
                value: fee === undefined ? t('Checkout.underProcess') : fee / 100,
                isBold: true,
              },
            ]}
          />
          {!!fee && isPaidThere && !isCardRefused && <PriceWithoutInsurance />}
          {isPaidOnline(method) && <PointsEarned points={points} />}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ summary: { gap: 12 } });
