import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsSearchEvent, analyticsSearchNoResultFound } from '@/base/analytics/events/search';
import { GA_SEARCH } from '@/base/analytics/names/searchEvents';
import { useDebounce } from '@/base/helpers/debounce';
import type { ScreenProps } from '@/base/navigation/routes';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ErrorBody } from '@/components/screen/QueryBody';
import { SearchFrame } from '@/components/search/SearchFrame';
import { useSearchText } from '@/components/search/useSearchText';
import { useSuggestions } from '@/components/search/useSuggestions';
import { joinLabels } from '@/components/visibility/joinLabels';
import { HighlightedText } from '@/features/doctors/shared/cards/HighlightedText';
import { sendRequest } from '@/server/network/sendRequest';
import { getAutoSuggestionHomecareSearch } from '../../data/catalogue';
import type { HomecareSuggestion } from '../../data/services';
import { suggestionRoute } from '../../shared/suggestionRoute';

const MIN_LENGTH = 3;
const TYPING_DELAY_MS = 500;
/** Removed from the search text, since no name contains these characters. */
const REMOVED_CHARACTERS = /[@#$!]/g;
const readSuggestions = (q: string) => sendRequest(getAutoSuggestionHomecareSearch, { params: { q } });

/** Searches care at home for the typed text. */
export function HomecareSearch({ route: { params } }: ScreenProps<'HomecareSearch'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { name: routeName } = useRoute();
  const [typed, setTyped] = useSearchText(params);
  const searchText = typed.trim();
  // No request is sent while the user is typing.
  const [settledText, setSettledText] = useState('');
  useDebounce(() => setSettledText(searchText), TYPING_DELAY_MS, [searchText]);
  const isEnough = searchText.length >= MIN_LENGTH;
  const { suggestions, error, refetch } = useSuggestions(
    isEnough && settledText.length >= MIN_LENGTH ? settledText : null,
    readSuggestions,
  );
  const report = (text: string, source: string, selection: string) =>
    void analyticsSearchEvent({
      term: text,
      source,
      selection,
      category: '',
      screenName: routeName,
      type: t('GAHomecare.purchaseType'),
    });
  useEffect(() => {
    if (suggestions && !suggestions.rows.length)
      void analyticsSearchNoResultFound(suggestions.text, t('GAHomecare.purchaseType'));
  }, [suggestions]);

  function changeText(text: string) {
    const cleanText = text.replace(REMOVED_CHARACTERS, '');
    setTyped(cleanText);
    report(cleanText, GA_SEARCH.SEARCH_BAR, 'NA');
  }
  const showAll = () =>
    isEnough &&
    navigate('ServiceAndPackageList', {
      title: params?.title,
      search: searchText,
      fromGlobalSearch: true,
    });
  function open(suggestion: HomecareSuggestion) {
    report(searchText, t('GAHomecare.searchSelection_recommendation'), suggestion.name ?? '');
    navigate(...suggestionRoute(suggestion, searchText));
  }

  function renderBody() {
    if (!isEnough) return <Text style={styles.hint}>{t('HomecareSearch.hint')}</Text>;
    if (!suggestions) return error && <ErrorBody error={error} onRetry={refetch} />;
    if (!suggestions.rows.length)
      return (
        <PlaceholderView
          image={SearchImages.NO_SEARCH_FOUND}
          title={t('ServiceAndPackage.noResultsFound')}
          description={t('ServiceAndPackage.noResultsFoundDesc')}
        />
      );
    return (
      <View>
        {suggestions.rows.map((suggestion, index) => {
          const { name, categoryName, matching = '' } = suggestion;
          const title = name || categoryName || matching;
          const subtitle = name && categoryName;
          return (
            <Press
              key={index}
              onPress={() => open(suggestion)}
              pressedOpacity={0.6}
              accessibilityLabel={joinLabels(title, subtitle)}
              style={styles.row}
            >
              <HighlightedText
                text={title}
                searchTerms={[suggestions.text]}
                numberOfLines={2}
                style={styles.title}
              />
              {!!subtitle && <Text style={styles.below}>{subtitle}</Text>}
            </Press>
          );
        })}
      </View>
    );
  }
  return (
    <SearchFrame
      text={typed}
      onChangeText={changeText}
      placeholder={t('ServiceAndPackage.searchPlaceholder')}
      resultCount={isEnough ? suggestions?.rows.length : undefined}
      onSubmit={showAll}
    >
      {renderBody()}
      {/* The full search may find more than the suggestions, so this button stays if they can't be read. */}
      {isEnough && suggestions?.rows.length !== 0 && (
        <ThemedTransparentButton
          title={t('HomecareSearch.viewAllResults')}
          onPress={showAll}
          buttonStyle={styles.all}
        />
      )}
    </SearchFrame>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    hint: { ...typography.content_regular, padding: 16, color: text.text_body },
    row: {
      minHeight: 56,
      justifyContent: 'center',
      gap: 2,
      paddingHorizontal: 16,
      paddingVertical: 8,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    title: { ...typography.subhead_medium, color: text.text_heading },
    below: { ...typography.content_regular, color: text.text_body },
    all: { alignSelf: 'center', minHeight: 48, marginTop: 8 },
  });
