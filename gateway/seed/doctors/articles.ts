import { teal } from '../../../src/base/theme/colors.ts';
import type { VisitorCall } from '../../routers.ts';
import type { Article } from '../healthArticles.ts';
import type { Doctor } from './doctors.ts';

/** Articles by doctors of some specialities. Each is a page of the content service. */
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
    title: { en: 'Which vaccinations children need', ar: 'التطعيمات التي يحتاجها الأطفال' },
  },
};

export function articlesOf({ translate, url }: VisitorCall, { speciality, name }: Doctor) {
  const article = articles[speciality.en];
  if (!article) return undefined;
  return {
    title: translate({ en: 'Good to read', ar: 'مقالات مفيدة' }),
    bgColor: teal._50,
    blogs: [
      {
        title: translate(article.title),
        imageMobile: `${url.origin}/static/tiles/${article.icon}.green.svg`,
        linkMobile: `onevelmo://core/lp/${article.page}`,
        blogCategory: translate(speciality),
        blogDurationTime: article.minutes,
        authorName: translate(name),
        order: 1,
      },
    ],
  };
}
