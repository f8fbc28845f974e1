import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DayStrip } from '@/components/booking/DayStrip';
import { Press } from '@/components/buttons/Press';
import { SkeletonPlaceholdersTimeComponent } from '@/components/loaders/SkeletonPlaceholdersTimeComponent';
import { QueryBody } from '@/components/screen/QueryBody';
import type { Booking } from '../logic/useBooking';
import { CallCentreLink } from '../shared/CallCentreLink';
import { isSameTime, partsOfDay } from '../shared/slotItems';
import { TimesOfDay } from '../shared/TimesOfDay';

const VISIBLE_TIMES = 12;

/** The days with free times, and the times of the open day. The doctor and the clinic are fixed. */
export function TimeSlotSelection({ booking }: { booking: Booking }) {
  const { clinic, mode, times, slots = [], chosenTime, choose, drop } = booking;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [expandedDate, setExpandedDate] = useState<string>();
  /** The days that the patient has seen, with their mode. */
  const [seenDays, setSeenDays] = useState<readonly string[]>([]);
  function openDay(date: string) {
    const previousDays = [...seenDays, `${mode.value} ${times.date}`];
    // Patients who look at a new day may forget that a time on another one is selected.
    if (!previousDays.includes(`${mode.value} ${date}`)) drop();
    setSeenDays(previousDays);
    times.showDay(date);
  }
  const visibleSlots = expandedDate === times.date ? slots : slots.slice(0, VISIBLE_TIMES);
  const hiddenCount = slots.length - visibleSlots.length;
  return (
    <QueryBody
      query={{
        // If the doctor has left the clinic, there is nothing to load, and no day has free times.
        data: times.isLoaded || !clinic ? times.days : undefined,
        error: times.error,
        isFetching: times.isLoading,
        refetch: times.refetch,
      }}
      loading={<SkeletonPlaceholdersTimeComponent />}
      isEmpty={all => !all.some(({ slotCount }) => slotCount)}
      empty={
        <>
          <Text style={styles.text}>{t('Booking.callForTime')}</Text>
          <CallCentreLink visit={booking.reportedVisit} />
        </>
      }
    >
      {days => (
        <View style={styles.times}>
          <DayStrip days={days} selectedDate={times.date} onSelect={({ date }) => openDay(date)} />
          <TimesOfDay
            dayQuery={times.dayQuery}
            groups={partsOfDay(visibleSlots)}
            isSelected={slot => isSameTime(slot, chosenTime)}
            onSelect={choose}
          />
          {hiddenCount > 0 && (
            <Press onPress={() => setExpandedDate(times.date)} pressedOpacity={0.6} style={styles.more}>
              <Text style={styles.link}>{`+${hiddenCount} ${t('Reschedule.more')}`}</Text>
            </Press>
          )}
        </View>
      )}
    </QueryBody>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    times: { gap: 20 },
    text: { ...typography.content_regular, color: text.text_body },
    more: { alignSelf: 'flex-start' },
    link: { ...typography.content_bold, color: text.action },
  });
