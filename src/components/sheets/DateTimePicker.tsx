import { useState } from 'react';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { useText } from '@/base/texts/text';
import { answerFor, boundDays, offered, shownDay, type TurnedTo } from './dayChoice';
import type { BottomModalProps } from './BottomModal';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

interface Props extends Pick<BottomModalProps, 'isDimmed'> {
  /** Days are all that is chosen. */
  mode?: 'date';
  isVisible: boolean;
  selectedDate?: Date | string | null;
  setMinimumDate?: Date | null;
  setMaximumDate?: Date | null;
  /** Called once for each opening; a cancelled one hands back the day it started at. */
  onDaySelected: (date: Date, cancelled: boolean) => void;
}

/** A day between two others, as for a date of birth or of expiry. */
export const DateTimePicker = ({ isVisible, ...given }: Props) =>
  isVisible ? <OpenPicker {...given} /> : null;

/** How wide each wheel is beside the others: by its longest entry. */
const shares = { day: 2, month: 5, year: 3 };

const partsOf = (date: Props['selectedDate']): TurnedTo => {
  const day = dayjs(date || undefined);
  return { year: day.year(), month: day.month(), day: day.date() };
};

function OpenPicker({ selectedDate, onDaySelected, ...given }: Omit<Props, 'isVisible'>) {
  const t = useText();
  const [turnedTo, setTurnedTo] = useState(() => partsOf(selectedDate));
  // Bounds such as "now" are new at each drawing.
  const [bounds] = useState({ earliest: given.setMinimumDate, latest: given.setMaximumDate });
  const { first, last } = boundDays(bounds);
  const shown = shownDay(turnedTo, first, last);
  const choices = offered(shown, first, last);
  const standsAt = { day: shown.date(), month: shown.month(), year: shown.year() };

  const wheel = (part: keyof TurnedTo, write: (value: number) => string = String) => {
    const values = choices[part];
    return (
      <Wheel
        // Another month can have other days.
        key={`${part} ${values[0]} ${values.at(-1)}`}
        share={shares[part]}
        label={t(`DatePicker.${part}`)}
        entries={values.map(write)}
        start={values.indexOf(standsAt[part])}
        onTurn={index => setTurnedTo(now => ({ ...now, [part]: values[index] }))}
      />
    );
  };

  return (
    <WheelSheet
      name={t('DatePicker.title')}
      isDimmed={given.isDimmed}
      onDone={() => onDaySelected(answerFor(shown, bounds), false)}
      onCancel={() => onDaySelected(answerFor(shownDay(partsOf(selectedDate), first, last), bounds), true)}
    >
      {wheel('day')}
      {wheel('month', month => formatDate(new Date(2000, month, 1), 'MMMM'))}
      {wheel('year')}
    </WheelSheet>
  );
}
