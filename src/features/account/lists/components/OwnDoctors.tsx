import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, Text, View } from 'react-native';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { Skeleton } from '@/components/loaders/Skeleton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { analyticsDoctorClick } from '@/base/analytics/events/doctorCards';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SignInButton } from '@/features/person/shared/SignInButton';
import type { DoctorItem } from '@/features/doctors/data/types';
import { FilterDoctorListCard, type CardChoice } from '@/features/doctors/shared/cards/FilterDoctorListCard';
import { doctorCardShapes } from '@/features/doctors/shared/cards/shapes';
import { FilterButton } from '@/components/filters/FilterButton';
import { MyDoctorFilter } from '@/components/filters/KeyedFilterSheet';
import { openDoctor } from '@/features/doctors/shared/openDoctor';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { useNarrowing } from '../logic/useNarrowing';

const { DOCTOR_CONSULT_HOMEPAGE, DOCTOR_CARD, MY_DOCTORS } = INITIATION_SOURCES;
const referrerPage = GA_EVENT_SCREEN_NAMES.MY_DOCTORS;

/** The doctors whom the patient has marked. */
export function OwnDoctors() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const favourites = useFavouriteDoctors();
  const [leaving, setLeaving] = useState<DoctorItem>();
  const narrowing = useNarrowing(favourites.own.data?.data ?? []);

  function open(doctor: DoctorItem, choice: CardChoice) {
    analyticsDoctorClick({
      doctor,
      facilities: doctor.facilityDetails,
      kind: DOCTOR_CARD,
      screenName: doctor.name.toLowerCase(),
      pageType: DOCTOR_CONSULT_HOMEPAGE,
      section: MY_DOCTORS,
      referrer: DOCTOR_CONSULT_HOMEPAGE,
    });
    openDoctor(doctor, choice, { previousScreen: referrerPage });
  }

  const nobody = (
    <PlaceholderView
      image={DoctorImages.DOCTOR_IMAGE}
      title={t('DoctorListing.txtDoctorPlacceholder')}
      description={t('DoctorListing.EmptyPlaceholderText')}
      enableButton={!favourites.isGuest}
      buttonTitle={t('DoctorListing.ExploreDoctors')}
      onPressButton={() => navigation.navigate('Specialities', { referrerPage })}
    >
      {favourites.isGuest && <SignInButton referrerPage={referrerPage} />}
    </PlaceholderView>
  );

  return (
    <>
      {favourites.isGuest ? (
        nobody
      ) : (
        <QueryBody
          query={favourites.own}
          loading={
            <Skeleton shapes={[...doctorCardShapes, ...doctorCardShapes]} gap={16} style={styles.list} />
          }
          isEmpty={({ data }) => !data?.length}
          empty={nobody}
        >
          {() => (
            <FlatList
              data={narrowing.doctors}
              keyExtractor={({ id }) => id}
              contentContainerStyle={styles.list}
              refreshControl={
                <RefreshControl refreshing={favourites.own.isLoading} onRefresh={favourites.own.refetch} />
              }
              ListHeaderComponent={
                <View style={styles.head}>
                  <Text style={styles.count}>
                    {t('DoctorCards.doctors', { count: narrowing.doctors.length })}
                  </Text>
                  {narrowing.filterList && (
                    <FilterButton selectedCount={narrowing.count} onPress={() => narrowing.setIsOpen(true)} />
                  )}
                </View>
              }
              ListEmptyComponent={
                <QueryBody query={narrowing.found}>
                  {() => <Text style={styles.text}>{t('DoctorListing.FilterPlacecholderText')}</Text>}
                </QueryBody>
              }
              renderItem={({ item }) => (
                <FilterDoctorListCard
                  item={item}
                  favourites={{
                    ...favourites,
                    change: () => (favourites.isFavourite(item) ? setLeaving(item) : favourites.change(item)),
                  }}
                  onPressCard={choice => open(item, choice)}
                />
              )}
            />
          )}
        </QueryBody>
      )}
      {narrowing.filterList && (
        <MyDoctorFilter
          visible={narrowing.isOpen}
          filterList={narrowing.filterList}
          onPressSubmitFilter={narrowing.narrow}
          onClose={() => narrowing.setIsOpen(false)}
        />
      )}
      <ConfirmationModal
        isvisible={!!leaving}
        title={t('MyDoctors.removeTitle')}
        description={t('MyDoctors.removeText', { name: leaving?.name })}
        leftBtTitle={t('Button.cancel')}
        onLeftButtonClcik={() => setLeaving(undefined)}
        rightBtTitle={t('MyDoctors.remove')}
        onRighButtonClick={() => {
          if (leaving) favourites.change(leaving);
          setLeaving(undefined);
        }}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    list: { gap: 16, padding: 16 },
    head: { flexDirection: 'row', alignItems: 'center' },
    count: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
