import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_EVENT_SCREEN_NAMES_EPHARMACY } from '@/base/analytics/names/pharmacyNames';
import { isRoute } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { ReferralBanner } from '@/features/loyalty/shared/ReferralBanner';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { useRefund } from '@/features/payment/shared/useRefund';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { orderConfirmationRecommendationSelector } from '@/server/configuration/appConfig';
import { useQuery } from '@/server/network/useQuery';
import { CartProductCarousels } from '../../cart/components/CartProductCarousels';
import { orderTitle } from '../../logic/orderTitle';
import { OrderedItems } from '../../orders/components/OrderedItems';
import { isOrderCancelled } from '../../orders/logic/orderMoney';
import { PlacedOrder } from '../components/PlacedOrder';
import { toOrderParams, type OrderPlacedParams } from '../logic/order';
import { updateCartAfterPayment } from '../logic/orderedCart';
import { reportPaymentEnd } from '../logic/orderReports';
import {
  cancelledOrderTexts,
  isUnpaidResult,
  isOrderPlaced,
  orderResultTexts,
} from '../logic/orderResultTexts';
import { readNewOrder } from '../logic/readNewOrder';
import { resetAfterOrder } from '../logic/resetAfterOrder';
import { shopOrders } from '../logic/shopOrders';
import { showOrderResult } from '../logic/showOrderResult';
import { OrderOutcomeImages } from '../OrderOutcomeImages';

const DETAILS = 'MyOrderDetails';
const page = {
  screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.ORDER_SUCCESS_SCREEN,
  page_type: 'order confirmation page',
};

/** The result of an order. The key resets the screen for another result. */
export const OrderPlaced = ({ route: { params } }: ScreenProps<'OrderPlaced'>) => (
  <OrderResult key={`${params.order.orderId} ${params.end}`} {...params} />
);

function OrderResult({ order, end: initialEnd, method }: OrderPlacedParams) {
  const t = useText();
  const navigation = useNavigation();
  const { orderId } = order;
  const query = useQuery(toOrderParams(order), readNewOrder);
  // The packages may have a new state meanwhile.
  useOnReturn(query.refetch);
  const end = usePaymentResult(shopOrders, orderId, initialEnd, query.refetch) ?? initialEnd;
  const refund = useRefund(shopOrders, orderId, () =>
    showOrderResult({ end: 'refunded' }, { order, method }),
  );
  const isPlaced = isOrderPlaced(end);
  useEffect(() => {
    if (!isPlaced) return;
    resetAfterOrder();
    reportPaymentEnd(page, { payment_type: order.paymentType, payment_amount: order.due / 100 });
  }, [isPlaced]);
  useEffect(() => updateCartAfterPayment(order, end), [end]);

  const rows = useSelector(orderConfirmationRecommendationSelector);
  const showsOrder = isPlaced || end === 'atBank';
  const isCancelled = showsOrder && !!query.data && isOrderCancelled(query.data);
  const texts = isCancelled ? cancelledOrderTexts : (orderResultTexts[end] ?? orderResultTexts.unknown!);
  const openDetails = () => navigation.navigate(DETAILS, toOrderParams(order));
  const openHome = () => navigation.dispatch(StackActions.popToTop());
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('OrderPlaced.header')}
          backIcon={CommonImages.CLOSE}
          enableHelpSection
          handleNavigation={openHome}
        />
      }
      style={styles.content}
      footer={
        <>
          {isPlaced && isRoute(DETAILS) && (
            <ThemedSubmitButton
              title={t('MyOrderDetails.viewDetails')}
              itemName={orderTitle(t, orderId)}
              onPress={openDetails}
            />
          )}
          {end === 'paidOrderGone' && !refund.hasFailed && (
            <ThemedSubmitButton
              title={t('OrderPlaced.refund')}
              disabled={refund.isPending}
              onPress={refund.requestRefund}
            />
          )}
          <ThemedSubmitButton
            type="secondary_L"
            title={t(isUnpaidResult(end) ? 'OrderPlaced.toCart' : 'Prescription_eRx.ContinueShopping')}
            onPress={
              isUnpaidResult(end)
                ? () => navigation.navigate('TabBar', { screen: 'Cart' }, { pop: true })
                : openHome
            }
          />
        </>
      }
    >
      <PlaceholderView
        image={isPlaced && !isCancelled ? OrderOutcomeImages.ICON_ORDERPLACED : CommonImages.IC_PENDING}
        customPlaceholderStyle={styles.picture}
        cutomContainerStyle={styles.message}
        title={t(texts.title)}
        // The order below contains its number, if it is shown.
        description={[!showsOrder && orderTitle(t, orderId), texts.text && t(texts.text)]
          .filter(Boolean)
          .join('\n')}
      />
      {(end === 'refundDue' || refund.hasFailed) && <RefundRequest refund={refund} />}
      {!showsOrder && query.data && (
        <SensitiveView>
          <OrderedItems order={query.data} />
        </SensitiveView>
      )}
      {showsOrder && (
        <QueryBody query={query}>
          {placedOrder => (
            <PlacedOrder
              order={placedOrder}
              requestedPayments={isPlaced ? (order.payments ?? []) : undefined}
              isPaid={end === 'paid'}
              onStatusChange={query.refetch}
            />
          )}
        </QueryBody>
      )}
      {isPlaced && !isCancelled && <ReferralBanner isFromOrderSuccess />}
      {isPlaced && <CartProductCarousels rows={rows} page={page} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  picture: { width: 72, height: 72 },
  message: { flexGrow: 0 },
});
