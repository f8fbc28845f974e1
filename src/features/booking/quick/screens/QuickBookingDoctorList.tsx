import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Skeleton } from '@/components/loaders/Skeleton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { quickBookAppointment } from '@/features/doctors/data/search';
import { doctorCardShapes } from '@/features/doctors/shared/cards/shapes';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { BookingFailures } from '../../components/BookingFailures';
import { CompleteProfileButton } from '../../components/CompleteProfileButton';
import { DoctorCard } from '../../components/DoctorCard';
import { Obstacles } from '../../components/Obstacles';
import { PatientChoice } from '../../components/PatientChoice';
import { useBookingPatient } from '../../logic/useBookingPatient';
import { useRefetchPassedTimes } from '../../logic/useRefetchPassedTimes';
import { toServiceMode, toMode } from '../../shared/modes';
import { soonestVisit, type BookableVisit } from '../../shared/soonestVisit';
import { BookOrOtherTimes } from '../components/BookOrOtherTimes';
import { QBAvailableSlotSelection } from '../components/QBAvailableSlotSelection';
import { listMessage } from '../logic/listMessage';
import { useQuickBooking } from '../logic/useQuickBooking';

/** The doctors of a speciality with the soonest free times. Choosing one opens the checkout. */
export function QuickBookingDoctorList({ route: { params } }: ScreenProps<'QuickBookingDoctorList'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate, setParams } = useNavigation();
  const favourites = useFavouriteDoctors();
  const { lat, long } = useDistanceOrigin();
  const speciality = { primarySpeciality: params.specialityName };
  const person = useBookingPatient(speciality, params.profileId);
  const { patient } = person;
  const mode = toMode(params.appointmentMode);
  const query = {
    specialization: encodeURIComponent(params.specialityName),
    appointmentMode: toServiceMode(mode),
    pageSize: 5,
    page: 0,
    lat,
    lon: long,
    kycVerified: getExtension(patient?.extension, 'isKYCVerified'),
  };
  const doctors = useQuery(query, request => sendRequest(quickBookAppointment, { params: request }));
  const visits = (doctors.data?.data ?? []).flatMap(doctor => soonestVisit(doctor, mode) ?? []);
  useRefetchPassedTimes(
    visits.map(({ slot }) => slot.startTime),
    doctors.refetch,
  );
  const booking = useQuickBooking(person, doctors.refetch, params);
  const [otherTimesOf, setOtherTimesOf] = useState<BookableVisit>();
  const { cantBook } = booking;
  // Guests see the exact time before they sign in.
  const book = (visit: BookableVisit) => (person.isGuest ? setOtherTimesOf(visit) : booking.book(visit));
  const { header, description } = listMessage(doctors.data ?? {});

  return (
    <BookingFailures
      failure={booking.failure}
      initialRefusal={params.errorObj}
      booking={{ mode: booking.mode ?? mode, person }}
      nextStep={booking}
    >
      <Screen
        scrolls={false}
        header={
          <WithIconsContainer title={params.title ?? params.specialityName} handleNavigation={goBackOrHome} />
        }
        footer={
          (cantBook || booking.failure?.kind === 'appointment') && (
            <>
              <Obstacles booking={{ person }} nextStep={booking} />
              {person.needsCompleting && (
                <CompleteProfileButton person={person} referrer="Quick Booking Doctor list" />
              )}
            </>
          )
        }
      >
        <QueryBody
          query={doctors}
          loading={
            <Skeleton shapes={[...doctorCardShapes, ...doctorCardShapes]} gap={16} style={styles.list} />
          }
          isEmpty={({ data }) => !data?.length}
          empty={
            <PlaceholderView
              image={DoctorImages.DOCTOR_IMAGE}
              title={header || t('quickBooking.nobody')}
              description={description || (header ? undefined : t('quickBooking.nobodyHint'))}
            />
          }
        >
          {({ data }) => (
            <FlatList
              data={data}
              keyExtractor={({ id }) => id}
              contentContainerStyle={styles.list}
              ListHeaderComponent={
                <View style={styles.head}>
                  <PatientChoice
                    person={person}
                    speciality={speciality}
                    onChange={newPatient => {
                      booking.closeFailure();
                      params.onPatient?.(newPatient);
                      // The user has chosen this for the other patient, whose insurance doesn't matter here.
                      if (newPatient.id !== patient?.id) setParams({ paysThemselves: undefined } as never);
                    }}
                  />
                  <View>
                    {!!header && <Text style={styles.message}>{header}</Text>}
                    {(!header || !!description) && (
                      <Text style={styles.lead}>{description || t('quickBooking.soonest')}</Text>
                    )}
                  </View>
                </View>
              }
              renderItem={({ item }) => {
                const visit = soonestVisit(item, mode);
                return (
                  <DoctorCard
                    doctor={item}
                    visit={visit}
                    favourites={favourites}
                    onPressDoctor={() =>
                      navigate('DoctorDetailsScreen', {
                        id: item.id,
                        profileId: patient?.id,
                        onBook: cantBook || !visit ? undefined : () => book(visit),
                      })
                    }
                  >
                    {visit && (
                      <BookOrOtherTimes
                        name={item.name}
                        isDisabled={cantBook || booking.isOpening}
                        onBook={() => book(visit)}
                        onOtherTimes={() => setOtherTimesOf(visit)}
                      />
                    )}
                  </DoctorCard>
                );
              }}
            />
          )}
        </QueryBody>
      </Screen>
      <BiometricOffer />
      {otherTimesOf && (
        <QBAvailableSlotSelection
          visit={otherTimesOf}
          patient={patient}
          onChoose={booking.book}
          onClose={() => setOtherTimesOf(undefined)}
        />
      )}
    </BookingFailures>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    list: { gap: 16, padding: 16 },
    head: { gap: 16 },
    message: { ...typography.subhead_bold, color: text.text_heading },
    lead: { ...typography.content_regular, color: text.text_body },
  });
