import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { analyticsPartnerBooked } from '@/base/analytics/events/partnerPackages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { QueryBody } from '@/components/screen/QueryBody';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { useRefund } from '@/features/payment/shared/useRefund';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { getPharmacyOrdersCount } from '@/features/pharmacy/data/orders';
import { sendRequest } from '@/server/network/sendRequest';
import { ConfirmationFrame } from '../../components/ConfirmationFrame';
import type { PartnerConfirmationParams } from '../../params';
import { PartnerBookingCard } from '../components/PartnerBookingCard';
import { useBookingPatient } from '../logic/findBookingPatient';
import { partnerPackageAdapter } from '../logic/partnerPackageAdapter';
import { getPartnerStatusMessage, usePartnerState } from '../logic/partnerState';
import { openPartnerConfirmation } from '../logic/showPartnerResult';
import { useOpenPartnerCheckout } from '../logic/useOpenPartnerCheckout';
import { useBookingReport, usePartnerBooking } from '../logic/usePartnerBooking';
import { useSavePaidCard } from '../logic/useSavePaidCard';

/** The result of a booking at the partner. Its key resets the screen when it shows another result. */
export function PackageBookingConfirmation({ route: { params } }: ScreenProps<'PackageBookingConfirmation'>) {
  const { mobileNumber } = useSelector(signedInAccount);
  useEffect(() => {
    // Pages outside this repository read this answer from the store.
    sendRequest(getPharmacyOrdersCount, { params: { mobileNumber }, showLoader: false }).catch(() => {});
  }, []);
  return <Confirmation key={`${params.bookingId} ${params.end}`} params={params} />;
}

function Confirmation({ params }: { params: PartnerConfirmationParams }) {
  const navigation = useNavigation();
  const { bookingId, profileId } = params;
  const query = usePartnerBooking(bookingId);
  useOnReturn(query.refetch);
  const booking = query.data;
  const result = usePaymentResult(partnerPackageAdapter, bookingId, params.end, query.refetch);
  // After a result that arrives later, the booking is loaded again, and reported as it is then.
  const isBought = !query.isFetching && (result === 'paid' || result === 'unpaid');
  useBookingReport(isBought ? booking : undefined, analyticsPartnerBooked, params);
  const saveCardOffer = useSaveCardOffer(params.newCard);
  const paidCard = useSavePaidCard(params.savedCardResponse);
  const refund = useRefund(partnerPackageAdapter, bookingId, () =>
    openPartnerConfirmation({ ...params, end: 'refunded' }),
  );
  const state = usePartnerState(bookingId, booking, result);
  const bookingPatient = useBookingPatient(booking, profileId);
  const checkoutOpening = useOpenPartnerCheckout(profileId);
  return (
    <ConfirmationFrame
      query={query}
      end={result}
      state={state}
      message={getPartnerStatusMessage(state, booking, result)}
      refund={refund}
      onPay={booking && isPayable(state) ? () => void checkoutOpening.mutateAsync(booking) : undefined}
      isPayDisabled={checkoutOpening.isPending}
      onOpenPackage={() => navigation.navigate('PackageAppointmentDetails', { id: bookingId, profileId })}
    >
      <QueryBody query={query}>
        {details => <PartnerBookingCard booking={details} state={state} bookingPatient={bookingPatient} />}
      </QueryBody>
      <SaveCardConfirmation offer={params.savedCardResponse ? paidCard : saveCardOffer} />
    </ConfirmationFrame>
  );
}
