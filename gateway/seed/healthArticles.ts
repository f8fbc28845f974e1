import type { LocalizedText } from '../refusals.ts';
import type { IconName } from './pages/pictures.ts';

export interface Article {
  /** The slug of the article's page in the content service. */
  page: string;
  icon: IconName;
  minutes: number;
  title: LocalizedText;
}

/** The articles below the readings of blood fats. */
export const lipidArticles: readonly Article[] = [
  {
    title: { en: 'What keeps a heart healthy', ar: 'ما الذي يحافظ على صحة القلب' },
    icon: 'heart-pulse',
    page: 'heart',
    minutes: 3,
  },
];
