import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { consultationOrders, type Ordering } from '../logic/orders';
import { isWritten } from '../logic/readConsultation';
import { standAloneOrder } from '../logic/standAloneOrder';
import { useOrder, type OrderKind } from '../logic/useOrder';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { AdviceCard } from './AdviceCard';
import { Inprogress } from './Inprogress';
import { MedicineList } from './MedicineList';
import { DontMiss, OrderClosed, PresSubmitted, useIsUnderway } from './OrderNotes';
import { OrderAddress } from './OrderAddress';

const titles = {
  OrderPrescription: 'MyAppointments.orderPrescription',
  LabTest: 'MyAppointments.orderLabTextButtonText',
} as const;

/** What the doctor has written, and the ways to order it. */
export function ConsultationSummary(ordering: Ordering) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { booking, consultation, isFromPostConsultation } = ordering;
  const { notes, medicines, labTests } = consultation;
  const orderedTests = useSelector((state: RootState) => state.userReducer.visitsWithOrderedTests);
  const { isOrderable, isOrdered, isPending, begin, addressStep } = useOrder({
    id: booking.id,
    orders: consultationOrders(ordering, orderedTests),
    page: 'Appointment',
  });
  const isUnderway = useIsUnderway(booking);
  const alone = isFromPostConsultation ? undefined : standAloneOrder(isOrderable, consultation);
  const order = (kind: OrderKind) => (
    <ThemedSubmitButton disabled={isPending} title={t(titles[kind])} onPress={() => begin(kind)} />
  );
  const closed = (kind: OrderKind) => (
    <OrderClosed booking={booking} kind={kind} isOrdered={isOrdered(kind)} />
  );
  // What the hospital says of the medicines holds for the tests, too, and is said once.
  const isSaid =
    medicines.length > 0 && !isOrderable.OrderPrescription && !isUnderway && !isOrdered('OrderPrescription');
  const orderInCard = (kind: OrderKind) => isOrderable[kind] && !alone && order(kind);
  return (
    <View style={styles.summary}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('AppointmentDetails.ConsultationSummary')}
      </Text>
      <SensitiveView style={styles.summary}>
        <AdviceCard title={t('AppointmentDetails.note')} texts={notes} />
        {medicines.length > 0 ? (
          <ExpandableCard title={t('AppointmentDetails.prescription')} shouldExpandCard>
            <MedicineList medicines={medicines} />
            {isOrderable.OrderPrescription ? (
              booking.isPreOrdered && <DontMiss booking={booking} />
            ) : isUnderway ? (
              <PresSubmitted booking={booking} />
            ) : (
              closed('OrderPrescription')
            )}
            {orderInCard('OrderPrescription')}
          </ExpandableCard>
        ) : (
          (isFromPostConsultation || consultation.isPrescriptionOrderable) && (
            <Inprogress
              {...(isWritten(consultation)
                ? { text: t('AppointmentDetails.ifPrescribed') }
                : {
                    title: t('AppointmentDetails.prescriptionMsgTitle'),
                    text: t('AppointmentDetails.prescriptionMsgDescription'),
                  })}
            />
          )
        )}
        <AdviceCard title={t('AppointmentDetails.labTests')} texts={labTests}>
          {isOrderable.LabTest
            ? orderInCard('LabTest')
            : (!isSaid || isOrdered('LabTest')) && closed('LabTest')}
        </AdviceCard>
      </SensitiveView>
      {alone && order(alone)}
      <OrderAddress step={addressStep} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
  });
