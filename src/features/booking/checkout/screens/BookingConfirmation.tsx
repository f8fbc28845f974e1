import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { openInHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';
import { willPayOnSite } from '@/features/appointments/shared/addPaymentToVisit';
import { BannerInfo } from '@/features/appointments/shared/BannerInfo';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { PaidInfoCard } from '@/features/appointments/shared/PaidInfoCard';
import { PreOrder } from '@/features/appointments/shared/PreOrder';
import { ChronicDiseaseProgramLabel } from '@/features/health/shared/ChronicDiseaseProgramLabel';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { useRefund } from '@/features/payment/shared/useRefund';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { GlobalUpsellingCarousel } from '@/features/pharmacy/shared/GlobalUpsellingCarousel';
import { NPS } from '@/features/surveys/shared/NPS';
import { NPS_SHOW_FROM } from '@/features/surveys/shared/rules';
import { BookingDetailComponent } from '../components/BookingDetailComponent';
import { CheckoutCard } from '../components/CheckoutCard';
import { ConfirmationActions } from '../components/ConfirmationActions';
import { VisitDetails } from '../components/VisitDetails';
import type { ConfirmationParams } from '../logic/params';
import { useConfirmation } from '../logic/useConfirmation';
import { visitAdapter } from '../logic/visitAdapter';

const analyticsPage = {
  screen_name: GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN,
  page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  referrer_page: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
};
/** Analytics events of the products use other names for this screen. */
const productsPage = {
  screen_name: GA_RX_PREORDER.BOOKING_CONFIRMATION,
  page_type: GA_RX_PREORDER.CHECKOUT_PAGE,
  referrer_page: GA_RX_PREORDER.CHECKOUT_PAGE,
};

/** The confirmation of every kind of booking. Its state is reset for another result, and after a reschedule. */
export function BookingConfirmation({ route: { params = {} } }: ScreenProps<'BookingConfirmationScreen'>) {
  const { appointmentData, end, isFromReschedule } = params;
  return <Booking key={[appointmentData?.id, end, isFromReschedule].join()} initialParams={params} />;
}

/** The state of a booking, and what the patient can do next. */
function Booking({ initialParams }: { initialParams: ConfirmationParams }) {
  const t = useText();
  const navigation = useNavigation();
  const { query, visit, state, params } = useConfirmation(initialParams);
  const offer = useSaveCardOffer(params.newCard);
  const refund = useRefund(visitAdapter, params.appointmentData?.id, () =>
    openInHome('BookingConfirmationScreen', { ...params, end: 'refunded' }),
  );
  const pull = usePullToRefresh(query);
  const member = useSelector(familyMemberById(visit?.patient.id));
  const patient = member ?? params.selectedProfile?.resource;
  const isPending =
    getExtension(patient?.extension, 'status')?.toLowerCase() === USER_PROFILE_STATUS.VERIFICATION_PENDING;
  const openHome = () => navigation.dispatch(StackActions.popToTop());
  const actions = <ConfirmationActions visit={visit} onHome={openHome} refetch={query.refetch} />;
  // The buttons for a call that begins soon, or for a payment that is due, are visible without scrolling.
  const isDue =
    !!visit &&
    ((visit.canCheckIn && !visit.isCancelled) || (visit.payable === 'now' && !willPayOnSite(visit)));

  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('BookingConfirmation.headerTitle')}
          backIcon={CommonImages.CLOSE}
          enableHelpSection
          isDCSupport
          handleNavigation={openHome}
        />
      }
      style={styles.content}
      refreshControl={pull}
      isFooterInside
      footer={!isDue && actions}
    >
      <QueryBody query={{ ...query, data: visit }}>
        {loadedVisit => (
          <>
            <BookingDetailComponent visit={loadedVisit} state={state!} isMoved={params.isFromReschedule} />
            {params.end === 'refundDue' ? (
              <RefundRequest refund={refund} />
            ) : (
              loadedVisit.isCancelled && <PaidInfoCard booking={loadedVisit} />
            )}
            {isDue && actions}
            <CheckoutCard>
              <BookingStatusLabel status={loadedVisit.status} displayStatus={loadedVisit.displayStatus} />
              {loadedVisit.isCDP && <ChronicDiseaseProgramLabel />}
              <VisitDetails
                page="confirmation"
                doctor={loadedVisit.doctor}
                start={loadedVisit.start}
                isVideo={loadedVisit.isOnline}
                clinic={loadedVisit.clinic}
              />
            </CheckoutCard>
            <CheckoutCard id={AutomationIds.BOOKING_CONFIRMATION_SCREEN.PATIENT_DETAIL_VIEW}>
              <RenderProfileDetails
                label={t('BookingConfirmation.patientName')}
                selectedProfile={{ resource: patient }}
              >
                {isPending && (
                  <ProfileStatusTag
                    status={USER_PROFILE_STATUS.VERIFICATION_PENDING}
                    ids={{ image: AutomationIds.CHECKOUT.VALIDITY_ICON }}
                  />
                )}
              </RenderProfileDetails>
            </CheckoutCard>
            {!loadedVisit.isCancelled && (
              <PreOrder page="confirmation" booking={loadedVisit} refetch={query.refetch} />
            )}
            <GlobalUpsellingCarousel
              requestParam={{ key: getSpeciality(loadedVisit.appointment).toLowerCase() }}
              page={productsPage}
              visit={{
                speciality: getSpeciality(loadedVisit.appointment),
                mode: loadedVisit.mode.toLowerCase(),
                doctor: getDoctorName(loadedVisit.appointment),
                facility: getHospitalName(loadedVisit.appointment),
              }}
            />
            <BannerInfo
              appointment={loadedVisit.appointment}
              extensionUrl="epharmacyBannerInfo"
              isFromPackages
              analyticsScreen={analyticsPage}
            />
            {loadedVisit.isOnline && loadedVisit.paymentStatus === 'paid' && !offer.isOpen && (
              <NPS orderId={loadedVisit.id} eventName={NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE} />
            )}
          </>
        )}
      </QueryBody>
      <SaveCardConfirmation offer={offer} />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
