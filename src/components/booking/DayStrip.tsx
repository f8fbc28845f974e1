import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { RadioGroup } from '../choices/RadioGroup';
import { useScrollIntoView } from '../choices/useScrollIntoView';
import { DeferredContent } from '../screen/DeferredContent';
import { formatDayOfMonth, formatMonthAndYear, formatWeekday, formatFullDate } from './dayNames';
import { ModalDateComponent } from './ModalDateComponent';
import { MonthBar } from './MonthBar';
import { useToday } from './useToday';
import { ZonalTimeTextComponent } from './ZonalTimeTextComponent';

export interface Day {
  /** "YYYY-MM-DD" */
  date: string;
  /** The number of free times. A day without free times can still be selected, unless it is disabled. */
  slotCount?: number;
  isDisabled?: boolean;
}

interface Props<Entry> {
  /** Sorted by date, the earliest first. */
  days: readonly Entry[];
  selectedDate?: string;
  onSelect: (day: Entry) => void;
  /**
   * Shows by colour how many times are free. Pass false if days never have many times: otherwise all days would look
   * nearly full.
   */
  showsAvailability?: boolean;
}

/** How many days after the selected one are rendered first. About this many fit on the screen. */
const INITIAL_DAYS = 9;

const getMonth = ({ date }: Day) => date.slice(0, 7);

/** The days of some weeks in a row, under the name of the visible month, with the time zone of their times below. */
export function DayStrip<Entry extends Day>({
  days,
  selectedDate,
  onSelect,
  showsAvailability,
}: Props<Entry>) {
  const t = useText();
  const today = useToday();
  // The day to which the patient has scrolled since the last selection. A new selection shows its own month again.
  const [scrolled, setScrolled] = useState<{ to: string; from?: string }>();
  // The number of days in the first render. This stays the same: otherwise the days would be mounted again and lose
  // the keyboard focus.
  const [initialCount] = useState(() =>
    isRTL() ? days.length : days.findIndex(({ date }) => date === selectedDate) + INITIAL_DAYS,
  );
  const { show, getCenteredKey, onItemLayout, scrollViewProps } = useScrollIntoView(selectedDate);
  const markScrolled = (date: string) => setScrolled({ to: date, from: selectedDate });

  const visibleDate = scrolled && scrolled.from === selectedDate ? scrolled.to : selectedDate;
  const visibleDay = days.find(({ date }) => date === visibleDate) ?? days[0];
  if (!visibleDay) return null;

  const firstDays = days.filter((day, index) => !index || getMonth(day) !== getMonth(days[index - 1]!));
  const month = firstDays.findIndex(day => getMonth(day) === getMonth(visibleDay));
  const scrollToDay = (day?: Entry) =>
    day &&
    (() => {
      markScrolled(day.date);
      show(day.date);
    });

  const renderDay = (day: Entry) => (
    <View key={day.date} onLayout={onItemLayout(day.date)}>
      <ModalDateComponent
        day={day.date === today ? t('DoctorDetails.today') : formatWeekday(day.date)}
        date={formatDayOfMonth(day.date)}
        fullName={formatFullDate(day.date)}
        slotCount={day.slotCount}
        showsAvailability={showsAvailability}
        selected={day.date === selectedDate}
        disabled={day.isDisabled}
        onSelect={() => onSelect(day)}
      />
    </View>
  );
  return (
    <View style={styles.strip}>
      <MonthBar
        title={formatMonthAndYear(visibleDay.date)}
        onPrevious={scrollToDay(firstDays[month - 1])}
        onNext={scrollToDay(firstDays[month + 1])}
      />
      <ScrollView
        {...scrollViewProps}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => {
          const date = getCenteredKey(nativeEvent);
          if (date && !date.startsWith(getMonth(visibleDay))) markScrolled(date);
        }}
      >
        <RadioGroup style={styles.days} accessibilityLabel={t('DayStrip.choose')}>
          {days.slice(0, initialCount).map(renderDay)}
          <DeferredContent>{days.slice(initialCount).map(renderDay)}</DeferredContent>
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
