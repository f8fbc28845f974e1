import type { LocalizedText } from '../refusals.ts';

interface Page {
  title: LocalizedText;
  description?: LocalizedText;
  questions: {
    type: string;
    title?: LocalizedText;
    description?: LocalizedText;
    options?: LocalizedText[];
  }[];
}

export const firstPage: Page = {
  title: { en: 'Would you recommend us?', ar: 'هل توصي بنا؟' },
  description: {
    en: 'How likely are you to tell friends or family about us?',
    ar: 'ما مدى احتمال أن تنصح بنا أصدقاءك أو عائلتك؟',
  },
  questions: [{ type: 'NUMBER' }],
};

/** The page that follows a rating, from the lowest to the highest. `upTo` is the highest rating for the page. */
export const followUps: readonly { upTo: number; page: Page }[] = [
  {
    upTo: 6,
    page: {
      title: { en: 'We’re sorry to hear that', ar: 'يؤسفنا ذلك' },
      questions: [
        {
          type: 'MULTI_SELECT',
          title: { en: 'What should we do better?', ar: 'ما الذي علينا تحسينه؟' },
          options: [
            { en: 'Finding a time', ar: 'إيجاد موعد مناسب' },
            { en: 'Booking', ar: 'خطوات الحجز' },
            { en: 'The price', ar: 'السعر' },
          ],
        },
        { type: 'TEXT', title: { en: 'Tell us more', ar: 'أخبرنا بالمزيد' } },
      ],
    },
  },
  {
    upTo: 8,
    page: {
      title: { en: 'What would make it a 10?', ar: 'ما الذي ينقصنا لنستحق 10؟' },
      questions: [{ type: 'STAR', title: { en: 'How easy was booking?', ar: 'ما مدى سهولة الحجز؟' } }],
    },
  },
  {
    upTo: 10,
    page: {
      title: { en: 'App store', ar: 'متجر التطبيقات' },
      questions: [
        {
          type: 'APP_STORE_RATING',
          title: { en: 'Thank you!', ar: 'شكرًا لك!' },
          description: {
            en: 'Would you like to rate us in the app store?',
            ar: 'هل ترغب في تقييمنا في متجر التطبيقات؟',
          },
        },
      ],
    },
  },
];
