import { useState } from 'react';
import { dayjs, formatDate } from '@/base/helpers/datesLibrary';
import { useText } from '@/base/texts/text';
import type { BottomModalProps } from './BottomModal';
import {
  getSelectedDate,
  getFirstAndLastDay,
  getWheelValues,
  getSelectedDay,
  type WheelDate,
} from './dayChoice';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

interface Props extends Pick<BottomModalProps, 'isDimmed'> {
  /** Only days can be selected. */
  mode?: 'date';
  isVisible: boolean;
  selectedDate?: Date | string | null;
  setMinimumDate?: Date | null;
  setMaximumDate?: Date | null;
  /** Called once per opening. If the user cancels, it gets the initial day. */
  onDaySelected: (date: Date, cancelled: boolean) => void;
}

/** Lets the user select a day between two others, such as a date of birth or an expiry date. */
export const DateTimePicker = ({ isVisible, ...rest }: Props) =>
  isVisible ? <OpenPicker {...rest} /> : null;

/** The relative width of each wheel, which depends on its longest entry. */
const wheelWidths = { day: 2, month: 5, year: 3 };

const getDateParts = (date: Props['selectedDate']): WheelDate => {
  const day = dayjs(date || undefined);
  return { year: day.year(), month: day.month(), day: day.date() };
};

function OpenPicker({ selectedDate, onDaySelected, ...rest }: Omit<Props, 'isVisible'>) {
  const t = useText();
  const [wheelDate, setWheelDate] = useState(() => getDateParts(selectedDate));
  // A bound such as "now" changes with each render.
  const [bounds] = useState({ earliest: rest.setMinimumDate, latest: rest.setMaximumDate });
  const { first, last } = getFirstAndLastDay(bounds);
  const selectedDay = getSelectedDay(wheelDate, first, last);
  const wheelValues = getWheelValues(selectedDay, first, last);
  const selectedValues = { day: selectedDay.date(), month: selectedDay.month(), year: selectedDay.year() };

  const renderWheel = (part: keyof WheelDate, formatValue: (value: number) => string = String) => {
    const values = wheelValues[part];
    return (
      <Wheel
        // Another month can have other days: then the wheel is mounted again.
        key={`${part} ${values[0]} ${values.at(-1)}`}
        relativeWidth={wheelWidths[part]}
        label={t(`DatePicker.${part}`)}
        entries={values.map(formatValue)}
        initialIndex={values.indexOf(selectedValues[part])}
        onChange={index => setWheelDate(previous => ({ ...previous, [part]: values[index] }))}
      />
    );
  };

  return (
    <WheelSheet
      name={t('DatePicker.title')}
      isDimmed={rest.isDimmed}
      onDone={() => onDaySelected(getSelectedDate(selectedDay, bounds), false)}
      onCancel={() =>
        onDaySelected(getSelectedDate(getSelectedDay(getDateParts(selectedDate), first, last), bounds), true)
      }
    >
      {renderWheel('day')}
      {renderWheel('month', month => formatDate(new Date(2000, month, 1), 'MMMM'))}
      {renderWheel('year')}
    </WheelSheet>
  );
}
