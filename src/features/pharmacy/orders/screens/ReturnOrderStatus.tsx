import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Skeleton } from '@/components/loaders/Skeleton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useQuery } from '@/server/network/useQuery';
import { LabeledValue } from '../../components/LabeledValue';
import { OrderedProduct } from '../components/OrderedProduct';
import { OrderStatus } from '../components/OrderStatus';
import { getReturnRefunds } from '../logic/orderMoney';
import { readOrder } from '../logic/readOrder';
import { readReturns } from '../logic/readReturns';

const skeletonShapes = [120, 150].map(height => ({ height, borderRadius: 12 }));

/** The page with the status of returned products. */
export function ReturnOrderStatus({ route: { params } }: ScreenProps<'ReturnOrderStatus'>) {
  const { order_id, customer_name, currency = '', rxOrder, flash } = params.orderDetails;
  const t = useText();
  const { goBack, navigate } = useNavigation();
  const [isHelpShown, setIsHelpShown] = useState(false);
  const query = useQuery(order_id, async id => {
    const groups = await readReturns(id);
    // The order contains the refunds.
    const order = await readOrder({ order_id: id, isRxOrder: rxOrder, isFlash: flash }).catch(
      () => undefined,
    );
    return { groups, order };
  });
  useOnReturn(query.refetch);
  return (
    <Screen
      style={{ gap: 16 }}
      refreshControl={usePullToRefresh(query)}
      header={
        <HeaderWithIcons
          headerTitle={t('ReturnOrderStatus.returnOrderStatus')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <ThemedSubmitButton
          title={t('ReturnOrderStatus.myOrder')}
          onPress={() => navigate('MyOrders', undefined, { pop: true })}
        />
      }
    >
      <QueryBody
        query={query}
        loading={<Skeleton shapes={skeletonShapes} gap={16} />}
        isEmpty={({ groups }) => !groups}
      >
        {({ groups = [], order }) => (
          <SensitiveView style={{ gap: 16 }}>
            <Section frame="padded">
              <LabeledValue name={t('MyOrderDetails.customerName')} value={customer_name || '-'} />
              <LabeledValue name={t('MyOrderDetails.orderId')} value={order_id} />
            </Section>
            {order &&
              getReturnRefunds(order, groups).map(refund => (
                <RefundInfo key={refund.paymentStatus} {...refund} currency={order.currency} />
              ))}
            {groups.map(({ returnStatus, items, count }, index) => (
              <ExpandableCard
                key={returnStatus}
                title={t('EPharmacyCheckout.items', { count })}
                mark={<OrderStatus type={returnStatus} status={returnStatus} />}
                markText={returnStatus}
                shouldExpandCard={index === 0}
              >
                {items.map(
                  ({ sku, itemName: name, image: image_url, quantity: qty, ...prices }, itemIndex) => (
                    <OrderedProduct
                      key={itemIndex}
                      item={{
                        sku,
                        name,
                        image_url,
                        qty,
                        list_price: prices.sellingPrice,
                        price: prices.originalPrice,
                      }}
                      currency={currency}
                    />
                  ),
                )}
              </ExpandableCard>
            ))}
            <ThemedTransparentButton
              title={t('ReturnOrderStatus.needHelp')}
              onPress={() => setIsHelpShown(true)}
            />
          </SensitiveView>
        )}
      </QueryBody>
      <HelpPopup visible={isHelpShown} onClose={() => setIsHelpShown(false)} />
    </Screen>
  );
}
