import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, type ScrollViewInstance } from 'react-native';
import {
  analyticsCancelPackage,
  analyticsRebookPackage,
  analyticsViewMyPackageDetails,
} from '@/base/analytics/events/myPackages';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import type { ButtonTypeName } from '@/base/theme/submitButtons';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { rememberCharge } from '@/features/payment/data/charges';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { isOrderCancelled, isPayable, useChargedAmount } from '@/features/payment/shared/paymentStatusOf';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/wrapper';
import { Banner } from '../../components/Banner';
import { BookedBody } from '../../components/BookedBody';
import { cancelPackage } from '../../data/bookedPackages';
import { isSettled, OWN_PACKAGE, useIsPaidThere, usePackageState } from '../../logic/packageState';
import { payBooked } from '../../logic/payBooked';
import { useBooked } from '../../logic/useBooked';
import { CancelSheet } from '../components/CancelSheet';
import { useCancelPackage } from '../logic/useCancelPackage';

const referrerPage = 'My Package Details';
const page = { screen_name: referrerPage, page_type: GA_EVENT_PAGE_TYPE.MY_PACKAGE_DETAIL };

async function readReasons() {
  const { data } = await sendRequest(getSpecificAppConfig, { params: { name: 'packageCancelReason' } });
  return (data ?? []).flatMap(entry => getConfigValueByLang(entry) || entry.value || []);
}

/** A package that somebody has bought: to pay it, to cancel it, to buy it again, and to find the way there. */
export function MyPackageDetails({ route: { params } }: ScreenProps<'MyPackageDetails'>) {
  const t = useText();
  const navigation = useNavigation();
  const scroller = useRef<ScrollViewInstance>(null);
  const { bookingId, userId } = params;
  const read = useBooked(bookingId);
  useOnReturn(read.refetch);
  const booked = read.data?.packageDetail;
  useEffect(() => {
    if (booked) void analyticsViewMyPackageDetails(read.data, params.referrerPage);
  }, [booked?.bookingId]);

  const cancelling = useCancelPackage({
    readReasons,
    async cancel(cancelReason) {
      const { packageId } = booked!;
      const message = await sendRequest(cancelPackage, {
        params: { bookingId, cancelReason, patientId: userId, packageId },
        showLoader: true,
      });
      if (isPayable(state)) rememberCharge(OWN_PACKAGE, bookingId, 0);
      void analyticsCancelPackage(booked, cancelReason);
      return message;
    },
    onAsked() {
      scroller.current?.scrollTo({ y: 0, animated: true });
      read.refetch();
    },
  });
  const state = usePackageState(bookingId, booked);
  const isPaidThere = useIsPaidThere(bookingId, state);
  const charge = useChargedAmount(OWN_PACKAGE, bookingId, isSettled(state));
  const moneyBack = <RefundInfo paymentStatus={state} amount={charge} currency={booked?.currency} />;
  const isOff = isOrderCancelled(state);
  const isSold = booked?.isActive !== false;
  function buyAgain() {
    const { packageId, facilityId } = booked!;
    void analyticsRebookPackage(booked);
    navigation.navigate('PackageDetails', {
      packageId,
      facilityID: facilityId,
      referrerPage,
      profileId: userId,
    });
  }
  const button = (title: string, onPress: () => void, type?: ButtonTypeName) => (
    <ThemedSubmitButton type={type} title={title} disabled={cancelling.isPending} onPress={onPress} />
  );
  return (
    <Screen
      scrollViewRef={scroller}
      header={<WithIconsContainer title={t('MyPackage.title')} handleNavigation={goBackOrHome} />}
      style={styles.content}
      footer={
        booked && (
          <>
            {isOff && isSold && button(t('PackageDetails.buyAgain'), buyAgain)}
            {isPayable(state) &&
              isSold &&
              button(
                t('BookingConfirmation.payNowBtn'),
                () => payBooked(read.data!, userId, referrerPage),
                isPaidThere ? 'secondary_L' : undefined,
              )}
            {!isOff && button(t('MyPackage.cancel'), cancelling.ask, 'secondary_L')}
          </>
        )
      }
    >
      <QueryBody query={read}>
        {found => (
          <>
            {!isSold && <Banner text={t('PackageDetails.packageNotAvailable')} isWarning />}
            <PendingPaymentNote paymentStatus={state} />
            {isOff && <Banner text={t('packageOrderConfirmation.cancelled')} />}
            {isOff && moneyBack}
            {state === 'owed' && <OwedRefund kind={OWN_PACKAGE} id={bookingId} />}
            <BookedBody booked={found} state={state} userId={userId} page={page} />
          </>
        )}
      </QueryBody>
      <CancelSheet cancelling={cancelling}>{moneyBack}</CancelSheet>
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
