/*
 * Renders the results of a search: a count, tiles for specialities, and one section of cards for
 * each visible kind. The cards of all kinds are built first, and their numbers then decide which
 * sections appear and how many further results a section announces. The number of selected kinds
 * controls the layout: a single kind is shown as a full list, while several or none give sections
 * with buttons that narrow the selection through `selectKinds`. Presses on clinics, packages and
 * specialities send an analytics event and set the recent-search flag in `UserManager` before they
 * navigate.
 */
import { StyleSheet, View } from 'react-native';
import { analyticsDoctorClickEvent } from '@/base/analytics/events/doctorCards';
import {
  analyticsClinicResultClick,
  analyticsSpecialityResultClick,
} from '@/base/analytics/events/searchResults';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { CardRow } from '@/components/carousel/CardRow';
import type { Facet } from '@/components/filters/facets';
import { LiveText } from '@/components/visibility/LiveText';
import type { SearchResult } from '@/features/doctors/data/search';
import { FilterDoctorListCard } from '@/features/doctors/shared/cards/FilterDoctorListCard';
import { HighlightedText } from '@/features/doctors/shared/cards/HighlightedText';
import { SearchClinicCard } from '@/features/doctors/shared/cards/SearchClinicCard';
import { getSelectedClinics } from '@/features/doctors/shared/getSelectedClinics';
import { useOpenDoctor } from '@/features/doctors/shared/openDoctor';
import { reportDoctor } from '@/features/doctors/shared/reportDoctor';
import { useFavouriteDoctors } from '@/features/doctors/shared/useFavouriteDoctors';
import { HealthCard } from '@/features/packages/shared/HealthCard';
import { countResults, resultKinds, getTotal, type ResultKind } from '../logic/resultKinds';
import { reportPackage } from '../logic/resultReports';
import { navigateToRespectiveScreen } from '../logic/searchItemTypes';
import { useHighlightedWords } from '../logic/useHighlightedWords';
import { ResultSection } from './ResultSection';
import { SpecialityTiles } from './SpecialityTiles';

interface Props {
  /**
   * Supplies the words to highlight, and is reported together with a chosen speciality.
   */
  term: string;
  result: SearchResult;
  /** The visible kinds. All kinds are visible if none is selected. */
  kinds: readonly ResultKind[];
  /**
   * Used only for the doctor cards, which get the clinics selected in these facets.
   */
  facets: readonly Facet[];
  /**
   * Replaces the whole selection. The button of a section passes just its own kind, so the list
   * then switches to the layout for a single kind.
   */
  selectKinds: (kinds: readonly ResultKind[]) => void;
  /** The number of results from other modules, which are visible together with all kinds. */
  otherResultCount: number;
}

const { DOCTORS_VIEW_MORE, FACILITY_VIEW_MORE } = AutomationIds.SEARCH_SCREEN;
/**
 * The section for packages has no entry and passes `undefined` as its automation id.
 */
const moreIds: Partial<Record<ResultKind, string>> = {
  doctors: DOCTORS_VIEW_MORE,
  facilities: FACILITY_VIEW_MORE,
};

