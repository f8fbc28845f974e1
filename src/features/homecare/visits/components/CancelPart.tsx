import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CancelAppiontment } from '@/features/appointments/shared/CancelAppiontment';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { MoneyBack } from '@/features/payment/shared/MoneyBack';
import type { Money } from '@/features/payment/shared/moneyOf';
import type { HomecareBooking } from '../../data/bookingRecord';
import { useCancelCare } from '../logic/useCancelCare';
import { useCarePolicy } from '../logic/useCarePolicy';
import { PolicyLine } from './PolicyLine';

/** The reasons for cancelling a visit at home. Those for a doctor's visit don't fit. */
const reasons = [
  'CareVisit.notAtHome',
  'CareVisit.notNeeded',
  'CareVisit.somebodyElse',
  'CareVisit.byMistake',
] as const;

interface Props {
  booking: HomecareBooking;
  money: Money;
  /** Reads it anew, whatever was answered: it may be cancelled though the answer got lost. */
  onAsked: () => void;
}

/** The button that cancels a booking, with the policy, the reasons and the refund. */
export function CancelPart({ booking, money, onAsked }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  const action = t('AppointmentDetails.Cancel');
  const cancelling = useCancelCare(booking, () => {
    setIsOpen(false);
    onAsked();
  });
  return (
    <View style={styles.part}>
      <PolicyLine />
      <ThemedSubmitButton type="secondary_L" title={action} onPress={() => setIsOpen(true)} />
      <CancelAppiontment
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        isCancelling={cancelling.isActing}
        reasons={reasons.map(reason => t(reason))}
        action={action}
        cancelUserAppointment={(reason, isTyped) =>
          void cancelling.run(reason, isTyped ? t('CancelAppointment.others') : reason)
        }
      >
        <MoneyBack
          money={money}
          amount={toMinorUnits(booking.totalAmountOfAllServices)}
          policy={useCarePolicy()}
        />
      </CancelAppiontment>
    </View>
  );
}

const styles = StyleSheet.create({ part: { gap: 12 } });
