import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { analyticsPartnerBooked } from '@/base/analytics/events/partnerPackages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { QueryBody } from '@/components/screen/QueryBody';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { useRefund } from '@/features/payment/shared/useRefund';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { getPharmacyOrdersCount } from '@/features/pharmacy/data/orders';
import { sendRequest } from '@/server/network/wrapper';
import { ConfirmationFrame } from '../../components/ConfirmationFrame';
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
  const { mobileNumber } = useSelector(signedInAccount);
  useEffect(() => {
    // Pages outside this repository read the answer in the store.
    sendRequest(getPharmacyOrdersCount, { params: { mobileNumber }, showLoader: false }).catch(() => {});
  }, []);
  return <Confirmation key={`${params.bookingId} ${params.end}`} params={params} />;
}

function Confirmation({ params }: { params: PartnerEndParams }) {
  const navigation = useNavigation();
  const { bookingId, profileId } = params;
  const query = usePartnerBooking(bookingId);
  useOnReturn(query.refetch);
  const booking = query.data;
  const end = usePaymentResult(partnerPackages, bookingId, params.end, query.refetch);
  // After a result that arrives late, the booking is read again, and reported as it is by then.
  const isBought = !query.isLoading && (end === 'paid' || end === 'unpaid');
  useBookingReport(isBought ? booking : undefined, analyticsPartnerBooked, params);
  const saveCardOffer = useSaveCardOffer(params.newCard);
  const paidCard = usePaidCard(params.savedCardResponse);
  const refund = useRefund(partnerPackages, bookingId, () =>
    openPartnerConfirmation({ ...params, end: 'returned' }),
  );
  const state = usePartnerState(bookingId, booking, end);
  const whose = usePatientOf(booking, profileId);
  const paying = usePayPartner(profileId);
  return (
    <ConfirmationFrame
      query={query}
      end={end}
      state={state}
      outcome={partnerOutcome(state, booking, end)}
      refund={refund}
      onPay={booking && isPayable(state) ? () => void paying.mutate(booking) : undefined}
      isPayDisabled={paying.isPending}
      onOpenPackage={() => navigation.navigate('PackageAppointmentDetails', { id: bookingId, profileId })}
    >
      <QueryBody query={query}>
        {found => <PartnerBooking booking={found} state={state} whose={whose} />}
      </QueryBody>
      <SaveCardConfirmation offer={params.savedCardResponse ? paidCard : saveCardOffer} />
    </ConfirmationFrame>
  );
}
