import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useToday } from '@/components/booking/useToday';
import { ZonalTimeTextComponent } from '@/components/booking/ZonalTimeTextComponent';
import { ErrorBody } from '@/components/screen/QueryBody';
import { isUnusableCard } from '@/features/payment/shared/preferredCard';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { viewMoreSlotsGAEvent, reportFirstChoice, gaEventSlotSelection } from '../logic/bookingEvents';
import type { Booking } from '../logic/useBooking';
import { AvailableSlotSelection } from '../shared/AvailableSlotSelection';
import type { SlotItem } from '../shared/choice';
import { formatDayWithName } from '../shared/consultationDates';
import { isThisSpecialityAllowed } from '../shared/eligibility';
import { InsuranceBookingCard } from '../shared/InsuranceBookingCard';
import { isVideo } from '../shared/modes';
import { isSameTime } from '../shared/slotItems';
import { TimesOfDay } from '../shared/TimesOfDay';
import { BookingSection } from './BookingSection';

const VISIBLE_TIMES = 4;

/** The next free times, and a link that opens all others. */
export function TimesCard({ booking }: { booking: Booking }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const today = useToday();
  const [isOpen, setIsOpen] = useState(false);
  const [hasChosen, setHasChosen] = useState(false);
  const { reportedVisit, times, slots, chosenTime, mode, insurance } = booking;
  const isSelected = (slot: SlotItem) => isSameTime(slot, chosenTime);

  if (times.error)
    return (
      <BookingSection isBare title={t('BookAppointment.pleaseSelectSlot')}>
        <ErrorBody error={times.error} onRetry={times.refetch} />
      </BookingSection>
    );
  if (!times.isLoading && !times.days.some(({ slotCount }) => slotCount))
    return (
      <BookingSection isBare title={t('BookAppointment.pleaseSelectSlot')}>
        <Text style={styles.text}>
          {t(times.isFull ? 'DoctorDetails.noSlotAvailable' : 'Booking.noTimesHere')}
        </Text>
      </BookingSection>
    );

  const freeSlots = (slots ?? []).filter(({ isBooked }) => !isBooked);
  // While a card is being checked, the service says that the card doesn't pay. This isn't a refusal.
  const isDecided =
    insurance.isKnown &&
    insurance.cards.every(({ resource }) => readCoverage(resource).status !== INSURANCE_STATUS.PENDING);
  const isUnusable =
    isDecided &&
    insurance.cards.length > 0 &&
    insurance.cards.every(({ resource }) => isUnusableCard(resource));
  // A new card would pay only if insurances pay for this speciality at all.
  const areCardsExpired =
    isThisSpecialityAllowed(booking.doctor) &&
    insurance.cards.every(({ resource }) => readCoverage(resource).status === INSURANCE_STATUS.EXPIRED);
  const isUncovered = isDecided && !!insurance.card && freeSlots.length > 0 && !insurance.isCovered;
  return (
    <BookingSection
      isBare
      title={t('BookAppointment.pleaseSelectSlot')}
      action={times.days.length ? t('BookAppointment.viewMoreSlots') : undefined}
      onPress={() => {
        viewMoreSlotsGAEvent(reportedVisit);
        setIsOpen(true);
      }}
    >
      {!!times.date && <Text style={styles.date}>{formatDayWithName(times.date, today)}</Text>}
      <TimesOfDay
        {...renderAutomationIDs(AutomationIds.DOCTOR_DETAIL.FIRST_FOUR_SELECT_SLOT)}
        groups={[{ slots: freeSlots.slice(0, VISIBLE_TIMES) }]}
        dayQuery={times.dayQuery}
        isSelected={isSelected}
        onSelect={slot => {
          if (!hasChosen) reportFirstChoice(reportedVisit);
          setHasChosen(true);
          booking.choose(slot);
        }}
      />
      <ZonalTimeTextComponent />
      {isUnusable && (
        <InsuranceBookingCard
          title={areCardsExpired ? t('BookAppointment.noInsurance') : undefined}
          info={t(areCardsExpired ? 'Checkout.insuranceExpired' : 'BookAppointment.noInsurance')}
        />
      )}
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
          if (!slotCount) gaEventSlotSelection(reportedVisit, date);
          times.showDay(date);
        }}
        reportedVisit={reportedVisit}
        slots={slots}
        dayQuery={times.dayQuery}
        isSelected={isSelected}
        onSelectedTimeSlot={slot => {
          booking.choose(slot);
          setIsOpen(false);
        }}
      />
    </BookingSection>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    date: { ...typography.content_regular, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
