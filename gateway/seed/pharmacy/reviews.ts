/*
 * Supplies made-up reviews as plain data in two independent lists, one of first names and one of
 * ratings with texts in both languages. The lists differ in length, eight names and seven reviews,
 * so an index that is valid in one may be past the end of the other. Three of the reviews have
 * only a title, so whoever shows them must cope with a missing text. The stars add up to 28, an
 * average of exactly 4, which changes with any review that is added or removed.
 */
import type { LocalizedText } from '../../refusals.ts';

/**
 * Only the first name is kept, in both languages, and nothing here ties a name to a particular
 * review.
 */
export const reviewers: LocalizedText[] = [
  { en: 'Huda', ar: 'هدى' },
  { en: 'Rashid', ar: 'راشد' },
  { en: 'Mariam', ar: 'مريم' },
  { en: 'Omar', ar: 'عمر' },
  { en: 'Anita', ar: 'أنيتا' },
  { en: 'Yousef', ar: 'يوسف' },
  { en: 'Layla', ar: 'ليلى' },
  { en: 'Daniel', ar: 'دانيال' },
];

/** These reviews are used for nearly all products. */
export const sampleReviews: { stars: number; title: LocalizedText; text?: LocalizedText }[] = [
  {
    stars: 5,
    title: { en: 'Does what it says', ar: 'يؤدي ما يعد به' },
    text: {
      en: 'I have bought it three times now. It came the same day, well packed, and lasts longer than I thought.',
      ar: 'اشتريته ثلاث مرات حتى الآن. وصل في اليوم نفسه بتغليف جيد، ويدوم أكثر مما توقعت.',
    },
  },
  { stars: 5, title: { en: 'The whole family uses it', ar: 'تستخدمه العائلة كلها' } },
  {
    stars: 4,
    title: { en: 'Good, a little dear', ar: 'جيد، لكنه غالٍ قليلًا' },
    text: {
      en: 'No complaints about the product. I wait for an offer and then take two.',
      ar: 'لا ملاحظات على المنتج. أنتظر العرض ثم أشتري اثنين.',
    },
  },
  {
    stars: 4,
    title: { en: 'Pleasant to use', ar: 'استخدامه مريح' },
    text: {
      en: 'Just as in the shop, without the way there.',
      ar: 'كما في الصيدلية تمامًا، دون عناء الذهاب.',
    },
  },
  {
    stars: 3,
    title: { en: 'All right', ar: 'لا بأس به' },
    text: {
      en: 'It works, but the pack is hard to open and the print is very small. I had to ask my daughter to read the instructions to me, and then we found them on the page here, in large letters.',
      ar: 'مفعوله جيد، لكن العبوة صعبة الفتح والكتابة صغيرة جدًا. طلبت من ابنتي أن تقرأ لي التعليمات، ثم وجدناها في الصفحة هنا بخط كبير.',
    },
  },
  { stars: 2, title: { en: 'Not for me', ar: 'لم يناسبني' } },
  { stars: 5, title: { en: 'Again and again', ar: 'سأشتريه دائمًا' } },
];
