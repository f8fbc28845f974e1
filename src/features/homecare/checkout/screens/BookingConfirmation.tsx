import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_BOOK_APPOINTMENT } from '@/base/analytics/names/bookingEvents';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { CarePatient } from '../../components/CarePatient';
import { PreparationError } from '../../components/PreparationError';
import { VisitCard } from '../../components/VisitCard';
import { getBookingDetail } from '../../data/bookings';
import { isHomecarePaid } from '../../logic/bookedServices';
import { useBookedVisits } from '../../logic/useBookedVisits';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';
import { careVisits } from '../logic/careVisits';
import { confirmationState } from '../logic/confirmationState';

const { UPCOMING } = APPOINTMENT_TYPE;
const readBooking = (id: string) => sendRequest(getBookingDetail, { params: { id }, showLoader: false });

/** The key resets the screen for another result. */
export function BookingConfirmation({ route: { params } }: ScreenProps<'BookingConfirmation'>) {
  return <Booking key={`${params.bookingId} ${params.end}`} params={params} />;
}

/** Shows what has happened to visits at home, and what to do next. */
function Booking({ params }: Pick<ScreenProps<'BookingConfirmation'>['route'], 'params'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { bookingId, paidVisits } = params;
  const query = useQuery(bookingId, readBooking);
  useOnReturn(query.refetch);
  const end = usePaymentResult(careVisits, paidVisits?.id, params.end, query.refetch);
  const offer = useSaveCardOffer(
    params.showSaveCardPopup ? (params.savedCardResponse as PaymentOrder) : undefined,
  );
  const bookedVisits = useBookedVisits(query.data);
  const { visits } = bookedVisits;
  const goHome = () => navigation.dispatch(StackActions.popToTop());
  const status = query.data?.status?.toUpperCase();
  const recordedStatus = query.data && {
    isPaid: isHomecarePaid(query.data),
    isCancelled: status === 'CANCELLED',
  };
  const paymentStatus = usePaymentStatus(careVisits.kind, paidVisits?.id, recordedStatus, end);
  const state = confirmationState({ paymentStatus, status, end, wasHeld: paidVisits?.isHeld });
  // The patient has chosen this, so nothing is left to be done.
  const isPaidAtVisit = end === 'unpaid';
  // `bookingId` is the id of the hold if the times were held.
  const number = paidVisits?.isHeld ? query.data?.bookingId : bookingId;

  function openDetails() {
    void createEvent(GA_BOOK_APPOINTMENT.GO_TO_MY_APPOINTMENT, {
      screen_name: HOMECARE_PAGE.APPOINTMENT_DETAIL_PAGE,
      page_type: t('GAHomecare.purchaseType'),
    });
    goHome();
    navigation.navigate('HomecareAppointmentDetails', {
      id: number!,
      selectedAppoinmentType: UPCOMING,
      orderType: UPCOMING,
    });
  }
  return (
    <Screen
      isForReading
      header={
        <WithIconsContainer
          title={t('OrderConfirmation.headerTitle')}
          backIcon={CommonImages.CLOSE}
          enableHelpSection
          supportNumber={useCareSupportNumber()}
          handleNavigation={goHome}
        />
      }
      style={styles.content}
      isFooterInside
      footer={
        <>
          {state.canPay && !!query.data && (
            <ThemedSubmitButton
              type={isPaidAtVisit ? 'secondary_L' : undefined}
              title={t('OrderConfirmation.payNowBtn')}
              onPress={() =>
                state.isBooked
                  ? navigation.navigate('PaymentScreen', { appointmentData: query.data! })
                  : navigation.navigate('HomecareCheckout', { tempID: paidVisits?.id ?? bookingId })
              }
            />
          )}
          {state.hasNumber && (
            <ThemedSubmitButton
              type={state.canPay && !isPaidAtVisit ? 'secondary_L' : undefined}
              title={t('OrderConfirmation.checkDetails')}
              onPress={openDetails}
            />
          )}
          <ThemedSubmitButton type="secondary_L" title={t('HomecareCheckout.backToHome')} onPress={goHome} />
        </>
      }
    >
      {/* The status of the payment is shown immediately, even if the visits can't be read. */}
      {(!!query.data || !query.isFetching || !!end) && (
        <View style={styles.summary}>
          <Graphic
            source={state.isSettled ? InsuranceImages.SUCCESS_PLACEHOLDER : CommonImages.IC_PENDING}
            style={state.isSettled ? styles.picture : styles.waiting}
          />
          <Text accessibilityRole="header" style={styles.title}>
            {t(state.title, { count: visits.length || 1 })}
          </Text>
          {!!state.text && <Text style={styles.text}>{t(state.text)}</Text>}
          {state.hasNumber && (
            <Text style={styles.number}>
              {t('OrderConfirmation.bookingNumber')}: {number}
            </Text>
          )}
        </View>
      )}
      <QueryBody query={query}>
        {booking => (
          <>
            <CarePatient {...booking?.customerInfo} />
            <PreparationError {...bookedVisits} />
            <Section title={t('OrderConfirmation.appointments')}>
              {visits.map((visit, index) => (
                <VisitCard
                  key={visit.consignmentId}
                  visit={visit}
                  number={visits.length > 1 ? index + 1 : undefined}
                  hasProviders={state.isBooked}
                />
              ))}
            </Section>
          </>
        )}
      </QueryBody>
      <SaveCardConfirmation offer={offer} />
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    summary: { alignItems: 'center', gap: 8, paddingVertical: 8 },
    picture: { width: 96, height: 96 },
    waiting: { width: 56, height: 56 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.content_regular, color: text.text_body, textAlign: 'center' },
    number: { ...typography.content_semibold, color: text.text_heading, textAlign: 'center' },
  });
