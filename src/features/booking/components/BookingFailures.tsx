import { useState, type ReactNode } from 'react';
import { useText } from '@/base/texts/text';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import type { Booking } from '../logic/useBooking';
import type { ContinueBooking } from '../logic/useContinueBooking';
import type { BookingFailure, RefusalMessage } from '../shared/bookingFailure';
import { ConflictNotice } from '../shared/ConflictNotice';
import { isVideo } from '../shared/modes';
import { ReferralSheet } from '../shared/ReferralSheet';

interface Props {
  failure?: BookingFailure;
  /** The refusal of an earlier attempt, which is shown when the screen opens. */
  initialRefusal?: RefusalMessage;
  booking: Pick<Booking, 'mode' | 'person'>;
  nextStep: Pick<ContinueBooking, 'continueWithReferral' | 'closeFailure'> &
    Partial<Pick<ContinueBooking, 'payThemselves' | 'retry'>>;
  children: ReactNode;
}

/** Wraps a screen that books something, and shows the dialog or page for an error of the booking. */
export function BookingFailures({ failure, initialRefusal, booking, nextStep, children }: Props) {
  const t = useText();
  const [isDismissed, setIsDismissed] = useState(false);
  if (initialRefusal && !isDismissed)
    return <ConflictNotice {...initialRefusal} onClose={() => setIsDismissed(true)} />;
  if (failure?.kind === 'conflict') return <ConflictNotice {...failure} onClose={nextStep.closeFailure} />;
  return (
    <>
      {children}
      {failure?.kind === 'referral' && (
        <ReferralSheet
          {...failure}
          isVideo={isVideo(booking.mode)}
          profileId={booking.person.patient?.id}
          onHaveReferral={nextStep.continueWithReferral}
          onPayThemselves={nextStep.payThemselves}
          onClose={nextStep.closeFailure}
        />
      )}
      {failure?.kind === 'insurance' && (
        <NoticeSheet
          title={failure.title}
          text={failure.message}
          actions={[
            { title: t('Screen.retry'), onPress: nextStep.retry! },
            { title: t('BookAppointment.BookAsASelfPay'), onPress: nextStep.payThemselves! },
          ]}
          onClose={nextStep.closeFailure}
        />
      )}
    </>
  );
}
