import { useState } from 'react';
import { dateFormatNumber } from '@/base/helpers/dates';
import { LoginImages } from '@/base/pictures/loginImages';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { DateTimePicker } from '@/components/sheets/DateTimePicker';

interface Props {
  title: string;
  date?: Date;
  /** The date at which the picker opens; by default `date`. */
  startsAt?: Date;
  earliest?: Date;
  latest?: Date;
  error?: string;
  disabled?: boolean;
  onChoose: (date: Date) => void;
}

/** A field for a date, which is chosen with a picker. */
export function DateField({ title, date, error, disabled, onChoose, ...rest }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FloatingInputText
        title={title}
        textValue={date && dateFormatNumber(date)}
        isError={!!error}
        errorMessage={error}
        editable={false}
        disabled={disabled}
        rightButtonVisible={!disabled}
        rightIcon={LoginImages.CALENDAR}
        onPress={() => setIsOpen(true)}
      />
      <DateTimePicker
        isVisible={isOpen}
        selectedDate={rest.startsAt ?? date}
        setMinimumDate={rest.earliest}
        setMaximumDate={rest.latest}
        onDaySelected={(selectedDate, isCancelled) => {
          setIsOpen(false);
          if (!isCancelled) onChoose(selectedDate);
        }}
      />
    </>
  );
}
