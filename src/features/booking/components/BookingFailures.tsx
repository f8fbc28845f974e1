import { useState, type ReactNode } from 'react';
import { useText } from '@/base/texts/text';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import type { Booking } from '../logic/useBooking';
import type { Continue } from '../logic/useContinue';
import type { BookingFailure, ToldRefusal } from '../shared/bookingFailure';
import { isVideo } from '../shared/modes';
import { ConflictNotice } from '../shared/ConflictNotice';
import { ReferralSheet } from '../shared/ReferralSheet';

interface Props {
  failure?: BookingFailure;
  /** The refusal with which the screen was opened. */
  told?: ToldRefusal;
  booking: Pick<Booking, 'mode' | 'person'>;
  next: Pick<Continue, 'goOnWithReferral' | 'closeFailure'> &
    Partial<Pick<Continue, 'payThemselves' | 'retry'>>;
  children: ReactNode;
}

/** A screen that books something, with the dialog or page for an error of the booking. */
export function BookingFailures({ failure, told, booking, next, children }: Props) {
  const t = useText();
  const [isRead, setIsRead] = useState(false);
  if (told && !isRead) return <ConflictNotice {...told} onClose={() => setIsRead(true)} />;
  if (failure?.kind === 'conflict') return <ConflictNotice {...failure} onClose={next.closeFailure} />;
  return (
    <>
      {children}
      {failure?.kind === 'referral' && (
        <ReferralSheet
          {...failure}
          isVideo={isVideo(booking.mode)}
          profileId={booking.person.patient?.id}
          onHaveReferral={next.goOnWithReferral}
          onPayThemselves={next.payThemselves}
          onClose={next.closeFailure}
        />
      )}
      {failure?.kind === 'insurance' && (
        <NoticeSheet
          title={failure.title}
          text={failure.message}
          actions={[
            { title: t('Screen.retry'), onPress: next.retry! },
            { title: t('BookAppointment.BookAsASelfPay'), onPress: next.payThemselves! },
          ]}
          onClose={next.closeFailure}
        />
      )}
    </>
  );
}
