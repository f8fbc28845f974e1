import { useState } from 'react';
import { dateFormatNumber, getDefaultAgeDateObject } from '@/base/helpers/dates';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { DateTimePicker } from '@/components/sheets/DateTimePicker';
import { FloatingDropDown } from './FloatingDropDown';

const FIRST_BIRTHDAY = new Date(1900, 0, 1);

interface Props {
  date?: Date;
  error?: string;
  isRequired?: boolean;
  onOpen?: () => void;
  /** Called when the picker closes, without a date if none was chosen. */
  onClose: (date?: Date) => void;
}

/** The field for a date of birth, which can't be after today. */
export function BirthDateField({ date, error, isRequired, onOpen, onClose }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  const [today] = useState(() => new Date());
  return (
    <>
      <FloatingDropDown
        label={t('CompleteProfile.DOB')}
        value={date && dateFormatNumber(date)}
        error={error}
        isRequired={isRequired}
        rightIcon={LoginImages.CALENDAR}
        onClickDropdownField={() => {
          onOpen?.();
          setIsOpen(true);
        }}
      />
      <DateTimePicker
        mode="date"
        isVisible={isOpen}
        selectedDate={date ?? getDefaultAgeDateObject()}
        setMinimumDate={FIRST_BIRTHDAY}
        setMaximumDate={today}
        onDaySelected={(selectedDate, isCancelled) => {
          setIsOpen(false);
          onClose(isCancelled ? undefined : selectedDate);
        }}
      />
    </>
  );
}
