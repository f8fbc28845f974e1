import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { QueryBody } from '@/components/screen/QueryBody';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { withTextDirection } from '@/features/places/shared/addressText';
import { DeliveryBadges } from '../components/DeliveryBadges';
import { OrderTimeline } from '../components/OrderTimeline';
import type { Order } from '../data/order';
import { orderIdOf } from '../logic/orderIdOf';
import { hasPage, statusNow, timelineOf } from '../logic/timeline';
import { useTracking } from '../logic/useTracking';
import { OrderStatus } from '../orders/components/OrderStatus';

/** A delivery, as the home's cards and an order's page know it. */
export interface TrackedDelivery {
  /** The id for tracking. `orderIdOf` returns the order's. */
  id?: string;
  trackId?: string;
  status?: string;
  deliveryTitle?: string;
  deliveryMethod?: string;
  rxOrder?: boolean;
  count?: number;
  formattedDate?: string;
  formattedTime?: string;
  orderDetails?: {
    id?: string;
    runOrderId?: string;
    deliveryDetails?: { address?: string };
    payments?: Order['payments'];
  };
}

interface Props {
  modalitem: TrackedDelivery;
  visible: boolean;
  onClose: () => void;
  /** Opens the order. Left out on the order's own page. */
  onViewDetails?: () => void;
  /** Called when the delivery has a newer state than `modalitem`. */
  onMoved?: () => void;
}

/** The state of a delivery, until it has a page of its own, which then opens. Needs a new `key` for each delivery. */
export function OrderTrackingModal({ modalitem: item, visible, onClose, onViewDetails, onMoved }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Whoever has gone elsewhere from the sheet isn't led away from there.
  const isSeen = useIsFocused() && visible;
  const tracked = useTracking(item, isSeen);
  const now = statusNow(tracked.data?.orderStatus, item);

  const isOver = isSeen && !!tracked.data && hasPage(now.type, item);
  const goOn = useEffectEvent(() => {
    onClose();
    navigationRef.navigate('OrderTrackingDetails', { item, isFromHome: !!onViewDetails });
  });
  useEffect(() => {
    if (isOver) goOn();
  }, [isOver]);
  const hasMoved = !!tracked.data && now.status !== item.deliveryTitle;
  const tell = useEffectEvent(() => onMoved?.());
  useEffect(() => {
    if (hasMoved) tell();
  }, [hasMoved, now.status]);
  return (
    <BottomModal visible={visible} onClose={onClose}>
      <SensitiveView style={styles.content}>
        <View style={styles.row}>
          <OverlayTitle style={styles.title}>{t('MyOrderDetails.trackShip')}</OverlayTitle>
          {!!now.status && <OrderStatus {...now} />}
        </View>
        <View style={styles.row}>
          <Text style={styles.text}>
            {`${t('VelmoHome.txtOrderTitle')} ${orderIdOf(item)} · ${t('OrderTracking.items', { count: item.count })}`}
          </Text>
          <DeliveryBadges item={item} />
        </View>
        <View>
          <Text style={styles.heading}>{t('EPharmacyCheckout.deliveryAdd')}</Text>
          <Text numberOfLines={2} style={styles.text}>
            {withTextDirection(item.orderDetails?.deliveryDetails?.address)}
          </Text>
        </View>
        <QueryBody query={tracked}>
          {({ orderStatus = [] }) => <OrderTimeline steps={timelineOf(orderStatus, item)} />}
        </QueryBody>
        {onViewDetails && (
          <ThemedSubmitButton title={t('MyOrderDetails.viewDetails')} onPress={onViewDetails} />
        )}
      </SensitiveView>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.title_bold, flexShrink: 1, color: text.text_heading },
    heading: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
  });
