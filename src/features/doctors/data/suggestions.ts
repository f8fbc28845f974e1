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

type Kind = [type: SuggestionRow['type'], toRow: (suggestion: Suggestion) => Partial<SuggestionRow>];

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

/** The rows of a suggestion list: specialities first, then doctors, then clinics. */
export const getUpdatedSearchDataForConsultADoctor = (suggestions: Suggestion[]): SuggestionRow[] =>
  Object.entries(kinds).flatMap(([category, [type, toRow]]) =>
    suggestions
      .filter(({ categoryName }) => categoryName === category)
      .map(suggestion => ({ ...suggestion, type, ...toRow(suggestion) }) as SuggestionRow),
  );
