import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import {
  analyticsPartnerBookingView,
  analyticsPartnerCancel,
  analyticsPartnerRebook,
} from '@/base/analytics/events/partnerPackages';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { configValue } from '@/base/helpers/appConfig';
import { goBackOrHome } from '@/base/navigation/home';
import { isRoute } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { partnerStatus } from '@/features/appointments/shared/partnerBooking';
import { rememberCharge } from '@/features/payment/data/charges';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { isOrderCancelled, isPayable, useChargedAmount } from '@/features/payment/shared/paymentStatusOf';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { Banner } from '../../components/Banner';
import { cancelPackageAppointment, getAppointmentCancellationReasons } from '../../data/partnerPackages';
import { isSettled } from '../../logic/packageState';
import { CancelSheet } from '../../mine/components/CancelSheet';
import { useCancelPackage } from '../../mine/logic/useCancelPackage';
import { PartnerBookingCard } from '../components/PartnerBookingCard';
import { useBookingPatient } from '../logic/findBookingPatient';
import { PARTNER_PACKAGE, usePartnerState } from '../logic/partnerState';
import { isPaidAtVisit } from '../logic/paymentModes';
import { useOpenPartnerCheckout } from '../logic/useOpenPartnerCheckout';
import { useBookingReport, usePartnerBooking } from '../logic/usePartnerBooking';

/** A booking at the partner: the user can pay for it, cancel it, and book again. */
export function PackageAppointmentDetails({ route: { params } }: ScreenProps<'PackageAppointmentDetails'>) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const navigation = useNavigation();
  const configuration = useSelector(appConfigSelector);
  const id = String(params.id);
  const query = usePartnerBooking(id);
  useOnReturn(query.refetch);
  const booking = query.data;
  useBookingReport(booking, analyticsPartnerBookingView, params);
  const state = usePartnerState(id, booking);
  const isCancelled = isOrderCancelled(state);
  const isCompleted = partnerStatus(booking?.status).status === APPOINTMENT_STATUS.COMPLETED;
  const chargedAmount = useChargedAmount(PARTNER_PACKAGE, id, isSettled(state));
  const refundProps = {
    paymentStatus: state,
    amount: isPaidAtVisit(booking?.payment_mode) ? 0 : chargedAmount,
    currency: booking?.currency,
  };
  const bookingPatient = useBookingPatient(booking, params.profileId);
  const { patientId } = bookingPatient;
  const checkoutOpening = useOpenPartnerCheckout(patientId);

  const cancellation = useCancelPackage({
    readReasons: () => sendRequest(getAppointmentCancellationReasons, { showLoader: true }),
    async cancel(reason) {
      analyticsPartnerCancel(booking!, params, reason);
      const message = await sendRequest(cancelPackageAppointment, {
        params: { bookingId: id, cancellation_reason: reason },
        showLoader: true,
      });
      if (isPayable(state)) rememberCharge(PARTNER_PACKAGE, id, 0);
      return message;
    },
    onRequestSent: query.refetch,
  });
  function bookAgain() {
    analyticsPartnerRebook(booking!, params);
    navigation.navigate('PackageDetail', {
      id: String(booking!.service_details?.id),
      profileId: patientId,
    });
  }
  const policy = isRoute('PrivacyPolicy') && {
    title: t('Menu.cancel'),
    open: () =>
      navigation.navigate('PrivacyPolicy', {
        title: t('Menu.cancel'),
        screen_name: 'Cancellation, Return & Refund Policy',
        uri: configValue(configuration, 'return_policy'),
      }),
  };
  return (
    <Screen
      header={<WithIconsContainer title={t('MyPackage.title')} handleNavigation={goBackOrHome} />}
      style={styles.content}
      footer={
        booking &&
        !isCompleted && (
          <>
            {isPayable(state) && (
              <ThemedSubmitButton
                title={t('BookingConfirmation.payNowBtn')}
                disabled={checkoutOpening.isPending}
                onPress={() => void checkoutOpening.mutateAsync(booking)}
              />
            )}
            <ThemedSubmitButton
              type={isCancelled ? undefined : 'secondary_L'}
              title={t(isCancelled ? 'PartnerPackage.again' : 'MyPackage.cancel')}
              // Until the patient is known, the package would be booked for the account holder.
              disabled={cancellation.isPending || (isCancelled && bookingPatient.isFetching)}
              onPress={isCancelled ? bookAgain : cancellation.openSheet}
            />
          </>
        )
      }
    >
      <QueryBody query={query}>
        {details => (
          <>
            <PendingPaymentNote paymentStatus={state} />
            {isCancelled && <Banner text={t('packageOrderConfirmation.cancelled')} />}
            {isCancelled && <RefundInfo {...refundProps} />}
            {state === 'refundDue' && <OwedRefund kind={PARTNER_PACKAGE} id={id} />}
            <PartnerBookingCard booking={details} state={state} bookingPatient={bookingPatient} />
            {policy && (
              <Press onPress={policy.open} pressedOpacity={0.6} style={styles.link}>
                <Text style={{ ...typography.content_bold, color: text.action }}>{policy.title}</Text>
              </Press>
            )}
          </>
        )}
      </QueryBody>
      <CancelSheet cancellation={cancellation}>
        <RefundInfo {...refundProps} policy={policy || undefined} />
      </CancelSheet>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
});
