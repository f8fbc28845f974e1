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
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { isOrderCancelled, isPayable, useChargedAmount } from '@/features/payment/shared/paymentStatusOf';
import { appConfigSelector } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/wrapper';
import { Banner } from '../../components/Banner';
import { cancelPackageAppointment, getAppointmentCancellationReasons } from '../../data/partnerPackages';
import { isSettled } from '../../logic/packageState';
import { CancelSheet } from '../../mine/components/CancelSheet';
import { useCancelPackage } from '../../mine/logic/useCancelPackage';
import { PartnerBooking } from '../components/PartnerBooking';
import { isPaidAtVisit } from '../logic/modes';
import { usePatientOf } from '../logic/patientOf';
import { PARTNER_PACKAGE, usePartnerState } from '../logic/partnerState';
import { useBookingReport, usePartnerBooking } from '../logic/usePartnerBooking';
import { usePayPartner } from '../logic/usePayPartner';

/** A booking at the partner's: to cancel it, and to book it again afterwards. */
export function PackageAppointmentDetails({ route: { params } }: ScreenProps<'PackageAppointmentDetails'>) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const navigation = useNavigation();
  const configuration = useSelector(appConfigSelector);
  const id = String(params.id);
  const read = usePartnerBooking(id);
  useOnReturn(read.refetch);
  const booking = read.data;
  useBookingReport(booking, analyticsPartnerBookingView, params);
  const state = usePartnerState(id, booking);
  const isOff = isOrderCancelled(state);
  const isOver = partnerStatus(booking?.status).status === APPOINTMENT_STATUS.COMPLETED;
  const charge = useChargedAmount(PARTNER_PACKAGE, id, isSettled(state));
  const back = {
    paymentStatus: state,
    amount: isPaidAtVisit(booking?.payment_mode) ? 0 : charge,
    currency: booking?.currency,
  };
  const whose = usePatientOf(booking, params.profileId);
  const { patientId } = whose;
  const paying = usePayPartner(patientId);

  const cancelling = useCancelPackage({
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
    onAsked: read.refetch,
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
        !isOver && (
          <>
            {isPayable(state) && (
              <ThemedSubmitButton
                title={t('BookingConfirmation.payNowBtn')}
                disabled={paying.isPending}
                onPress={() => void paying.mutate(booking)}
              />
            )}
            <ThemedSubmitButton
              type={isOff ? undefined : 'secondary_L'}
              title={t(isOff ? 'PartnerPackage.again' : 'MyPackage.cancel')}
              // Until it is known whose it was, it would be booked for the account holder.
              disabled={cancelling.isPending || (isOff && whose.isLoading)}
              onPress={isOff ? bookAgain : cancelling.ask}
            />
          </>
        )
      }
    >
      <QueryBody query={read}>
        {found => (
          <>
            <PendingPaymentNote paymentStatus={state} />
            {isOff && <Banner text={t('packageOrderConfirmation.cancelled')} />}
            {isOff && <RefundInfo {...back} />}
            {state === 'owed' && <OwedRefund kind={PARTNER_PACKAGE} id={id} />}
            <PartnerBooking booking={found} state={state} whose={whose} />
            {policy && (
              <Press onPress={policy.open} pressedOpacity={0.6} style={styles.link}>
                <Text style={{ ...typography.content_bold, color: text.action }}>{policy.title}</Text>
              </Press>
            )}
          </>
        )}
      </QueryBody>
      <CancelSheet cancelling={cancelling}>
        <RefundInfo {...back} policy={policy || undefined} />
      </CancelSheet>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
});
