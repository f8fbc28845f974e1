import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DayStrip } from '@/components/booking/DayStrip';
import { ErrorBody, LoadingBody } from '@/components/screen/QueryBody';
import type { InsuranceEntry, SlotItem } from '../../shared/choice';
import { modeOf } from '../../shared/modes';
import { isSameTime } from '../../shared/slotItems';
import { TimesOfDay } from '../../shared/TimesOfDay';
import type { BookingParams } from '../logic/params';
import { useOtherTimes } from '../logic/useOtherTimes';
import { chosenFacility } from '../logic/visit';
import { CheckoutCard } from './CheckoutCard';

interface Props {
  /** The booking whose time was taken by somebody else. */
  booking: BookingParams;
  /** The patient's insurance cards, to mark the times for which one pays. */
  cards?: readonly InsuranceEntry[];
  slot?: SlotItem;
  onChoose: (slot: SlotItem) => void;
  /** The day to show first. Without it that is the first day with free times. */
  near?: string;
  /** Called when another day is opened. */
  onLook?: () => void;
}

/** Other times of the same doctor, in place of a time that was taken. */
export function NewTime({ booking, cards = [], slot, onChoose, near, onLook }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const times = useOtherTimes({
    doctor: booking.doctorDetails,
    clinic: chosenFacility(booking),
    mode: modeOf(booking.selectedSlotResource.consultationType),
    patient: booking.selectedProfile.resource,
    cards,
    near,
  });

  function content() {
    if (times.error) return <ErrorBody error={times.error} onRetry={times.refetch} />;
    if (!times.isKnown) return <LoadingBody />;
    if (!times.days.length) return <Text style={styles.text}>{t('DoctorDetails.noSlotAvailable')}</Text>;
    return (
      <>
        <DayStrip
          days={times.days}
          selectedDate={times.date}
          onSelect={({ date }) => {
            onLook?.();
            times.look(date);
          }}
        />
        <TimesOfDay
          groups={times.groups}
          day={times.day}
          isSelected={one => isSameTime(one, slot)}
          onSelect={onChoose}
        />
      </>
    );
  }
  return <CheckoutCard title={t('Checkout.newTime')}>{content()}</CheckoutCard>;
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ text: { ...typography.content_regular, color: text.text_body } });
