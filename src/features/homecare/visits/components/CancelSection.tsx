/*
 * Lets a patient cancel a whole booking, after showing what that means. The button only opens the
 * dialog; the chosen reason then goes from the dialog to useCancelCare, whose callback closes the
 * dialog and has the parent read the booking again. The policy is used twice: as a link above the
 * button and beside the refund in the dialog.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CancelAppiontment } from '@/features/appointments/shared/CancelAppiontment';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { BookingSummary } from '../../components/BookingSummary';
import type { HomecareBooking } from '../../data/bookingRecord';
import { useCancelCare } from '../logic/useCancelCare';
import { useCarePolicy } from '../logic/useCarePolicy';
import { PolicyLink } from './PolicyLink';

interface Props {
  booking: HomecareBooking;
  /**
   * Only passed on to the refund text; it has no influence on whether the button is shown.
   */
  paymentStatus: PaymentStatus;
  /** Called after any answer, to read the booking again: it may be cancelled although the answer was lost. */
  onSettled: () => void;
}

/** The button that cancels a booking, with the policy, the reasons and the refund. */
export function CancelSection({ booking, paymentStatus, onSettled }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isOpen, setIsOpen] = useState(false);
  // One label for both the button and the dialog's action, so that they can't differ.
  const action = t('AppointmentDetails.Cancel');
  // The dialog closes first, so it no longer covers the screen while the parent reads the booking
  // anew.
  const cancelling = useCancelCare(booking, () => {
    setIsOpen(false);
    onSettled();
  });
  // The button goes as soon as the cancellation is known here, without waiting for the booking to
  // be read again. The summary needs at least two visits; a booking without a list of visits
  // counts as having none.
  return (
    <View style={styles.part}>
      <PolicyLink />
      {!cancelling.isCancelled && (
        <ThemedSubmitButton type="secondary_L" title={action} onPress={() => setIsOpen(true)} />
      )}
      <CancelAppiontment
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        isCancelling={cancelling.isPending}
        action={action}
        cancelUserAppointment={(reason, isTyped) =>
          void cancelling.mutateAsync(reason, isTyped ? t('CancelAppointment.others') : reason)
        }
      >
        {/* The screen may have been opened for only one of these visits. */}
        {(booking.consignments?.length ?? 0) > 1 && (
          <>
            <Text style={styles.text}>{t('CareVisit.cancelsAll')}</Text>
            <BookingSummary booking={booking} />
          </>
        )}
        <RefundInfo
          paymentStatus={paymentStatus}
          amount={toMinorUnits(booking.totalAmountOfAllServices)}
          currency={booking.CurrencyCode}
          policy={useCarePolicy()}
        />
      </CancelAppiontment>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    part: { gap: 12 },
    text: { ...typography.content_semibold, color: text.text_heading },
  });
