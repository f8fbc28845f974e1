import type { HomecareSuggestion } from '../data/services';
import type { ServiceDetailsParams, ServiceListParams } from '../params';

type Target = ['ServiceDetails', ServiceDetailsParams] | ['ServiceAndPackageList', ServiceListParams];

/** Where a suggestion leads: to the page of a service, to a category, or to all that fits the words. */
export function suggestionRoute(
  { id, name, categoryName, matching }: HomecareSuggestion,
  typed: string,
): Target {
  if (id) return ['ServiceDetails', { title: name ?? '', HISId: id, search: typed }];
  if (categoryName)
    return [
      'ServiceAndPackageList',
      { categoryId: categoryName, headerTitle: categoryName, title: categoryName },
    ];
  return ['ServiceAndPackageList', { search: matching || typed, fromGlobalSearch: true }];
}
