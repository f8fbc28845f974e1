import { StyleSheet, View } from 'react-native';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { WaysToPay } from '@/components/money/WaysToPay';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { informationToast } from '@/server/network/toasts';
import { aboutWay, isApplePay, wayKey } from '../logic/paymentModes';
import type { usePaymentChoice } from '../logic/usePaymentChoice';

interface Props {
  payment: ReturnType<typeof usePaymentChoice>;
  currency: string;
}

/** Points, if somebody has any, and the way to pay the rest. */
export function PaymentOptionsV2({ payment, currency }: Props) {
  const t = useText();
  const { ways, option, cards, canUsePoints, balance, due, usesPoints } = payment;
  const marked = cards.find(({ isSelected }) => isSelected);
  const byCard = ways.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.SAVED_CARD);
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
        <WaysToPay
          options={ways.map(way => ({
            key: wayKey(way),
            title: way.displayText ?? '',
            description: aboutWay(way),
            // Apple's logo replaces the title, so it isn't the icon too.
            icon: isApplePay(way) ? undefined : way.iconUrl,
            titleImage: isApplePay(way) ? way.iconUrl : undefined,
          }))}
          method={option && wayKey(option)}
          isLacking={payment.isLacking}
          onChoose={key => {
            const way = ways.find(known => wayKey(known) === key)!;
            if (way === byCard && !marked) informationToast(t('CardCheckout.cardExpiredMsg'));
            else payment.choose(way);
          }}
          savedCard={byCard && wayKey(byCard).toLowerCase()}
          cards={cards}
          selected={marked ?? cards.find(({ isDefault }) => isDefault) ?? cards[0]}
          onMark={payment.chooseCard}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 } });
