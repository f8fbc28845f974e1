import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import type { Order, OrderPackage } from '../../data/order';
import { OrderTrackingModal } from '../../shared/OrderTrackingModal';
import { PrescriptionOrderSheet } from '../../shared/PrescriptionOrderSheet';
import { isOrderUnpaid } from '../logic/orderMoney';
import { getBoolianValue } from '../logic/orderStatus';
import { expressFirst, isDelivered, isPackageCancelled, productsIn, trackReference } from '../logic/packages';
import { useFollowing } from '../logic/useFollowing';
import { useOrderState } from '../logic/useOrderState';
import { Arrival } from './Arrival';
import { OrderedProduct } from './OrderedProduct';
import { OrderStatus } from './OrderStatus';
import { PrescriptionContainer } from './PrescriptionContainer';

interface Props {
  order: Order;
  currency: string;
  /** Bought over the counter: nothing is on its way. */
  isInstore?: boolean;
  /** It has just been ordered: all packages stand open. */
  isNew?: boolean;
  /** A package has come further than the order says. */
  onMoved?: () => void;
}

/** The packages of an order, with their status and what can be done with them. */
export function PackageList({ order, currency, isInstore, isNew, onMoved }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { follow, followed, prescription, close } = useFollowing();
  const stateOf = useOrderState(order);
  // Its payment is for all that was ordered, so as long as it waits only the whole order can be called off.
  const isWhole = isInstore || isOrderUnpaid(order);

  /** A free pack goes with what it came for, and not by itself. */
  const cancellableOf = ({ items }: OrderPackage) =>
    items.filter(({ cancellable }) => getBoolianValue(cancellable));

  const cancelItems = (sent: OrderPackage) =>
    navigate('Cancellation', {
      items: cancellableOf(sent).map(item => ({ ...item, consignmentId: sent.consignmentId })),
      section: sent.name,
      orderDetail: order,
    });

  const draw = (sent: OrderPackage, index: number) => {
    const { items, package_status, package_status_title = '' } = sent;
    const state = stateOf(package_status ?? '', package_status_title);
    const isOff = isPackageCancelled(sent);
    const count = productsIn(sent);
    const canCancel = !isWhole && cancellableOf(sent).length > 0 && getBoolianValue(sent.cancellable);
    const canTrack =
      !isInstore && !isOff && !!trackReference(sent, order) && (!!sent.track_id || !isDelivered(sent));
    const button = (title: string, onPress: () => void) => (
      <View style={styles.button}>
        <ThemedSubmitButton type="secondary_S" title={title} itemName={sent.name} onPress={onPress} />
      </View>
    );
    return (
      <ExpandableCard
        key={sent.track_id || index}
        title={isInstore ? t('MyOrderDetails.purchaseList') : (sent.name ?? '')}
        text={count ? t('OrderTracking.items', { count }) : undefined}
        mark={!isInstore && !!state.status && <OrderStatus {...state} />}
        markText={isInstore ? undefined : state.status}
        shouldExpandCard={isNew || index === 0}
      >
        {!isOff && <Arrival sent={sent} isInstore={isInstore} isPrescription={order.rxOrder} />}
        {items.map((item, row) => (
          <OrderedProduct
            key={row}
            item={{ ...item, sku: item.sku_id }}
            currency={currency}
            isFixed={isInstore && !item.image_url}
          />
        ))}
        {!items.length && (isOff || order.rxOrder) && (
          <Text style={styles.nothing}>{t(isOff ? 'OrderPackage.cancelled' : 'OrderPackage.notRead')}</Text>
        )}
        <PrescriptionContainer files={sent.prescriptionFiles} />
        {(canCancel || canTrack) && (
          <View style={styles.buttons}>
            {canCancel && button(t('MyOrderDetails.cancelItems'), () => cancelItems(sent))}
            {canTrack && button(t('MyOrderDetails.trackNow'), () => follow(order, sent))}
          </View>
        )}
      </ExpandableCard>
    );
  };
  return (
    <>
      {expressFirst(order.package_details).map(draw)}
      {followed && (
        <OrderTrackingModal
          key={followed.trackId}
          modalitem={followed}
          visible
          onClose={close}
          onStatusChange={onMoved}
        />
      )}
      <PrescriptionOrderSheet
        order={prescription?.order}
        state={{ type: prescription?.sent.package_status, status: prescription?.sent.package_status_title }}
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
