import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { DoctorFilterModalDynamic } from '@/components/filters/DoctorFilterModalDynamic';
import { countSelectedValues } from '@/components/filters/facets';
import { Skeleton } from '@/components/loaders/Skeleton';
import { ErrorBody } from '@/components/screen/QueryBody';
import { SearchFrame } from '@/components/search/SearchFrame';
import { NoResults } from '../components/NoResults';
import { OtherModuleResults } from '../components/OtherModuleResults';
import { PageBar } from '../components/PageBar';
import { PageError } from '../components/PageError';
import { ProductResults } from '../components/ProductResults';
import { ResultHeader } from '../components/ResultHeader';
import { ResultList } from '../components/ResultList';
import { countResults, getTotal } from '../logic/resultKinds';
import { logFilterClick } from '../logic/resultReports';
import { useMatchingProducts } from '../logic/useMatchingProducts';
import { useOtherModules } from '../logic/useOtherModules';
import { PAGE_SIZE, useResults } from '../logic/useResults';

const screen_name = GA_EVENT_PAGE_TYPE.DOCTOR_SEARCH_RESULT;
const page_type = GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE;

/** The key resets filters and pages when the search text changes. */
export const TeleSearchView = ({ route: { params } }: ScreenProps<'TeleSearchView'>) => (
  <Results key={params.searchKey} {...params} />
);

function Results({
  searchKey,
  isOfAll = false,
  pellio_category,
  dynamic_props,
  setSearchParamToBlank,
  setFocus,
}: ScreenProps<'TeleSearchView'>['route']['params']) {
  const t = useText();
  const navigation = useNavigation();
  const results = useResults(searchKey, isOfAll);
  const { result, visibleKinds, facets, isFetching } = results;
  const products = useMatchingProducts(searchKey, isOfAll);
  const otherModules = useOtherModules(searchKey, isOfAll);
  const [areFiltersOpen, setAreFiltersOpen] = useState(false);
  useEffect(
    () =>
      analyticsScreenView({
        screenName: screen_name,
        pageType: page_type,
        category: GA_SCREEN_VIEW.DOCTOR_CONSULT,
      }),
    [],
  );

  // The results of other filters or of another page are shown from the top.
  const list = useRef<ScrollViewInstance>(null);
  useEffect(() => list.current?.scrollTo({ y: 0, animated: false }), [results.loadedSelection]);

  const editSearch = (text = searchKey) =>
    globalSearchNavigation(
      false,
      {
        moduleType: isOfAll ? undefined : SEARCH_TYPE.TELECONSULTATION,
        referrerPage: 'TeleSearchView',
        pellioCategory: dynamic_props?.pellio_category ?? pellio_category,
        text,
      },
      navigation,
    );
  function clearSearch() {
    if (isOfAll) editSearch('');
    else navigation.navigate('SearchView', { text: '' }, { pop: true });
    setSearchParamToBlank?.();
  }

  function renderBody() {
    if (!result && results.error) return <ErrorBody error={results.error} onRetry={results.refetch} />;
    const resultCount = result ? countResults(result, []) : 0;
    if (!result || (!resultCount && (products.isFetching || otherModules.isFetching)))
      return <Skeleton shapes={placeholders} gap={16} />;
    const otherResultCount = products.total + otherModules.total;
    if (!resultCount && !otherResultCount)
      return products.error ? <ErrorBody error={products.error} onRetry={products.refetch} /> : <NoResults />;
    const [kind, otherKind] = visibleKinds;
    return (
      <View style={[styles.list, isFetching && styles.outdated]}>
        <ResultList
          term={searchKey}
          result={result}
          kinds={visibleKinds}
          facets={facets}
          selectKinds={results.selectKinds}
          otherResultCount={otherResultCount}
        />
        {!results.kinds.length && !countSelectedValues(facets) && (
          <>
            <ProductResults term={searchKey} result={products} />
            <OtherModuleResults term={searchKey} result={otherModules} />
          </>
        )}
        {results.error && <PageError error={results.error} onRetry={results.refetch} />}
        {kind && !otherKind && (
          <PageBar
            totalItems={getTotal(result, kind)}
            pageSize={PAGE_SIZE}
            page={results.page}
            openPage={results.openPage}
          />
        )}
      </View>
    );
  }

  return (
    <SearchFrame
      text={searchKey}
      placeholder={t(isOfAll ? 'Home.SearchPlaceholder' : 'VelmoHome.searchPlaceholder')}
      onPress={() => {
        editSearch();
        setFocus?.();
      }}
      onChangeText={clearSearch}
      listRef={list}
      resultCount={undefined}
    >
      <View style={styles.content}>
        <ResultHeader results={results} openFilters={() => setAreFiltersOpen(true)} />
        {renderBody()}
      </View>
      <DoctorFilterModalDynamic
        visible={areFiltersOpen}
        onClose={() => setAreFiltersOpen(false)}
        filterList={facets}
        setMainFilterData={(list, isApplied) =>
          isApplied ? logFilterClick(results.kinds, list) : results.applyFacets(list)
        }
        clearFilter={() => results.applyFacets([])}
        filterCount={result ? countResults(result, results.kinds) : 0}
        isLoading={isFetching}
        screen_name={screen_name}
        page_type={page_type}
      />
    </SearchFrame>
  );
}

const card = { width: '100%', height: 180, borderRadius: 12 } as const;
const placeholders = [{ width: 120, height: 16 }, card, card, card];

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 16, padding: 16 },
  list: { gap: 24 },
  outdated: { opacity: 0.5 },
});
