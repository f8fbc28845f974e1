import type { LocalizedText } from '../refusals.ts';
import type { IconName } from './pages/pictures.ts';

/** What patients should know before they see the next available doctor by video. */
export const instantGuide = {
  items: [
    {
      icon: 'video',
      title: { en: 'Wherever you are', ar: 'أينما كنت' },
      body: {
        en: 'The doctor calls you by video, in this app.',
        ar: 'يتصل بك الطبيب بالفيديو من خلال التطبيق.',
      },
    },
    {
      icon: 'stethoscope',
      title: { en: 'For everyday illness', ar: 'للأمراض الشائعة' },
      body: {
        en: 'Fever, cough, stomach ache, a rash or a question about your medicine.',
        ar: 'الحمى أو السعال أو ألم المعدة أو الطفح الجلدي أو سؤال عن دوائك.',
      },
    },
    {
      icon: 'pill',
      title: { en: 'Prescription included', ar: 'مع وصفة طبية عند الحاجة' },
      body: {
        en: 'If you need medicine, the doctor prescribes it during the call.',
        ar: 'إذا احتجت إلى دواء، يصفه لك الطبيب أثناء المكالمة.',
      },
    },
  ] satisfies { icon: IconName; title: LocalizedText; body: LocalizedText }[],
  note: {
    en: 'In an emergency, such as chest pain or trouble breathing, call an ambulance at once.',
    ar: 'في الحالات الطارئة، مثل ألم الصدر أو صعوبة التنفس، اتصل بالإسعاف فورًا.',
  },
};
