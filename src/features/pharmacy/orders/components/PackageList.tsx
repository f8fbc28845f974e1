import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import type { Order, OrderPackage } from '../../data/order';
import { getBoolianValue } from '../logic/orderStatus';
import { expressFirst, isCancelled, isDelivered, trackReference } from '../logic/packages';
import { Arrival } from './Arrival';
import { OrderedProduct } from './OrderedProduct';
import { OrderStatus } from './OrderStatus';
import { PrescriptionContainer } from './PrescriptionContainer';

interface Props {
  order: Order;
  currency: string;
  /** Bought over the counter: nothing is on its way. */
  isInstore?: boolean;
  onCancelPress: (sent: OrderPackage) => void;
  onTrackNow: (sent: OrderPackage) => void;
}

/** What comes together, how it stands with that, and what one can do about it. */
export function PackageList({ order, currency, isInstore, onCancelPress, onTrackNow }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());

  const draw = (sent: OrderPackage, index: number) => {
    const { items, package_status_title: status = '' } = sent;
    const isOff = isCancelled(sent);
    const count = isInstore ? items.length : (sent.items_count ?? items.length);
    const canCancel = !isInstore && items.length > 0 && getBoolianValue(sent.cancellable);
    const canTrack =
      !isInstore && !isOff && !!trackReference(sent, order) && (!!sent.track_id || !isDelivered(sent));
    const button = (title: string, onPress: () => void) => (
      <View style={styles.button}>
        <ThemedSubmitButton
          theme={theme}
          type={theme.submitButtonTypes(theme).secondary_S}
          title={title}
          about={sent.name}
          onPress={onPress}
        />
      </View>
    );
    return (
      <ExpandableCard
        key={sent.tracking_id || index}
        title={isInstore ? t('MyOrderDetails.purchaseList') : (sent.name ?? '')}
        text={count ? t('OrderTracking.items', { count }) : undefined}
        mark={!isInstore && !!status && <OrderStatus type={sent.package_status} status={status} />}
        markText={isInstore ? undefined : status}
        shouldExpandCard={index === 0}
      >
        {!isOff && <Arrival sent={sent} isInstore={isInstore} isPrescription={order.rxOrder} />}
        {items.map(item => (
          <OrderedProduct
            key={item.sku_id}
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
            {canCancel && button(t('MyOrderDetails.cancelItems'), () => onCancelPress(sent))}
            {canTrack && button(t('MyOrderDetails.trackNow'), () => onTrackNow(sent))}
          </View>
        )}
      </ExpandableCard>
    );
  };
  return <>{expressFirst(order.package_details).map(draw)}</>;
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    buttons: { flexDirection: 'row', gap: 12 },
    button: { flex: 1 },
    nothing: { ...typography.content_regular, color: text.text_body },
  });
