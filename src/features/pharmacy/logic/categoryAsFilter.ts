import type { ProductListParams } from './productSource';

const FILTER = 'categoryPath:';

interface ParamsWithCategoryPath extends ProductListParams {
  item?: ProductListParams['item'] & { categoryPath?: string | null };
}

/**
 * Pages outside this repository pass the category of a search separately from the other filters. Moves this category to
 * the filters.
 */
export function categoryAsFilter(params: ParamsWithCategoryPath): ProductListParams {
  const { categoryPath, ...item } = params.item ?? {};
  if (!categoryPath) return params;
  const path = categoryPath.replace(FILTER, '');
  // The list of a category needs no filter for the category.
  const isSearch = item.isFromAutoSuggestionClick || !item.categoryId;
  const q = params.q ?? item.q;
  return { ...params, item, ...(path && isSearch && !q && { q: FILTER + path }) };
}
