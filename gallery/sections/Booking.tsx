/*
 * Shows the day and time pickers for booking in a set of fixed situations. The sample days and
 * slots are built once, when the module loads, and are passed to DayStrip and DayTimes. WithState
 * gives each interactive example its own value and setter, and the pickers pass a pressed day or
 * slot back so that its date or time becomes the new value. The examples for loading, no times and
 * time ranges have no selection to keep, so their test returns false and their callback does
 * nothing.
 */
import Sun from 'lucide-react-native/icons/sun';
import Sunrise from 'lucide-react-native/icons/sunrise';
import Sunset from 'lucide-react-native/icons/sunset';
import { convertToGST } from '@/base/helpers/marketTime';
import { lineIcon } from '@/base/pictures/picture';
import { DayStrip, type Day } from '@/components/booking/DayStrip';
import { DayTimes } from '@/components/booking/DayTimes';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { Example } from '../Example';
import { FocusedScreen } from '../FocusedScreen';
import { sampleText } from '../samples';
import { WithState } from '../WithState';

const noop = () => {};

/**
 * One day in milliseconds: 24 × 60 × 60 × 1000.
 */
const DAY_MS = 86_400_000;

/**
 * Thirty days from the moment of loading, with seven slot counts that repeat. Index 2 gives 0, as
 * do 9, 16 and 23, and these are the days the second DayStrip disables. Index 18 gives 18 % 7 = 4,
 * so a count of 1, which keeps the day selected there enabled.
 */
const days: Day[] = Array.from({ length: 30 }, (_, index) => ({
  date: convertToGST({ timeString: Date.now() + index * DAY_MS }),
  slotCount: [12, 8, 0, 3, 1, 2, 24][index % 7],
}));

/**
 * Turns short strings into slots, with an optional last word as a flag. "08:30 AM taken" becomes
 * the time "08:30 AM" with isBooked true, and a plain "08:00 AM" has both flags false. The word is
 * cut off because selection compares the bare time.
 */
const times = (...slots: string[]) =>
  slots.map(slot => ({
    time: slot.replace(/ (taken|covered)$/, ''),
    isBooked: slot.endsWith('taken'),
    insuranceCovered: slot.endsWith('covered'),
  }));

/**
 * The empty afternoon shows a titled group without slots. Times must differ across all groups,
 * since a slot counts as selected when its time equals the chosen one.
 */
const groups = [
  {
    title: sampleText('Morning', 'صباحًا'),
    slots: times('08:00 AM', '08:30 AM taken', '09:00 AM covered', '09:30 AM covered', '11:15 AM'),
  },
  { title: sampleText('Afternoon', 'ظهرًا'), slots: [] },
  { title: sampleText('Evening', 'مساءً'), slots: times('06:00 PM', '06:30 PM taken', '10:45 PM') },
];

/**
 * Slots with words for times, so the example takes its first selection from this array rather than
 * from a literal that would match in one language only.
 */
const partsOfDay = [
  {
    time: sampleText('Morning', 'صباحًا'),
    detail: sampleText('8 AM to 12 PM', '8 ص إلى 12 م'),
    icon: lineIcon(Sunrise),
  },
  {
    time: sampleText('Afternoon', 'ظهرًا'),
    detail: sampleText('12 PM to 5 PM', '12 م إلى 5 م'),
    icon: lineIcon(Sun),
    isBooked: true,
  },
  {
    time: sampleText('Evening', 'مساءً'),
    detail: sampleText('5 PM to 10 PM', '5 م إلى 10 م'),
    icon: lineIcon(Sunset),
  },
];

export default function Booking() {
  return (
    <FocusedScreen>
      <Example name="DayStrip">
        <WithState initial={days[0]!.date}>
          {(date, setValue) => (
            <DayStrip days={days} selectedDate={date} onSelect={day => setValue(day.date)} />
          )}
        </WithState>
      </Example>
      <Example name="DayStrip, a later day">
        <WithState initial={days[18]!.date}>
          {(date, setValue) => (
            <DayStrip
              days={days.map(day => ({ ...day, isDisabled: !day.slotCount }))}
              selectedDate={date}
              onSelect={day => setValue(day.date)}
            />
          )}
        </WithState>
      </Example>
      <Example name="DayTimes">
        <WithState initial="09:00 AM">
          {(time, setValue) => (
            <DayTimes
              groups={groups}
              isSelected={slot => slot.time === time}
              onSelect={slot => setValue(slot.time)}
            />
          )}
        </WithState>
      </Example>
      <Example name="DayTimes, parts of a day">
        <WithState initial={partsOfDay[0]!.time}>
          {(time, setValue) => (
            <DayTimes
              groups={[{ slots: partsOfDay }]}
              isSelected={slot => slot.time === time}
              onSelect={slot => setValue(slot.time)}
            />
          )}
        </WithState>
      </Example>
      <Example name="DayTimes while they load">
        <DayTimes groups={[]} isSelected={() => false} onSelect={noop} isLoading />
      </Example>
      <Example name="DayTimes without times">
        <DayTimes groups={[]} isSelected={() => false} onSelect={noop} />
      </Example>
      <Example name="DayTimes, from when until when">
        <DayTimes
          groups={[{ slots: times('08:00 AM - 02:00 PM', '02:00 PM - 08:00 PM') }]}
          isSelected={() => false}
          onSelect={noop}
        />
      </Example>
      <Example name="ZonalTimeTextComponent, on a phone with another time">
        <ZonalTimeTextComponent />
      </Example>
    </FocusedScreen>
  );
}
