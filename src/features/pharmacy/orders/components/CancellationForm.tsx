import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { Order } from '../../data/order';
import { getMaxRefund } from '../logic/orderMoney';
import type { CancelField, Cancellation, useCancelOrder } from '../logic/useCancelOrder';
import { ActionFooter } from './ActionFooter';
import { PaymentAndRefund } from './PaymentAndRefund';
import { ReasonField } from './ReasonField';

interface Props {
  title: string;
  /** The title of the button that cancels. */
  action: string;
  order: Order;
  /** The products to cancel. Leave this out for the whole order. */
  items?: Cancellation['items'];
  cancellation: ReturnType<typeof useCancelOrder>;
  /** Returns the first missing field, if there is one. */
  onSubmit: () => CancelField | undefined;
  /** The products of the order. */
  children: ReactNode;
}

/** The form that cancels an order or some of its products: the products, the reason and the refund. */
export function CancellationForm({ title, action, order, items, cancellation, onSubmit, children }: Props) {
  const t = useText();
  const { goBack } = useNavigation();
  const { scroll, getFieldProps, scrollToField } = useScrollToField<CancelField>();
  return (
    <Screen
      scrollViewRef={scroll}
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons headerTitle={title} leftImage={CommonImages.CLOSE} leftImageOnClick={goBack} />
      }
      footer={
        <ActionFooter
          title={action}
          isPending={cancellation.isPending}
          onPress={() => scrollToField(onSubmit())}
        />
      }
    >
      <SensitiveView style={{ gap: 24 }}>
        <View {...getFieldProps('items')}>{children}</View>
        <View {...getFieldProps('reason')}>
          <Section frame="padded" title={t('CancelOrder.reasonForCancellation')}>
            <ReasonField kind="cancel" {...cancellation.field} />
          </Section>
        </View>
        <PaymentAndRefund order={order} maxRefund={getMaxRefund(order, items)} />
      </SensitiveView>
    </Screen>
  );
}
