import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text } from 'react-native';
import { isEmpty } from '@/base/helpers/json';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Skeleton } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { PharmacyDetails } from '../../components/PharmacyDetails';
import { ORDER_KIND, type Order } from '../../data/order';
import { usePomEnabled } from '../../shared/switches';
import { orderTitle } from '../../logic/orderTitle';
import { Delivery } from '../components/Delivery';
import { Invoice } from '../components/Invoice';
import { MissingProducts } from '../components/MissingProducts';
import { OrderAgain } from '../components/OrderAgain';
import { OrderHead } from '../components/OrderHead';
import { OrderSummary } from '../components/OrderSummary';
import { PackageList } from '../components/PackageList';
import { PaymentRow } from '../components/PaymentRow';
import { ReorderSteps } from '../components/ReorderSteps';
import { givenBack, isOrderPaid, totalOf } from '../logic/orderMoney';
import { getBoolianValue } from '../logic/orderStatus';
import { linesOf } from '../logic/packages';
import { useOrderMoney } from '../logic/useOrderMoney';
import { useOrderPage } from '../logic/useOrderPage';
import { useReorderProcess } from '../logic/useReorderProcess';

const box = (height: number) => ({ height, borderRadius: 12 });
const waiting = [box(120), box(260), box(100), box(90), box(160)];

/** One order: where its packages are, what it cost, and what one can still do about it. */
export function MyOrderDetails({ route: { params } }: ScreenProps<'MyOrderDetails'>) {
  const t = useText();
  const read = useOrderPage(params);
  return (
    <Screen
      style={{ gap: 24 }}
      refreshControl={usePullToRefresh(read)}
      header={
        <HeaderWithIcons
          headerTitle={orderTitle(t, params.order_id)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <QueryBody query={read} loading={<Skeleton shapes={waiting} gap={24} />}>
        {order => (
          <Content order={order} isInstore={getBoolianValue(params.isInstore)} refetch={read.refetch} />
        )}
      </QueryBody>
    </Screen>
  );
}

interface ContentProps {
  order: Order;
  isInstore: boolean;
  refetch: () => void;
}

function Content({ order, isInstore, refetch }: ContentProps) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { navigate } = useNavigation();
  const { currency = '' } = order;
  const [isHelpShown, setIsHelpShown] = useState(false);
  const reorder = useReorderProcess();
  const isPomEnabled = usePomEnabled();
  const hasPharmacy = !isEmpty(order.pharmacy_details);
  const hasItems = linesOf(order).length > 0;
  /** Nobody knows yet what a prescription on paper costs. */
  const isPriced = hasItems || order.payments.some(({ amount }) => amount > 0);
  const money = useOrderMoney(order);

  return (
    <>
      <SensitiveView style={{ gap: 24 }}>
        <OrderHead order={order} isInstore={isInstore} refetch={refetch} />
        {!isInstore && <MissingProducts order={order} />}
        {hasPharmacy && !isInstore && order.rxOrder && isPomEnabled && (
          <Section frame="padded">
            <PharmacyDetails pharmacy={order.pharmacy_details} />
          </Section>
        )}
        <PackageList order={order} currency={currency} isInstore={isInstore} onMoved={refetch} />
        {!isInstore && (
          <>
            <Section frame="padded" title={t('MyOrderDetails.paymentDetails')}>
              {order.payments.map((payment, index) => (
                <PaymentRow key={index} payment={payment} currency={isPriced ? currency : undefined} />
              ))}
              <PendingPaymentNote paymentStatus={money} />
              {isOrderPaid(order) && isPriced && <Invoice orderId={order.order_id} />}
            </Section>
            {money === 'owed' ? (
              <OwedRefund kind={ORDER_KIND} id={order.order_id} />
            ) : (
              <RefundInfo {...givenBack(order, money)} currency={currency} />
            )}
            <Delivery order={order} />
          </>
        )}
        {hasPharmacy && isInstore && (
          <Section frame="padded" title={t('MyOrderDetails.pharmacyAdd')}>
            <PharmacyDetails pharmacy={order.pharmacy_details} />
          </Section>
        )}
        {(!!order.order_summary || totalOf(order) > 0) && isPriced && (
          <Section title={t('MyOrderDetails.orderSummary')} frame="bare">
            <OrderSummary order={order} currency={currency} />
          </Section>
        )}
      </SensitiveView>
      {!isInstore && (
        <>
          {hasItems && <OrderAgain order={order} reorder={reorder} />}
          {getBoolianValue(order.cancel_order) && (
            <ThemedTransparentButton
              title={t('MyOrderDetails.cancelOrder')}
              onPress={() => navigate('CancelMyOrder', { orderDetail: order })}
            />
          )}
          <Section frame="padded" title={t('MyOrderDetails.needHelp')}>
            <Text style={[typography.content_regular, { color: text.text_body }]}>
              {t('MyOrderDetails.weAreHereToServe')}
            </Text>
            <ThemedSubmitButton
              type="secondary_S"
              title={t('MyOrderDetails.ContactUs')}
              onPress={() => setIsHelpShown(true)}
            />
          </Section>
        </>
      )}
      <HelpPopup visible={isHelpShown} onClose={() => setIsHelpShown(false)} />
      <ReorderSteps {...reorder} />
    </>
  );
}
