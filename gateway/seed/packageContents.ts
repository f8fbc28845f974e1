import type { LocalizedText } from '../refusals.ts';
import type { IconName } from './pages/pictures.ts';

/** Examinations by group, in the format "English | Arabic". */
const groups = {
  heart: `ECG | تخطيط القلب
Blood pressure | ضغط الدم
Cholesterol | الكوليسترول
HDL | الكوليسترول النافع
LDL | الكوليسترول الضار
Triglycerides | الدهون الثلاثية
Talk with a cardiologist | استشارة طبيب القلب`,
  blood: `Complete blood count | تعداد الدم الكامل
Haemoglobin | الهيموغلوبين
Iron | الحديد
Ferritin | الفيريتين
Blood group | فصيلة الدم
Inflammation (CRP) | مؤشر الالتهاب`,
  sugar: `Blood sugar | سكر الدم
Long-term sugar (HbA1c) | السكر التراكمي
Insulin | الأنسولين`,
  kidney: `Creatinine | الكرياتينين
Urea | اليوريا
Uric acid | حمض اليوريك
Urine test | تحليل البول
Sodium and potassium | الصوديوم والبوتاسيوم`,
  liver: `ALT | إنزيم الكبد ALT
AST | إنزيم الكبد AST
Bilirubin | البيليروبين
Albumin | الألبومين`,
  vitamins: `Vitamin D | فيتامين د
Vitamin B12 | فيتامين ب12
Folate | حمض الفوليك
Calcium | الكالسيوم
Magnesium | المغنيسيوم
Zinc | الزنك`,
  hormones: `Thyroid (TSH) | الغدة الدرقية
Free T4 | هرمون T4 الحر
Free T3 | هرمون T3 الحر
Prolactin | البرولاكتين
Cortisol | الكورتيزول`,
  body: `Height and weight | الطول والوزن
Eye test | فحص النظر
Hearing test | فحص السمع
Dental check | فحص الأسنان
Talk with a doctor | استشارة الطبيب`,
  allergy: `Dust and mites | الغبار والعث
Pollen | حبوب اللقاح
Milk and eggs | الحليب والبيض
Nuts | المكسرات`,
} satisfies Record<string, string>;

const toTexts = (text: string): LocalizedText[] =>
  text.split('\n').map(line => {
    const [en, ar] = line.split(' | ');
    return { en: en!, ar: ar! };
  });

/** The given number of examinations, starting with those of the groups in `first`. */
export function contentsOf(firstGroups: readonly string[], count: number): LocalizedText[] {
  const otherGroups = Object.keys(groups).filter(name => !firstGroups.includes(name));
  return [...firstGroups, ...otherGroups]
    .flatMap(name => toTexts(groups[name as keyof typeof groups]))
    .slice(0, count);
}

/** What patients should know before the visit. */
export const packageAdvice = {
  all: [
    {
      en: 'Don’t eat for eight hours before. Water is fine. If you take medicine for diabetes, ask your doctor first.',
      ar: 'امتنع عن الطعام ثماني ساعات قبل الفحص. يمكنك شرب الماء. إذا كنت تتناول أدوية للسكري، فاستشر طبيبك أولًا.',
    },
    { en: 'Bring your ID.', ar: 'أحضر هويتك.' },
  ],
  home: { en: 'A nurse takes the samples at your home.', ar: 'تأخذ الممرضة العينات في منزلك.' },
  clinic: { en: 'Come within three months after buying it.', ar: 'احضر خلال ثلاثة أشهر من الشراء.' },
};

interface Point {
  icon: IconName;
  text: LocalizedText;
  details?: LocalizedText;
}

/** How packages work, and their advantages. */
export const howPackagesWork: { steps: Point[]; points: Point[] } = {
  steps: [
    {
      icon: 'mouse-pointer-click',
      text: { en: 'Buy the package', ar: 'اشترِ الباقة' },
      details: { en: 'For yourself or your family', ar: 'لك أو لعائلتك' },
    },
    {
      icon: 'phone-call',
      text: { en: 'We call you', ar: 'نتصل بك' },
      details: { en: 'To find a day that suits you', ar: 'لنختار يومًا يناسبك' },
    },
    { icon: 'stethoscope', text: { en: 'Have your check-up', ar: 'أجرِ فحوصاتك' } },
    {
      icon: 'file-check',
      text: { en: 'See your results', ar: 'اطّلع على نتائجك' },
      details: { en: 'Here, within two days', ar: 'هنا خلال يومين' },
    },
  ],
  points: [
    { icon: 'clock', text: { en: 'No waiting', ar: 'من دون انتظار' } },
    { icon: 'badge-percent', text: { en: 'Costs less', ar: 'تكلفة أقل' } },
    { icon: 'user-check', text: { en: 'Doctor included', ar: 'مع استشارة طبيب' } },
  ],
};
