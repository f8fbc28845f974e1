import { analyticsChangePatient } from '@/base/analytics/events/doctorDetails';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { DeferredContent } from '@/components/screen/DeferredContent';
import { Screen } from '@/components/screen/Screen';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { HealthBlogCarousel } from '@/features/content/shared/HealthBlogCarousel';
import { DoctorInfo } from '@/features/doctors/shared/cards/DoctorInfo';
import { FavouriteMark } from '@/features/doctors/shared/cards/FavouriteMark';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import {
  gaEventSelectFacility,
  gaEventFacilityChangeClick,
  changeAppointmentModeGAEvent,
  gaEventInfoTabClick,
} from '../logic/bookingEvents';
import { shareDoctor } from '../logic/shareDoctor';
import { useBooking } from '../logic/useBooking';
import { useContinue } from '../logic/useContinue';
import { usePediatrician } from '../logic/usePediatrician';
import type { DoctorBookingParams } from '../params';
import { doctorCard } from '@/features/doctors/shared/doctorCard';
import { noMemberMessage } from '../shared/eligibility';
import { Information } from '@/features/doctors/shared/Information';
import { leftBooking } from '../shared/leftBooking';
import { isVideo } from '../shared/modes';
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
  // What was stored of the choice is forgotten as soon as it is shown.
  const [told] = useState(
    () => params.errorObj ?? (isResumed ? leftBooking(doctor.id)?.errorObj : undefined),
  );
  const next = useContinue(booking, { isResumed, isRefused: !!told });
  const { person, mode, modes, clinic } = booking;
  const pediatrician = usePediatrician(person.tooSmall);

  function leave() {
    if (isResumed) return openHome();
    if (params.isFromCompleteProfile && navigationRef.canGoBack())
      navigationRef.dispatch(StackActions.pop(3));
    else goBackOrHome();
    params.callDoctorListApi?.(params.filterParam);
  }

  const card = doctorCard(doctor);
  return (
    <BookingFailures failure={next.failure} told={told} booking={booking} next={next}>
      <Screen
        style={styles.content}
        header={
          <WithIconsContainer
            title={t('DoctorDetails.doctorDetails')}
            handleNavigation={leave}
            rightIcon={CommonImages.ICON_SHARE}
            rightIconLabel={t('Header.share')}
            onPressRightIcon={() => void shareDoctor(doctor)}
          />
        }
        footer={<BookingFooter booking={booking} next={next} />}
      >
        <View style={styles.doctor}>
          <View style={styles.info}>
            <DoctorInfo doctor={card} explainsTenure />
          </View>
          <FavouriteMark doctor={card} favourites={favourites} />
        </View>
        <ModeChoice
          modes={modes}
          mode={mode}
          onChoose={other => {
            changeAppointmentModeGAEvent({ ...booking.about, mode: other }, mode);
            next.closeFailure();
            booking.setMode(other);
          }}
        />
        {clinic && !isVideo(mode) && (
          <ClinicCard
            clinics={doctor.facilityList ?? []}
            clinic={clinic}
            onOpen={() => gaEventFacilityChangeClick(booking.about)}
            onChoose={other => {
              gaEventSelectFacility({ ...booking.about, clinic: other });
              next.closeFailure();
              booking.changeClinic(other);
            }}
          />
        )}
        <TimesCard booking={booking} />
        {person.patient && (
          <PatientPicker
            label={t('BookingConfirmation.patientName')}
            patient={person.patient}
            eligible={person.eligible}
            otherActions={pediatrician}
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
            onChoose={chosen => {
              next.closeFailure();
              person.choose(chosen);
              params.onPatient?.(chosen);
            }}
          />
        )}
        <DeferredContent>
          <Information doctor={doctor} onToggle={title => gaEventInfoTabClick(booking.about, title)} />
          <BiometricOffer />
          <HealthBlogCarousel
            section={doctor.blogsDetails}
            page={{
              screen_name: card.name,
              page_type: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
              pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
            }}
            about={{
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
