import type { LocalizedText } from '../../refusals.ts';
import type { IconName, Tint } from './pictures.ts';

interface Banner {
  icon: IconName;
  tint: Tint;
  title: LocalizedText;
  text: LocalizedText;
  /** The number of days until the banner's offer ends. */
  offerDays?: number;
  /** The screen that the banner opens. */
  link: string;
}

const seed = {
  video: {
    icon: 'video',
    tint: 'green',
    title: { en: 'See a doctor from home', ar: 'استشر طبيبك من منزلك' },
    text: { en: 'By video, every day', ar: 'بالفيديو كل يوم' },
    link: 'core/lp/teleconsultation',
  },
  now: {
    icon: 'stethoscope',
    tint: 'teal',
    title: { en: 'I need a doctor now', ar: 'أحتاج طبيبًا الآن' },
    text: { en: 'By video, from home', ar: 'بالفيديو من منزلك' },
    link: 'doctor-consultation/instantgp/details',
  },
  soonest: {
    icon: 'calendar-clock',
    tint: 'green',
    title: { en: 'Need a doctor today?', ar: 'تحتاج طبيبًا اليوم؟' },
    text: { en: 'See who is free soonest', ar: 'اعرف من يستقبلك في أقرب وقت' },
    link: 'doctor-consultation/quickbooking',
  },
  today: {
    icon: 'calendar-check',
    tint: 'gold',
    title: { en: 'A doctor today', ar: 'طبيب اليوم' },
    text: { en: 'All the ways to see one', ar: 'كل الطرق لزيارة الطبيب' },
    link: 'core/lp/today',
  },
  heart: {
    icon: 'heart-pulse',
    tint: 'peach',
    title: { en: 'Look after your heart', ar: 'اعتنِ بقلبك' },
    text: { en: 'Small steps that help', ar: 'خطوات بسيطة تفيدك' },
    link: 'core/lp/heart',
  },
  pressure: {
    icon: 'activity',
    tint: 'green',
    title: { en: 'Free blood pressure checks', ar: 'فحص ضغط الدم مجانًا' },
    text: { en: 'In all our clinics this week', ar: 'في جميع عياداتنا هذا الأسبوع' },
    link: 'core/lp/teleconsultation',
    offerDays: 3,
  },
  vaccination: {
    icon: 'syringe',
    tint: 'green',
    title: { en: 'Vaccinated on time', ar: 'التطعيم في موعده' },
    text: { en: 'Ask our pediatricians', ar: 'اسأل أطباء الأطفال لدينا' },
    link: 'core/lp/teleconsultation',
  },
  children: {
    icon: 'baby',
    tint: 'teal',
    title: { en: 'Care for the little ones', ar: 'رعاية لصغارك' },
    text: { en: 'Pediatricians near you', ar: 'أطباء أطفال بالقرب منك' },
    link: 'core/lp/children',
  },
  family: {
    icon: 'users',
    tint: 'peach',
    title: { en: 'The whole family in one place', ar: 'العائلة كلها في مكان واحد' },
    text: { en: 'Add your family members', ar: 'أضف أفراد عائلتك' },
    link: 'core/profile/managefamilymembers',
  },
  checkUps: {
    icon: 'clipboard-check',
    tint: 'green',
    title: { en: 'Know how you are', ar: 'اطمئن على صحتك' },
    text: { en: 'Check-ups and home care', ar: 'فحوصات شاملة ورعاية في منزلك' },
    link: 'core/lp/check-ups',
  },
  care: {
    icon: 'heart-handshake',
    tint: 'forest',
    title: { en: 'Your care programme', ar: 'برنامج رعايتك' },
    text: { en: 'Living well with a chronic illness', ar: 'حياة أفضل مع المرض المزمن' },
    link: 'doctor-consultation/wellness_roadmap',
  },
  points: {
    icon: 'gift',
    tint: 'gold',
    title: { en: 'Your points', ar: 'نقاطك' },
    text: { en: 'What they are worth', ar: 'اعرف قيمتها' },
    link: 'core/velmosecure',
  },
  morePoints: {
    icon: 'star',
    tint: 'teal',
    title: { en: 'Earn extra points', ar: 'اكسب نقاطًا إضافية' },
    text: { en: 'Answer a few questions', ar: 'أجب عن بعض الأسئلة' },
    link: 'core/velmosecure',
  },
} satisfies Record<string, Banner>;
export type BannerName = keyof typeof seed;

export const banners: Record<BannerName, Banner> = seed;
