import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ActionFooter } from '../components/ActionFooter';
import { ItemSelection } from '../components/ItemSelection';
import { PaymentAndRefund } from '../components/PaymentAndRefund';
import { ReasonField } from '../components/ReasonField';
import { Section } from '../components/Section';
import { useCancelling } from '../logic/useCancelling';
import { useItemSelection } from '../logic/useItemSelection';

/** Calls off some products of a package. */
export function Cancellation({ route: { params } }: ScreenProps<'Cancellation'>) {
  const { items, section, orderDetail: order } = params;
  const t = useText();
  const { goBack } = useNavigation();
  const selection = useItemSelection(items, ({ sku_id }) => sku_id);
  const cancelling = useCancelling(order);
  const count = selection.selected.length;

  function submit() {
    if (!count) selection.refuse();
    cancelling.submit(selection.selected);
  }
  return (
    <Screen
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t('MyOrderDetails.CancellationRequestHeader')}
          leftImage={CommonImages.CLOSE}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <ActionFooter
          title={count ? t('OrderItems.cancel', { count }) : t('MyOrderDetails.cancelItems')}
          isActing={cancelling.isActing}
          onPress={submit}
        />
      }
    >
      <SensitiveView style={{ gap: 24 }}>
        <Section title={section}>
          <ItemSelection selection={selection} currency={order.currency ?? ''} />
        </Section>
        <Section title={t('CancelOrder.reasonForCancellation')}>
          <ReasonField kind="cancel" {...cancelling.field} />
        </Section>
        <PaymentAndRefund payments={order.payments} />
      </SensitiveView>
    </Screen>
  );
}
