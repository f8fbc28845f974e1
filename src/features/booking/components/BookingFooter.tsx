import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { Booking } from '../logic/useBooking';
import type { Continue } from '../logic/useContinue';
import { ChosenTime } from './ChosenTime';
import { CompleteProfileButton } from './CompleteProfileButton';
import { Obstacles } from './Obstacles';

interface Props {
  booking: Booking;
  next: Continue;
}

/** The chosen time, the reason if it can't be booked, and the button that continues. */
export function BookingFooter({ booking, next }: Props) {
  const t = useText();
  const { chosen, person } = booking;
  return (
    <>
      <Obstacles booking={booking} next={next} />
      <ChosenTime chosen={chosen} />
      {person.needsCompleting ? (
        <CompleteProfileButton person={person} referrer="Doctor Details page" />
      ) : (
        <ThemedSubmitButton
          title={t('DoctorDetails.continue')}
          disabled={!next.canContinue}
          onPress={next.goOn}
          textAutomationID={renderAutomationIDs(AutomationIds.BOOK_APPOINTMENT.BOOK_APPOINTMENT)}
        />
      )}
    </>
  );
}
