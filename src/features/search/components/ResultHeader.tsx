import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { countSelectedValues } from '@/components/filters/facets';
import { FilterButton } from '@/components/filters/FilterButton';
import { FilterText } from '@/components/filters/FilterText';
import { resultKinds, totalOf, type ResultKind } from '../logic/resultKinds';
import type { Results } from '../logic/useResults';

const { DOCTOR_FILTER, FACILITY_FILTER, FILTER_HEADER } = AutomationIds.SEARCH_SCREEN;
const kindIds: Partial<Record<ResultKind, string>> = { doctors: DOCTOR_FILTER, facilities: FACILITY_FILTER };

/** The filters are for doctors: seen alone, or with all other kinds. */
const narrowsDoctors = (kinds: readonly ResultKind[]) =>
  [0, resultKinds.length].includes(kinds.length) || kinds.join() === 'doctors';

/** What of the results one wants to see: their kinds, and the way to the filters, which narrow doctors. */
export function ResultHeader({ results, openFilters }: { results: Results; openFilters: () => void }) {
  const t = useText();
  const { result, kinds, facets, choose } = results;
  const chosen = countSelectedValues(facets);
  const flip = (kind: ResultKind) =>
    choose(kinds.includes(kind) ? kinds.filter(other => other !== kind) : [...kinds, kind]);
  return (
    <View style={styles.row} {...renderAutomationIDs(FILTER_HEADER)}>
      {resultKinds
        .filter(kind => result && totalOf(result, kind) > 0)
        .map(kind => (
          <FilterText
            key={kind}
            label={t(`TeleSearch.${kind}`)}
            isSelected={kinds.includes(kind)}
            onPress={() => flip(kind)}
            automation={kindIds[kind]}
          />
        ))}
      {/* What is chosen can always be let go. */}
      {(chosen > 0 || narrowsDoctors(kinds)) && facets.length > 0 && (
        <FilterButton selectedCount={chosen} onPress={openFilters} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8 },
});
