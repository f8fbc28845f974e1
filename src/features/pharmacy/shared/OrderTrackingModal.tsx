/*
 * Shows a sheet with a delivery's address, badges and timeline, and follows its state through a
 * tracking query. The data passed in fills the sheet at once, and the query's answer then refines
 * the status. Two effects act on that answer: one closes the sheet and navigates to the tracking
 * page, the other tells the caller that its data is out of date. Both call effect events, so they
 * use the newest callbacks without running again when these change.
 */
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
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { DeliveryBadges } from '../components/DeliveryBadges';
import { OrderTimeline } from '../components/OrderTimeline';
import type { Order } from '../data/order';
import { orderIdOf } from '../logic/orderIdOf';
import { hasTrackingPage, getCurrentStatus, timelineOf } from '../logic/timeline';
import { useTracking } from '../logic/useTracking';
import { OrderStatus, rowWithStatus } from '../orders/components/OrderStatus';

/** A delivery with the data that the home screen's cards and an order's page have. */
export interface TrackedDelivery {
  /** The id for tracking. `orderIdOf` returns the order's id. */
  id?: string;
  trackId?: string;
  status?: string;
  /**
   * The status text that the caller knows. It is compared with the tracked one to find out whether
   * the delivery has moved on.
   */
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
  onStatusChange?: () => void;
}

/**
 * Shows the state of a delivery until it has a page of its own, which then opens. Needs a new `key` for each delivery.
 */
export function OrderTrackingModal({
  modalitem: item,
  visible,
  onClose,
  onViewDetails,
  onStatusChange,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // If the user has left the screen below the sheet, no other page opens.
  const isShown = useIsFocused() && visible;
  const query = useTracking(item, isShown);
  // Before the answer arrives the first argument is undefined, so the status has to come from
  // `item`.
  const currentStatus = getCurrentStatus(query.data?.orderStatus, item);

  // Waits for the answer, so a status taken from `item` alone doesn't open the page.
  const hasOwnPage = isShown && !!query.data && hasTrackingPage(currentStatus.type, item);
  // Closes the sheet before it navigates, so that it isn't left open over the new page.
  // `isFromHome` is derived from `onViewDetails`, which an order's own page leaves out.
  const openDetails = useEffectEvent(() => {
    onClose();
    navigationRef.navigate('OrderTrackingDetails', { item, isFromHome: !!onViewDetails });
  });
  // Runs when `hasOwnPage` changes, not on each render, so one answer navigates once. If another
  // delivery took over while the value stayed true, nothing would open, which is why a new `key`
  // matters.
  useEffect(() => {
    if (hasOwnPage) openDetails();
  }, [hasOwnPage]);
  // With "Packed" in `deliveryTitle` and "On the way" from tracking this is true. It turns false
  // once the caller passes the new title.
  const hasChanged = !!query.data && currentStatus.status !== item.deliveryTitle;
  const notifyChange = useEffectEvent(() => onStatusChange?.());
  // The status is a dependency, too: a second change leaves `hasChanged` true, and the caller
  // would otherwise not hear of it.
  useEffect(() => {
    if (hasChanged) notifyChange();
  }, [hasChanged, currentStatus.status]);
  // The sheet follows `visible`, not `isShown`, so a loss of focus stops the navigation but
  // doesn't close it. An answer without `orderStatus` gives the timeline an empty list.
  return (
    <BottomModal visible={visible} onClose={onClose}>
      <SensitiveView style={styles.content}>
        <View style={styles.row}>
          <OverlayTitle style={styles.title}>{t('MyOrderDetails.trackShip')}</OverlayTitle>
          {!!currentStatus.status && <OrderStatus {...currentStatus} />}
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
        <QueryBody query={query}>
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
    row: rowWithStatus,
    title: { ...typography.title_bold, flexShrink: 1, color: text.text_heading },
    heading: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
  });
