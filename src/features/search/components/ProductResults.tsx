import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { useText } from '@/base/texts/text';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import type { MatchingProducts } from '../logic/useMatchingProducts';
import { ResultSection } from './ResultSection';

const page = {
  screen_name: GA_EVENT_PAGE_TYPE.DOCTOR_SEARCH_RESULT,
  page_type: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
};

/** The pharmacy's products for a search text, shown besides doctors and clinics. */
export function ProductResults({ term, result }: { term: string; result: MatchingProducts }) {
  const t = useText();
  const { navigate } = useNavigation();
  const showAll = () =>
    navigate('EpharmacySearchResult', {
      search: term.trim(),
      moduleType: SEARCH_TYPE.EPHARMACY,
      fromGlobalSearch: true,
      referrerPage: page.screen_name,
    });
  if (!result.products.length) return null;
  return (
    <ResultSection
      title={t('TeleSearch.products')}
      moreCount={result.total - result.products.length}
      showAll={showAll}
    >
      <View style={styles.row}>
        <ProductRow
          products={result.products}
          analyticsContext={{ section: t('TeleSearch.products'), page }}
        />
      </View>
    </ResultSection>
  );
}

// The row scrolls to the edges of the screen.
const styles = StyleSheet.create({ row: { marginHorizontal: -16 } });
