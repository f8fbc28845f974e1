import { StyleSheet, View } from 'react-native';
import { getSearchModule } from '../logic/searchModules';
import { useGlobalSearch } from '../logic/useGlobalSearch';
import type { OtherModules as Found } from '../logic/useOtherModules';
import { ResultSection } from './ResultSection';
import { Suggestions } from './Suggestions';

/** Results from care at home, from partners and from pages, shown besides doctors and products. */
export function OtherModuleResults({ term, result: { groups } }: { term: string; result: Found }) {
  const search = useGlobalSearch({ referrerPage: 'TeleSearchView' }, term);
  return groups.map(group => (
    <ResultSection
      key={group.moduleType}
      title={group.displayText}
      moreCount={getSearchModule(group.moduleType) ? 'all' : 0}
      showAll={() => search.viewAll(groups, group.moduleType)}
    >
      <View style={styles.rows}>
        <Suggestions group={group} text={term.trim()} open={search.openSuggestion} />
      </View>
    </ResultSection>
  ));
}

// The lines between the rows reach the edges of the screen.
const styles = StyleSheet.create({ rows: { marginHorizontal: -16 } });
