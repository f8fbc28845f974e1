/*
 * Shows a date in a field that can't be typed in; pressing it opens a picker instead. The chosen
 * date isn't stored here but goes to the parent, which passes it back as `date`.
 */
import { useState } from 'react';
import { dateFormatNumber } from '@/base/helpers/dates';
import { LoginImages } from '@/base/pictures/loginImages';
import { InputText } from '@/components/fields/InputText';
import { DateTimePicker } from '@/components/sheets/DateTimePicker';

interface Props {
  title: string;
  date?: Date;
  error?: string;
  onChoose: (date: Date) => void;
}

/** A field for a date that isn't in the future. */
export function PastDateField({ title, date, error, onChoose }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  // Kept from the first render, so the latest selectable date stays the same while the field is
  // shown.
  const [today] = useState(() => new Date());
  return (
    <>
      <InputText
        isLikeSelectField
        title={title}
        placeholder={title}
        textValue={date && dateFormatNumber(date)}
        isError={!!error}
        errorMessage={error}
        editable={false}
        rightButtonVisible
        rightIcon={LoginImages.CALENDAR}
        onPress={() => setIsOpen(true)}
      />
      <DateTimePicker
        mode="date"
        isVisible={isOpen}
        selectedDate={date}
        setMaximumDate={today}
        onDaySelected={(newDate, isCancelled) => {
          // Closes the picker in both cases, but a cancelled choice leaves the parent's date
          // unchanged.
          setIsOpen(false);
          if (!isCancelled) onChoose(newDate);
        }}
      />
    </>
  );
}
