import { Fragment, useEffect } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { searchHints } from '@/base/constants/searchHint';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { isSaudiMarket } from '@/base/store/market';
import { sendRequest } from '@/server/network/wrapper';
import { ErrorBody } from '@/components/screen/QueryBody';
import { GA_SEARCH_EVENTS_PARAMS_VALUES } from '@/base/analytics/names/pharmacyNames';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { EarlierSearches } from '../components/EarlierSearches';
import { GroupTitle } from '../components/GroupTitle';
import { NothingFound } from '../components/NothingFound';
import { SearchFrame } from '@/components/search/SearchFrame';
import { Suggestions } from '../components/Suggestions';
import { WaitingRows } from '../components/WaitingRows';
import { getGlobalSearchAutoSuggestion } from '../data/globalSearch';
import { moduleOf } from '../logic/searchModules';
import { hitSearchEvent } from '@/base/analytics/events/globalSearch';
import { groupsOf } from '../logic/suggestionGroups';
import { useGlobalSearch } from '../logic/useGlobalSearch';
import { useSuggestions } from '@/components/search/useSuggestions';
import { useSearchText } from '@/components/search/useSearchText';

const LEAST = 3;

const enterKey = { flag: FLAGSMITH_FLAGS.APP_COMMON, keys: [FLAG_KEYS.SEARCH_ENTER_DISABLED] };

/** One search over everything that the application has, opened from every search bar. */
export function GlobalSearchView({ route: { params = {} } }: ScreenProps<'GlobalSearchView'>) {
  const t = useText();
  // In Saudi Arabia most patients search for doctors.
  const generalPlaceholder = useSelector(isSaudiMarket)
    ? 'VelmoHome.searchPlaceholder'
    : 'Home.SearchPlaceholder';
  const isEnterDisabled = useEndFlagObject<boolean>(enterKey) === true;
  const [typed, setTyped] = useSearchText(params);
  // A side of the application that can't be searched by itself is searched with all others.
  const moduleType = moduleOf(params.moduleType)?.code;
  const context = { ...params, moduleType };
  const search = useGlobalSearch(context, typed);

  const {
    suggestions: found,
    error,
    refetch,
  } = useSuggestions(typed.length < LEAST ? null : typed, async q =>
    groupsOf(await sendRequest(getGlobalSearchAutoSuggestion, { params: { q, moduleType } })),
  );
  useEffect(() => {
    if (found)
      hitSearchEvent({
        context,
        search_term: found.text,
        search_action_type: GA_SEARCH_EVENTS_PARAMS_VALUES.KEYSTROKE,
        groups: found.rows,
      });
  }, [found]);

  function body() {
    if (typed.length < LEAST) return <EarlierSearches searchAgain={search.searchAgain} />;
    if (!found) return error ? <ErrorBody error={error} onRetry={refetch} /> : <WaitingRows />;
    if (!found.rows.length) return <NothingFound />;
    return found.rows.map(group => (
      <Fragment key={group.moduleType}>
        {group.moduleType !== moduleType && (
          <GroupTitle
            title={group.displayText}
            viewAll={() => search.viewAll(found.rows, group.moduleType)}
          />
        )}
        <Suggestions group={group} text={found.text} open={search.openSuggestion} />
      </Fragment>
    ));
  }

  return (
    <SearchFrame
      text={typed}
      onChangeText={setTyped}
      placeholder={t(searchHints[moduleType ?? ''] ?? generalPlaceholder)}
      onSubmit={() => (isEnterDisabled ? Keyboard.dismiss() : void search.submit(found?.rows))}
      resultCount={found?.rows.flatMap(({ suggestions }) => suggestions).length}
    >
      {body()}
    </SearchFrame>
  );
}
