import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { ContentBlocks } from '@/components/screen/ContentBlocks';
import { QueryBody } from '@/components/screen/QueryBody';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { useRefund } from '@/features/payment/shared/useRefund';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { BookedBody } from '../../components/BookedBody';
import { ConfirmationFrame } from '../../components/ConfirmationFrame';
import { outcomeOf } from '../../logic/outcome';
import { useIsPaidThere, usePackageState } from '../../logic/packageState';
import { payBooked } from '../../logic/payBooked';
import { useBooked } from '../../logic/useBooked';
import type { PackageEndParams } from '../../params';
import { ownPackages } from '../logic/ownPackages';
import { reportBought, reportOpened } from '../logic/reportBought';
import { openPackageConfirmation } from '../logic/tellPackageEnd';

const page = {
  screen_name: GA_SCREEN_NAME.Package_Order_Confirmation,
  page_type: GA_EVENT_PAGE_TYPE.ORDER_CONFIRMATION_PAGE,
};

/** The result of a purchase. The key makes it begin anew for another result. */
export const PackageOrderConfirmation = ({ route: { params } }: ScreenProps<'PackageOrderConfirmation'>) => (
  <Confirmation key={`${params.bookingId} ${params.end}`} params={params} />
);

function Confirmation({ params }: { params: PackageEndParams }) {
  const navigation = useNavigation();
  const { bookingId, userId } = params;
  const query = useBooked(bookingId);
  useOnReturn(query.refetch);
  const end = usePaymentResult(ownPackages, bookingId, params.end, query.refetch);
  const saveCardOffer = useSaveCardOffer(params.newCard);
  const refund = useRefund(ownPackages, bookingId, () =>
    openPackageConfirmation({ ...params, end: 'returned' }),
  );
  // A result that arrives late is reported too, with the package as it is by then.
  const reported = { ...params, end: end ?? params.end };
  useEffect(() => {
    if (query.data && !query.isLoading) reportBought(query.data, reported);
  }, [query.isLoading, end]);

  const booked = query.data?.packageDetail;
  const state = usePackageState(bookingId, booked, end);
  const isPaidThere = useIsPaidThere(bookingId, state);
  const canPay = !!booked && booked.isActive !== false && isPayable(state) && !isPaidThere;
  return (
    <ConfirmationFrame
      query={query}
      end={end}
      state={state}
      outcome={outcomeOf(state, end)}
      refund={refund}
      onPay={canPay ? () => payBooked(query.data!, userId, 'Package Order Confirmation') : undefined}
      onOpenPackage={() => {
        reportOpened(query.data, reported);
        navigation.navigate('MyPackageDetails', { bookingId, userId });
      }}
    >
      <QueryBody query={query}>
        {found => <BookedBody booked={found} state={state} userId={userId} page={page} />}
      </QueryBody>
      <View style={styles.blocks}>
        <ContentBlocks identifier="package-booked" />
      </View>
      <SaveCardConfirmation offer={saveCardOffer} />
    </ConfirmationFrame>
  );
}

// The blocks reach from edge to edge.
const styles = StyleSheet.create({ blocks: { marginHorizontal: -16 } });
