import { StyleSheet, Text, View } from 'react-native';
import { analyticsSuggestedTermClick } from '@/base/analytics/events/productLists';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import type { ProductCarousel, ProductSearchResult } from '../../data/types';
import type { ProductListParams } from '../../logic/productSource';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { AlsoBoughtProducts } from './AlsoBoughtProducts';

type Suggestions = NonNullable<ProductSearchResult['didYouMeanData']>;

interface Props {
  /** Corrected spellings of the search. */
  suggestions: Suggestions;
  alsoBought?: ProductCarousel;
  params: ProductListParams;
  analyticsContext: AnalyticsContext;
  /** Removes the filters. Undefined without filters. */
  onClear?: () => void;
}

/** Replaces an empty list with corrected spellings, and with products that others also buy. */
export function NoProducts({ suggestions, alsoBought, params, analyticsContext, onClear }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());

  function open(suggestion: Suggestions[number], index: number) {
    analyticsSuggestedTermClick(params, suggestion.title, index);
    const path = suggestion.url || `/searchresult?text=${encodeURIComponent(suggestion.title)}`;
    const link = `onevelmo://online-pharmacy${path}`;
    void openDeepLink(DEEPLINK_FROM.NORMAL, { link });
  }

  return (
    <View style={styles.page}>
      <PlaceholderView
        image={SearchImages.NO_SEARCH_FOUND}
        title={t('Search.noResultsFound')}
        description={
          onClear
            ? t('ProductList.tooNarrow')
            : suggestions.length
              ? undefined
              : t('Search.noResultsFoundDesc')
        }
        enableButton={!!onClear}
        buttonTitle={t('ProductList.showAll')}
        onPressButton={onClear}
      />
      {!!suggestions.length && (
        <View style={styles.suggestions}>
          <Text style={styles.title}>{t('EpharmacySearch.DidYouMeanTitle')}</Text>
          {suggestions.map((suggestion, index) => (
            <TransparentButton
              key={suggestion.title}
              text={suggestion.title}
              onPress={() => open(suggestion, index)}
            />
          ))}
        </View>
      )}
      <AlsoBoughtProducts row={alsoBought} analyticsContext={analyticsContext} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 24 },
    suggestions: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
    },
    title: { ...typography.subhead_bold, color: text.text_heading },
  });
