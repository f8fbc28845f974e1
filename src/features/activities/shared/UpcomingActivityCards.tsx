import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { gaEventCarouselCardClick } from '@/base/analytics/events/home';
import { PRESCRIPTION, SHIPMENT_TXT } from '@/base/helpers/activityTypes';
import { overScrollMode } from '@/base/helpers/screenSize';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { HeaderView } from '@/components/headers/HeaderView';
import { openRiderTracking, openOrder } from '@/features/pharmacy/shared/openDelivery';
import { OrderTrackingModal } from '@/features/pharmacy/shared/OrderTrackingModal';
import { PrescriptionOrderSheet } from '@/features/pharmacy/shared/PrescriptionOrderSheet';
import { usePomEnabled } from '@/features/pharmacy/shared/switches';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CarouselCard } from '../components/CarouselCard';
import type { ActivityItem } from '../data/banners';
import { createActivityCard } from '../logic/createActivityCard';
import { openActivity } from '../logic/openActivity';
import { usePrescriptionOrder } from '../logic/usePrescriptionOrder';
import { useActivities } from './useActivities';
import { useAskAboutMissingItems } from './useMissingItems';

/** The cards of all activities of the patient and the family, side by side. Takes no space if there are none. */
export function UpcomingActivityCards({ data }: { data: { title?: string } }) {
  const { colors, surface } = useTokenizedTheme();
  const isPomEnabled = usePomEnabled();
  const activities = useActivities();
  const askAgain = useAskAboutMissingItems();
  const [trackedOrder, setTrackedOrder] = useState<ActivityItem>();
  const [isTracking, setIsTracking] = useState(false);
  const prescription = usePrescriptionOrder(activities);

  function open(item: ActivityItem) {
    gaEventCarouselCardClick(item);
    if (item.type === PRESCRIPTION) return void prescription.open(item);
    if (item.type !== SHIPMENT_TXT) return openActivity(item);
    if (askAgain(item) || openRiderTracking(item)) return;
    setTrackedOrder(item);
    setIsTracking(true);
  }

  const cards = activities.flatMap(item => {
    const card = createActivityCard(item, isPomEnabled);
    return card ? [{ item, card }] : [];
  });
  if (!cards.length) return null;
  return (
    <SensitiveView
      style={[styles.block, { borderBottomColor: colors.neutral_100, backgroundColor: surface.surface_card }]}
    >
      <View style={styles.heading}>
        <HeaderView title={data.title} />
      </View>
      <FlatList
        horizontal
        data={cards}
        keyExtractor={(_, index) => String(index)}
        showsHorizontalScrollIndicator={false}
        {...overScrollMode}
        contentContainerStyle={styles.cards}
        renderItem={({ item: { item, card } }) => (
          <CarouselCard
            data={card}
            status={item.status}
            itemCount={cards.length}
            onClick={() => open(item)}
          />
        )}
      />
      {trackedOrder && (
        <OrderTrackingModal
          key={trackedOrder.trackId}
          modalitem={trackedOrder}
          visible={isTracking}
          onClose={() => setIsTracking(false)}
          onViewDetails={() => {
            setIsTracking(false);
            openOrder(trackedOrder);
          }}
        />
      )}
      <PrescriptionOrderSheet
        order={prescription.order}
        state={{ type: prescription.item?.status, status: prescription.item?.displayStatus }}
        onClose={prescription.close}
        onViewDetails={() => {
          prescription.close();
          openOrder(prescription.item!);
        }}
      />
    </SensitiveView>
  );
}

const styles = StyleSheet.create({
  block: { paddingVertical: 16, borderBottomWidth: 4 },
  // The heading contains a link, and is as high as a touch needs.
  heading: { marginTop: -8, marginBottom: 4 },
  cards: { gap: 10, paddingHorizontal: 16 },
});
