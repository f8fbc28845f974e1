import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getDoctorName, getHospitalName, getSpeciality } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { NPS_SHOW_FROM } from '@/features/surveys/shared/rules';
import { openInHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { NPS } from '@/features/surveys/shared/NPS';
import { BookingDetailComponent } from '../components/BookingDetailComponent';
import { ConfirmationActions } from '../components/ConfirmationActions';
import { CheckoutCard } from '../components/CheckoutCard';
import { VisitDetails } from '../components/VisitDetails';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { PaidInfoCard } from '@/features/appointments/shared/PaidInfoCard';
import { paysThere } from '@/features/appointments/shared/visitNow';
import { PreOrder } from '@/features/appointments/shared/PreOrder';
import { ChronicDiseaseProgramLabel } from '@/features/health/shared/ChronicDiseaseProgramLabel';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';
import { BannerInfo } from '@/features/appointments/shared/BannerInfo';
import type { ConfirmationParams } from '../logic/params';
import { GlobalUpsellingCarousel } from '@/features/pharmacy/shared/GlobalUpsellingCarousel';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { useSaveCardOffer } from '@/features/payment/shared/useSaveCardOffer';
import { useRefund } from '@/features/payment/shared/useRefund';
import { visits } from '../logic/visits';
import { useConfirmation } from '../logic/useConfirmation';

const place = {
  screen_name: GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN,
  page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  referrer_page: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
};
/** Reports of the products have other names for this screen. */
const productsPage = {
  screen_name: GA_RX_PREORDER.BOOKING_CONFIRMATION,
  page_type: GA_RX_PREORDER.CHECKOUT_PAGE,
  referrer_page: GA_RX_PREORDER.CHECKOUT_PAGE,
};

/** The confirmation of every kind of booking. Its state is reset for another result, and after a reschedule. */
export function BookingConfirmation({ route: { params = {} } }: ScreenProps<'BookingConfirmationScreen'>) {
  const { appointmentData, end, isFromReschedule } = params;
  return <Booking key={[appointmentData?.id, end, isFromReschedule].join()} opened={params} />;
}

/** The state of a booking, and what the patient can do next. */
function Booking({ opened }: { opened: ConfirmationParams }) {
  const t = useText();
  const navigation = useNavigation();
  const { query, visit, state, params } = useConfirmation(opened);
  const offer = useSaveCardOffer(params.newCard);
  const refund = useRefund(visits, params.appointmentData?.id, () =>
    openInHome('BookingConfirmationScreen', { ...params, end: 'returned' }),
  );
  const pull = usePullToRefresh(query);
  const member = useSelector(familyMemberById(visit?.patient.id));
  const patient = member ?? params.selectedProfile?.resource;
  const isPending =
    getExtension(patient?.extension, 'status')?.toLowerCase() === USER_PROFILE_STATUS.VERIFICATION_PENDING;
  const openHome = () => navigation.dispatch(StackActions.popToTop());
  const actions = <ConfirmationActions visit={visit} onHome={openHome} refetch={query.refetch} />;
  // The way to a doctor who is about to call, or to a payment that is due, comes before what else one could buy.
  const isDue =
    !!visit && ((visit.mayCheckIn && !visit.isCancelled) || (visit.pay === 'now' && !paysThere(visit)));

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
        {shown => (
          <>
            <BookingDetailComponent visit={shown} state={state!} isMoved={params.isFromReschedule} />
            {params.end === 'owed' ? (
              <RefundRequest refund={refund} />
            ) : (
              shown.isCancelled && <PaidInfoCard booking={shown} />
            )}
            <CheckoutCard>
              <BookingStatusLabel status={shown.status} displayStatus={shown.displayStatus} />
              {shown.isCDP && <ChronicDiseaseProgramLabel />}
              <VisitDetails
                page="confirmation"
                doctor={shown.doctor}
                start={shown.start}
                isVideo={shown.isOnline}
                clinic={shown.clinic}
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
            {!shown.isCancelled && <PreOrder page="confirmation" booking={shown} refetch={query.refetch} />}
            {isDue && actions}
            <GlobalUpsellingCarousel
              requestParam={{ key: getSpeciality(shown.appointment).toLowerCase() }}
              page={productsPage}
              visit={{
                speciality: getSpeciality(shown.appointment),
                mode: shown.mode.toLowerCase(),
                doctor: getDoctorName(shown.appointment),
                facility: getHospitalName(shown.appointment),
              }}
            />
            <BannerInfo
              appointment={shown.appointment}
              from="epharmacyBannerInfo"
              isFromPackages
              place={place}
            />
            {shown.isOnline && shown.money === 'paid' && !offer.isOpen && (
              <NPS orderId={shown.id} eventName={NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE} />
            )}
          </>
        )}
      </QueryBody>
      <SaveCardConfirmation offer={offer} />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
