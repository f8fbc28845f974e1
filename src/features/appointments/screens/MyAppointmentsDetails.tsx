/*
 * Shows a single appointment, from the time before the visit to the doctor's summary after it. Two
 * queries feed the screen: the booking is loaded by its id, and the consultation is read from the
 * loaded booking. Returning to the screen, polling and pulling down all use the same refetch,
 * which renews both. The route parameters tell whether the user comes straight from a
 * consultation, which changes the header, the summary and the feedback popup.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { analyticsViewAppointmentDetails } from '@/base/analytics/events/appointments';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { APPOINTMENT_STATUS, APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { usePolling } from '@/base/navigation/usePolling';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { usePullToRefresh } from '@/components/screen/usePullToRefresh';
import { ConsultTouchPoint } from '@/features/health/shared/ConsultTouchPoint';
import { serverNow } from '@/server/network/clock';
import { AppointmentActions } from '../components/AppointmentActions';
import { AppointmentInstructions } from '../components/AppointmentInstructions';
import { BookingDetail } from '../components/BookingDetail';
import { CDMAppointmentSummary } from '../components/CDMAppointmentSummary';
import { ConsultationSummary } from '../components/ConsultationSummary';
import { NoSummary } from '../components/NoSummary';
import { PostConsultFeedback } from '../components/PostConsultFeedback';
import { DocumentsLink } from '../documents/components/DocumentsLink';
import { hasConsultationContent } from '../logic/readConsultation';
import { useAppointment } from '../logic/useAppointment';
import { useConsultation } from '../logic/useConsultation';
import { BannerInfo } from '../shared/BannerInfo';
import { getRefreshDelay } from '../shared/getRefreshDelay';
import { PaidInfoCard } from '../shared/PaidInfoCard';
import { PreOrder } from '../shared/PreOrder';
import type { AppointmentView } from '../shared/readAppointment';

/**
 * A visit in person keeps its title even if it has just ended; only an online one changes to the
 * title of the summary.
 */
const getTitleKey = ({ isOnline }: AppointmentView, hasJustEnded: boolean) => {
  if (!isOnline) return 'BookAppointment.inPersonConsult';
  return hasJustEnded ? 'cdmAppointmentSummary.header' : 'BookAppointment.onlineConsult';
};

/**
 * Being past is not enough, because a cancelled or missed appointment can be past too. Those must
 * not get the note about a missing summary or the touch point for follow-up.
 */
const hasTakenPlace = ({ isPast, isMissed, status }: AppointmentView) =>
  isPast && status !== APPOINTMENT_STATUS.CANCELLED && !isMissed;

/**
 * Shared by both banners. The referrer stays empty here; the one from the route goes to reportView
 * and PreOrder instead.
 */
const analyticsScreen = {
  screen_name: GA_APPOINTMENTS.APPOINTMENT_DETAIL,
  page_type: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
  referrer_page: '',
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
};

/**
 * Sends two events for one view: the general one for the screen, and one with the appointment
 * itself, its kind and the referrer.
 */
function reportView({ appointment, isPast }: AppointmentView, referrer?: string) {
  analyticsScreenView({
    screenName: GA_RX_PREORDER.APPOINTMENT_DETAIL,
    pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  });
  const type = isPast ? APPOINTMENT_TYPE.PAST : APPOINTMENT_TYPE.UPCOMING;
  analyticsViewAppointmentDetails(appointment, type, referrer);
}

