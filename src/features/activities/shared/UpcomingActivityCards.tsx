import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { gaEventCarouselCardClick } from '@/base/analytics/events/home';
import { PRESCRIPTION, SHIPMENT_TXT } from '@/base/helpers/activityTypes';
import { overScrollMode } from '@/base/helpers/screenSize';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { HeaderView } from '@/components/headers/HeaderView';
import { followRider, openOrder } from '@/features/pharmacy/shared/openDelivery';
import { OrderTrackingModal } from '@/features/pharmacy/shared/OrderTrackingModal';
import { PrescriptionOrderSheet } from '@/features/pharmacy/shared/PrescriptionOrderSheet';
import { usePomEnabled } from '@/features/pharmacy/shared/switches';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CarouselCard } from '../components/CarouselCard';
import type { ActivityItem } from '../data/banners';
import { activityCard } from '../logic/activityCard';
import { openActivity } from '../logic/openActivity';
import { useActivities } from './useActivities';
import { useAskAgain } from './useMissingItems';
import { usePrescriptionOrder } from '../logic/usePrescriptionOrder';

/** What the patient and the family wait for, side by side: visits, orders, results. Without any it takes no room. */
export function UpcomingActivityCards({ data }: { data: { title?: string } }) {
  const { colors, surface } = useTokenizedTheme();
  const isPomEnabled = usePomEnabled();
  const activities = useActivities();
  const askAgain = useAskAgain();
  const [tracked, setTracked] = useState<ActivityItem>();
  const [isTracking, setIsTracking] = useState(false);
  const prescription = usePrescriptionOrder(activities);

  function open(item: ActivityItem) {
    gaEventCarouselCardClick(item);
    if (item.type === PRESCRIPTION) return void prescription.open(item);
    if (item.type !== SHIPMENT_TXT) return openActivity(item);
    if (askAgain(item) || followRider(item)) return;
    setTracked(item);
    setIsTracking(true);
  }

  const cards = activities.flatMap(item => {
    const card = activityCard(item, isPomEnabled);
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
      {tracked && (
        <OrderTrackingModal
          key={tracked.trackId}
          modalitem={tracked}
          visible={isTracking}
          onClose={() => setIsTracking(false)}
          onViewDetails={() => {
            setIsTracking(false);
            openOrder(tracked);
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
  // The heading is as high as a finger needs.
  heading: { marginTop: -8, marginBottom: 4 },
  cards: { gap: 10, paddingHorizontal: 16 },
});
