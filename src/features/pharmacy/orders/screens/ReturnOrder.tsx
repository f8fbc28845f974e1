import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { orderTitle } from '../../logic/orderTitle';
import { ActionFooter } from '../components/ActionFooter';
import { ItemSelection } from '../components/ItemSelection';
import { NonReturnableItems } from '../components/NonReturnableItems';
import { ReasonField } from '../components/ReasonField';
import { getMaxRefund } from '../logic/orderMoney';
import { useReturnReasons } from '../logic/reasons';
import { useOrderPolicy } from '../logic/useOrderPolicy';
import { useReturnOrder, type ReturnField } from '../logic/useReturnOrder';

/** Returns products of an order. */
export function ReturnOrder({ route: { params } }: ScreenProps<'ReturnOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const { goBack } = useNavigation();
  const reasons = useReturnReasons();
  const { selection, ...returnForm } = useReturnOrder(params);
  const count = selection.selected.length;
  const { scroll, getFieldProps, scrollToField } = useScrollToField<ReturnField>();
  return (
    <Screen
      scrollViewRef={scroll}
      style={{ gap: 16 }}
      header={
        <HeaderWithIcons
          headerTitle={orderTitle(t, order.order_id)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <ActionFooter
          title={count ? t('OrderItems.return', { count }) : t('MyOrderDetails.ReturnItems')}
          isPending={returnForm.isPending}
          onPress={() => scrollToField(returnForm.submit())}
        />
      }
    >
      <SensitiveView style={{ gap: 16 }}>
        <View {...getFieldProps('items')}>
          <Section frame="padded" title={t('MyOrderDetails.ReturnItems')}>
            <ItemSelection
              selection={selection}
              currency={order.currency ?? ''}
              getItemProps={index => getFieldProps(`${index}`)}
              renderBelow={(item, index) =>
                selection.isSelected(item, index) && (
                  <ReasonField
                    kind="return"
                    {...reasons}
                    selectedReason={returnForm.reasonOf(index)}
                    onSelect={reason => returnForm.setReason(index, reason)}
                    isReasonMissing={returnForm.isReasonMissing(index)}
                  />
                )
              }
            />
          </Section>
        </View>
        <NonReturnableItems order={order} />
        <RefundInfo
          paymentStatus="paid"
          amount={toMinorUnits(getMaxRefund(order, selection.selected))}
          currency={order.currency}
          isUpperLimit
          policy={useOrderPolicy('return')}
        />
      </SensitiveView>
    </Screen>
  );
}
