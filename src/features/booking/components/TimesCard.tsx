import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { namedDay } from '../shared/consultationDates';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useToday } from '@/components/booking/useToday';
import { ErrorBody } from '@/components/screen/QueryBody';
import {
  viewMoreSlotsGAEvent,
  bookingHasBegun,
  gaEventCallCenterClick,
  gaEventSlotSelection,
} from '../logic/bookingEvents';
import type { Booking } from '../logic/useBooking';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { isUnusableCard } from '@/features/payment/shared/preferredCard';
import { AvailableSlotSelection } from '../shared/AvailableSlotSelection';
import { InsuranceBookingCard } from '../shared/InsuranceBookingCard';
import type { SlotItem } from '../shared/choice';
import { isVideo } from '../shared/modes';
import { isSameTime } from '../shared/slotItems';
import { TimesOfDay } from '../shared/TimesOfDay';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { Card } from './Card';

const FIRST = 4;

/** The next free times, and a link to all others. */
export function TimesCard({ booking }: { booking: Booking }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const today = useToday();
  const [isOpen, setIsOpen] = useState(false);
  const [hasBegun, setHasBegun] = useState(false);
  const { about, times, slots, chosen, mode, insurance } = booking;
  const isSelected = (slot: SlotItem) => isSameTime(slot, chosen);

  if (times.error)
    return (
      <Card isBare title={t('BookAppointment.pleaseSelectSlot')}>
        <ErrorBody error={times.error} onRetry={times.refetch} />
      </Card>
    );
  if (!times.isLoading && !times.days.some(({ slotCount }) => slotCount))
    return (
      <Card isBare title={t('BookAppointment.pleaseSelectSlot')}>
        <Text style={styles.text}>
          {t(times.isFull ? 'DoctorDetails.noSlotAvailable' : 'Booking.noTimesHere')}
        </Text>
      </Card>
    );

  const free = (slots ?? []).filter(({ isBooked }) => !isBooked);
  // While a card is being checked, the service says that it doesn't pay. That is no refusal.
  const isDecided =
    insurance.isKnown &&
    insurance.cards.every(({ resource }) => readCoverage(resource).status !== INSURANCE_STATUS.PENDING);
  const isUnusable =
    isDecided &&
    insurance.cards.length > 0 &&
    insurance.cards.every(({ resource }) => isUnusableCard(resource));
  const isUncovered = isDecided && !!insurance.card && free.length > 0 && !insurance.isCovered;
  return (
    <Card
      isBare
      title={t('BookAppointment.pleaseSelectSlot')}
      action={times.days.length ? t('BookAppointment.viewMoreSlots') : undefined}
      onPress={() => {
        viewMoreSlotsGAEvent(about);
        setIsOpen(true);
      }}
    >
      {!!times.date && <Text style={styles.date}>{namedDay(times.date, today)}</Text>}
      <TimesOfDay
        {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.FIRST_FOUR_SELECT_SLOT)}
        groups={[{ slots: free.slice(0, FIRST) }]}
        day={times.day}
        isSelected={isSelected}
        onSelect={slot => {
          if (!hasBegun) bookingHasBegun(about);
          setHasBegun(true);
          booking.choose(slot);
        }}
      />
      <ZonalTimeTextComponent />
      {isUnusable && <InsuranceBookingCard info={t('BookAppointment.noInsurance')} />}
      {isUncovered && !isUnusable && isVideo(mode) && (
        <Text style={styles.text}>{t('BookAppointment.insuranceNotCovered')}</Text>
      )}
      <AvailableSlotSelection
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        consultationType={mode.value}
        days={times.days}
        selectedDate={times.date}
        onDateSelected={({ date, slotCount }) => {
          if (!slotCount) gaEventSlotSelection(about, date);
          times.look(date);
        }}
        onCall={() => gaEventCallCenterClick(about)}
        slots={slots}
        day={times.day}
        isSelected={isSelected}
        onSelectedTimeSlot={slot => {
          booking.choose(slot);
          setIsOpen(false);
        }}
      />
    </Card>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    date: { ...typography.content_regular, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
