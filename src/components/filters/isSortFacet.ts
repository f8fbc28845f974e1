import { getLocalizedText } from '@/base/texts/text';

/** Whether a facet contains the sort orders, by its key or its name. */
export const isSortFacet = ({ key, name }: { key: string; name: string }) =>
  key === 'sort' || name.toLowerCase() === getLocalizedText('DoctorFilter.txtSortBy').toLowerCase();
