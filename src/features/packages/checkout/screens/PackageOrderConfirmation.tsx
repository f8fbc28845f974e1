import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ContentBlocks } from '@/components/screen/ContentBlocks';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { isPayable } from '@/features/payment/shared/paymentStatusOf';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { useRefund } from '@/features/payment/shared/useRefund';
import { usePaymentResult } from '@/features/payment/shared/usePaymentResult';
import { Banner } from '../../components/Banner';
import { BookedBody } from '../../components/BookedBody';
import { isSaidAtOnce, outcomeOf } from '../../logic/outcome';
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

/** What has become of a purchase, and the way to the package. */
function Confirmation({ params }: { params: PackageEndParams }) {
  const t = useText();
  const navigation = useNavigation();
  const { bookingId, userId } = params;
  const read = useBooked(bookingId);
  useOnReturn(read.refetch);
  const booked = read.data?.packageDetail;
  const end = usePaymentResult(ownPackages, bookingId, params.end, read.refetch);
  const offer = useSaveCardOffer(params.newCard);
  const refund = useRefund(ownPackages, bookingId, () =>
    openPackageConfirmation({ ...params, end: 'returned' }),
  );
  // An end that comes late is reported too, with the package as it is by then.
  const known = { ...params, end: end ?? params.end };
  useEffect(() => {
    if (read.data && !read.isLoading) reportBought(read.data, known);
  }, [read.isLoading, end]);

  const state = usePackageState(bookingId, booked, end);
  const outcome = outcomeOf(state, end);
  const isPaidThere = useIsPaidThere(bookingId, state);
  const canPay = !!booked && booked.isActive !== false && isPayable(state) && !isPaidThere;
  function openDetails() {
    reportOpened(read.data, known);
    navigation.navigate('MyPackageDetails', { bookingId, userId });
  }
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
              onPress={() => payBooked(read.data!, userId, 'Package Order Confirmation')}
            />
          )}
          <ThemedSubmitButton
            type={canPay ? 'secondary_L' : undefined}
            title={t('packageOrderConfirmation.checkPackageDetails')}
            onPress={openDetails}
          />
        </>
      }
    >
      {/* How its payment has ended is said at once, and even if the package can't be read. */}
      {state === 'owed' ? (
        <RefundRequest refund={refund} />
      ) : (
        (booked || !read.isLoading || isSaidAtOnce(end)) && (
          <Banner text={t(outcome.text)} isWarning={outcome.isWarning} />
        )
      )}
      <QueryBody query={read}>
        {found => <BookedBody booked={found} state={state} userId={userId} page={page} />}
      </QueryBody>
      <View style={styles.blocks}>
        <ContentBlocks identifier="package-booked" />
      </View>
      <SaveCardConfirmation offer={offer} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  // From edge to edge.
  blocks: { marginHorizontal: -16 },
});
