import { StyleSheet, View } from 'react-native';
import type { OtherSides as Found } from '../logic/useOtherSides';
import { useGlobalSearch } from '../logic/useGlobalSearch';
import { ResultSection } from './ResultSection';
import { Suggestions } from './Suggestions';

/** What care at home and the partners have for a text, beside doctors and products. */
export function OtherSides({ term, found: { groups } }: { term: string; found: Found }) {
  const search = useGlobalSearch({ referrerPage: 'TeleSearchView' }, term);
  return groups.map(group => (
    <ResultSection
      key={group.moduleType}
      title={group.displayText}
      more="all"
      showAll={() => search.viewAll(groups, group.moduleType)}
    >
      <View style={styles.rows}>
        <Suggestions group={group} text={term.trim()} open={search.openSuggestion} />
      </View>
    </ResultSection>
  ));
}

// Their lines go from edge to edge of the screen.
const styles = StyleSheet.create({ rows: { marginHorizontal: -16 } });
