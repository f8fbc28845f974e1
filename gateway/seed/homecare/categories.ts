import type { LocalizedText } from '../../refusals.ts';
import type { TileName } from '../pages/pictures.ts';

/** A group of similar services, with what happens at such a visit and how to prepare for it. */
export interface CareGroup {
  id: string;
  picture: TileName;
  name: LocalizedText;
  /** Other words for this kind of care. */
  searchTerms?: string;
  description: LocalizedText;
  preparation?: LocalizedText;
}

export interface CareCategory {
  id: string;
  picture: TileName;
  name: LocalizedText;
  description: LocalizedText;
  groups: readonly CareGroup[];
}

export const careCategories: readonly CareCategory[] = [
  {
    id: 'tests',
    picture: 'test-tube.teal',
    name: { en: 'Tests and vaccines', ar: 'الفحوصات واللقاحات' },
    description: { en: 'Without the waiting room', ar: 'من دون غرفة انتظار' },
    groups: [
      {
        id: 'blood',
        picture: 'droplet.peach',
        name: { en: 'Blood tests', ar: 'فحوصات الدم' },
        description: {
          en: 'A nurse takes a little blood at your home and brings it to our laboratory. You find the results in the app within a day.',
          ar: 'تأخذ الممرضة عينة دم صغيرة في منزلك وتوصلها إلى مختبرنا، وتجد النتائج في التطبيق خلال يوم.',
        },
        preparation: {
          en: 'Don’t eat for eight hours before the visit. Water is fine. If you take medicine for diabetes, ask your doctor first.',
          ar: 'امتنع عن الطعام ثماني ساعات قبل الزيارة. يمكنك شرب الماء. إذا كنت تتناول أدوية للسكري، فاستشر طبيبك أولًا.',
        },
      },
      {
        id: 'vaccines',
        picture: 'syringe.green',
        name: { en: 'Swabs and vaccines', ar: 'المسحات واللقاحات' },
        searchTerms: 'vaccination shot تطعيم تطعيمات إبرة',
        description: {
          en: 'A nurse comes with everything that is needed, and stays for a quarter of an hour afterwards to see that you are well.',
          ar: 'تأتي الممرضة ومعها كل ما يلزم، وتبقى ربع ساعة بعد ذلك للاطمئنان عليك.',
        },
        preparation: { en: 'Have the vaccination card ready.', ar: 'جهّز بطاقة التطعيم.' },
      },
    ],
  },
  {
    id: 'nursing',
    picture: 'hand-heart.peach',
    name: { en: 'Nursing', ar: 'التمريض' },
    description: { en: 'Somebody you can rely on', ar: 'رعاية تعتمد عليها' },
    groups: [
      {
        id: 'drips',
        picture: 'droplets.green',
        name: { en: 'Drips', ar: 'المحاليل الوريدية' },
        description: {
          en: 'You lie down comfortably at home while the drip runs, and the nurse stays with you until it is through.',
          ar: 'تستلقي مرتاحًا في منزلك أثناء المحلول، وتبقى الممرضة معك حتى ينتهي.',
        },
        preparation: { en: 'Eat something light and drink water.', ar: 'تناول وجبة خفيفة واشرب الماء.' },
      },
      {
        id: 'nurses',
        picture: 'heart-handshake.peach',
        name: { en: 'Carers', ar: 'مقدمات الرعاية' },
        searchTerms: 'nurse nursing at home caregiver ممرضة منزلية تمريض منزلي جليسة',
        description: {
          en: 'Help with washing, eating, moving and medicines, for as long as you need it. We keep your doctor informed.',
          ar: 'مساعدة في الاستحمام والطعام والحركة والأدوية ما دمت بحاجة إليها، ونُبقي طبيبك على اطلاع.',
        },
      },
      {
        id: 'wounds',
        picture: 'bandage.gold',
        name: { en: 'Wounds and injections', ar: 'الجروح والحقن' },
        searchTerms: 'nurse nursing at home ممرضة منزلية تمريض منزلي',
        description: {
          en: 'A nurse does at your home what your doctor has prescribed, and writes down how it is healing.',
          ar: 'تنفّذ الممرضة في منزلك ما وصفه طبيبك، وتدوّن كيف يتماثل الجرح للشفاء.',
        },
        preparation: { en: 'Keep your medicines at hand.', ar: 'أبقِ أدويتك في متناول اليد.' },
      },
      {
        id: 'newborn',
        picture: 'baby.teal',
        name: { en: 'Mother and baby', ar: 'الأم والطفل' },
        searchTerms: 'newborn infant رضيع مولود حديث الولادة',
        description: {
          en: 'For the first weeks: bathing, feeding, sleeping, and all that you would like to ask.',
          ar: 'للأسابيع الأولى: الاستحمام والرضاعة والنوم وكل ما تودّين السؤال عنه.',
        },
      },
    ],
  },
  {
    id: 'therapy',
    picture: 'dumbbell.gold',
    name: { en: 'Therapy', ar: 'العلاج الطبيعي والتأهيل' },
    description: { en: 'Exercises that help, where you live', ar: 'تمارين تفيدك حيث تسكن' },
    groups: [
      {
        id: 'exercises',
        picture: 'dumbbell.gold',
        name: { en: 'Therapy', ar: 'العلاج الطبيعي والتأهيل' },
        description: {
          en: 'Your therapist looks at how you move, shows you exercises for your own four walls, and does them with you.',
          ar: 'يتابع الاختصاصي حركتك ويعلّمك تمارين تناسب منزلك ويؤديها معك.',
        },
        preparation: { en: 'Wear something comfortable.', ar: 'ارتدِ ملابس مريحة.' },
      },
    ],
  },
];
