import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { analyticsChangePatient } from '@/base/analytics/events/doctorDetails';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { DeferredContent } from '@/components/screen/DeferredContent';
import { Screen } from '@/components/screen/Screen';
import { HealthBlogCarousel } from '@/features/content/shared/HealthBlogCarousel';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { DoctorInfo } from '@/features/doctors/shared/cards/DoctorInfo';
import { FavouriteButton } from '@/features/doctors/shared/cards/FavouriteButton';
import { Information } from '@/features/doctors/shared/Information';
import { toDoctorItem } from '@/features/doctors/shared/toDoctorItem';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import {
  gaEventSelectFacility,
  gaEventFacilityChangeClick,
  changeAppointmentModeGAEvent,
  gaEventInfoTabClick,
} from '../logic/bookingEvents';
import { shareDoctor } from '../logic/shareDoctor';
import { useBooking } from '../logic/useBooking';
import { useContinueBooking } from '../logic/useContinueBooking';
import { usePediatricianActions } from '../logic/usePediatricianActions';
import type { DoctorBookingParams } from '../params';
import { noMemberMessage } from '../shared/eligibility';
import { isVideo } from '../shared/modes';
import { getPausedBooking } from '../shared/pausedBooking';
import { BookingFailures } from './BookingFailures';
import { BookingFooter } from './BookingFooter';
import { ClinicCard } from './ClinicCard';
import { ModeChoice } from './ModeChoice';
import { TimesCard } from './TimesCard';

interface Props {
  doctor: CmsDoctorAttributes;
  params: DoctorBookingParams;
}

/** Chooses the clinic, the time and the patient for a visit to a doctor. */
export function Booking({ doctor, params }: Props) {
  const t = useText();
  const favourites = useFavouriteDoctors();
  const booking = useBooking(doctor, params);
  const isResumed = !!params.cachingFlow;
  // `useContinueBooking` deletes the stored choice as soon as this screen opens, so read the refusal only once.
  const [initialRefusal] = useState(
    () => params.errorObj ?? (isResumed ? getPausedBooking(doctor.id)?.errorObj : undefined),
  );
  const nextStep = useContinueBooking(booking, { isResumed, isRefused: !!initialRefusal });
  const { person, mode, modes, clinic } = booking;
  const pediatricianActions = usePediatricianActions(person.tooYoungChildren);

  function leaveScreen() {
    if (isResumed) return openHome();
    if (params.isFromCompleteProfile && navigationRef.canGoBack())
      navigationRef.dispatch(StackActions.pop(3));
    else goBackOrHome();
    params.callDoctorListApi?.(params.filterParam);
  }

  const card = toDoctorItem(doctor);
  return (
    <BookingFailures
      failure={nextStep.failure}
      initialRefusal={initialRefusal}
      booking={booking}
      nextStep={nextStep}
    >
      <Screen
        style={styles.content}
        header={
          <WithIconsContainer
            title={t('DoctorDetails.doctorDetails')}
            handleNavigation={leaveScreen}
            rightIcon={CommonImages.ICON_SHARE}
            rightIconLabel={t('Header.share')}
            onPressRightIcon={() => void shareDoctor(doctor)}
          />
        }
        footer={<BookingFooter booking={booking} nextStep={nextStep} />}
      >
        <View style={styles.doctor}>
          <View style={styles.info}>
            <DoctorInfo doctor={card} explainsTenure />
          </View>
          <FavouriteButton doctor={card} favourites={favourites} />
        </View>
        <ModeChoice
          modes={modes}
          mode={mode}
          onChoose={newMode => {
            changeAppointmentModeGAEvent({ ...booking.reportedVisit, mode: newMode }, mode);
            nextStep.closeFailure();
            booking.setMode(newMode);
          }}
        />
        {clinic && !isVideo(mode) && (
          <ClinicCard
            clinics={doctor.facilityList ?? []}
            clinic={clinic}
            onOpen={() => gaEventFacilityChangeClick(booking.reportedVisit)}
            onChoose={newClinic => {
              gaEventSelectFacility({ ...booking.reportedVisit, clinic: newClinic });
              nextStep.closeFailure();
              booking.changeClinic(newClinic);
            }}
          />
        )}
        <TimesCard booking={booking} />
        {person.patient && (
          <PatientPicker
            label={t('BookingConfirmation.patientName')}
            patient={person.patient}
            eligible={person.eligible}
            otherActions={pediatricianActions}
            emptyTexts={noMemberMessage(doctor)}
            addMemberContext={{
              isFromBookingFlow: true,
              analyticsData: {
                doctorID: doctor.id,
                doctorName: card.name,
                screenName: card.name,
                referrer_page: params.previousScreen,
                pageType: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
              },
            }}
            onOpen={analyticsChangePatient}
            onChoose={newPatient => {
              nextStep.closeFailure();
              person.choose(newPatient);
              params.onPatient?.(newPatient);
            }}
          />
        )}
        <DeferredContent>
          <Information
            doctor={doctor}
            onToggle={title => gaEventInfoTabClick(booking.reportedVisit, title)}
          />
          <BiometricOffer />
          <HealthBlogCarousel
            section={doctor.blogsDetails}
            page={{
              screen_name: card.name,
              page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
              pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
            }}
            topicParams={{
              doctor_id: doctor.id,
              doctor_name: card.name,
              speciality: doctor.primarySpeciality,
            }}
          />
        </DeferredContent>
      </Screen>
    </BookingFailures>
  );
}

const styles = StyleSheet.create({
  content: { gap: 20 },
  doctor: { flexDirection: 'row', gap: 12 },
  info: { flex: 1 },
});
