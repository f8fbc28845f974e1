import type { LocalizedText } from '../refusals.ts';
import type { IconName } from './pages/pictures.ts';

interface HelpTopic {
  /** The name by which the app finds the topic. */
  name: string;
  title: LocalizedText;
  icon: IconName;
  questions: [question: LocalizedText, answer: LocalizedText][];
}

/** Frequent questions. */
export const helpTopics: Record<string, HelpTopic> = {
  generic: {
    name: 'Generic',
    title: { en: 'Getting started', ar: 'البداية مع بيليو' },
    icon: 'circle-question-mark',
    questions: [
      [
        { en: 'What do I need to log in?', ar: 'ماذا أحتاج لتسجيل الدخول؟' },
        {
          en: 'Only your mobile number. We send you a code by SMS each time.',
          ar: 'رقم جوالك فقط، ونرسل إليك رمزًا برسالة نصية في كل مرة.',
        },
      ],
      [
        { en: 'Can I use Pellio without an account?', ar: 'هل يمكنني استخدام بيليو دون حساب؟' },
        {
          en: 'Yes, you can look around as a guest. To book or order, please log in.',
          ar: 'نعم، يمكنك التصفح كزائر. أما الحجز والطلب فيتطلبان تسجيل الدخول.',
        },
      ],
    ],
  },
  visits: {
    name: 'In-Person Consultation',
    title: { en: 'Visits to a clinic', ar: 'زيارات العيادات' },
    icon: 'hospital',
    questions: [
      [
        { en: 'What should I bring?', ar: 'ماذا أحضر معي؟' },
        {
          en: 'Your ID card, Iqama or passport, and your insurance card if you have one.',
          ar: 'بطاقة الهوية أو الإقامة أو جواز السفر، وبطاقة التأمين إن وُجدت.',
        },
      ],
      [
        { en: 'How early should I be there?', ar: 'متى أصل إلى العيادة؟' },
        { en: 'Fifteen minutes before your appointment.', ar: 'قبل موعدك بخمس عشرة دقيقة.' },
      ],
    ],
  },
  video: {
    name: 'Video Consultation',
    title: { en: 'Video consultations', ar: 'الاستشارات بالفيديو' },
    icon: 'video',
    questions: [
      [
        { en: 'When is a visit better than a video call?', ar: 'متى تكون الزيارة أفضل من مكالمة الفيديو؟' },
        {
          en: 'When the doctor needs to examine you, for example because of strong pain. In an emergency, call an ambulance.',
          ar: 'عندما يحتاج الطبيب إلى فحصك، مثلًا عند وجود ألم شديد. في الحالات الطارئة اتصل بالإسعاف.',
        },
      ],
    ],
  },
  records: {
    name: 'Records',
    title: { en: 'Your medical records', ar: 'سجلاتك الطبية' },
    icon: 'file-heart',
    questions: [
      [
        { en: 'Who can see my records?', ar: 'من يمكنه الاطلاع على سجلاتي؟' },
        {
          en: 'You, and the doctors who treat you. We never sell your data.',
          ar: 'أنت والأطباء الذين يعالجونك فقط. ولا نبيع بياناتك أبدًا.',
        },
      ],
    ],
  },
  family: {
    name: 'Family Members',
    title: { en: 'Your family', ar: 'عائلتك' },
    icon: 'users',
    questions: [
      [
        { en: 'Who can be added to my account?', ar: 'من يمكنني إضافته إلى حسابي؟' },
        {
          en: 'Your husband or wife, your children, your parents, brothers and sisters.',
          ar: 'الزوج أو الزوجة، والأبناء، والوالدان، والإخوة والأخوات.',
        },
      ],
    ],
  },
  orders: {
    name: 'Orders',
    title: { en: 'Pharmacy orders', ar: 'طلبات الصيدلية' },
    icon: 'package',
    questions: [
      [
        { en: 'Can I cancel an order?', ar: 'هل يمكنني إلغاء طلب؟' },
        { en: 'Yes, until it leaves the pharmacy.', ar: 'نعم، قبل خروجه من الصيدلية.' },
      ],
    ],
  },
  returns: {
    name: 'Returns & Refunds',
    title: { en: 'Returns and refunds', ar: 'الإرجاع والاسترداد' },
    icon: 'undo-2',
    questions: [
      [
        { en: 'What can be returned?', ar: 'ما الذي يمكن إرجاعه؟' },
        {
          en: 'Unopened items, within 14 days. Medicines can’t be returned.',
          ar: 'المنتجات غير المفتوحة خلال 14 يومًا. ولا يمكن إرجاع الأدوية.',
        },
      ],
      [
        { en: 'When do I get my money back?', ar: 'متى أسترد المبلغ؟' },
        {
          en: 'Within a few days of cancelling, or of your return reaching us. It goes back the way you paid.',
          ar: 'خلال أيام قليلة من الإلغاء، أو من وصول المنتجات المُعادة إلينا، وبالطريقة نفسها التي دفعت بها.',
        },
      ],
    ],
  },
  payment: {
    name: 'Payment',
    title: { en: 'Payments', ar: 'المدفوعات' },
    icon: 'credit-card',
    questions: [
      [
        { en: 'Is it safe to save my card?', ar: 'هل حفظ بطاقتي آمن؟' },
        {
          en: 'Yes. Our payment partner keeps it; we never see its whole number.',
          ar: 'نعم، يحفظها شريكنا في الدفع، ولا نطّلع على رقمها الكامل أبدًا.',
        },
      ],
    ],
  },
};

const toParagraphs = (questions: HelpTopic['questions'], language: keyof LocalizedText) =>
  questions.map(([question, answer]) => `<b>${question[language]}</b><br>${answer[language]}`);

/** The help topics as text pages, with a paragraph for each question. */
export const helpPages = Object.fromEntries(
  Object.entries(helpTopics).map(([id, { title, questions }]) => {
    const [en, ar] = [toParagraphs(questions, 'en'), toParagraphs(questions, 'ar')];
    return [`help-${id}`, { title, paragraphs: en.map((text, index) => ({ en: text, ar: ar[index]! })) }];
  }),
);
