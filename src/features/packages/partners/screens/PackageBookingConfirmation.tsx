import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsPartnerBooked } from '@/base/analytics/events/partnerPackages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { useRefund } from '@/features/payment/shared/useRefund';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { getPharmacyOrdersCount } from '@/features/pharmacy/data/orders';
import { sendRequest } from '@/server/network/wrapper';
import { Banner } from '../../components/Banner';
import { isSaidAtOnce } from '../../logic/outcome';
import type { PartnerEndParams } from '../../params';
import { PartnerBooking } from '../components/PartnerBooking';
import { partnerPackages } from '../logic/partnerPackages';
import { usePatientOf } from '../logic/patientOf';
import { partnerOutcome, usePartnerState } from '../logic/partnerState';
import { openPartnerConfirmation } from '../logic/tellPartnerEnd';
import { usePaidCard } from '../logic/usePaidCard';
import { useBookingReport, usePartnerBooking } from '../logic/usePartnerBooking';
import { usePayPartner } from '../logic/usePayPartner';

/** The result of a booking at the partner's. The key makes it begin anew for another result. */
export function PackageBookingConfirmation({ route: { params } }: ScreenProps<'PackageBookingConfirmation'>) {
  const { mobileNumber } = useSelector(loggedInUserSelector());
  useEffect(() => {
    // Pages outside this repository read the answer in the store.
    sendRequest(getPharmacyOrdersCount, { params: { mobileNumber }, showLoader: false }).catch(() => {});
  }, []);
  return <Confirmation key={`${params.bookingId} ${params.end}`} params={params} />;
}

/** What has become of a booking, and the way to it. */
function Confirmation({ params }: { params: PartnerEndParams }) {
  const t = useText();
  const navigation = useNavigation();
  const { bookingId, profileId } = params;
  const read = usePartnerBooking(bookingId);
  useOnReturn(read.refetch);
  const end = usePaymentResult(partnerPackages, bookingId, params.end, read.refetch);
  // After an end that comes late the booking is read anew, and is reported as it is by then.
  const isBought = !read.isLoading && (end === 'paid' || end === 'unpaid');
  useBookingReport(isBought ? read.data : undefined, analyticsPartnerBooked, params);
  const offer = useSaveCardOffer(params.newCard);
  const paidCard = usePaidCard(params.savedCardResponse);
  const refund = useRefund(partnerPackages, bookingId, () =>
    openPartnerConfirmation({ ...params, end: 'returned' }),
  );
  const state = usePartnerState(bookingId, read.data, end);
  const whose = usePatientOf(read.data, profileId);
  const outcome = partnerOutcome(state, read.data, end);
  const paying = usePayPartner(profileId);
  const canPay = !!read.data && isPayable(state);
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('packageOrderConfirmation.header')}
          backIcon={CommonImages.CLOSE}
          enableHelpSection
          handleNavigation={() => navigation.goBack()}
        />
      }
      style={styles.content}
      footer={
        <>
          {canPay && (
            <ThemedSubmitButton
              title={t('BookingConfirmation.payNowBtn')}
              disabled={paying.isPending}
              onPress={() => void paying.mutate(read.data!)}
            />
          )}
          <ThemedSubmitButton
            type={canPay ? 'secondary_L' : undefined}
            title={t('packageOrderConfirmation.checkPackageDetails')}
            onPress={() => navigation.navigate('PackageAppointmentDetails', { id: bookingId, profileId })}
          />
        </>
      }
    >
      {/* How its payment has ended is said at once, and even if the booking can't be read. */}
      {state === 'owed' ? (
        <RefundRequest refund={refund} />
      ) : (
        (read.data || !read.isLoading || isSaidAtOnce(end)) && (
          <Banner text={t(outcome.text)} isWarning={outcome.isWarning} />
        )
      )}
      <QueryBody query={read}>
        {booking => <PartnerBooking booking={booking} state={state} whose={whose} />}
      </QueryBody>
      <SaveCardConfirmation offer={params.savedCardResponse ? paidCard : offer} />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
