import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useRef } from 'react';
import { StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { joinLabels } from '@/components/visibility/joinLabels';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { usePrefersReducedMotion } from '@/platform/movement';
import { AdviceCard } from '../components/AdviceCard';
import { MedicineList } from '../components/MedicineList';
import { OrderAddress } from '../components/OrderAddress';
import { OrderClosed, PresSubmitted } from '../components/OrderNotes';
import { createRecordOrder } from '../logic/createRecordOrder';
import { isPreOrderPending } from '../logic/isPreOrderPending';
import { orderTexts } from '../logic/orderTexts';
import { useOrder } from '../logic/useOrder';
import { useRecordedPrescription } from '../logic/useRecordedPrescription';
import { bookAgain } from '../shared/bookAgain';

/** After this time, the screen has grown by the content of the opened medicine. */
const EXPANSION_MS = 500;

/** What a doctor has prescribed at one visit, according to the medical records. */
export function PrescriptionDetails({ route: { params } }: ScreenProps<'PrescriptionDetails'>) {
  const { encounterId, userProfile } = params;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const scroller = useRef<ScrollViewInstance>(null);
  const prefersReducedMotion = usePrefersReducedMotion();
  const { query, booking, isBookingLoading, consultation } = useRecordedPrescription(params);
  const prescription = query.data;
  const order = useOrder({
    id: encounterId,
    orders: prescription
      ? { OrderPrescription: createRecordOrder({ encounterId, prescription, consultation, booking }) }
      : {},
    page: 'MyRecord',
    patientId: userProfile?.resource.id ?? prescription?.patient?.id,
  });
  const isOrdered = order.isOrdered('OrderPrescription');
  // The record contains no photo of the patient.
  const patient = { ...userProfile?.resource, ...prescription?.patient } as Patient;
  const getFamilyMemberName = useFamilyMemberName();
  // The record may contain another id of the patient than the family list.
  const profileId = userProfile?.resource.id ?? (booking?.patient.id || patient.id);
  const patientName = getFamilyMemberName({ id: profileId, name: patient.name?.[0]?.text ?? '' });

  const showEnd = () =>
    void setTimeout(() => scroller.current?.scrollToEnd({ animated: !prefersReducedMotion }), EXPANSION_MS);

  function bookConsultation() {
    if (booking?.isCDP) return bookAgain(booking);
    if (booking?.isInstantGP) return navigation.navigate('InformationView', { profileId });
    void createEvent(GA_BOOK_APPOINTMENT.BOOK_APPOINTMENT, { doctor_name: consultation.Doctor_Name });
    navigation.navigate('DoctorBookAppointment', {
      id: params.participantId || prescription?.doctor.id || booking?.doctor.id || '',
      previousDoctor: {
        name: consultation.Doctor_Name ?? '',
        speciality: consultation.Speciality || booking?.doctor.speciality || '',
      },
      profileId,
      selectedConsultation: booking?.mode,
      viaSpeciality_facilityID: booking?.clinic.id,
      previousScreen: 'Prescription Details',
    });
  }

  const renderFact = (name: string, value: string) => (
    <View>
      <Text style={styles.label}>{name}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
  return (
    <Screen
      scrollViewRef={scroller}
      style={styles.content}
      header={
        <HeaderWithIcons
          headerTitle={t('Prescription.prescriptionDetails')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
      footer={
        prescription && (
          <>
            {order.isOrderable.OrderPrescription && (
              <ThemedSubmitButton
                title={t('MyAppointments.orderPrescription')}
                // The appointment says whether the medicines were ordered in advance.
                disabled={order.isPending || isBookingLoading}
                onPress={() => order.start('OrderPrescription')}
              />
            )}
            <ThemedSubmitButton
              type="secondary_L"
              title={t('Prescription.BookConsultation')}
              onPress={bookConsultation}
            />
          </>
        )
      }
    >
      <QueryBody query={query}>
        {({ start, visit, erxNumbers, medicines, notes, labTests }) => (
          <>
            <View style={styles.card}>
              <SensitiveView style={styles.patient}>
                <ProfilePicture patient={patient} size={40} />
                <View style={styles.texts}>{renderFact(t('Prescription.PatientName'), patientName)}</View>
              </SensitiveView>
              {!!start && renderFact(t(visit), formatMarketTime(start, DATE_FORMATTER.ddmmmmyyyy))}
              {erxNumbers.length > 0 && (
                <SensitiveView>
                  {renderFact(t('Prescription.erxNumber'), joinLabels(...erxNumbers))}
                </SensitiveView>
              )}
            </View>
            <AdviceCard title={t('AppointmentDetails.note')} texts={notes} />
            {medicines.length > 0 && (
              <SensitiveView style={styles.card}>
                <Text accessibilityRole="header" style={styles.title}>
                  {t('AppointmentDetails.prescription')}
                </Text>
                <MedicineList medicines={medicines} onOpenLast={showEnd} />
                {!order.isOrderable.OrderPrescription &&
                  (booking &&
                  !isOrdered &&
                  (isPreOrderPending(booking) || orderTexts(booking.appointment).heading) ? (
                    <PresSubmitted booking={booking} />
                  ) : (
                    <OrderClosed booking={booking} kind="OrderPrescription" isOrdered={isOrdered} />
                  ))}
              </SensitiveView>
            )}
            <AdviceCard title={t('AppointmentDetails.labTests')} texts={labTests} />
          </>
        )}
      </QueryBody>
      <OrderAddress step={order.addressConfirmation} />
    </Screen>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 16 },
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    patient: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    label: { ...typography.content_regular, color: text.text_body },
    value: { ...typography.subhead_bold, color: text.text_heading },
  });
