import type { SearchResult } from '@/features/doctors/data/search';

/** The kinds of result that one can look at alone. */
export const resultKinds = ['doctors', 'facilities', 'packages'] as const;
export type ResultKind = (typeof resultKinds)[number];

export const totalOf = (result: SearchResult, kind: ResultKind | 'specialities') =>
  result[kind]?.totalItems ?? 0;

const FEW = 3;

/** The kind that is chosen by itself: a search has found nothing else, and little of it. */
export function onlyKind(result: SearchResult): ResultKind[] {
  const found = resultKinds.filter(kind => totalOf(result, kind) > 0);
  const isOnly = found.length === 1 && !result.specialities?.resultSize && totalOf(result, found[0]!) < FEW;
  return isOnly ? found : [];
}

/** How many results there are of the chosen kinds. Specialities count as long as none is chosen. */
export const countResults = (result: SearchResult, chosen: readonly ResultKind[]) =>
  (chosen.length ? chosen : ([...resultKinds, 'specialities'] as const))
    .map(kind => totalOf(result, kind))
    .reduce((sum, total) => sum + total, 0);
