import {
  actorOf,
  doctorOf,
  facilityOf,
  getDoctorName,
  getHospitalName,
  getSpeciality,
} from '@/base/helpers/appointmentRecord';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { NPS_SHOW_FROM } from '@/features/surveys/shared/rules';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { memberCalled } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { NPS } from '@/features/surveys/shared/NPS';
import { BookingDetailComponent } from '../components/BookingDetailComponent';
import { ConfirmationActions } from '../components/ConfirmationActions';
import { CheckoutCard } from '../components/CheckoutCard';
import { GlobalUpsellingCarousel } from '../components/GlobalUpsellingCarousel';
import { VisitDetails } from '../components/VisitDetails';
import { BookingStatusLabel } from '@/features/appointments/shared/BookingStatusLabel';
import { PreOrder } from '@/features/appointments/shared/PreOrder';
import { ChronicDiseaseProgramLabel } from '@/features/health/shared/ChronicDiseaseProgramLabel';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { usePull } from '@/components/screen/usePull';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';
import { BannerInfo } from '@/features/appointments/shared/BannerInfo';
import { canPayNow } from '@/features/appointments/shared/canPayNow';
import type { ConfirmationParams } from '../logic/params';
import { isCancelled } from '../logic/record';
import { SaveCardConfirmation } from '@/features/payment/shared/SaveCardConfirmation';
import { MoneyDue } from '@/features/payment/shared/MoneyDue';
import { useCardOffer } from '@/features/payment/shared/useCardOffer';
import { useGivingBack } from '@/features/payment/shared/useGivingBack';
import type { PaymentOrder } from '@/features/payment/data/payments';
import { visits } from '../logic/visits';
import { openConfirmation } from '../logic/confirmation';
import { useConfirmation } from '../logic/useConfirmation';

const place = {
  screen_name: GA_APPOINTMENTS.BOOKING_CONFIRMATION_SCREEN,
  page_type: GA_APPOINTMENTS.CHECKOUT_PAGE,
  referrer_page: GA_EVENT_SCREEN_NAMES.BOOKING_STATUS,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_TELECONSULT,
};

/** Where every booking ends. Opened again for another end, it begins anew. */
export function BookingConfirmation({ route: { params = {} } }: ScreenProps<'BookingConfirmationScreen'>) {
  const { appointmentData } = params;
  const ends = [
    params.isPaymentComplete,
    params.isPaymentFailed,
    params.isPaymentOpen,
    params.isPaymentUnknown,
    params.appointmentIsRefunded,
    params.isMoneyDue,
  ];
  const end = [appointmentData?.id, ...ends].join();
  return <Booking key={end} opened={params} />;
}

/** What has become of a booking, and what the patient can do next. */
function Booking({ opened }: { opened: ConfirmationParams }) {
  const t = useText();
  const navigation = useNavigation();
  const { read, state, params } = useConfirmation(opened);
  const offer = useCardOffer(
    params.showSaveCardPopup ? (params.savedCardResponse as PaymentOrder) : undefined,
  );
  const refund = useGivingBack(visits, params.appointmentData?.id, () =>
    openConfirmation({
      ...params,
      appointmentData: params.appointmentData!,
      isMoneyDue: false,
      appointmentIsRefunded: true,
    }),
  );
  const booking = read.data;
  const pull = usePull(read);
  const canPay = !!state && canPayNow(state);
  const member = useSelector(memberCalled(actorOf(booking, 'Patient')?.reference));
  const patient = member ?? params.selectedProfile?.resource;
  const isPending =
    getExtension(patient?.extension, 'status')?.toLowerCase() === USER_PROFILE_STATUS.VERIFICATION_PENDING;
  const openHome = () => navigation.dispatch(StackActions.popToTop());

  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('BookingConfirmation.headerTitle')}
          backIcon={CommonImages.CLOSE}
          enableHelpSection
          handleNavigation={openHome}
        />
      }
      style={styles.content}
      refreshControl={pull}
      footer={
        <ConfirmationActions booking={booking} canPay={canPay} onHome={openHome} readAgain={read.readAgain} />
      }
    >
      <ReadBody read={read}>
        {shown => (
          <>
            <BookingDetailComponent
              booking={shown}
              state={state!}
              isRefunded={params.appointmentIsRefunded}
            />
            {params.isMoneyDue && <MoneyDue refund={refund} />}
            <CheckoutCard>
              <BookingStatusLabel
                status={state!.status ?? ''}
                displayStatus={readAppointment(shown).displayStatus}
              />
              {readAppointment(shown).isCDP && <ChronicDiseaseProgramLabel />}
              <VisitDetails
                doctor={{
                  name: getDoctorName(shown),
                  speciality: getSpeciality(shown),
                  picture: getExtension(doctorOf(shown)?.extension, 'practitionerProfileUrl'),
                }}
                start={shown.start!}
                isVideo={state!.isVideo}
                clinic={{
                  name: getHospitalName(shown),
                  phone: getExtension(facilityOf(shown)?.extension, 'phone'),
                  place: getExtension(facilityOf(shown)?.extension, 'latLong'),
                }}
              />
            </CheckoutCard>
            <CheckoutCard id={AutomationIds.BOOKING_CONFIRMATION_SCREEN.PATIENT_DETAIL_VIEW}>
              <RenderProfileDetails
                label={t('BookingConfirmation.patientName')}
                selectedProfile={{ resource: patient }}
              >
                {isPending && <ProfileStatusTag status={USER_PROFILE_STATUS.VERIFICATION_PENDING} />}
              </RenderProfileDetails>
            </CheckoutCard>
            {!isCancelled(shown) && (
              <PreOrder page="confirmation" booking={readAppointment(shown)} readAgain={read.readAgain} />
            )}
            <GlobalUpsellingCarousel booking={shown} />
            <BannerInfo appointment={shown} from="epharmacyBannerInfo" isFromPackages place={place} />
            {state!.isVideo && !canPay && !offer.isOpen && (
              <NPS orderId={shown.id} eventName={NPS_SHOW_FROM.AT_VIDEO_APP_BOOKED_NATIVE} />
            )}
          </>
        )}
      </ReadBody>
      <SaveCardConfirmation offer={offer} />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
