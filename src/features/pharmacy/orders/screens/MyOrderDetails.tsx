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
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { PharmacyDetails } from '../../components/PharmacyDetails';
import { ORDER_KIND, type Order } from '../../data/order';
import { orderTitle } from '../../logic/orderTitle';
import { usePomEnabled } from '../../shared/switches';
import { Delivery } from '../components/Delivery';
import { Invoice } from '../components/Invoice';
import { MissingProducts } from '../components/MissingProducts';
import { OrderHeader } from '../components/OrderHeader';
import { OrderSummary } from '../components/OrderSummary';
import { PackageList } from '../components/PackageList';
import { PaymentRow } from '../components/PaymentRow';
import { ReorderButton } from '../components/ReorderButton';
import { ReorderSteps } from '../components/ReorderSteps';
import { getRefund, isOrderPaid, totalOf } from '../logic/orderMoney';
import { getBoolianValue } from '../logic/orderStatus';
import { getOrderItems } from '../logic/packages';
import { useOrderPage } from '../logic/useOrderPage';
import { useOrderPaymentStatus } from '../logic/useOrderPaymentStatus';
import { useReorderProcess } from '../logic/useReorderProcess';

const getShape = (height: number) => ({ height, borderRadius: 12 });
const skeletonShapes = [getShape(120), getShape(260), getShape(100), getShape(90), getShape(160)];

/** An order with its packages, its price, and buttons to repeat, return or cancel it. */
export function MyOrderDetails({ route: { params } }: ScreenProps<'MyOrderDetails'>) {
  const t = useText();
  const query = useOrderPage(params);
  return (
    <Screen
      style={{ gap: 24 }}
      refreshControl={usePullToRefresh(query)}
      header={
        <HeaderWithIcons
          headerTitle={orderTitle(t, params.order_id)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
    >
      <QueryBody query={query} loading={<Skeleton shapes={skeletonShapes} gap={24} />}>
        {order => (
          <Content order={order} isInstore={getBoolianValue(params.isInstore)} refetch={query.refetch} />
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
  const hasItems = getOrderItems(order).length > 0;
  /** The price of a prescription on paper is unknown until a pharmacist has read it. */
  const isPriced = hasItems || order.payments.some(({ amount }) => amount > 0);
  const paymentStatus = useOrderPaymentStatus(order);

  return (
    <>
      <SensitiveView style={{ gap: 24 }}>
        <OrderHeader order={order} isInstore={isInstore} refetch={refetch} />
        {!isInstore && <MissingProducts order={order} />}
        {hasPharmacy && !isInstore && !!order.rxOrder && isPomEnabled && (
          <Section frame="padded">
            <PharmacyDetails pharmacy={order.pharmacy_details} />
          </Section>
        )}
        <PackageList order={order} currency={currency} isInstore={isInstore} onStatusChange={refetch} />
        {!isInstore && (
          <>
            <Section frame="padded" title={t('MyOrderDetails.paymentDetails')}>
              {order.payments.map((payment, index) => (
                <PaymentRow key={index} payment={payment} currency={isPriced ? currency : undefined} />
              ))}
              <PendingPaymentNote paymentStatus={paymentStatus} />
              {isOrderPaid(order) && isPriced && <Invoice orderId={order.order_id} />}
            </Section>
            {paymentStatus === 'refundDue' ? (
              <OwedRefund kind={ORDER_KIND} id={order.order_id} />
            ) : (
              <RefundInfo {...getRefund(order, paymentStatus)} currency={currency} />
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
          {hasItems && <ReorderButton order={order} reorder={reorder} />}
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
