import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { CheckoutPayOptionCard } from '@/components/money/CheckoutPayOptionCard';
import { PaymentOptions } from '@/components/money/PaymentOptions';
import { SelectCardPopup } from '@/components/money/SelectCardPopup';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { informationToast } from '@/server/network/toasts';
import { aboutWay, isApplePay } from '../logic/paymentModes';
import type { usePaymentChoice } from '../logic/usePaymentChoice';

const SAVED_CARD = 'saved_card';

interface Props {
  payment: ReturnType<typeof usePaymentChoice>;
  currency: string;
}

/** Points, if somebody has any, and the way to pay the rest. */
export function PaymentOptionsV2({ payment, currency }: Props) {
  const t = useText();
  const [isPicking, setIsPicking] = useState(false);
  const { ways, option, cards, canUsePoints, balance, due, usesPoints } = payment;
  const hasValidCard = cards.some(({ isSelected }) => isSelected);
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
      {due.due > 0 && (
        <PaymentOptions
          title={t('Checkout.paymentDetails')}
          options={ways.map(way => ({
            key: way.paymentMode,
            title: way.displayText ?? '',
            description: aboutWay(way),
            // Apple's sign is its name.
            icon: isApplePay(way) ? undefined : way.iconUrl,
            titleImage: isApplePay(way) ? way.iconUrl : undefined,
            below: (
              <CheckoutPayOptionCard
                itemKKey={way.paymentMode}
                payViaCards={SAVED_CARD}
                cardListData={cards}
                selectedCard={cards.find(({ isSelected }) => isSelected) ?? cards[0]}
                setIsCardSelectionVisible={setIsPicking}
              />
            ),
          }))}
          selectedKey={option?.paymentMode}
          onSelect={({ key }) =>
            key === PAYMENT_MODE.SAVED_CARD && !hasValidCard
              ? informationToast(t('CardCheckout.cardExpiredMsg'))
              : payment.choose(key)
          }
        />
      )}
      <SelectCardPopup
        visible={isPicking}
        cardDataRecord={cards}
        onClose={() => setIsPicking(false)}
        onPressConfirm={chosen => {
          payment.chooseCard(chosen);
          setIsPicking(false);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 } });
