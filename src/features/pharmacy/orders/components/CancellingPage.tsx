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
import { comesBack } from '../logic/orderMoney';
import type { CancelField, Cancellation, useCancelOrder } from '../logic/useCancelOrder';
import { ActionFooter } from './ActionFooter';
import { PaymentAndRefund } from './PaymentAndRefund';
import { ReasonField } from './ReasonField';

interface Props {
  title: string;
  /** The title of the button that cancels. */
  action: string;
  order: Order;
  /** The products to cancel. Left out for the whole order. */
  items?: Cancellation['items'];
  cancelling: ReturnType<typeof useCancelOrder>;
  /** Returns what is missing, if anything. */
  onSubmit: () => CancelField | undefined;
  /** What is called off. */
  children: ReactNode;
}

/** Calls off an order or some of it: what it is, why, and how the money comes back. */
export function CancellingPage({ title, action, order, items, cancelling, onSubmit, children }: Props) {
  const t = useText();
  const { goBack } = useNavigation();
  const { scroll, getFieldProps, scrollToField } = useScrollToField<CancelField>();
  return (
    <Screen
      scroller={scroll}
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons headerTitle={title} leftImage={CommonImages.CLOSE} leftImageOnClick={goBack} />
      }
      footer={
        <ActionFooter
          title={action}
          isPending={cancelling.isPending}
          onPress={() => scrollToField(onSubmit())}
        />
      }
    >
      <SensitiveView style={{ gap: 24 }}>
        <View {...getFieldProps('items')}>{children}</View>
        <View {...getFieldProps('reason')}>
          <Section frame="padded" title={t('CancelOrder.reasonForCancellation')}>
            <ReasonField kind="cancel" {...cancelling.field} />
          </Section>
        </View>
        <PaymentAndRefund order={order} back={comesBack(order, items)} />
      </SensitiveView>
    </Screen>
  );
}
