/*
 * Holds the longer texts of the heart and children pages, which pages.ts passes to its cards and
 * htmlBlock helpers. Everything is constant and in both languages, so a change to one language
 * needs the same change in the other.
 */
import type { LocalizedText } from '../../refusals.ts';
import type { Card } from './blocks.ts';

/**
 * Shared by a card on each of the two pages. The last part is the slug of the doctors' page in
 * pages.ts.
 */
const DOCTORS = 'core/lp/teleconsultation';
/**
 * The label that belongs to the link above. Cards that use one use the other too.
 */
const toDoctors = { en: 'See our doctors', ar: 'تعرّف على أطبائنا' };

/**
 * The banner names the picture of a card. The second card leads to the page about children, so it
 * has its own label and link instead of the shared pair.
 */
export const heartCards: Card[] = [
  {
    banner: 'pressure',
    title: { en: 'Know your numbers', ar: 'اعرف مؤشراتك الصحية' },
    description: {
      en: 'Blood pressure, cholesterol and blood sugar say a lot about your heart. One short visit is enough to check them.',
      ar: 'ضغط الدم والكوليسترول وسكر الدم مؤشرات مهمة على صحة قلبك. زيارة قصيرة واحدة تكفي لفحصها.',
    },
    button: toDoctors,
    link: DOCTORS,
  },
  {
    banner: 'children',
    title: { en: 'Start early', ar: 'ابدأ مبكرًا' },
    description: {
      en: 'Children who move and eat well have healthier hearts as adults.',
      ar: 'الأطفال الذين يتحركون ويتغذّون جيدًا تكون قلوبهم أكثر صحة عندما يكبرون.',
    },
    button: { en: 'Healthy children', ar: 'صحة الأطفال' },
    link: 'core/lp/children',
  },
];

/**
 * The braces around origin have no dollar sign, so the template literal keeps them as plain text:
 * the address isn't known when this constant is created. Keep the placeholder spelt the same in
 * both languages. The picture's name follows the pattern icon.tint, as tilePicture expects.
 */
export const heartWarning: LocalizedText = {
  en: `<img src="{origin}/static/tiles/ambulance.green.svg" alt="An ambulance" width="72" height="72"><h3>When every minute counts</h3><p>Call an ambulance at once if you or somebody near you has:</p>
    <ul><li>pain or pressure in the chest that lasts longer than a few minutes</li>
    <li>pain that spreads to the arm, the back or the jaw</li>
    <li>sudden shortness of breath or cold sweat</li></ul>`,
  ar: `<img src="{origin}/static/tiles/ambulance.green.svg" alt="سيارة إسعاف" width="72" height="72"><h3>عندما تكون كل دقيقة مهمة</h3><p>اتصل بالإسعاف فورًا إذا شعرت أنت أو شخص بقربك بما يلي:</p>
    <ul><li>ألم أو ضغط في الصدر يستمر أكثر من بضع دقائق</li>
    <li>ألم يمتد إلى الذراع أو الظهر أو الفك</li>
    <li>ضيق مفاجئ في التنفس أو تعرّق بارد</li></ul>`,
};

/**
 * Plain HTML without a placeholder, since it has no picture. The line breaks and indentation are
 * part of the string, but HTML treats them as ordinary white space between the elements.
 */
export const vaccinations: LocalizedText = {
  en: `<h3>Vaccinations at a glance</h3>
    <ul><li><b>At birth:</b> hepatitis B and tuberculosis</li>
    <li><b>From 2 months:</b> whooping cough, tetanus, polio and others, in several doses</li>
    <li><b>From 12 months:</b> measles, mumps and rubella</li></ul>
    <p>Your pediatrician knows which one is next.</p>`,
  ar: `<h3>التطعيمات في لمحة</h3>
    <ul><li><b>عند الولادة:</b> التهاب الكبد «ب» والسل</li>
    <li><b>من عمر شهرين:</b> السعال الديكي والكزاز وشلل الأطفال وغيرها، على عدة جرعات</li>
    <li><b>من عمر 12 شهرًا:</b> الحصبة والنكاف والحصبة الألمانية</li></ul>
    <p>طبيب الأطفال يخبركم بموعد التطعيم القادم.</p>`,
};

/**
 * A list even with a single card, because the page passes it to the same helper as heartCards.
 */
export const childrensCards: Card[] = [
  {
    banner: 'video',
    title: { en: 'A question at night?', ar: 'لديك سؤال في الليل؟' },
    description: {
      en: 'Our pediatricians also see your child by video, so that you can stay at home.',
      ar: 'يمكن لأطباء الأطفال لدينا معاينة طفلك بالفيديو وأنت في المنزل.',
    },
    button: toDoctors,
    link: DOCTORS,
  },
];
