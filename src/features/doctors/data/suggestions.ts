import { getLocalizedText } from '@/base/texts/text';

/** What the server suggests for a typed text. */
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

/** In a list of their own, suggestions don't say what they are. */
type Named = Omit<Suggestion, 'categoryName'>;
type SearchLists = Partial<Record<'specialityList' | 'doctorList' | 'hospitalList', readonly Named[]>>;

type Kind = [type: SuggestionRow['type'], toRow: (suggestion: Named) => Partial<SuggestionRow>];

/** In the order in which they are shown. */
const kinds: Record<string, Kind> = {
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

const rowsOf = (category: string, suggestions: readonly Named[] = []) => {
  const [type, toRow] = kinds[category]!;
  return suggestions.map(suggestion => ({ ...suggestion, type, ...toRow(suggestion) }) as SuggestionRow);
};

/** The rows of a suggestion list: specialities first, then doctors, then clinics. */
export const getUpdatedSearchDataForConsultADoctor = (suggestions: Suggestion[]): SuggestionRow[] =>
  Object.keys(kinds).flatMap(category =>
    rowsOf(
      category,
      suggestions.filter(({ categoryName }) => categoryName === category),
    ),
  );

/** @public The same rows, of three lists. Only the word for the specialities is another. */
export const getUpdatedSearchData = ({ specialityList, doctorList, hospitalList }: SearchLists) => [
  ...rowsOf('Specialities', specialityList).map(row => ({
    ...row,
    title: getLocalizedText('Suggestions.inSpecialities', { name: row.name }),
  })),
  ...rowsOf('Doctors', doctorList),
  ...rowsOf('Facilities', hospitalList),
];
