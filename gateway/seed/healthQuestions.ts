import { DONT_KNOW, STATIC_NAME } from '../../src/base/constants/health.ts';
import type { LocalizedText } from '../refusals.ts';
import type { IconName } from './pages/pictures.ts';

/** Fields that end in "Ar" contain the Arabic texts. Answers are stored as `text` in every language. */
interface Option {
  text: string;
  textAr: string;
  subValues?: string | string[];
  subValuesAr?: string[];
  imageURL?: string;
}
interface Question {
  name: string;
  /** The title in the header. */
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

const getIconUrl = (icon: IconName) => `{origin}/static/signs/${icon}.svg`;
const option = (text: string, textAr: string, icon?: IconName): Option => ({
  text,
  textAr,
  ...(icon && { imageURL: getIconUrl(icon) }),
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

/**
 * The questions about a patient's health, after a first page that introduces them. "{origin}" is replaced with the
 * gateway's URL.
 */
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
    url: '{origin}/static/tiles/heart-pulse.green.rounded.svg',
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
  { name: STATIC_NAME.NO_RISK, url: getIconUrl('shield-check') },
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
  { name: STATIC_NAME.NO_ALLERGY, url: getIconUrl('circle-check') },
  {
    name: STATIC_NAME.ALLERGY_DISABLED,
    values: allergies.map(({ text, textAr, imageURL }) => ({
      text: `${text} Disabled`,
      textAr,
      imageURL: imageURL!.replace('.svg', '.grey.svg'),
    })),
  },
];

const translatedFields = ['key', 'title', 'description', 'ctaText'] as const;

/** The questions in the requested language, with the options in both languages. */
export const getHealthQuestions = (translate: (text: LocalizedText) => string) =>
  healthQuestions.map(question => {
    const translations = translatedFields.map(field => [
      field,
      translate({ en: question[field] ?? '', ar: question[`${field}Ar`] ?? '' }),
    ]);
    return { ...question, ...Object.fromEntries(translations) };
  });
