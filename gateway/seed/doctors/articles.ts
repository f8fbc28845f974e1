import { teal } from '../../../src/base/theme/ramps.ts';
import type { VisitorCall } from '../../doors.ts';
import type { Article } from '../healthArticles.ts';
import type { Doctor } from './doctors.ts';

/** What some doctors have written, by their speciality; each is a page of the content service. */
const articles: Partial<Record<string, Article>> = {
  Cardiology: {
    page: 'heart',
    icon: 'heart-pulse',
    minutes: 3,
    title: { en: 'What keeps a heart healthy', ar: 'ما الذي يحافظ على صحة القلب' },
  },
  Pediatrics: {
    page: 'children',
    icon: 'baby',
    minutes: 2,
    title: { en: 'When a child has a fever', ar: 'حين ترتفع حرارة الطفل' },
  },
};

export function articlesOf({ say, url }: VisitorCall, { speciality, name }: Doctor) {
  const article = articles[speciality.en];
  if (!article) return undefined;
  return {
    title: say({ en: 'Good to read', ar: 'مقالات مفيدة' }),
    bgColor: teal._50,
    blogs: [
      {
        title: say(article.title),
        imageMobile: `${url.origin}/static/tiles/${article.icon}.green.svg`,
        linkMobile: `onevelmo://core/lp/${article.page}`,
        blogCategory: say(speciality),
        blogDurationTime: article.minutes,
        authorName: say(name),
        order: 1,
      },
    ],
  };
}
