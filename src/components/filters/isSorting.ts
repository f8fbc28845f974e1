import { getLocalizedText } from '@/base/texts/text';

/** Whether a facet says in which order the list stands, by its key or its name. */
export const isSorting = ({ key, name }: { key: string; name: string }) =>
  key === 'sort' || name.toLowerCase() === getLocalizedText('DoctorFilter.txtSortBy').toLowerCase();
