import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { Section } from '@/components/screen/Section';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ActionFooter } from '../components/ActionFooter';
import { ItemSelection } from '../components/ItemSelection';
import { NotReturnable } from '../components/NotReturnable';
import { ReasonField } from '../components/ReasonField';
import { comesBack } from '../logic/orderMoney';
import { useReturnReasons } from '../logic/reasons';
import { usePolicy } from '../logic/usePolicy';
import { useReturning, type ReturnField } from '../logic/useReturning';
import { orderTitle } from '../../logic/orderTitle';

/** Sends products of an order back. */
export function ReturnOrder({ route: { params } }: ScreenProps<'ReturnOrder'>) {
  const { orderDetail: order } = params;
  const t = useText();
  const { goBack } = useNavigation();
  const reasons = useReturnReasons();
  const { selection, ...returning } = useReturning(params);
  const count = selection.selected.length;
  const { scroll, getFieldProps, scrollToField } = useScrollToField<ReturnField>();
  return (
    <Screen
      scroller={scroll}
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
          isPending={returning.isPending}
          onPress={() => scrollToField(returning.submit())}
        />
      }
    >
      <SensitiveView style={{ gap: 16 }}>
        <View {...getFieldProps('items')}>
          <Section frame="padded" title={t('MyOrderDetails.ReturnItems')}>
            <ItemSelection
              selection={selection}
              currency={order.currency ?? ''}
              at={place => getFieldProps(`${place}`)}
              below={(item, place) =>
                selection.isSelected(item, place) && (
                  <ReasonField
                    kind="return"
                    {...reasons}
                    chosen={returning.reasonOf(place)}
                    onSelect={reason => returning.setReason(place, reason)}
                    isMissing={returning.isMissing(place)}
                  />
                )
              }
            />
          </Section>
        </View>
        <NotReturnable order={order} />
        <RefundInfo
          paymentStatus="paid"
          amount={toMinorUnits(comesBack(order, selection.selected))}
          currency={order.currency}
          isUpperLimit
          policy={usePolicy('return')}
        />
      </SensitiveView>
    </Screen>
  );
}
