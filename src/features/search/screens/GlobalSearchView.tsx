import { Fragment, useEffect } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { hitSearchEvent } from '@/base/analytics/events/globalSearch';
import { GA_SEARCH_EVENTS_PARAMS_VALUES } from '@/base/analytics/names/pharmacyNames';
import { searchHints } from '@/base/constants/searchHint';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import type { ScreenProps } from '@/base/navigation/routes';
import { isSaudiMarket } from '@/base/store/market';
import { useText } from '@/base/texts/text';
import { ErrorBody } from '@/components/screen/QueryBody';
import { SearchFrame } from '@/components/search/SearchFrame';
import { useSearchText } from '@/components/search/useSearchText';
import { useSuggestions } from '@/components/search/useSuggestions';
import { sendRequest } from '@/server/network/sendRequest';
import { GroupTitle } from '../components/GroupTitle';
import { NoResults } from '../components/NoResults';
import { RecentAndPopularSearches } from '../components/RecentAndPopularSearches';
import { Suggestions } from '../components/Suggestions';
import { SuggestionsSkeleton } from '../components/SuggestionsSkeleton';
import { getGlobalSearchAutoSuggestion } from '../data/globalSearch';
import { getSearchModule } from '../logic/searchModules';
import { getSuggestionGroups } from '../logic/suggestionGroups';
import { useGlobalSearch } from '../logic/useGlobalSearch';

const MIN_LENGTH = 3;

const enterKeyFlag = { flag: FLAGSMITH_FLAGS.APP_COMMON, keys: [FLAG_KEYS.SEARCH_ENTER_DISABLED] };

/** The global search, which covers the whole app. Every search bar opens it. */
export function GlobalSearchView({ route: { params = {} } }: ScreenProps<'GlobalSearchView'>) {
  const t = useText();
  // In Saudi Arabia most patients search for doctors.
  const generalPlaceholder = useSelector(isSaudiMarket)
    ? 'VelmoHome.searchPlaceholder'
    : 'Home.SearchPlaceholder';
  const isEnterDisabled = useEndFlagObject<boolean>(enterKeyFlag) === true;
  const [typedText, setTypedText] = useSearchText(params);
  // Modules without a search of their own are searched together with all others.
  const moduleType = getSearchModule(params.moduleType)?.code;
  const context = { ...params, moduleType };
  const search = useGlobalSearch(context, typedText);

  const {
    suggestions: result,
    error,
    refetch,
  } = useSuggestions(typedText.length < MIN_LENGTH ? null : typedText, async q =>
    getSuggestionGroups(await sendRequest(getGlobalSearchAutoSuggestion, { params: { q, moduleType } })),
  );
  useEffect(() => {
    if (result)
      hitSearchEvent({
        context,
        search_term: result.text,
        search_action_type: GA_SEARCH_EVENTS_PARAMS_VALUES.KEYSTROKE,
        groups: result.rows,
      });
  }, [result]);

  function renderBody() {
    if (typedText.length < MIN_LENGTH) return <RecentAndPopularSearches searchAgain={search.searchAgain} />;
    if (!result) return error ? <ErrorBody error={error} onRetry={refetch} /> : <SuggestionsSkeleton />;
    if (!result.rows.length) return <NoResults />;
    return result.rows.map(group => (
      <Fragment key={group.moduleType}>
        {group.moduleType !== moduleType && (
          <GroupTitle
            title={group.displayText}
            viewAll={
              getSearchModule(group.moduleType) && (() => search.viewAll(result.rows, group.moduleType))
            }
          />
        )}
        <Suggestions group={group} text={result.text} open={search.openSuggestion} />
      </Fragment>
    ));
  }

  return (
    <SearchFrame
      text={typedText}
      onChangeText={setTypedText}
      placeholder={t(searchHints[moduleType ?? ''] ?? generalPlaceholder)}
      onSubmit={() => (isEnterDisabled ? Keyboard.dismiss() : void search.submit(result?.rows))}
      resultCount={result?.rows.flatMap(({ suggestions }) => suggestions).length}
    >
      {renderBody()}
    </SearchFrame>
  );
}
