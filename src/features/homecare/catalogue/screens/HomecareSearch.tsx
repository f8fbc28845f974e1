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
import { useSuggestions } from '@/components/search/useSuggestions';
import { useTyped } from '@/components/search/useTyped';
import { joinLabels } from '@/components/visibility/joinLabels';
import { MarkedText } from '@/features/doctors/shared/cards/MarkedText';
import { sendRequest } from '@/server/network/wrapper';
import { getAutoSuggestionHomecareSearch } from '../../data/catalogue';
import type { HomecareSuggestion } from '../../data/services';
import { suggestionRoute } from '../../shared/suggestionRoute';

const LEAST = 3;
const PAUSE_MS = 500;
/** Removed from the search: no name has these characters. */
const SIGNS = /[@#$!]/g;
const readSuggestions = (q: string) => sendRequest(getAutoSuggestionHomecareSearch, { params: { q } });

/** Finds care at home by what somebody types. */
export function HomecareSearch({ route: { params } }: ScreenProps<'HomecareSearch'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { name: routeName } = useRoute();
  const [typed, setTyped] = useTyped(params);
  const words = typed.trim();
  // Nothing is asked for as long as somebody types.
  const [settled, setSettled] = useState('');
  useDebounce(() => setSettled(words), PAUSE_MS, [words]);
  const isEnough = words.length >= LEAST;
  const { found, error, refetch } = useSuggestions(
    isEnough && settled.length >= LEAST ? settled : null,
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
    if (found && !found.rows.length)
      void analyticsSearchNoResultFound(found.text, t('GAHomecare.purchaseType'));
  }, [found]);

  function change(text: string) {
    const kept = text.replace(SIGNS, '');
    setTyped(kept);
    report(kept, GA_SEARCH.SEARCH_BAR, 'NA');
  }
  const showAll = () =>
    isEnough &&
    navigate('ServiceAndPackageList', {
      title: params?.title,
      search: words,
      fromGlobalSearch: true,
    });
  function open(suggestion: HomecareSuggestion) {
    report(words, t('GAHomecare.searchSelection_recommendation'), suggestion.name ?? '');
    navigate(...suggestionRoute(suggestion, words));
  }

  function body() {
    if (!isEnough) return <Text style={styles.hint}>{t('HomecareSearch.hint')}</Text>;
    if (!found) return error && <ErrorBody error={error} onRetry={refetch} />;
    if (!found.rows.length)
      return (
        <PlaceholderView
          image={SearchImages.NO_SEARCH_FOUND}
          title={t('ServiceAndPackage.noResultsFound')}
          description={t('ServiceAndPackage.noResultsFoundDesc')}
        />
      );
    return (
      <View>
        {found.rows.map((suggestion, index) => {
          const { name, categoryName, matching = '' } = suggestion;
          const title = name || categoryName || matching;
          const below = name && categoryName;
          return (
            <Press
              key={index}
              onPress={() => open(suggestion)}
              heldOpacity={0.6}
              accessibilityLabel={joinLabels(title, below)}
              style={styles.row}
            >
              <MarkedText text={title} words={[found.text]} numberOfLines={2} style={styles.title} />
              {!!below && <Text style={styles.below}>{below}</Text>}
            </Press>
          );
        })}
      </View>
    );
  }
  return (
    <SearchFrame
      text={typed}
      onChangeText={change}
      placeholder={t('ServiceAndPackage.searchPlaceholder')}
      found={isEnough ? found?.rows.length : undefined}
      onSubmit={showAll}
    >
      {body()}
      {/* The whole search may find more than the suggestions, so this stays when they can't be read. */}
      {isEnough && found?.rows.length !== 0 && (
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
