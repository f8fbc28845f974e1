import type { LocalizedText } from '../../refusals.ts';
import type { Team } from './services.ts';

interface Carer {
  id: string;
  team: Team;
  name: LocalizedText;
  profession: LocalizedText;
  gender: LocalizedText;
}

const female = { en: 'Female', ar: 'امرأة' };
const male = { en: 'Male', ar: 'رجل' };

/** The staff for visits at home: a woman and a man in each team. */
export const careStaff: readonly Carer[] = [
  {
    id: 'S1',
    team: 'nurse',
    name: { en: 'Grace Santos', ar: 'غريس سانتوس' },
    profession: { en: 'Registered nurse', ar: 'ممرضة مسجلة' },
    gender: female,
  },
  {
    id: 'S2',
    team: 'carer',
    name: { en: 'Amina Yusuf', ar: 'أمينة يوسف' },
    profession: { en: 'Carer', ar: 'مقدمة رعاية' },
    gender: female,
  },
  {
    id: 'S3',
    team: 'therapist',
    name: { en: 'Tariq Saleh', ar: 'طارق صالح' },
    profession: { en: 'Physiotherapist', ar: 'اختصاصي علاج طبيعي' },
    gender: male,
  },
  {
    id: 'S4',
    team: 'nurse',
    name: { en: 'Daniel Cruz', ar: 'دانيال كروز' },
    profession: { en: 'Registered nurse', ar: 'ممرض مسجل' },
    gender: male,
  },
  {
    id: 'S5',
    team: 'carer',
    name: { en: 'Samuel Bekele', ar: 'صامويل بيكيلي' },
    profession: { en: 'Carer', ar: 'مقدم رعاية' },
    gender: male,
  },
  {
    id: 'S6',
    team: 'therapist',
    name: { en: 'Hala Nasser', ar: 'هالة ناصر' },
    profession: { en: 'Physiotherapist', ar: 'اختصاصية علاج طبيعي' },
    gender: female,
  },
];