export function ResultList({ term, result, kinds, facets, selectKinds, otherResultCount }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const favourites = useFavouriteDoctors();
  const openDoctor = useOpenDoctor();
  const searchTerms = useHighlightedWords(term);
  // Without this route, package cards get no press handler and the carousel is told that it has no
  // links, so nothing tries to open a screen that can't be reached.
  const hasPackagePages = isRoute('PackageDetails');
  // Each of these parts can be missing from the result, hence the optional chaining wherever their
  // data is read.
  const { specialities, doctors, facilities, packages } = result;
  // False for two selected kinds as well as for none, so both cases show packages in a carousel
  // and offer buttons for further results.
  const isSingleKind = kinds.length === 1;

  // Holds only the cards for loaded results, whose number can be lower than the total of the kind.
  // With 10 loaded doctors out of 42, the section offers 32 more. A kind without data stays
  // `undefined` or empty and gets no section, even if its total is above 0.
  const items = {
    doctors: doctors?.data?.map(doctor => (
      <FilterDoctorListCard
        key={doctor.id}
        item={doctor}
        favourites={favourites}
        searchTerms={searchTerms}
        clinicFilter={getSelectedClinics(facets)}
        onPressCard={choice => {
          reportDoctor(doctor, analyticsDoctorClickEvent);
          // The card passes `choice` to its press handler, and it must be handed on, as
          // `openDoctor` can't learn it from the doctor alone.
          openDoctor(doctor, choice);
        }}
      />
    )),
    facilities: facilities?.data?.map(clinic => (
      <SearchClinicCard
        key={clinic.id}
        clinicData={clinic}
        searchTerms={searchTerms}
        onPressCard={() => {
          analyticsClinicResultClick(clinic);
          // The flag is shared by the whole app through the singleton. It is reset before
          // navigating, because a value left by an earlier navigation would otherwise still be set
          // when the clinic's page reads it.
          UserManager.getInstance().setIsFromRecentSearch(false);
          navigationRef.navigate('ClinicDetails', { id: clinic.id });
        }}
      />
    )),
    packages: packages?.data?.map(healthPackage => (
      <HealthCard
        key={healthPackage.id}
        item={healthPackage}
        isUpright={!isSingleKind}
        title={<HighlightedText text={healthPackage.name} searchTerms={searchTerms} />}
        onPressCard={
          hasPackagePages
            ? () => {
                reportPackage(healthPackage);
                // Reset here too, since this branch navigates directly and not through
                // `navigateToRespectiveScreen`, which would set the flag itself.
                UserManager.getInstance().setIsFromRecentSearch(false);
                navigationRef.navigate('PackageDetails', {
                  packageId: healthPackage.id,
                  profileId: undefined,
                });
              }
            : undefined
        }
      />
    )),
  };

  // Matters only for a single selected kind, where `kinds[0]` is that kind. The fallback to
  // doctors just keeps the lookup valid if `kinds` is empty; the text for that case uses only the
  // total.
  const visibleCount = items[kinds[0] ?? 'doctors']?.length ?? 0;
  // With no kind selected, the total covers all kinds, the specialities and the other modules: 42
  // doctors, 3 facilities, 2 specialities and 5 other results give 52. With only doctors selected
  // it is 42, because specialities and other results are hidden then.
  const total = countResults(result, kinds) + (kinds.length ? 0 : otherResultCount);
  return (
    <>
      <LiveText style={styles.count}>
        {isSingleKind
          ? t('TeleSearch.showing', { count: visibleCount, total })
          : t('TeleSearch.itemsFound', { count: total })}
      </LiveText>
      {!kinds.length && !!specialities?.data?.length && (
        <SpecialityTiles
          specialities={specialities.data}
          searchTerms={searchTerms}
          onPress={speciality => {
            analyticsSpecialityResultClick(speciality.name, term);
            // The added `type` picks the entry in `searchItemTypes`, which opens the list of
            // doctors with the speciality's name as its title. It comes after the spread so that
            // it wins over a `type` in the data.
            navigateToRespectiveScreen({ ...speciality, type: 'speciality' }, true);
          }}
        />
      )}
      {resultKinds
        .filter(kind => items[kind]?.length && (!kinds.length || kinds.includes(kind)))
        .map(kind => (
          <ResultSection
            key={kind}
            title={t(`TeleSearch.${kind}`)}
            moreCount={isSingleKind ? 0 : getTotal(result, kind) - items[kind]!.length}
            showAll={() => selectKinds([kind])}
            automation={moreIds[kind]}
          >
            {kind === 'packages' && !isSingleKind ? (
              <View style={styles.row}>
                <CardRow
                  hasLinks={hasPackagePages}
                  data={items.packages}
                  keyExtractor={({ key }) => key!}
                  renderItem={({ item }) => item}
                />
              </View>
            ) : (
              <View style={styles.items}>{items[kind]}</View>
            )}
          </ResultSection>
        ))}
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    count: { ...typography.content_regular, color: text.text_body },
    items: { gap: 12 },
    // The row scrolls to the edges of the screen.
    row: { marginHorizontal: -16 },
  });
