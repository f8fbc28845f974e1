import Sun from 'lucide-react-native/icons/sun';
import Sunrise from 'lucide-react-native/icons/sunrise';
import Sunset from 'lucide-react-native/icons/sunset';
import { convertToGST } from '@/base/helpers/marketTime';
import { DayStrip, type Day } from '@/components/booking/DayStrip';
import { DayTimes } from '@/components/booking/DayTimes';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { lineIcon } from '@/base/pictures/picture';
import { InFront } from '../InFront';
import { Kept } from '../Kept';
import { say } from '../samples';
import { Specimen } from '../Specimen';

const nothing = () => {};

const DAY_MS = 86_400_000;

const days: Day[] = Array.from({ length: 30 }, (_, index) => ({
  date: convertToGST({ timeString: Date.now() + index * DAY_MS }),
  slotCount: [12, 8, 0, 3, 1, 2, 24][index % 7],
}));

const times = (...slots: string[]) =>
  slots.map(slot => ({
    time: slot.replace(/ (taken|covered)$/, ''),
    isBooked: slot.endsWith('taken'),
    insuranceCovered: slot.endsWith('covered'),
  }));

const groups = [
  {
    title: say('Morning', 'صباحًا'),
    slots: times('08:00 AM', '08:30 AM taken', '09:00 AM covered', '09:30 AM covered', '11:15 AM'),
  },
  { title: say('Afternoon', 'ظهرًا'), slots: [] },
  { title: say('Evening', 'مساءً'), slots: times('06:00 PM', '06:30 PM taken', '10:45 PM') },
];

const partsOfDay = [
  { time: say('Morning', 'صباحًا'), detail: say('8 AM to 12 PM', '8 ص إلى 12 م'), icon: lineIcon(Sunrise) },
  {
    time: say('Afternoon', 'ظهرًا'),
    detail: say('12 PM to 5 PM', '12 م إلى 5 م'),
    icon: lineIcon(Sun),
    isBooked: true,
  },
  { time: say('Evening', 'مساءً'), detail: say('5 PM to 10 PM', '5 م إلى 10 م'), icon: lineIcon(Sunset) },
];

export default function Booking() {
  return (
    <InFront>
      <Specimen name="DayStrip">
        <Kept initial={days[0]!.date}>
          {(date, keep) => <DayStrip days={days} selectedDate={date} onSelect={day => keep(day.date)} />}
        </Kept>
      </Specimen>
      <Specimen name="DayStrip, a later day">
        <Kept initial={days[18]!.date}>
          {(date, keep) => (
            <DayStrip
              days={days.map(day => ({ ...day, isDisabled: !day.slotCount }))}
              selectedDate={date}
              onSelect={day => keep(day.date)}
            />
          )}
        </Kept>
      </Specimen>
      <Specimen name="DayTimes">
        <Kept initial="09:00 AM">
          {(time, keep) => (
            <DayTimes
              groups={groups}
              isSelected={slot => slot.time === time}
              onSelect={slot => keep(slot.time)}
            />
          )}
        </Kept>
      </Specimen>
      <Specimen name="DayTimes, parts of a day">
        <Kept initial={partsOfDay[0]!.time}>
          {(time, keep) => (
            <DayTimes
              groups={[{ slots: partsOfDay }]}
              isSelected={slot => slot.time === time}
              onSelect={slot => keep(slot.time)}
            />
          )}
        </Kept>
      </Specimen>
      <Specimen name="DayTimes while they load">
        <DayTimes groups={[]} isSelected={() => false} onSelect={nothing} isLoading />
      </Specimen>
      <Specimen name="DayTimes without times">
        <DayTimes groups={[]} isSelected={() => false} onSelect={nothing} />
      </Specimen>
      <Specimen name="DayTimes, from when until when">
        <DayTimes
          groups={[{ slots: times('08:00 AM - 02:00 PM', '02:00 PM - 08:00 PM') }]}
          isSelected={() => false}
          onSelect={nothing}
        />
      </Specimen>
      <Specimen name="ZonalTimeTextComponent, on a phone with another time">
        <ZonalTimeTextComponent />
      </Specimen>
    </InFront>
  );
}
