/** The questions for patients after a visit at home. */
export const careQuestions = [
  {
    id: 'care-1',
    type: 'star',
    maxValue: '5',
    question: { en: 'How was your visit?', ar: 'كيف كانت زيارتك؟' },
  },
  {
    id: 'care-2',
    type: 'star',
    maxValue: '5',
    question: { en: 'How was the person who came?', ar: 'كيف تقيّم من زارك؟' },
  },
  {
    id: 'care-3',
    type: 'text',
    maxValue: '250',
    question: { en: 'What can we do better?', ar: 'ما الذي يمكننا تحسينه؟' },
  },
];
