import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { RadioGroup } from '../choices/RadioGroup';
import { useScrollIntoView } from '../choices/useScrollIntoView';
import { DeferredContent } from '../screen/DeferredContent';
import { dayOfMonth, monthAndYear, weekday, wholeDate } from './dayNames';
import { ModalDateComponent } from './ModalDateComponent';
import { MonthBar } from './MonthBar';
import { useToday } from './useToday';
import { ZonalTimeTextComponent } from './ZonalTimeTextComponent';

export interface Day {
  /** "YYYY-MM-DD" */
  date: string;
  /** How many times are free. A day without any can still be chosen, unless it is disabled. */
  slotCount?: number;
  isDisabled?: boolean;
}

interface Props<Entry> {
  /** The earliest first. */
  days: readonly Entry[];
  selectedDate?: string;
  onSelect: (day: Entry) => void;
  /** Marks by colour how many times are free. False where days never have many: all would be marked as nearly full. */
  hasMarks?: boolean;
}

/** So many are seen beside the chosen one, and a few more. */
const IN_SIGHT = 9;

const monthOf = ({ date }: Day) => date.slice(0, 7);

/** The days of some weeks in a row, to choose one, under the month that one is looking at, and whose
 * clocks their times are by. */
export function DayStrip<Entry extends Day>({ days, selectedDate, onSelect, hasMarks }: Props<Entry>) {
  const t = useText();
  const today = useToday();
  // Where a person has gone since the choice, which leads to its own month.
  const [gone, setGone] = useState<{ to: string; from?: string }>();
  // It never changes back, since the days would be drawn anew and lose the keyboard's focus.
  const [near] = useState(() =>
    isRTL() ? days.length : days.findIndex(({ date }) => date === selectedDate) + IN_SIGHT,
  );
  const { show, scrolledTo, placeOf, scroller } = useScrollIntoView(selectedDate);
  const goTo = (date: string) => setGone({ to: date, from: selectedDate });

  const lookedAt = gone && gone.from === selectedDate ? gone.to : selectedDate;
  const inView = days.find(({ date }) => date === lookedAt) ?? days[0];
  if (!inView) return null;

  const firstDays = days.filter((day, index) => !index || monthOf(day) !== monthOf(days[index - 1]!));
  const month = firstDays.findIndex(day => monthOf(day) === monthOf(inView));
  const wayTo = (day?: Entry) =>
    day &&
    (() => {
      goTo(day.date);
      show(day.date);
    });

  const draw = (day: Entry) => (
    <View key={day.date} onLayout={placeOf(day.date)}>
      <ModalDateComponent
        day={day.date === today ? t('DoctorDetails.today') : weekday(day.date)}
        date={dayOfMonth(day.date)}
        fullName={wholeDate(day.date)}
        slotCount={day.slotCount}
        hasMark={hasMarks}
        selected={day.date === selectedDate}
        disabled={day.isDisabled}
        onSelect={() => onSelect(day)}
      />
    </View>
  );
  return (
    <View style={styles.strip}>
      <MonthBar
        title={monthAndYear(inView.date)}
        onPrevious={wayTo(firstDays[month - 1])}
        onNext={wayTo(firstDays[month + 1])}
      />
      <ScrollView
        {...scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => {
          const date = scrolledTo(nativeEvent);
          if (date && !date.startsWith(monthOf(inView))) goTo(date);
        }}
      >
        <RadioGroup style={styles.days} accessibilityLabel={t('DayStrip.choose')}>
          {days.slice(0, near).map(draw)}
          <DeferredContent>{days.slice(near).map(draw)}</DeferredContent>
        </RadioGroup>
      </ScrollView>
      <ZonalTimeTextComponent />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { gap: 12 },
  days: { flexDirection: 'row', gap: 8 },
});
