import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { Skeleton } from '@/components/loaders/Skeleton';
import { ErrorBody } from '@/components/screen/QueryBody';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { globalSearchNavigation } from '@/base/helpers/globalSearch';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { countSelectedValues } from '@/components/filters/facets';
import { DoctorFilterModalDynamic } from '@/components/filters/DoctorFilterModalDynamic';
import { NothingFound } from '../components/NothingFound';
import { OtherSides } from '../components/OtherSides';
import { PageBar } from '../components/PageBar';
import { PageNotRead } from '../components/PageNotRead';
import { ProductResults } from '../components/ProductResults';
import { ResultHeader } from '../components/ResultHeader';
import { ResultList } from '../components/ResultList';
import { SearchFrame } from '@/components/search/SearchFrame';
import { countResults, totalOf } from '../logic/resultKinds';
import { logFilterClick } from '../logic/resultReports';
import { useFoundProducts } from '../logic/useFoundProducts';
import { useOtherSides } from '../logic/useOtherSides';
import { PAGE, useResults } from '../logic/useResults';

const screen_name = GA_EVENT_PAGE_TYPE.DOCTOR_SEARCH_RESULT;
const page_type = GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE;

/** A new text starts afresh: nothing that was chosen for another one holds for it. */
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
  const { result, shownKinds, facets, isLoading } = results;
  const products = useFoundProducts(searchKey, isOfAll);
  const others = useOtherSides(searchKey, isOfAll);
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

  // A new page is read from its beginning.
  const list = useRef<ScrollViewInstance>(null);
  useEffect(() => list.current?.scrollTo({ y: 0, animated: false }), [result]);

  const typeAgain = (text = searchKey) =>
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
  function typeAnew() {
    if (isOfAll) typeAgain('');
    else navigation.navigate('SearchView', { text: '' }, { pop: true });
    setSearchParamToBlank?.();
  }

  function body() {
    if (!result && results.error) return <ErrorBody error={results.error} onRetry={results.refetch} />;
    const found = result ? countResults(result, []) : 0;
    if (!result || (!found && (products.isLoading || others.isLoading)))
      return <Skeleton shapes={waiting} gap={16} />;
    const more = products.total + others.total;
    if (!found && !more) return <NothingFound />;
    const [kind, other] = shownKinds;
    return (
      <View style={[styles.list, isLoading && styles.old]}>
        <ResultList
          term={searchKey}
          result={result}
          kinds={shownKinds}
          facets={facets}
          choose={results.choose}
          more={more}
        />
        {!results.kinds.length && !countSelectedValues(facets) && (
          <>
            <ProductResults term={searchKey} found={products} />
            <OtherSides term={searchKey} found={others} />
          </>
        )}
        {results.error && <PageNotRead error={results.error} onRetry={results.refetch} />}
        {kind && !other && (
          <PageBar
            totalItems={totalOf(result, kind)}
            pageSize={PAGE}
            page={results.page}
            turnTo={results.turnTo}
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
        typeAgain();
        setFocus?.();
      }}
      onChangeText={typeAnew}
      listRef={list}
      resultCount={undefined}
    >
      <View style={styles.content}>
        <ResultHeader results={results} openFilters={() => setAreFiltersOpen(true)} />
        {body()}
      </View>
      <DoctorFilterModalDynamic
        visible={areFiltersOpen}
        onClose={() => setAreFiltersOpen(false)}
        filterList={facets}
        setMainFilterData={(list, isApplied) =>
          isApplied ? logFilterClick(results.kinds, list) : results.narrow(list)
        }
        clearFilter={() => results.narrow([])}
        filterCount={result ? countResults(result, results.kinds) : 0}
        isLoading={isLoading}
        screen_name={screen_name}
        page_type={page_type}
      />
    </SearchFrame>
  );
}

const card = { width: '100%', height: 180, borderRadius: 12 } as const;
const waiting = [{ width: 120, height: 16 }, card, card, card];

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 16, padding: 16 },
  list: { gap: 24 },
  old: { opacity: 0.5 },
});
