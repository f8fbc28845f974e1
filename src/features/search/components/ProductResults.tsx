import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { useText } from '@/base/texts/text';
import { ProductRow } from '@/features/pharmacy/shared/ProductRow';
import type { FoundProducts } from '../logic/useFoundProducts';
import { ResultSection } from './ResultSection';

const page = {
  screen_name: GA_EVENT_PAGE_TYPE.DOCTOR_SEARCH_RESULT,
  page_type: GA_EVENT_PAGE_TYPE.SEARCH_RESULT_PAGE,
};

/** What the pharmacy has for a text, beside doctors and clinics. */
export function ProductResults({ term, found }: { term: string; found: FoundProducts }) {
  const t = useText();
  const { navigate } = useNavigation();
  const showAll = () =>
    navigate('EpharmacySearchResult', {
      search: term.trim(),
      moduleType: SEARCH_TYPE.EPHARMACY,
      fromGlobalSearch: true,
      referrerPage: page.screen_name,
    });
  if (!found.products.length) return null;
  return (
    <ResultSection
      title={t('TeleSearch.products')}
      more={found.total - found.products.length}
      showAll={showAll}
    >
      <View style={styles.row}>
        <ProductRow
          products={found.products}
          analyticsContext={{ section: t('TeleSearch.products'), page }}
        />
      </View>
    </ResultSection>
  );
}

// The row scrolls to the edges of the window.
const styles = StyleSheet.create({ row: { marginHorizontal: -16 } });
