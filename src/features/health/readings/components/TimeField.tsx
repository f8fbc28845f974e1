import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateTimeFormat } from '@/base/helpers/dates';
import { formatDate } from '@/base/helpers/datesLibrary';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { Wheel } from '@/components/sheets/Wheel';
import { WheelSheet } from '@/components/sheets/WheelSheet';

const toTwoDigits = (number: number) => String(number).padStart(2, '0');
// The hours of a twelve-hour clock, which starts at 12.
const hours = Array.from({ length: 12 }, (_, hour) => String(hour || 12));
const minutes = Array.from({ length: 60 }, (_, minute) => toTwoDigits(minute));

/** The position of each wheel. */
interface WheelPositions {
  half: number;
  hour: number;
  minute: number;
}

interface Props {
  title: string;
  time: Date;
  onChoose: (time: Date) => void;
}

/** A field for a time of day, which the user chooses on wheels. */
export function TimeField({ title, time, onChoose }: Props) {
  const t = useText();
  const [positions, setPositions] = useState<WheelPositions>();
  const movePositions = (wheel: Partial<WheelPositions>) =>
    setPositions(current => current && { ...current, ...wheel });
  const initialPositions: WheelPositions = {
    half: Math.floor(time.getHours() / 12),
    hour: time.getHours() % 12,
    minute: time.getMinutes(),
  };
  return (
    <>
      <FloatingInputText
        title={title}
        textValue={dateTimeFormat(time)}
        editable={false}
        rightButtonVisible
        rightIcon={AppointmentIcons.CLOCK_ICON}
        onPress={() => setPositions(initialPositions)}
      />
      {positions && (
        <WheelSheet
          name={title}
          onCancel={() => setPositions(undefined)}
          onDone={() => {
            const newTime = new Date(time);
            newTime.setHours(positions.half * 12 + positions.hour, positions.minute);
            setPositions(undefined);
            onChoose(newTime);
          }}
        >
          <View style={[styles.clock, isRTL() && styles.fromLeft]}>
            <Wheel
              label={t('HealthProfile.hour')}
              entries={hours}
              initialIndex={initialPositions.hour}
              onChange={hour => movePositions({ hour })}
            />
            <Wheel
              label={t('HealthProfile.minute')}
              entries={minutes}
              initialIndex={initialPositions.minute}
              onChange={minute => movePositions({ minute })}
            />
          </View>
          <Wheel
            label={t('HealthProfile.half')}
            entries={[0, 12].map(hour => formatDate(new Date(2000, 0, 1, hour), 'A'))}
            initialIndex={initialPositions.half}
            onChange={half => movePositions({ half })}
          />
        </WheelSheet>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  clock: { flex: 2, flexDirection: 'row' },
  // The hour is to the left of the minute, even in Arabic.
  fromLeft: { flexDirection: 'row-reverse' },
});
