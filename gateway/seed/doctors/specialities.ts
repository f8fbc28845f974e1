import type { Words } from '../../refusals.ts';

export interface Speciality extends Words {
  id: string;
  icon: string;
  /** What people type who don't know its name. */
  also: string;
}

const speciality = (id: string, icon: string, en: string, ar: string, also: string): Speciality => ({
  id,
  icon,
  en,
  ar,
  also,
});

export const specialities = [
  speciality(
    '1',
    'stethoscope',
    'General Medicine',
    'الطب العام',
    'family doctor gp fever cold طبيب عام حرارة',
  ),
  speciality('2', 'activity', 'Internal Medicine', 'الطب الباطني', 'diabetes blood pressure سكري ضغط'),
  speciality('3', 'baby', 'Pediatrics', 'طب الأطفال', 'paediatrics paediatrician child baby رضيع طفل'),
  speciality('4', 'sun', 'Dermatology', 'الأمراض الجلدية', 'skin hair acne جلد شعر بشرة'),
  speciality('5', 'heart-pulse', 'Cardiology', 'أمراض القلب', 'heart chest قلب صدر'),
  speciality('6', 'bone', 'Orthopaedics', 'جراحة العظام', 'bones joints knee back عظام مفاصل ركبة ظهر'),
  speciality('7', 'eye', 'Ophthalmology', 'طب العيون', 'eye care eyes glasses عين نظر'),
  speciality('8', 'ear', 'ENT', 'الأنف والأذن والحنجرة', 'ear nose throat أنف أذن حنجرة'),
  speciality('9', 'brain', 'Neurology', 'طب الأعصاب', 'headache nerves صداع أعصاب'),
  speciality(
    '10',
    'venus',
    'Obstetrics and Gynaecology',
    'أمراض النساء والولادة',
    'women pregnancy نساء حمل ولادة',
  ),
  speciality('11', 'smile', 'Dentistry', 'طب الأسنان', 'teeth tooth أسنان ضرس'),
  speciality('12', 'apple', 'Dietetics', 'التغذية العلاجية', 'nutrition weight diet تغذية وزن حمية'),
];
