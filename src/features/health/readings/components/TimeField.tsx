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

const two = (number: number) => String(number).padStart(2, '0');
// The hours of a twelve-hour clock, which begin with 12.
const hours = Array.from({ length: 12 }, (_, hour) => String(hour || 12));
const minutes = Array.from({ length: 60 }, (_, minute) => two(minute));

/** Where each wheel stands. */
interface Turned {
  half: number;
  hour: number;
  minute: number;
}

interface Props {
  title: string;
  time: Date;
  onChoose: (time: Date) => void;
}

/** A time of the day, chosen on wheels. */
export function TimeField({ title, time, onChoose }: Props) {
  const t = useText();
  const [turned, setTurned] = useState<Turned>();
  const turn = (wheel: Partial<Turned>) => setTurned(now => now && { ...now, ...wheel });
  const start: Turned = {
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
        onPress={() => setTurned(start)}
      />
      {turned && (
        <WheelSheet
          name={title}
          onCancel={() => setTurned(undefined)}
          onDone={() => {
            const chosen = new Date(time);
            chosen.setHours(turned.half * 12 + turned.hour, turned.minute);
            setTurned(undefined);
            onChoose(chosen);
          }}
        >
          <View style={[styles.clock, isRTL() && styles.fromLeft]}>
            <Wheel
              label={t('HealthProfile.hour')}
              entries={hours}
              initialIndex={start.hour}
              onChange={hour => turn({ hour })}
            />
            <Wheel
              label={t('HealthProfile.minute')}
              entries={minutes}
              initialIndex={start.minute}
              onChange={minute => turn({ minute })}
            />
          </View>
          <Wheel
            label={t('HealthProfile.half')}
            entries={[0, 12].map(hour => formatDate(new Date(2000, 0, 1, hour), 'A'))}
            initialIndex={start.half}
            onChange={half => turn({ half })}
          />
        </WheelSheet>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  clock: { flex: 2, flexDirection: 'row' },
  // In Arabic too the hour stands on the left of the minute.
  fromLeft: { flexDirection: 'row-reverse' },
});
