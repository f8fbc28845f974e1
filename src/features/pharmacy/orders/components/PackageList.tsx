import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { Section } from '@/components/screen/Section';
import type { Order, OrderPackage } from '../../data/order';
import { OrderTrackingModal } from '../../shared/OrderTrackingModal';
import { PrescriptionOrderSheet } from '../../shared/PrescriptionOrderSheet';
import { isOrderUnpaid } from '../logic/orderMoney';
import { getBoolianValue } from '../logic/orderStatus';
import {
  sortExpressFirst,
  isDelivered,
  isPackageCancelled,
  countProducts,
  getTrackingNumber,
} from '../logic/packages';
import { isInReview } from '../logic/stateText';
import { useOrderState } from '../logic/useOrderState';
import { usePackageTracking } from '../logic/usePackageTracking';
import { Arrival } from './Arrival';
import { OrderedProduct } from './OrderedProduct';
import { OrderStatus } from './OrderStatus';
import { PrescriptionContainer } from './PrescriptionContainer';

interface Props {
  order: Order;
  currency: string;
  /** The order was a purchase in a pharmacy, without a delivery. */
  isInstore?: boolean;
  /** The order has just been placed: all packages are expanded. */
  isNew?: boolean;
  /** Called when the tracking shows a later state of a package than the order. */
  onStatusChange?: () => void;
}

/** The packages of an order with their states, and with buttons to track or cancel them. */
export function PackageList({ order, currency, isInstore, isNew, onStatusChange }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { openTracking, selectedPackage, prescription, close } = usePackageTracking();
  const getOrderState = useOrderState(order);
  // An unpaid order has one payment for everything, so it can only be cancelled as a whole.
  const isAllOrNothing = isInstore || isOrderUnpaid(order);

  /** A free pack is cancelled together with the purchase, and not separately. */
  const getCancellableItems = ({ items }: OrderPackage) =>
    items.filter(({ cancellable }) => getBoolianValue(cancellable));

  const cancelItems = (orderPackage: OrderPackage) =>
    navigate('Cancellation', {
      items: getCancellableItems(orderPackage).map(item => ({
        ...item,
        consignmentId: orderPackage.consignmentId,
      })),
      section: orderPackage.name,
      orderDetail: order,
    });

  const renderPackage = (orderPackage: OrderPackage, index: number) => {
    const { items, package_status, package_status_title } = orderPackage;
    const state = getOrderState(package_status, package_status_title);
    const isCancelled = isPackageCancelled(orderPackage);
    const isBeingRead =
      order.rxOrder && isInReview(package_status || package_status_title || order.order_status);
    const count = countProducts(orderPackage);
    const canCancel =
      !isAllOrNothing &&
      getCancellableItems(orderPackage).length > 0 &&
      getBoolianValue(orderPackage.cancellable);
    const canTrack =
      !isInstore &&
      !isCancelled &&
      !!getTrackingNumber(orderPackage, order) &&
      (!!orderPackage.track_id || !isDelivered(orderPackage));
    const renderButton = (title: string, onPress: () => void) => (
      <View style={styles.button}>
        <ThemedSubmitButton type="secondary_S" title={title} itemName={orderPackage.name} onPress={onPress} />
      </View>
    );
    return (
      <ExpandableCard
        key={orderPackage.track_id || index}
        title={isInstore ? t('MyOrderDetails.purchaseList') : (orderPackage.name ?? '')}
        text={count ? t('OrderTracking.items', { count }) : undefined}
        mark={!isInstore && !!state.status && <OrderStatus {...state} />}
        markText={isInstore ? undefined : state.status}
        shouldExpandCard={isNew || index === 0}
      >
        {!isCancelled && (
          <Arrival orderPackage={orderPackage} isInstore={isInstore} isPrescription={order.rxOrder} />
        )}
        {items.map((item, itemIndex) => (
          <OrderedProduct
            key={itemIndex}
            item={{ ...item, sku: item.sku_id }}
            currency={currency}
            hasNoPage={isInstore && !item.image_url}
          />
        ))}
        {!items.length && !!(isCancelled || isBeingRead) && (
          <Text style={styles.nothing}>
            {t(isCancelled ? 'OrderPackage.cancelled' : 'OrderPackage.notRead')}
          </Text>
        )}
        <PrescriptionContainer files={orderPackage.prescriptionFiles} />
        {(canCancel || canTrack) && (
          <View style={styles.buttons}>
            {canCancel && renderButton(t('MyOrderDetails.cancelItems'), () => cancelItems(orderPackage))}
            {canTrack &&
              renderButton(t('MyOrderDetails.trackNow'), () =>
                openTracking(order, { ...orderPackage, package_status_title: state.status }),
              )}
          </View>
        )}
      </ExpandableCard>
    );
  };
  /** An order for a prescription has no packages until the pharmacists have read it. */
  const renderOrderState = () => {
    const state = getOrderState(order.order_status, order.order_status_title);
    if (isInstore || !state.status) return null;
    return (
      <Section frame="padded">
        <OrderStatus {...state} />
      </Section>
    );
  };
  return (
    <>
      {order.package_details.length
        ? sortExpressFirst(order.package_details).map(renderPackage)
        : renderOrderState()}
      {selectedPackage && (
        <OrderTrackingModal
          key={selectedPackage.trackId}
          modalitem={selectedPackage}
          visible
          onClose={close}
          onStatusChange={onStatusChange}
        />
      )}
      <PrescriptionOrderSheet
        order={prescription?.order}
        state={{
          type: prescription?.orderPackage.package_status,
          status: prescription?.orderPackage.package_status_title,
        }}
        onClose={close}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    buttons: { flexDirection: 'row', gap: 12 },
    button: { flex: 1 },
    nothing: { ...typography.content_regular, color: text.text_body },
  });
