import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsSearchEvent, analyticsSearchNoResultFound } from '@/base/analytics/events/search';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { checkIfStringContainsSpecialChar } from '@/base/helpers/validators';
import type { ScreenProps } from '@/base/navigation/routes';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ErrorBody } from '@/components/screen/QueryBody';
import { SearchFrame } from '@/components/search/SearchFrame';
import { useSearchText } from '@/components/search/useSearchText';
import { useSuggestions } from '@/components/search/useSuggestions';
import { getAutoSuggestionSearch } from '@/features/doctors/data/search';
import type { SuggestionRow as Suggested } from '@/features/doctors/data/suggestions';
import { sendRequest } from '@/server/network/sendRequest';
import { NoResults } from '../components/NoResults';
import { SuggestionRow } from '../components/SuggestionRow';
import { SuggestionsSkeleton } from '../components/SuggestionsSkeleton';
import { searchItemTypes, navigateToRespectiveScreen } from '../logic/searchItemTypes';
import { useHighlightedWords } from '../logic/useHighlightedWords';

const MIN_LENGTH = 3;

/** Suggests specialities, doctors and clinics while the user types. */
export function SearchView({ route: { params } }: ScreenProps<'SearchView'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const [searchKey, setSearchKey] = useSearchText(params);

  const letterCount = searchKey.replace(/\s/g, '').length;
  // A text with special characters has no results, so no request is sent.
  const hasSpecialCharacters = checkIfStringContainsSpecialChar(searchKey);
  const query = searchKey.length < MIN_LENGTH || hasSpecialCharacters ? null : searchKey.toLowerCase();
  const { suggestions, error, refetch } = useSuggestions(query, q =>
    sendRequest(getAutoSuggestionSearch, { params: { q } }),
  );

  const searchTerms = useHighlightedWords(suggestions?.text ?? '');
  const isTooShort = letterCount > 0 && letterCount < MIN_LENGTH;
  const hasNoResults = letterCount >= MIN_LENGTH && (hasSpecialCharacters || suggestions?.rows.length === 0);
  const report = (selection: string, category: string) =>
    analyticsSearchEvent({
      term: searchKey,
      source: GA_SEARCH.SEARCH_BAR,
      selection,
      category,
      screenName: t('GaTeleconsultation.referrerPage'),
    });
  useEffect(() => {
    if (isTooShort || hasNoResults) report(t('Search.NoSearchResults'), '');
    if (hasNoResults && !hasSpecialCharacters)
      analyticsSearchNoResultFound(searchKey, t('GaTeleconsultation.doctorConsult'));
  }, [isTooShort, hasNoResults, searchKey]);

  function open(row: Suggested) {
    report(row.name, searchItemTypes[row.type].category);
    navigateToRespectiveScreen(row, true);
    setSearchKey('');
  }

  function renderBody() {
    if (!letterCount)
      return (
        <PlaceholderView
          image={SearchImages.SPECIALITY}
          title={t('VelmoHome.searchPlaceholder')}
          description={t('Search.EnterMoreChar')}
        />
      );
    if (isTooShort || hasNoResults) return <NoResults isTooShort={isTooShort} />;
    if (!suggestions) return error ? <ErrorBody error={error} onRetry={refetch} /> : <SuggestionsSkeleton />;
    return (
      <>
        <Text style={styles.heading}>
          {t('Search.showingResultsFor')} <Text style={styles.term}>{suggestions.text.trim()}</Text>
        </Text>
        {suggestions.rows.map(row => (
          <SuggestionRow
            key={row.type + row.id}
            picture={searchItemTypes[row.type].picture}
            title={row.title}
            subTitle={row.subTitle}
            searchTerms={searchTerms}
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
      {renderBody()}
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
