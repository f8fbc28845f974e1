import type { HomecareSuggestion } from '../data/services';
import type { ServiceDetailsParams, ServiceListParams } from '../params';

type Target = ['ServiceDetails', ServiceDetailsParams] | ['ServiceAndPackageList', ServiceListParams];

/** The screen that a suggestion opens: a service, a category, or all services that match the typed text. */
export function suggestionRoute(
  { id, name, categoryName, matching }: HomecareSuggestion,
  typedText: string,
): Target {
  if (id) return ['ServiceDetails', { title: name ?? '', HISId: id, search: typedText }];
  if (categoryName)
    return [
      'ServiceAndPackageList',
      { categoryId: categoryName, headerTitle: categoryName, title: categoryName },
    ];
  return ['ServiceAndPackageList', { search: matching || typedText, fromGlobalSearch: true }];
}
