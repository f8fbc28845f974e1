import type { SearchResult } from '@/features/doctors/data/search';

/** The kinds of results that the user can view separately. */
export const resultKinds = ['doctors', 'facilities', 'packages'] as const;
export type ResultKind = (typeof resultKinds)[number];

/** The service may send the number as a text. */
export const getTotal = (result: SearchResult, kind: ResultKind | 'specialities') =>
  Number(result[kind]?.totalItems ?? 0);

const FEW_RESULTS = 3;

/** Selects a kind automatically if there are only a few results, all of this kind. */
export function getPreselectedKinds(result: SearchResult): ResultKind[] {
  const kindsWithResults = resultKinds.filter(kind => getTotal(result, kind) > 0);
  const isOnly =
    kindsWithResults.length === 1 &&
    !Number(result.specialities?.resultSize ?? 0) &&
    getTotal(result, kindsWithResults[0]!) < FEW_RESULTS;
  return isOnly ? kindsWithResults : [];
}

/** Returns the number of results of the selected kinds. Specialities count only if no kind is selected. */
export const countResults = (result: SearchResult, selectedKinds: readonly ResultKind[]) =>
  (selectedKinds.length ? selectedKinds : ([...resultKinds, 'specialities'] as const))
    .map(kind => getTotal(result, kind))
    .reduce((sum, total) => sum + total, 0);
