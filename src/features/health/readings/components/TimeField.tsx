import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateTimeFormat } from '@/base/helpers/dates';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { Wheel } from '@/components/sheets/Wheel';
import { WheelSheet } from '@/components/sheets/WheelSheet';

const two = (number: number) => String(number).padStart(2, '0');
const hours = Array.from({ length: 24 }, (_, hour) => two(hour));
const minutes = Array.from({ length: 60 }, (_, minute) => two(minute));

interface Props {
  title: string;
  time: Date;
  onChoose: (time: Date) => void;
}

/** A time of the day, chosen on wheels. */
export function TimeField({ title, time, onChoose }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const [turned, setTurned] = useState<{ hour: number; minute: number }>();
  return (
    <>
      <FloatingInputText
        theme={theme}
        title={title}
        textValue={dateTimeFormat(time)}
        editable={false}
        rightButtonVisible
        rightIcon={AppointmentIcons.CLOCK_ICON}
        onPress={() => setTurned({ hour: time.getHours(), minute: time.getMinutes() })}
      />
      {turned && (
        <WheelSheet
          theme={theme}
          name={title}
          onCancel={() => setTurned(undefined)}
          onDone={() => {
            const chosen = new Date(time);
            chosen.setHours(turned.hour, turned.minute);
            setTurned(undefined);
            onChoose(chosen);
          }}
        >
          <View style={[styles.clock, isRTL() && styles.fromLeft]}>
            <Wheel
              theme={theme}
              label={t('HealthProfile.hour')}
              entries={hours}
              start={time.getHours()}
              onTurn={hour => setTurned({ ...turned, hour })}
            />
            <Wheel
              theme={theme}
              label={t('HealthProfile.minute')}
              entries={minutes}
              start={time.getMinutes()}
              onTurn={minute => setTurned({ ...turned, minute })}
            />
          </View>
        </WheelSheet>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  clock: { flex: 1, flexDirection: 'row' },
  // In Arabic too the hour stands on the left of the minute.
  fromLeft: { flexDirection: 'row-reverse' },
});
