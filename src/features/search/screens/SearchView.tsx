import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { sendRequest } from '@/server/network/wrapper';
import { ErrorBody } from '@/components/screen/QueryBody';
import { analyticsSearchEvent, analyticsSearchNoResultFound } from '@/base/analytics/events/search';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { checkIfStringContainsSpecialChar } from '@/base/helpers/validators';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SearchImages } from '@/base/pictures/searchImages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { SuggestionRow as Suggested } from '@/features/doctors/data/suggestions';
import { getAutoSuggestionSearch } from '@/features/doctors/data/search';
import { NothingFound } from '../components/NothingFound';
import { SearchFrame } from '@/components/search/SearchFrame';
import { SuggestionRow } from '../components/SuggestionRow';
import { WaitingRows } from '../components/WaitingRows';
import { foundKinds, navigateToRespectiveScreen } from '../logic/foundKinds';
import { useMarkedWords } from '../logic/useMarkedWords';
import { useSuggestions } from '@/components/search/useSuggestions';
import { useSearchText } from '@/components/search/useSearchText';

const LEAST = 3;

/** Finds a speciality, a doctor or a clinic while one types its name. */
export function SearchView({ route: { params } }: ScreenProps<'SearchView'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const [searchKey, setSearchKey] = useSearchText(params);

  const letters = searchKey.replace(/\s/g, '').length;
  // Such a text finds nothing, so nobody is asked.
  const isOdd = checkIfStringContainsSpecialChar(searchKey);
  const asked = searchKey.length < LEAST || isOdd ? null : searchKey.toLowerCase();
  const { suggestions, error, refetch } = useSuggestions(asked, q =>
    sendRequest(getAutoSuggestionSearch, { params: { q } }),
  );

  const words = useMarkedWords(suggestions?.text ?? '');
  const isTooShort = letters > 0 && letters < LEAST;
  const isNothing = letters >= LEAST && (isOdd || suggestions?.rows.length === 0);
  const report = (selection: string, category: string) =>
    analyticsSearchEvent({
      term: searchKey,
      source: GA_SEARCH.SEARCH_BAR,
      selection,
      category,
      screenName: t('GaTeleconsultation.referrerPage'),
    });
  useEffect(() => {
    if (isTooShort || isNothing) report(t('Search.NoSearchResults'), '');
    if (isNothing && !isOdd) analyticsSearchNoResultFound(searchKey, t('GaTeleconsultation.doctorConsult'));
  }, [isTooShort, isNothing, searchKey]);

  function open(row: Suggested) {
    report(row.name, foundKinds[row.type].category);
    navigateToRespectiveScreen(row, true);
    setSearchKey('');
  }

  function body() {
    if (!letters)
      return (
        <PlaceholderView
          image={SearchImages.SPECIALITY}
          title={t('VelmoHome.searchPlaceholder')}
          description={t('Search.EnterMoreChar')}
        />
      );
    if (isTooShort || isNothing) return <NothingFound isTooShort={isTooShort} />;
    if (!suggestions) return error ? <ErrorBody error={error} onRetry={refetch} /> : <WaitingRows />;
    return (
      <>
        <Text style={styles.heading}>
          {t('Search.showingResultsFor')} <Text style={styles.term}>{suggestions.text.trim()}</Text>
        </Text>
        {suggestions.rows.map(row => (
          <SuggestionRow
            key={row.type + row.id}
            picture={foundKinds[row.type].picture}
            title={row.title}
            subTitle={row.subTitle}
            words={words}
            onPress={() => open(row)}
          />
        ))}
      </>
    );
  }

  return (
    <SearchFrame
      text={searchKey}
      onChangeText={setSearchKey}
      placeholder={t('DoctorListing.SearchPlaceholder')}
      resultCount={suggestions?.rows.length}
      onSubmit={() => suggestions?.rows.length && navigate('TeleSearchView', { searchKey })}
    >
      {body()}
    </SearchFrame>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    heading: {
      ...typography.content_regular,
      padding: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
      color: text.text_body,
    },
    term: { ...typography.content_bold, color: text.text_heading },
  });
