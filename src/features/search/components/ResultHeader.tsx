/*
 * Renders a wrapping row with one toggle for each kind that has results, followed by a button that
 * opens the filters. The component keeps no state of its own: it reads the result, the selected
 * kinds and the facets from `results`, and a press on a toggle sends the whole new selection to
 * `selectKinds`. Until a result exists, there are no toggles.
 */
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { countSelectedValues } from '@/components/filters/facets';
import { FilterButton } from '@/components/filters/FilterButton';
import { FilterText } from '@/components/filters/FilterText';
import { resultKinds, getTotal, type ResultKind } from '../logic/resultKinds';
import type { Results } from '../logic/useResults';

const { DOCTOR_FILTER, FACILITY_FILTER, FILTER_HEADER } = AutomationIds.SEARCH_SCREEN;
/**
 * Packages have no entry, so their toggle gets `undefined` as its automation id.
 */
const kindIds: Partial<Record<ResultKind, string>> = { doctors: DOCTOR_FILTER, facilities: FACILITY_FILTER };

/** Filters apply only to doctors, so they are offered if only doctors or all kinds are visible. */
const canFilterDoctors = (kinds: readonly ResultKind[]) =>
  [0, resultKinds.length].includes(kinds.length) || kinds.join() === 'doctors';

/** Lets the user select the kinds of results, and open the filters for doctors. */
export function ResultHeader({ results, openFilters }: { results: Results; openFilters: () => void }) {
  const t = useText();
  const { result, kinds, facets, selectKinds } = results;
  // With a count above 0 the button stays even if only facilities are selected, as long as there
  // are facets.
  const filterCount = countSelectedValues(facets);
  // Builds a new array and leaves `kinds` unchanged. From `['doctors']`, a press on facilities
  // gives `['doctors', 'facilities']`, and a press on doctors then leaves `['facilities']`.
  // Deselecting the last kind gives `[]`, which makes all kinds visible.
  const toggleKind = (kind: ResultKind) =>
    selectKinds(kinds.includes(kind) ? kinds.filter(other => other !== kind) : [...kinds, kind]);
  return (
    <View style={styles.row} {...renderAutomationIDs(FILTER_HEADER)}>
      {resultKinds
        .filter(kind => result && getTotal(result, kind) > 0)
        .map(kind => (
          <FilterText
            key={kind}
            label={t(`TeleSearch.${kind}`)}
            isSelected={kinds.includes(kind)}
            onPress={() => toggleKind(kind)}
            automation={kindIds[kind]}
          />
        ))}
      {/* Active filters can always be removed. */}
      {(filterCount > 0 || canFilterDoctors(kinds)) && facets.length > 0 && (
        <FilterButton selectedCount={filterCount} onPress={openFilters} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8 },
});
