import type { LocalizedText } from '../../refusals.ts';
import { toIconName, type IconName } from '../pages/pictures.ts';

export interface Speciality extends LocalizedText {
  id: string;
  icon: IconName;
  /** Words that people type who don't know the name of the speciality. */
  searchTerms: string;
}

/** Words that people type before a part of the body. */
const pain = 'pain ache sore ألم آلام وجع';

// The name, other words for the speciality and its doctors, and symptoms.
const table = `
1 | stethoscope | General Medicine | الطب العام | family doctor gp general practitioner fever flu cold cough dizziness dizzy colic cramps diarrhoea diarrhea vomiting nausea shortness breath breathing tired طبيب عام حرارة حمى إنفلونزا زكام رشح سعال كحة دوخة دوار مغص إسهال قيء غثيان ضيق صعوبة تنفس تعب إرهاق
2 | activity | Internal Medicine | الطب الباطني | internist diabetes blood pressure stomach belly tummy ${pain} heartburn liver thyroid باطنية سكري ضغط معدة بطن حموضة كبد غدة
3 | baby | Pediatrics | طب الأطفال | paediatrics paediatrician pediatrician child children kids baby fever vaccination رضيع طفل حمى حرارة تطعيم
4 | sun | Dermatology | الأمراض الجلدية | dermatologist skin hair acne rash itch itching eczema جلد جلدي شعر بشرة حبوب طفح حكة أكزيما
5 | heart-pulse | Cardiology | أمراض القلب | cardiologist heart chest ${pain} shortness breath breathing palpitations قلب صدر ضيق صعوبة تنفس خفقان
6 | bone | Orthopaedics | جراحة العظام | orthopedics orthopaedist bones joints knee back shoulder neck ${pain} عظام مفاصل ركبة ظهر كتف رقبة
7 | eye | Ophthalmology | طب العيون | ophthalmologist eye care eyes glasses ${pain} عين نظر نظارة
8 | ear | ENT | الأنف والأذن والحنجرة | ear nose throat ${pain} sinus أنف أذن حنجرة حلق جيوب
9 | brain | Neurology | طب الأعصاب | neurologist headache migraine head nerves ${pain} صداع شقيقة رأس أعصاب
10 | venus | Obstetrics and Gynaecology | أمراض النساء والولادة | gynaecologist gynecologist women pregnancy period نساء حمل ولادة دورة
11 | smile | Dentistry | طب الأسنان | dentist teeth tooth toothache gums ${pain} أسنان سن ضرس لثة
12 | apple | Dietetics | التغذية العلاجية | dietitian nutrition weight diet تغذية وزن حمية رجيم`;

export const specialities: Speciality[] = table
  .trim()
  .split('\n')
  .map(line => {
    const [id, icon, en, ar, searchTerms] = line.split(' | ') as [string, string, string, string, string];
    return { id, icon: toIconName(icon), en, ar, searchTerms };
  });
