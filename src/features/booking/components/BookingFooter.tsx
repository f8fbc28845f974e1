import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { Booking } from '../logic/useBooking';
import type { ContinueBooking } from '../logic/useContinueBooking';
import { ChosenTime } from './ChosenTime';
import { CompleteProfileButton } from './CompleteProfileButton';
import { Obstacles } from './Obstacles';

interface Props {
  booking: Booking;
  nextStep: ContinueBooking;
}

/** The chosen time, the reason if it can't be booked, and the button that continues. */
export function BookingFooter({ booking, nextStep }: Props) {
  const t = useText();
  const { chosenTime, person } = booking;
  return (
    <>
      <Obstacles booking={booking} nextStep={nextStep} />
      <ChosenTime chosenTime={chosenTime} />
      {person.needsCompleting ? (
        <CompleteProfileButton person={person} referrer="Doctor Details page" />
      ) : (
        <ThemedSubmitButton
          title={t('DoctorDetails.continue')}
          disabled={!nextStep.canContinue}
          onPress={nextStep.continueBooking}
          textAutomationID={renderAutomationIDs(AutomationIds.BOOK_APPOINTMENT.BOOK_APPOINTMENT)}
        />
      )}
    </>
  );
}
