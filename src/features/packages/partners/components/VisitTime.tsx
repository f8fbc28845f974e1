/*
 * Offers the times of a visit in two steps, a day and then a time on it. The times are grouped by
 * day on each render, the selected day is local state, and the chosen slot is kept by `checkout`.
 * If there are no times, a text replaces both pickers.
 */
import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { DayStrip } from '@/components/booking/DayStrip';
import { DayTimes } from '@/components/booking/DayTimes';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { Section } from '@/components/screen/Section';
import { groupByDate } from '../logic/slots';
import type { usePartnerCheckout } from '../logic/usePartnerCheckout';

/** The buyer chooses the time of a visit at home. */
export function VisitTime({ checkout }: { checkout: ReturnType<typeof usePartnerCheckout> }) {
  const t = useText();
  const { missingChoice, problems, slot } = checkout;
  const days = [...groupByDate(checkout.times).values()].map(({ timeSlots }) => ({
    date: timeSlots[0]!.formattedDate,
    slotCount: timeSlots.length,
    timeSlots,
  }));
  // Only the first render reads the slot; later changes to it don't move the selected day.
  const [selectedDate, setSelectedDate] = useState(slot?.date);
  // An unset day, or one that has gone from the list, falls back to the first.
  const day = days.find(({ date }) => date === selectedDate) ?? days[0];
  if (!day)
    return <Section title={t('PartnerPackage.when')} text={t('OrderConfirmation.noSlotsAvailable')} />;
  return (
    <Section title={t('PartnerPackage.when')}>
      <DayStrip
        showsAvailability={false}
        days={days}
        selectedDate={day.date}
        onSelect={({ date }) => {
          // A time belongs to its day, so a new day also clears the slot; otherwise a time no
          // longer on screen would stay chosen.
          setSelectedDate(date);
          checkout.setSlotId(undefined);
        }}
      />
      <DayTimes
        groups={[
          {
            slots: day.timeSlots.map(({ id, time, extraSlots }) => ({
              id,
              time,
              detail: extraSlots ? t('PartnerPackage.anytime') : undefined,
            })),
          },
        ]}
        isSelected={({ id }) => id === slot?.id}
        onSelect={({ id }) => checkout.setSlotId(id)}
      />
      {problems.missingChoice === 'time' && missingChoice === 'time' && (
        <ErrorLine text={t('PartnerPackage.needsTime')} />
      )}
    </Section>
  );
}
