import type { LocalizedText } from '../refusals.ts';
import type { TileName } from './pages/pictures.ts';

/** The points that some patients have from the start. */
export const collectedPoints: Record<string, number> = {
  '9715010000000': 420,
  '9715010000070': 1250,
  '9715010000300': 80,
  '9715010000400': 640,
};

/** Members with another e-mail address in the points programme than in their account. The programme asks for it. */
export const memberEmails: Record<string, string> = { '9715010000400': 'hamad@example.com' };

/** The members whom the app asks to secure their points immediately after the sign-in. */
export const invitedMembers = ['9715010000400'];

export const coupons: { name: LocalizedText; text: LocalizedText; icon: TileName; days: number }[] = [
  {
    name: { en: '20% off vitamins', ar: 'خصم 20% على الفيتامينات' },
    text: { en: 'For everything of our own brand.', ar: 'على جميع منتجات علامتنا التجارية.' },
    icon: 'pill.green',
    days: 30,
  },
  {
    name: { en: 'Free delivery', ar: 'توصيل مجاني' },
    text: { en: 'With your next order from the pharmacy.', ar: 'مع طلبك القادم من الصيدلية.' },
    icon: 'truck.gold',
    days: 60,
  },
];

/** The questions that earn extra points. All of them have to be answered. */
export const secureQuestions: {
  question: LocalizedText;
  message?: LocalizedText;
  type: 'radio' | 'checkbox';
  options: LocalizedText[];
}[] = [
  {
    question: { en: 'How often do you buy at a pharmacy?', ar: 'كم مرة تشتري من الصيدلية؟' },
    type: 'radio',
    options: [
      { en: 'Every week', ar: 'كل أسبوع' },
      { en: 'Every month', ar: 'كل شهر' },
      { en: 'Less often', ar: 'أقل من ذلك' },
    ],
  },
  {
    question: { en: 'What are you interested in?', ar: 'ما الذي يهمّك؟' },
    message: { en: 'Choose all that interest you.', ar: 'اختر كل ما يهمّك.' },
    type: 'checkbox',
    options: [
      { en: 'Nutrition', ar: 'التغذية' },
      { en: 'Sports', ar: 'الرياضة' },
      { en: 'Children', ar: 'الأطفال' },
      { en: 'Skin care', ar: 'العناية بالبشرة' },
    ],
  },
];
export const POINTS_FOR_ANSWERS = 200;

export const benefits: LocalizedText[] = [
  { en: 'A point for every ten dirhams', ar: 'نقطة لكل عشرة دراهم' },
  { en: 'Offers for members only', ar: 'عروض للأعضاء فقط' },
  { en: 'Ten points are worth one dirham', ar: 'كل عشر نقاط تساوي درهمًا واحدًا' },
];

/** What the inviting and the invited user get. */
export const rewards = { referrerAmount: 25, referredAmount: 50 };

/** The referral codes that exist from the start. */
export const referralCodes: Record<string, string> = {
  '9715010000400': 'HAMAD50',
  '9715010000070': 'KHALID70',
};
/** The maximum number of friends who can use a code. */
export const MAX_FRIENDS = 25;

const firstNames = ['Amna', 'Bilal', 'Dana', 'Eman', 'Faris'];
const lastNames = ['Saleh', 'Iqbal', 'Mansour', 'Thomas', 'Younes'];
export const friends: Record<string, { name: string; mobile: string; status: string; days: number }[]> = {
  // This code has reached the maximum number of friends, so nobody else can use it.
  KHALID70: Array.from({ length: MAX_FRIENDS }, (_, index) => ({
    name: `${firstNames[index % 5]} ${lastNames[Math.floor(index / 5)]}`,
    mobile: `+971-5098765${10 + index}`,
    status: index < 2 ? 'SUCCESSFUL' : index < 18 ? 'REDEEMED' : 'EXPIRED',
    days: 10 + index * 9,
  })),
  HAMAD50: [
    { name: 'Maha Saeed', mobile: '+971-501234511', status: 'PENDING', days: 2 },
    { name: 'Tariq Aziz', mobile: '+971-501234522', status: 'SUCCESSFUL', days: 20 },
    { name: 'Lina Farah', mobile: '+971-501234533', status: 'REDEEMED', days: 70 },
    { name: 'Ravi Menon', mobile: '+971-501234544', status: 'EXPIRED', days: 200 },
  ],
};
