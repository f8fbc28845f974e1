import type { LocalizedText } from '../refusals.ts';
import type { Sign } from './pages/pictures.ts';

export interface Article {
  /** Of the content service. */
  page: string;
  icon: Sign;
  minutes: number;
  title: LocalizedText;
}

/** What stands below the readings of blood fats. */
export const bloodFats: readonly Article[] = [
  {
    title: { en: 'What keeps a heart healthy', ar: 'ما الذي يحافظ على صحة القلب' },
    icon: 'heart-pulse',
    page: 'heart',
    minutes: 3,
  },
];
