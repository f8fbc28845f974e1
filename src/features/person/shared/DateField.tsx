import { useState } from 'react';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { DateTimePicker } from '@/components/sheets/DateTimePicker';
import { dateFormatNumber } from '@/base/helpers/dates';
import { LoginImages } from '@/base/pictures/loginImages';

interface Props {
  title: string;
  date?: Date;
  /** Where the picker starts; otherwise at the date itself. */
  startsAt?: Date;
  earliest?: Date;
  latest?: Date;
  error?: string;
  disabled?: boolean;
  onChoose: (date: Date) => void;
}

/** A day, chosen on wheels. */
export function DateField({ title, date, error, disabled, onChoose, ...given }: Props) {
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
        selectedDate={given.startsAt ?? date}
        setMinimumDate={given.earliest}
        setMaximumDate={given.latest}
        onDaySelected={(chosen, isCancelled) => {
          setIsOpen(false);
          if (!isCancelled) onChoose(chosen);
        }}
      />
    </>
  );
}
