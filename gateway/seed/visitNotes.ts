import type { LocalizedText } from '../refusals.ts';

/** The doctor's note after a visit, by speciality. */
export const visitNotes: Record<string, LocalizedText> = {
  'General Medicine': {
    en: 'A cold with a mild fever. Rest, and drink plenty of water. Come back if the fever lasts longer than three days.',
    ar: 'نزلة برد مع حرارة خفيفة. يُنصح بالراحة وشرب الكثير من الماء، ومراجعة الطبيب إذا استمرت الحرارة أكثر من ثلاثة أيام.',
  },
  'Internal Medicine': {
    en: 'An upset stomach, most likely from something you ate. Eat lightly for two days, and drink enough. Come back if it isn’t better by then.',
    ar: 'اضطراب في المعدة، سببه على الأرجح طعام تناولته. يُنصح بوجبات خفيفة ليومين وشرب كمية كافية من الماء، ومراجعة الطبيب إذا لم تتحسن الحالة.',
  },
  Pediatrics: {
    en: 'A virus with a fever, as many children have now. Rest and plenty to drink are what helps. Come back if the fever lasts longer than three days.',
    ar: 'عدوى فيروسية مع حرارة، وهي منتشرة بين الأطفال حاليًا. تساعد الراحة وكثرة السوائل، وتُرجى مراجعة الطبيب إذا استمرت الحرارة أكثر من ثلاثة أيام.',
  },
  Dermatology: {
    en: 'An allergic rash. Keep the skin cool and don’t scratch. Use soap without perfume until it has gone.',
    ar: 'طفح جلدي تحسسي. يُنصح بتبريد الجلد وتجنب الحك، واستخدام صابون خالٍ من العطور حتى يزول.',
  },
  Cardiology: {
    en: 'Your heart is healthy. The pain in your chest comes from a tense muscle. Half an hour of walking a day does you good.',
    ar: 'القلب سليم، وألم الصدر ناتج عن شد عضلي. يُنصح بالمشي نصف ساعة يوميًا.',
  },
  Orthopaedics: {
    en: 'A strained back. Keep moving, but lift nothing heavy for two weeks.',
    ar: 'شد في عضلات الظهر. يُنصح بمواصلة الحركة وتجنب حمل الأشياء الثقيلة لمدة أسبوعين.',
  },
  Ophthalmology: {
    en: 'Your eyes itch because of an allergy. Cool compresses help. Please wear no contact lenses for a week.',
    ar: 'حكة العينين ناتجة عن حساسية. تساعد الكمادات الباردة، ويُرجى عدم استخدام العدسات اللاصقة لمدة أسبوع.',
  },
  ENT: {
    en: 'Inflamed sinuses. Rinse your nose with salt water twice a day. Come back if the pain lasts longer than a week.',
    ar: 'التهاب في الجيوب الأنفية. يُنصح بغسل الأنف بمحلول ملحي مرتين يوميًا، ومراجعة الطبيب إذا استمر الألم أكثر من أسبوع.',
  },
  Neurology: {
    en: 'A tension headache. Regular sleep and breaks from the screen help. Please write down when it comes.',
    ar: 'صداع توتري. يساعد النوم المنتظم وأخذ فترات راحة من الشاشة. يُنصح بتدوين أوقات حدوثه.',
  },
  'Obstetrics and Gynaecology': {
    en: 'Everything is as it should be. Rest when you are tired, and come to the next check-up in a year.',
    ar: 'كل شيء على ما يرام. يُنصح بالراحة عند الشعور بالتعب، والفحص القادم بعد سنة.',
  },
  Dentistry: {
    en: 'The gums are a little inflamed. Brush gently twice a day, and rinse with salt water. Come back in two weeks.',
    ar: 'التهاب بسيط في اللثة. يُنصح بتنظيف الأسنان بلطف مرتين يوميًا والمضمضة بالماء والملح، والمراجعة بعد أسبوعين.',
  },
  Dietetics: {
    en: 'We’ve gone through what you eat. More vegetables, less sugar, and water in place of juice are a good beginning.',
    ar: 'راجعنا نظامك الغذائي معًا. بداية جيدة: خضار أكثر وسكر أقل، والماء بدل العصير.',
  },
};

/** The doctor's note after a consultation of the programme for chronic illness. */
export const programmeNote: LocalizedText = {
  en: 'Your readings are steady. Go on with your medicines, and measure as before. We’ll speak again in three months.',
  ar: 'قراءاتك مستقرة. يُرجى الاستمرار على أدويتك والقياس كالمعتاد، وسنتحدث مجددًا بعد ثلاثة أشهر.',
};
