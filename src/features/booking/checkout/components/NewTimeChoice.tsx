import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DayStrip } from '@/components/booking/DayStrip';
import { ErrorBody, LoadingBody } from '@/components/screen/QueryBody';
import { CallCentreLink } from '../../shared/CallCentreLink';
import type { InsuranceEntry, SlotItem } from '../../shared/choice';
import { toMode } from '../../shared/modes';
import { isSameTime } from '../../shared/slotItems';
import { TimesOfDay } from '../../shared/TimesOfDay';
import type { BookingParams } from '../logic/params';
import { useOtherTimes } from '../logic/useOtherTimes';
import { chosenFacility } from '../logic/visit';
import { CheckoutCard } from './CheckoutCard';

interface Props {
  /** The booking whose time somebody else has booked. */
  booking: BookingParams;
  /** The patient's insurance cards. Times for which a card pays are marked. */
  cards?: readonly InsuranceEntry[];
  slot?: SlotItem;
  onChoose: (slot: SlotItem) => void;
  /** The day to show first. If this is missing, the first day with free times is shown. */
  preferredDate?: string;
  /** Called when the user opens another day. */
  onDayChange?: () => void;
}

/** Offers other times of the same doctor, after the chosen time was taken. */
export function NewTimeChoice({ booking, cards = [], slot, onChoose, preferredDate, onDayChange }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const visit = {
    doctor: booking.doctorDetails,
    clinic: chosenFacility(booking),
    mode: toMode(booking.selectedSlotResource.consultationType),
  };
  const times = useOtherTimes({
    ...visit,
    patient: booking.selectedProfile.resource,
    cards,
    preferredDate,
  });

  function content() {
    if (times.error) return <ErrorBody error={times.error} onRetry={times.refetch} />;
    if (times.isLoading) return <LoadingBody />;
    if (!times.days.length) return <Text style={styles.text}>{t('DoctorDetails.noSlotAvailable')}</Text>;
    return (
      <>
        <DayStrip
          days={times.days}
          selectedDate={times.date}
          onSelect={({ date }) => {
            onDayChange?.();
            times.showDay(date);
          }}
        />
        <TimesOfDay
          groups={times.groups}
          dayQuery={times.dayQuery}
          isSelected={item => isSameTime(item, slot)}
          onSelect={onChoose}
        />
      </>
    );
  }
  return (
    <CheckoutCard title={t('Checkout.newTime')}>
      {content()}
      <CallCentreLink visit={visit} />
    </CheckoutCard>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ text: { ...typography.content_regular, color: text.text_body } });
