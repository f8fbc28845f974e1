import type { LocalizedText } from '../../refusals.ts';
import { specialities, type Speciality } from './specialities.ts';

export interface Doctor {
  id: string;
  country: 'AE' | 'SA';
  name: LocalizedText;
  gender: 'male' | 'female';
  speciality: Speciality;
  languages: string[];
  /** The clinics where the doctor works. The first one is the main clinic. */
  clinicIds: string[];
  /** Whether the doctor sees patients by video, in person, or both. */
  modes: ('online' | 'offline')[];
  /** In the market's currency, before any insurance. "-" if the hospital sets the price later. */
  fee: string;
  /** Whether the doctor joined the group less than a year ago. */
  isNew: boolean;
  /** "legend" for more than 20 years with the group, "icon" for more than 15. */
  tenure?: 'legend' | 'icon';
}

/**
 * Speciality | English name | Arabic name | gender | languages | clinics | v: video, p: in person | fee | new, legend or icon
 */
const rows = {
  AE: `
General Medicine | Sara Haddad | سارة حداد | f | English, Arabic, French | 101, 102 | vp | 150
General Medicine | Arjun Menon | أرجون مينون | m | English, Hindi, Malayalam | 102 | vp | 120
General Medicine | Hessa Al Falasi | حصة الفلاسي | f | Arabic, English | 103 | v | 100
Internal Medicine | Karim Mansour | كريم منصور | m | Arabic, English, French | 101 | vp | 250 | icon
Internal Medicine | Anita Rao | أنيتا راو | f | English, Hindi | 104 | p | 220
Pediatrics | Layla Darwish | ليلى درويش | f | Arabic, English | 101, 103 | vp | 200 | legend
Pediatrics | Thomas Berger | توماس بيرغر | m | English, German | 102 | vp | 240 | new
Pediatrics | Reem Al Kaabi | ريم الكعبي | f | Arabic, English | 103 | v | 180
Dermatology | Nour Khoury | نور خوري | f | Arabic, English, French | 101 | vp | 300
Dermatology | Faisal Al Hammadi | فيصل الحمادي | m | Arabic, English | 102, 104 | p | 280
Dermatology | Meera Pillai | ميرا بيلاي | f | English, Malayalam, Hindi | 104 | vp | 200 | new
Cardiology | Samir Toukan | سمير طوقان | m | Arabic, English | 101 | vp | 400 | legend
Cardiology | Elena Petrova | إيلينا بتروفا | f | English, Russian | 103 | p | 380
Orthopaedics | Hadi Nasser | هادي ناصر | m | Arabic, English | 101, 104 | p | 350
Orthopaedics | James Walsh | جيمس والش | m | English | 102 | vp | 360
Ophthalmology | Dana Qasem | دانا قاسم | f | Arabic, English | 101 | p | 300
ENT | Imran Siddiqui | عمران صديقي | m | English, Urdu, Hindi | 101 | vp | 260
ENT | Mona Shaheen | منى شاهين | f | Arabic, English | 104 | vp | 240
Neurology | Rami Zaidan | رامي زيدان | m | Arabic, English, French | 101 | vp | 450 | icon
Obstetrics and Gynaecology | Huda Al Ameri | هدى العامري | f | Arabic, English | 103, 101 | vp | 320
Obstetrics and Gynaecology | Grace Fernandes | غريس فرنانديز | f | English, Hindi | 102 | p | 300 | new
Dentistry | Omar Sabbagh | عمر صباغ | m | Arabic, English | 102 | p | 200
Dietetics | Julia Novak | جوليا نوفاك | f | English, German | 101 | v | 150`,
  SA: `
General Medicine | Abeer Al Shehri | عبير الشهري | f | Arabic, English | 201 | vp | 150
General Medicine | Ahmed Farouk | أحمد فاروق | m | Arabic, English | 202 | vp | 120
General Medicine | Bandar Al Zahrani | بندر الزهراني | m | Arabic | 203 | v | 100
Internal Medicine | Maha Al Subaie | مها السبيعي | f | Arabic, English | 201, 202 | vp | 250 | icon
Pediatrics | Khalid Al Mutairi | خالد المطيري | m | Arabic, English | 201 | vp | 200
Pediatrics | Salma Idris | سلمى إدريس | f | Arabic, English | 203 | vp | 180 | new
Dermatology | Jawaher Al Anazi | جواهر العنزي | f | Arabic, English | 201 | vp | 300
Dermatology | Tariq Hussain | طارق حسين | m | English, Urdu, Arabic | 204 | p | 260
Cardiology | Saud Al Rashid | سعود الراشد | m | Arabic, English | 201 | vp | 400 | legend
Cardiology | Nadia Bakr | نادية بكر | f | Arabic, English, French | 203 | p | 380
Orthopaedics | Majed Al Harthi | ماجد الحارثي | m | Arabic, English | 202, 201 | p | 350
Ophthalmology | Lubna Aziz | لبنى عزيز | f | Arabic, English | 201 | p | 300
ENT | Yasser Gad | ياسر جاد | m | Arabic, English | 204 | vp | 240
Neurology | Hanan Al Juhani | حنان الجهني | f | Arabic, English | 201 | vp | 450 | new
Obstetrics and Gynaecology | Wafa Al Otaibi | وفاء العتيبي | f | Arabic, English | 201 | vp | 320 | icon
Dentistry | Ziad Karam | زياد كرم | m | Arabic, English | 202 | p | 200
Dietetics | Rawan Al Ghamdi | روان الغامدي | f | Arabic, English | 203 | v | 150`,
};

function toDoctor(country: Doctor['country'], row: string, index: number): Doctor {
  const [specialityName, en, ar, gender, languages, clinics, modes, fee, tenure] = row.split(' | ');
  return {
    id: `${country === 'AE' ? 1001 + index : 2001 + index}`,
    country,
    name: { en: en!, ar: ar! },
    gender: gender === 'f' ? 'female' : 'male',
    speciality: specialities.find(({ en: name }) => name === specialityName)!,
    languages: languages!.split(', '),
    clinicIds: clinics!.split(', '),
    modes: [
      ...(modes!.includes('v') ? ['online' as const] : []),
      ...(modes!.includes('p') ? ['offline' as const] : []),
    ],
    fee: fee!,
    isNew: tenure === 'new',
    tenure: tenure === 'legend' || tenure === 'icon' ? tenure : undefined,
  };
}

export const doctors = Object.entries(rows).flatMap(([country, text]) =>
  text
    .trim()
    .split('\n')
    .map((row, index) => toDoctor(country as Doctor['country'], row, index)),
);

export const languageNames: Record<string, string> = {
  Arabic: 'العربية',
  English: 'الإنجليزية',
  French: 'الفرنسية',
  German: 'الألمانية',
  Hindi: 'الهندية',
  Malayalam: 'المالايالامية',
  Russian: 'الروسية',
  Urdu: 'الأردية',
};
