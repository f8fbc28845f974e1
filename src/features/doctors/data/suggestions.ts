import { getLocalizedText } from '@/base/texts/text';

/** A suggestion of the server for a typed text. */
export interface Suggestion {
  /** "Specialities", "Doctors" or "Facilities"; others aren't shown. */
  categoryName: string;
  id: string;
  name: string;
  specialization?: string;
  hospitalType?: string;
}

export interface SuggestionRow extends Suggestion {
  type: 'speciality' | 'practitioner' | 'facility';
  title: string;
  subTitle?: string;
}

/** In separate lists, suggestions don't contain their category. */
type SuggestionInList = Omit<Suggestion, 'categoryName'>;
type SearchLists = Partial<
  Record<'specialityList' | 'doctorList' | 'hospitalList', readonly SuggestionInList[]>
>;

type Category = [
  type: SuggestionRow['type'],
  toRow: (suggestion: SuggestionInList) => Partial<SuggestionRow>,
];

/** In the order in which they are shown. */
const categories: Record<string, Category> = {
  Specialities: [
    'speciality',
    ({ name }) => ({ title: getLocalizedText('Suggestions.speciality', { name }) }),
  ],
  Doctors: [
    'practitioner',
    ({ name, specialization }) => ({
      title: getLocalizedText('Suggestions.doctor', { name }),
      subTitle: specialization,
    }),
  ],
  Facilities: ['facility', ({ name, hospitalType }) => ({ title: name, subTitle: hospitalType })],
};

const toRows = (category: string, suggestions: readonly SuggestionInList[] = []) => {
  const [type, toRow] = categories[category]!;
  return suggestions.map(suggestion => ({ ...suggestion, type, ...toRow(suggestion) }) as SuggestionRow);
};

/** The rows of a suggestion list: specialities first, then doctors, then clinics. */
export const getUpdatedSearchDataForConsultADoctor = (suggestions: Suggestion[]): SuggestionRow[] =>
  Object.keys(categories).flatMap(category =>
    toRows(
      category,
      suggestions.filter(({ categoryName }) => categoryName === category),
    ),
  );

/**
 * The rows of a suggestion list, from three separate lists. Only the titles of the specialities are worded differently.
 * @public
 */
export const getUpdatedSearchData = ({ specialityList, doctorList, hospitalList }: SearchLists) => [
  ...toRows('Specialities', specialityList).map(row => ({
    ...row,
    title: getLocalizedText('Suggestions.inSpecialities', { name: row.name }),
  })),
  ...toRows('Doctors', doctorList),
  ...toRows('Facilities', hospitalList),
];
