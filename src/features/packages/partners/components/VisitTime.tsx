import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { DayStrip } from '@/components/booking/DayStrip';
import { DayTimes } from '@/components/booking/DayTimes';
import { Section } from '@/components/screen/Section';
import { groupByDate } from '../logic/slots';
import type { usePartnerCheckout } from '../logic/usePartnerCheckout';

/** The choice of a time for a visit at home. */
export function VisitTime({ checkout }: { checkout: ReturnType<typeof usePartnerCheckout> }) {
  const t = useText();
  const { slot } = checkout;
  const days = groupByDate(checkout.times);
  const [shown, setShown] = useState(slot?.date);
  const day = days.find(({ date }) => date === shown) ?? days[0];
  const times = day?.times ?? [];
  return (
    <Section title={t('PartnerPackage.when')}>
      {day && (
        <DayStrip
          hasMarks={false}
          days={days.map(one => ({ date: one.date, slotCount: one.times.length }))}
          selectedDate={day.date}
          onSelect={({ date }) => {
            setShown(date);
            checkout.setSlotId(undefined);
          }}
        />
      )}
      <DayTimes
        groups={[
          { slots: times.map(time => ({ ...time, detail: time.detail && t('PartnerPackage.anytime') })) },
        ]}
        isSelected={({ id }) => id === slot?.id}
        onSelect={({ id }) => checkout.setSlotId(id)}
      />
    </Section>
  );
}
