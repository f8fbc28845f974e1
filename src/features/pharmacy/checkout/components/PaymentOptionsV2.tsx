import { StyleSheet, View } from 'react-native';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { WaysToPay } from '@/components/money/WaysToPay';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { informationToast } from '@/server/network/toasts';
import { aboutWay, isApplePay } from '../logic/paymentModes';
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
            key: way.paymentMode,
            title: way.displayText ?? '',
            description: aboutWay(way),
            // Apple's logo replaces the title, so it isn't the icon too.
            icon: isApplePay(way) ? undefined : way.iconUrl,
            titleImage: isApplePay(way) ? way.iconUrl : undefined,
          }))}
          method={option?.paymentMode}
          onChoose={key =>
            key === PAYMENT_MODE.SAVED_CARD && !marked
              ? informationToast(t('CardCheckout.cardExpiredMsg'))
              : payment.choose(key)
          }
          savedCard="saved_card"
          cards={cards}
          selected={marked ?? cards[0]}
          onMark={payment.chooseCard}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 12 } });
