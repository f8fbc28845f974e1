import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ActionFooter } from '../components/ActionFooter';
import { OrderItemRow } from '../components/OrderItemRow';
import { PaymentAndRefund } from '../components/PaymentAndRefund';
import { ReasonField } from '../components/ReasonField';
import { Section } from '../components/Section';
import { useCancelling } from '../logic/useCancelling';

/** Calls off a whole order. */
export function CancelMyOrder({ route: { params } }: ScreenProps<'CancelMyOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const { goBack } = useNavigation();
  const cancelling = useCancelling(order);
  const items = order.package_details.flatMap(sent => sent.items);
  return (
    <Screen
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t('MyOrderDetails.CancelOrder')}
          leftImage={CommonImages.CLOSE}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <ActionFooter
          title={t('MyOrderDetails.CancelOrder')}
          isActing={cancelling.isActing}
          onPress={() => cancelling.submit()}
        />
      }
    >
      <SensitiveView style={{ gap: 24 }}>
        {items.length > 0 && (
          <Section title={`${t('MyOrderDetails.orderTitle')}${order.order_id}`}>
            {items.map((item, index) => (
              <OrderItemRow key={index} item={item} currency={order.currency} />
            ))}
          </Section>
        )}
        <Section title={t('CancelOrder.reasonForCancellation')}>
          <ReasonField kind="cancel" {...cancelling.field} />
        </Section>
        <PaymentAndRefund payments={order.payments} />
      </SensitiveView>
    </Screen>
  );
}
