import { StyleSheet, View } from 'react-native';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { PaymentMethodPicker } from '@/components/money/PaymentMethodPicker';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { informationToast } from '@/server/network/toasts';
import { paymentOptionDescription, isApplePay, paymentOptionKey } from '../logic/paymentModes';
import type { usePaymentChoice } from '../logic/usePaymentChoice';

interface Props {
  payment: ReturnType<typeof usePaymentChoice>;
  currency: string;
}

/** A switch to pay with points, if the user has any, and the payment options for the rest. */
export function PaymentOptionsV2({ payment, currency }: Props) {
  const t = useText();
  const { paymentOptions, option, cards, canUsePoints, balance, due, usesPoints } = payment;
  const selectedCard = cards.find(({ isSelected }) => isSelected);
  const savedCardOption = paymentOptions.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.SAVED_CARD);
  return (
    <View style={styles.section}>
      {canUsePoints && (
        <SensitiveView>
          <SwitchRow
            label={t('ShopCheckout.payWithPoints')}
            description={t('ShopCheckout.pointsWorth', {
              amount: getPriceWithCurrency(balance.amount, currency),
            })}
            isOn={usesPoints}
            onChange={payment.setUsesPoints}
          />
        </SensitiveView>
      )}
      {due?.due !== 0 && (
        <PaymentMethodPicker
          options={paymentOptions.map(paymentOption => ({
            key: paymentOptionKey(paymentOption),
            title: paymentOption.displayText ?? '',
            description: paymentOptionDescription(paymentOption),
            // Apple's logo replaces the title, so it isn't used as the icon too.
            icon: isApplePay(paymentOption) ? undefined : paymentOption.iconUrl,
            titleImage: isApplePay(paymentOption) ? paymentOption.iconUrl : undefined,
          }))}
          method={option && paymentOptionKey(option)}
          isMethodMissing={payment.isSelectionMissing}
          onSelect={key => {
            const paymentOption = paymentOptions.find(offered => paymentOptionKey(offered) === key)!;
            if (paymentOption === savedCardOption && !selectedCard)
              informationToast(t('CardCheckout.cardExpiredMsg'));
            else payment.choose(paymentOption);
          }}
          savedCard={savedCardOption && paymentOptionKey(savedCardOption).toLowerCase()}
          cards={cards}
          selectedCard={selectedCard ?? cards.find(({ isDefault }) => isDefault) ?? cards[0]}
          onCardsChange={payment.chooseCard}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 } });
