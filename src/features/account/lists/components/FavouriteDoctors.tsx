import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, RefreshControl, StyleSheet, Text, View } from 'react-native';
import { analyticsDoctorClick } from '@/base/analytics/events/doctorCards';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { FilterButton } from '@/components/filters/FilterButton';
import { MyDoctorFilter } from '@/components/filters/KeyedFilterSheet';
import { Skeleton } from '@/components/loaders/Skeleton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import type { DoctorItem } from '@/features/doctors/data/types';
import {
  FilterDoctorListCard,
  type DoctorCardSelection,
} from '@/features/doctors/shared/cards/FilterDoctorListCard';
import { doctorCardShapes } from '@/features/doctors/shared/cards/shapes';
import { openDoctor } from '@/features/doctors/shared/openDoctor';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { useFavouritesFilter } from '../logic/useFavouritesFilter';

const { DOCTOR_CONSULT_HOMEPAGE, DOCTOR_CARD, MY_DOCTORS } = INITIATION_SOURCES;
const referrerPage = GA_EVENT_SCREEN_NAMES.MY_DOCTORS;

/** The patient's favourite doctors. */
export function FavouriteDoctors() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const favourites = useFavouriteDoctors();
  const [doctorToRemove, setDoctorToRemove] = useState<DoctorItem>();
  const filter = useFavouritesFilter(favourites.query.data?.data ?? []);

  function open(doctor: DoctorItem, choice: DoctorCardSelection) {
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

  const emptyState = (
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
        emptyState
      ) : (
        <QueryBody
          query={favourites.query}
          loading={
            <Skeleton shapes={[...doctorCardShapes, ...doctorCardShapes]} gap={16} style={styles.list} />
          }
          isEmpty={({ data }) => !data?.length}
          empty={emptyState}
        >
          {() => (
            <FlatList
              data={filter.doctors}
              keyExtractor={({ id }) => id}
              contentContainerStyle={styles.list}
              refreshControl={
                <RefreshControl
                  refreshing={favourites.query.isFetching}
                  onRefresh={favourites.query.refetch}
                />
              }
              ListHeaderComponent={
                <View style={styles.head}>
                  <Text style={styles.count}>
                    {t('DoctorCards.doctors', { count: filter.doctors.length })}
                  </Text>
                  {filter.filterList && (
                    <FilterButton selectedCount={filter.count} onPress={() => filter.setIsOpen(true)} />
                  )}
                </View>
              }
              ListEmptyComponent={
                <QueryBody query={filter.resultsQuery}>
                  {() => <Text style={styles.text}>{t('DoctorListing.FilterPlacecholderText')}</Text>}
                </QueryBody>
              }
              renderItem={({ item }) => (
                <FilterDoctorListCard
                  item={item}
                  favourites={{
                    ...favourites,
                    toggle: () =>
                      favourites.isFavourite(item) ? setDoctorToRemove(item) : favourites.toggle(item),
                  }}
                  onPressCard={choice => open(item, choice)}
                />
              )}
            />
          )}
        </QueryBody>
      )}
      {filter.filterList && (
        <MyDoctorFilter
          visible={filter.isOpen}
          filterList={filter.filterList}
          onPressSubmitFilter={filter.applyFilter}
          onClose={() => filter.setIsOpen(false)}
        />
      )}
      <ConfirmationModal
        isvisible={!!doctorToRemove}
        title={t('MyDoctors.removeTitle')}
        description={t('MyDoctors.removeText', { name: doctorToRemove?.name })}
        leftBtTitle={t('Button.cancel')}
        onLeftButtonClcik={() => setDoctorToRemove(undefined)}
        rightBtTitle={t('MyDoctors.remove')}
        onRighButtonClick={() => {
          if (doctorToRemove) favourites.toggle(doctorToRemove);
          setDoctorToRemove(undefined);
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
