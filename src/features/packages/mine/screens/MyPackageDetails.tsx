/*
 * Shows one bought package and the actions that its state allows. The record comes from
 * useBookedPackage, and usePackageState derives from it the state that selects the buttons,
 * banners and refund texts. Cancelling runs through useCancelPackage: the button loads the
 * reasons, CancelSheet collects the choice, and `cancel` below sends it. Afterwards the record is
 * loaded again, so the screen changes with what the service reports and not with the request
 * itself.
 */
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
import { OwedRefund } from '@/features/payment/shared/OwedRefund';
import { isOrderCancelled, isPayable, useChargedAmount } from '@/features/payment/shared/paymentStatusOf';
import { PendingPaymentNote } from '@/features/payment/shared/PendingPaymentNote';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { Banner } from '../../components/Banner';
import { BookedPackageBody } from '../../components/BookedPackageBody';
import { cancelPackage } from '../../data/bookedPackages';
import { openCheckoutOfBookedPackage } from '../../logic/openCheckoutOfBookedPackage';
import { isSettled, OWN_PACKAGE, useIsPackageDueAtClinic, usePackageState } from '../../logic/packageState';
import { useBookedPackage } from '../../logic/useBookedPackage';
import { CancelSheet } from '../components/CancelSheet';
import { useCancelPackage } from '../logic/useCancelPackage';

/**
 * Names this screen in the analytics, and as the referrer for the product page and the checkout.
 */
const referrerPage = 'My Package Details';
const page = { screen_name: referrerPage, page_type: GA_EVENT_PAGE_TYPE.MY_PACKAGE_DETAIL };

/**
 * Runs when the user asks to cancel, not when the screen opens.
 */
async function readReasons() {
  const { data } = await sendRequest(getSpecificAppConfig, { params: { name: 'packageCancelReason' } });
  // The text in the user's language comes before the plain value. An entry that has neither adds
  // nothing, because flatMap drops the empty array.
  return (data ?? []).flatMap(entry => getConfigValueByLang(entry) || entry.value || []);
}

/** A bought package: the user can pay for it, cancel it, buy it again, or find the way to the clinic. */
export function MyPackageDetails({ route: { params } }: ScreenProps<'MyPackageDetails'>) {
  const t = useText();
  const navigation = useNavigation();
  const scrollViewRef = useRef<ScrollViewInstance>(null);
  const { bookingId, userId } = params;
  const query = useBookedPackage(bookingId);
  useOnReturn(query.refetch);
  const booked = query.data?.packageDetail;
  // Depends on the id and not on the record, so loading the same package again doesn't count as
  // another view.
  useEffect(() => {
    if (booked) void analyticsViewMyPackageDetails(query.data, params.referrerPage);
  }, [booked?.bookingId]);

  const cancellation = useCancelPackage({
    readReasons,
    // Relies on `booked` being loaded, which holds because the cancel button is drawn only then.
    // If the request fails, nothing after it runs: no charge is remembered, no cancellation is
    // logged, and the hook shows the error.
    async cancel(cancelReason) {
      const { packageId } = booked!;
      const message = await sendRequest(cancelPackage, {
        params: { bookingId, cancelReason, patientId: userId, packageId },
        showLoader: true,
      });
      // `state` is declared further down but has its value by the time a user confirms. Even after
      // the wait it is the state from before the cancellation, so this asks whether the package
      // was still to be paid. If so, a charge of 0 is remembered, under the same kind and id that
      // useChargedAmount gets below.
      if (isPayable(state)) rememberCharge(OWN_PACKAGE, bookingId, 0);
      void analyticsCancelPackage(booked, cancelReason);
      return message;
    },
    // Called after a failure too. It scrolls to the top because the banner and the refund details
    // of a cancelled package stand there, above the body.
    onRequestSent() {
      scrollViewRef.current?.scrollTo({ y: 0, animated: true });
      query.refetch();
    },
  });
  const state = usePackageState(bookingId, booked);
  // Only changes the look of the pay button, which becomes secondary; paying here stays possible.
  const isDueAtClinic = useIsPackageDueAtClinic(bookingId, state);
  const chargedAmount = useChargedAmount(OWN_PACKAGE, bookingId, isSettled(state));
  // Used in two places: in the sheet, before the user confirms, and on the page once the package
  // is cancelled.
  const refundInfo = <RefundInfo paymentStatus={state} amount={chargedAmount} currency={booked?.currency} />;
  const isCancelled = isOrderCancelled(state);
  // Only an explicit false counts as no longer sold; a missing value doesn't. Such a package can't
  // be paid for or bought again here, but it can still be cancelled.
  const isSold = booked?.isActive !== false;
  // Leads to the product page with the same clinic and family member, not straight to the
  // checkout.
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
  // All footer buttons share the pending state. While the reasons load or the cancellation runs,
  // the user can't start a payment or a second cancellation from here.
  const renderButton = (title: string, onPress: () => void, type?: ButtonTypeName) => (
    <ThemedSubmitButton type={type} title={title} disabled={cancellation.isPending} onPress={onPress} />
  );
  return (
    <Screen
      scrollViewRef={scrollViewRef}
      header={<WithIconsContainer title={t('MyPackage.title')} handleNavigation={goBackOrHome} />}
      style={styles.content}
      footer={
        booked && (
          <>
            {isCancelled && isSold && renderButton(t('PackageDetails.buyAgain'), buyAgain)}
            {isPayable(state) &&
              isSold &&
              renderButton(
                t('BookingConfirmation.payNowBtn'),
                () => openCheckoutOfBookedPackage(query.data!, userId, referrerPage),
                isDueAtClinic ? 'secondary_L' : undefined,
              )}
            {!isCancelled && renderButton(t('MyPackage.cancel'), cancellation.openSheet, 'secondary_L')}
          </>
        )
      }
    >
      <QueryBody query={query}>
        {details => (
          <>
            {!isSold && <Banner text={t('PackageDetails.packageNotAvailable')} isWarning />}
            <PendingPaymentNote paymentStatus={state} />
            {isCancelled && <Banner text={t('packageOrderConfirmation.cancelled')} />}
            {isCancelled && refundInfo}
            {state === 'refundDue' && <OwedRefund kind={OWN_PACKAGE} id={bookingId} />}
            <BookedPackageBody booked={details} state={state} userId={userId} page={page} />
          </>
        )}
      </QueryBody>
      <CancelSheet cancellation={cancellation}>{refundInfo}</CancelSheet>
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
