import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { ContentBlocks } from '@/components/screen/ContentBlocks';
import { QueryBody } from '@/components/screen/QueryBody';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { useRefund } from '@/features/payment/shared/useRefund';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { BookedPackageBody } from '../../components/BookedPackageBody';
import { ConfirmationFrame } from '../../components/ConfirmationFrame';
import { openCheckoutOfBookedPackage } from '../../logic/openCheckoutOfBookedPackage';
import { useIsPackageDueAtClinic, usePackageState } from '../../logic/packageState';
import { getStatusMessage } from '../../logic/statusMessage';
import { useBookedPackage } from '../../logic/useBookedPackage';
import type { PackageConfirmationParams } from '../../params';
import { clinicPackageAdapter } from '../logic/clinicPackageAdapter';
import { reportPurchase, reportPackageOpened } from '../logic/reportPurchase';
import { openPackageConfirmation } from '../logic/showPackageResult';

const page = {
  screen_name: GA_SCREEN_NAME.Package_Order_Confirmation,
  page_type: GA_EVENT_PAGE_TYPE.ORDER_CONFIRMATION_PAGE,
};

/** The result of a purchase. Its key resets the screen when it shows another result. */
export const PackageOrderConfirmation = ({ route: { params } }: ScreenProps<'PackageOrderConfirmation'>) => (
  <Confirmation key={`${params.bookingId} ${params.end}`} params={params} />
);

function Confirmation({ params }: { params: PackageConfirmationParams }) {
  const navigation = useNavigation();
  const { bookingId, userId } = params;
  const query = useBookedPackage(bookingId);
  useOnReturn(query.refetch);
  const result = usePaymentResult(clinicPackageAdapter, bookingId, params.end, query.refetch);
  const saveCardOffer = useSaveCardOffer(params.newCard);
  const refund = useRefund(clinicPackageAdapter, bookingId, () =>
    openPackageConfirmation({ ...params, end: 'refunded' }),
  );
  // A result that arrives later is reported too, with the package as it is then.
  const reportedParams = { ...params, end: result ?? params.end };
  useEffect(() => {
    if (query.data && !query.isFetching) reportPurchase(query.data, reportedParams);
  }, [query.isFetching, result]);

  const booked = query.data?.packageDetail;
  const state = usePackageState(bookingId, booked, result);
  const isDueAtClinic = useIsPackageDueAtClinic(bookingId, state);
  const canPay = !!booked && booked.isActive !== false && isPayable(state) && !isDueAtClinic;
  return (
    <ConfirmationFrame
      query={query}
      end={result}
      state={state}
      message={getStatusMessage(state, result)}
      refund={refund}
      onPay={
        canPay
          ? () => openCheckoutOfBookedPackage(query.data!, userId, 'Package Order Confirmation')
          : undefined
      }
      onOpenPackage={() => {
        reportPackageOpened(query.data, reportedParams);
        navigation.navigate('MyPackageDetails', { bookingId, userId });
      }}
    >
      <QueryBody query={query}>
        {details => <BookedPackageBody booked={details} state={state} userId={userId} page={page} />}
      </QueryBody>
      <View style={styles.blocks}>
        <ContentBlocks identifier="package-booked" />
      </View>
      <SaveCardConfirmation offer={saveCardOffer} />
    </ConfirmationFrame>
  );
}

// The blocks fill the whole width of the screen.
const styles = StyleSheet.create({ blocks: { marginHorizontal: -16 } });
