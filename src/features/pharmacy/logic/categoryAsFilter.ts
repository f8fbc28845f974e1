import type { ProductListParams } from './productSource';

const FILTER = 'categoryPath:';

interface Given extends ProductListParams {
  item?: ProductListParams['item'] & { categoryPath?: string | null };
}

/** Pages outside this repository name the category in which words are searched for apart from other filters. */
export function categoryAsFilter(given: Given): ProductListParams {
  const { categoryPath, ...item } = given.item ?? {};
  if (!categoryPath) return given;
  const path = categoryPath.replace(FILTER, '');
  // A list of a category needs no filter for it.
  const isSearch = item.isFromAutoSuggestionClick || !item.categoryId;
  const q = given.q ?? item.q;
  return { ...given, item, ...(path && isSearch && !q && { q: FILTER + path }) };
}
