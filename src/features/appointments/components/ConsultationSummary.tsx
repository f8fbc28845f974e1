import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { getOnlyOrderKind } from '../logic/getOnlyOrderKind';
import { consultationOrders, type ConsultationOrderProps } from '../logic/orders';
import { hasConsultationContent } from '../logic/readConsultation';
import { useOrder, type OrderKind } from '../logic/useOrder';
import { AdviceCard } from './AdviceCard';
import { InProgressNotice } from './InProgressNotice';
import { MedicineList } from './MedicineList';
import { OrderAddress } from './OrderAddress';
import { DontMiss, OrderClosed, PresSubmitted, useIsDeliveryUnderway } from './OrderNotes';

const titles = {
  OrderPrescription: 'MyAppointments.orderPrescription',
  LabTest: 'MyAppointments.orderLabTextButtonText',
} as const;

/** What the doctor has written, with buttons to order it. */
export function ConsultationSummary(props: ConsultationOrderProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { booking, consultation, isFromPostConsultation } = props;
  const { notes, medicines, labTests } = consultation;
  const orderedTests = useSelector((state: RootState) => state.userReducer.visitsWithOrderedTests);
  const { isOrderable, isOrdered, isPending, start, addressConfirmation } = useOrder({
    id: booking.id,
    orders: consultationOrders(props, orderedTests),
    page: 'Appointment',
  });
  const isUnderway = useIsDeliveryUnderway(booking);
  const onlyOrderKind = isFromPostConsultation ? undefined : getOnlyOrderKind(isOrderable, consultation);
  const renderOrderButton = (kind: OrderKind) => (
    <ThemedSubmitButton disabled={isPending} title={t(titles[kind])} onPress={() => start(kind)} />
  );
  const renderClosedOrder = (kind: OrderKind) => (
    <OrderClosed booking={booking} kind={kind} isOrdered={isOrdered(kind)} />
  );
  // The hospital's message about the medicines also applies to the tests, and is shown only once.
  const isMessageVisible =
    medicines.length > 0 && !isOrderable.OrderPrescription && !isUnderway && !isOrdered('OrderPrescription');
  const renderButtonInCard = (kind: OrderKind) =>
    isOrderable[kind] && !onlyOrderKind && renderOrderButton(kind);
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
              renderClosedOrder('OrderPrescription')
            )}
            {renderButtonInCard('OrderPrescription')}
          </ExpandableCard>
        ) : (
          (isFromPostConsultation || consultation.isPrescriptionOrderable) && (
            <InProgressNotice
              {...(hasConsultationContent(consultation)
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
            ? renderButtonInCard('LabTest')
            : (!isMessageVisible || isOrdered('LabTest')) && renderClosedOrder('LabTest')}
        </AdviceCard>
      </SensitiveView>
      {onlyOrderKind && renderOrderButton(onlyOrderKind)}
      <OrderAddress step={addressConfirmation} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
  });
