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
import { useRefund } from '@/features/payment/shared/useRefund';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { orderConfirmationRecommendationSelector } from '@/server/configuration/appConfig';
import { useQuery } from '@/server/network/useQuery';
import { CartProductCarousels } from '../../cart/components/CartProductCarousels';
import { OrderedItems } from '../../orders/components/OrderedItems';
import { isOrderCancelled } from '../../orders/logic/orderMoney';
import { readOrder } from '../../orders/logic/readOrder';
import { orderTitle } from '../../logic/orderTitle';
import { PlacedOrder } from '../components/PlacedOrder';
import { clearOrdered } from '../logic/clearOrdered';
import type { OrderPlacedParams } from '../logic/order';
import { reportPaymentEnd } from '../logic/orderReports';
import { calledOff, endsUnpaid, isOrdered, orderEnds } from '../logic/orderEnds';
import { shopOrders } from '../logic/shopOrders';
import { settleCart } from '../logic/takenAlong';
import { tellOrderEnd } from '../logic/tellOrderEnd';
import { OrderOutcomeImages } from '../OrderOutcomeImages';

const DETAILS = 'MyOrderDetails';
const page = {
  screen_name: GA_EVENT_SCREEN_NAMES_EPHARMACY.ORDER_SUCCESS_SCREEN,
  page_type: 'order confirmation page',
};

/** The result of an order. The key makes it begin anew for another result. */
export const OrderPlaced = ({ route: { params } }: ScreenProps<'OrderPlaced'>) => (
  <Ended key={`${params.order.orderId} ${params.end}`} {...params} />
);

function Ended({ order, end: first, method }: OrderPlacedParams) {
  const t = useText();
  const navigation = useNavigation();
  const { orderId } = order;
  const read = useQuery({ order_id: orderId }, readOrder);
  // The packages may have moved on meanwhile.
  useOnReturn(read.refetch);
  const end = usePaymentResult(shopOrders, orderId, first, read.refetch) ?? first;
  const refund = useRefund(shopOrders, orderId, () =>
    tellOrderEnd({ end: 'returned' }, { thing: order, method }),
  );
  const stands = isOrdered(end);
  useEffect(() => {
    if (!stands) return;
    clearOrdered();
    reportPaymentEnd(page, { payment_type: order.paymentType, payment_amount: order.due / 100 });
  }, [stands]);
  useEffect(() => settleCart(order, end), [end]);

  const rows = useSelector(orderConfirmationRecommendationSelector);
  const isShown = stands || end === 'open';
  const isOff = isShown && !!read.data && isOrderCancelled(read.data);
  const words = isOff ? calledOff : (orderEnds[end] ?? orderEnds.unknown!);
  const openDetails = () => navigation.navigate(DETAILS, { order_id: orderId });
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
          {stands && isRoute(DETAILS) && (
            <ThemedSubmitButton
              title={t('MyOrderDetails.viewDetails')}
              about={orderTitle(t, orderId)}
              onPress={openDetails}
            />
          )}
          {end === 'gone' && !refund.isRefused && (
            <ThemedSubmitButton
              title={t('OrderPlaced.refund')}
              disabled={refund.isPending}
              onPress={refund.requestRefund}
            />
          )}
          <ThemedSubmitButton
            type="secondary_L"
            title={t(endsUnpaid(end) ? 'OrderPlaced.toCart' : 'Prescription_eRx.ContinueShopping')}
            onPress={
              endsUnpaid(end)
                ? () => navigation.navigate('TabBar', { screen: 'Cart' }, { pop: true })
                : openHome
            }
          />
        </>
      }
    >
      <PlaceholderView
        image={stands && !isOff ? OrderOutcomeImages.ICON_ORDERPLACED : CommonImages.IC_PENDING}
        customPlaceholderStyle={styles.picture}
        cutomContainerStyle={styles.message}
        title={t(words.title)}
        // Where the order itself stands below, its number does too.
        description={[!isShown && orderTitle(t, orderId), words.text && t(words.text)]
          .filter(Boolean)
          .join('\n')}
      />
      {(end === 'owed' || refund.isRefused) && <RefundRequest refund={refund} />}
      {!isShown && read.data && (
        <SensitiveView>
          <OrderedItems order={read.data} />
        </SensitiveView>
      )}
      {isShown && (
        <QueryBody query={read}>
          {found => (
            <PlacedOrder
              order={found}
              asked={stands ? (order.payments ?? []) : undefined}
              isPaid={end === 'paid'}
              onMoved={read.refetch}
            />
          )}
        </QueryBody>
      )}
      {stands && !isOff && <ReferralBanner isFromOrderSuccess />}
      {stands && <CartProductCarousels rows={rows} page={page} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  picture: { width: 72, height: 72 },
  message: { flexGrow: 0 },
});