/** One appointment with its state, what the doctor has written, and all possible actions. */
export function MyAppointmentsDetails({ route: { params } }: ScreenProps<'MyAppointmentsDetails'>) {
  const { id, isFromPostConsultation = false, isPresent = false } = params;
  // Both flags are needed. With isFromPostConsultation alone the user looks at an earlier
  // consultation, so the summary is shown but no feedback popup opens and the header keeps its
  // arrow.
  const hasJustEnded = isFromPostConsultation && isPresent;
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  // The parameters count only for the first render. Once the user has closed the popup, a refetch
  // or a new render doesn't open it again.
  const [isFeedbackOpen, setIsFeedbackOpen] = useState(hasJustEnded);
  const booking = useAppointment(id, isFromPostConsultation);
  // The booking is undefined until it has loaded, and the hook is called all the same, since hooks
  // must run in the same order on every render.
  const consultation = useConsultation(booking.data);
  // Depends on the id, not on the whole record: the id changes from undefined to its value when
  // the booking arrives, which sends the report. Later refetches bring the same id, so the view
  // isn't counted again with each poll.
  useEffect(() => {
    if (booking.data) reportView(booking.data, params.referrerPage);
  }, [booking.data?.id]);
  // The two reads are started together and nobody waits for them. The booking's status and the
  // doctor's notes can change independently, so neither may be left out.
  const refetch = () => {
    booking.refetch();
    consultation.refetch();
  };
  useOnReturn(refetch);
  // The prescription may follow some minutes after the doctor's note, or replace one that the doctor has withdrawn.
  const isPrescribed = consultation.isInRecords || !!consultation.data?.medicines.length;
  // The delay is computed with the server's time, so a wrong clock on the device doesn't shift it,
  // and there is none until the booking has loaded. The text at the end joins the status, isPast,
  // the start and isPrescribed. It changes as soon as one of them does and stays equal if a
  // refetch brings nothing new.
  usePolling(
    () => (booking.data ? getRefreshDelay(booking.data, isPrescribed, serverNow()) : undefined),
    refetch,
    `${booking.data?.status} ${booking.data?.isPast} ${booking.data?.start} ${isPrescribed}`,
  );
  // Only the booking decides about data and error, as the screen is usable without the
  // consultation. The indicator, however, covers both reads, because pulling down starts both.
  const refreshControl = usePullToRefresh({
    data: booking.data,
    error: booking.error,
    isFetching: booking.isFetching || consultation.isFetching,
    refetch,
  });
  const openHelp = () => setIsHelpOpen(true);
  // The consultation is shown if it has content, and straight after a visit even if it is still
  // empty. Otherwise a visit that has taken place gets NoSummary, but only once the consultation
  // has been read, has failed or is in the records. While it still loads, neither appears, so the
  // user doesn't see a missing summary for a moment. A visit cancelled before it began, without
  // any content, shows neither as well. If the route has no end of the call, the planned end of
  // the booking is used.
  return (
    <Screen
      style={styles.content}
      refreshControl={refreshControl}
      header={
        <HeaderWithIcons
          headerTitle={booking.data && t(getTitleKey(booking.data, hasJustEnded))}
          leftImage={hasJustEnded ? CommonImages.CLOSE : CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightImage1={AppointmentIcons.HELP_ICON}
          rightImage1OnClick={openHelp}
          rightText={t('BookingConfirmation.headerRightBtn')}
          rightTextOnClick={openHelp}
        />
      }
      footer={
        booking.data && (
          <AppointmentActions
            booking={booking.data}
            isFromPostConsultation={isFromPostConsultation}
            refetch={booking.refetch}
            onCancelled={booking.markAsCancelled}
          />
        )
      }
    >
      <QueryBody query={booking}>
        {loaded => (
          <>
            {hasJustEnded && loaded.isCDP ? (
              <CDMAppointmentSummary booking={loaded} callEndTime={params.callEndTime ?? loaded.end} />
            ) : (
              <BookingDetail booking={loaded} />
            )}
            <PaidInfoCard booking={loaded} />
            {!loaded.isPast && <AppointmentInstructions isOnline={loaded.isOnline} />}
            <PreOrder
              page="details"
              referrer={params.referrerPage}
              booking={loaded}
              refetch={booking.refetch}
            />
            {consultation.data && (isFromPostConsultation || hasConsultationContent(consultation.data)) ? (
              <ConsultationSummary
                booking={loaded}
                consultation={consultation.data}
                isFromPostConsultation={isFromPostConsultation}
              />
            ) : (
              hasTakenPlace(loaded) &&
              (consultation.data || consultation.error || consultation.isInRecords) && (
                <NoSummary booking={loaded} consultationQuery={consultation} />
              )
            )}
            <BannerInfo
              appointment={loaded.appointment}
              extensionUrl="packagesBannerInfo"
              isFromPackages
              analyticsScreen={analyticsScreen}
            />
            <BannerInfo
              appointment={loaded.appointment}
              extensionUrl="epharmacyBannerInfo"
              analyticsScreen={analyticsScreen}
            />
            {hasTakenPlace(loaded) && <ConsultTouchPoint patientId={loaded.patient.id} />}
            <PostConsultFeedback
              appointmentId={id}
              doctorID={loaded.doctor.id}
              visible={isFeedbackOpen}
              setShowFeedbackModal={setIsFeedbackOpen}
            />
          </>
        )}
      </QueryBody>
      {booking.data && !booking.data.isPast && <DocumentsLink appointment={booking.data.appointment} />}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}

/**
 * Uses nothing from the theme, so one constant serves every render.
 */
const styles = StyleSheet.create({ content: { gap: 16 } });
