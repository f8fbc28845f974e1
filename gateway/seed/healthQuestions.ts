import { DONT_KNOW, STATIC_NAME } from '../../src/base/constants/health.ts';
import type { LocalizedText } from '../refusals.ts';
import type { IconName } from './pages/pictures.ts';

/** A field with "Ar" behind its name is its twin in Arabic. Answers are stored by `text`, whatever the language. */
interface Option {
  text: string;
  textAr: string;
  subValues?: string | string[];
  subValuesAr?: string[];
  imageURL?: string;
}
interface Question {
  name: string;
  /** A word for the header. */
  key?: string;
  keyAr?: string;
  title?: string;
  titleAr?: string;
  description?: string;
  descriptionAr?: string;
  ctaText?: string;
  ctaTextAr?: string;
  url?: string;
  values?: Option[];
}

const sign = (icon: IconName) => `{origin}/static/signs/${icon}.svg`;
const option = (text: string, textAr: string, icon?: IconName): Option => ({
  text,
  textAr,
  ...(icon && { imageURL: sign(icon) }),
});
type Pair = [en: string, ar: string];
const category = (text: string, textAr: string, icon: IconName, pairs: Pair[]): Option => ({
  ...option(text, textAr, icon),
  subValues: pairs.map(([en]) => en),
  subValuesAr: pairs.map(([, ar]) => ar),
});

const { FD_ALLERGY, MD_ALLERGY, OA_ALLERGY } = STATIC_NAME;
const allergies = [
  category(FD_ALLERGY, 'الطعام', 'apple', [
    ['Peanuts', 'الفول السوداني'],
    ['Tree nuts', 'المكسرات'],
    ['Milk', 'الحليب'],
    ['Eggs', 'البيض'],
    ['Wheat', 'القمح'],
    ['Fish', 'السمك'],
    ['Shellfish', 'المحار والقشريات'],
    ['Sesame', 'السمسم'],
  ]),
  category(MD_ALLERGY, 'الأدوية', 'pill', [
    ['Penicillin', 'البنسلين'],
    ['Sulfa medicines', 'أدوية السلفا'],
    ['Aspirin', 'الأسبرين'],
    ['Ibuprofen', 'الإيبوبروفين'],
  ]),
  category(OA_ALLERGY, 'أخرى', 'flower', [
    ['Dust', 'الغبار'],
    ['Pollen', 'حبوب اللقاح'],
    ['Cats and dogs', 'القطط والكلاب'],
    ['Insect stings', 'لسعات الحشرات'],
    ['Latex', 'اللاتكس'],
  ]),
];

/** What patients are asked about their health, and the page that begins it. "{origin}" is the gateway's address. */
const healthQuestions: Question[] = [
  {
    name: STATIC_NAME.GET_STARTED,
    key: 'Health profile',
    keyAr: 'الملف الصحي',
    title: 'Your health at a glance',
    titleAr: 'صحتك في لمحة',
    description: 'Answer a few questions, and your doctor knows what matters before you meet.',
    descriptionAr: 'أجب عن بضعة أسئلة ليعرف طبيبك ما يهمه قبل أن تلتقيا.',
    ctaText: 'Start',
    ctaTextAr: 'ابدأ',
    url: sign('heart-pulse'),
  },
  {
    name: STATIC_NAME.HEIGHT,
    key: 'Height',
    keyAr: 'الطول',
    title: 'How tall are you?',
    titleAr: 'كم طولك؟',
    description: 'Together with your weight it gives your body mass index.',
    descriptionAr: 'به وبوزنك نحسب مؤشر كتلة جسمك.',
  },
  {
    name: STATIC_NAME.WEIGHT,
    key: 'Weight',
    keyAr: 'الوزن',
    title: 'How much do you weigh?',
    titleAr: 'كم وزنك؟',
    description: 'You can add newer weights at any time.',
    descriptionAr: 'يمكنك تحديث وزنك في أي وقت.',
  },
  {
    name: STATIC_NAME.BG_TYPE,
    key: 'Blood group',
    keyAr: 'فصيلة الدم',
    title: 'What is your blood group?',
    titleAr: 'ما فصيلة دمك؟',
    description: 'In an emergency it saves time.',
    descriptionAr: 'معرفتها توفّر الوقت في الحالات الطارئة.',
    values: [...['A', 'B', 'AB', 'O'].map(group => option(group, group)), option(DONT_KNOW, 'لا أعرف')],
  },
  {
    name: STATIC_NAME.BG_RH_FACTOR,
    values: [
      { ...option('Positive (+)', 'موجب (+)'), subValues: '+' },
      { ...option('Negative (−)', 'سالب (−)'), subValues: '-' },
      { ...option(DONT_KNOW, 'لا أعرف'), subValues: DONT_KNOW },
    ],
  },
  {
    name: STATIC_NAME.RFs,
    key: 'Risk factors',
    keyAr: 'عوامل الخطر',
    title: 'Does any of this apply to you?',
    titleAr: 'هل ينطبق عليك شيء من هذا؟',
    description: 'Choose all that apply.',
    descriptionAr: 'اختر كل ما ينطبق عليك.',
    values: [
      option('Diabetes', 'السكري', 'droplet'),
      option('High blood pressure', 'ارتفاع ضغط الدم', 'gauge'),
      option('High cholesterol', 'ارتفاع الكوليسترول', 'test-tube'),
      option('Heart disease', 'أمراض القلب', 'heart-pulse'),
      option('Asthma', 'الربو', 'wind'),
      option('Smoking', 'التدخين', 'cigarette'),
      option(STATIC_NAME.PAST_SURGERIES, 'عمليات سابقة', 'bandage'),
      option(STATIC_NAME.OTHER_FACTORS, 'أخرى', 'activity'),
    ],
  },
  { name: STATIC_NAME.NO_RISK, url: sign('shield-check') },
  {
    name: STATIC_NAME.ALLERGIES,
    key: 'Allergies',
    keyAr: 'الحساسية',
    title: 'Are you allergic to anything?',
    titleAr: 'هل لديك حساسية من شيء؟',
    description: 'Your doctors and pharmacists look here before they give you anything.',
    descriptionAr: 'يراجعها أطباؤك والصيادلة قبل أن يصفوا لك أي شيء.',
    values: allergies,
  },
  { name: STATIC_NAME.NO_ALLERGY, url: sign('circle-check') },
  {
    name: STATIC_NAME.ALLERGY_DISABLED,
    values: allergies.map(({ text, textAr, imageURL }) => ({
      text: `${text} Disabled`,
      textAr,
      imageURL: imageURL!.replace('.svg', '.grey.svg'),
    })),
  },
];

const said = ['key', 'title', 'description', 'ctaText'] as const;

/** What is said of a question comes in the language that was asked for; what there is to choose, in both. */
export const getHealthQuestions = (say: (words: LocalizedText) => string) =>
  healthQuestions.map(question => {
    const words = said.map(field => [
      field,
      say({ en: question[field] ?? '', ar: question[`${field}Ar`] ?? '' }),
    ]);
    return { ...question, ...Object.fromEntries(words) };
  });
