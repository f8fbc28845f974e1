import type { LocalizedText } from '../../refusals.ts';

export interface Clinic {
  id: string;
  /** The clinic's id in the official register. Slots and insurances use it. */
  facilityId: string;
  /** The clinic's id in the hospital system. */
  hisId: string;
  country: 'AE' | 'SA';
  kind: 'Clinic' | 'Hospital';
  name: LocalizedText;
  area: LocalizedText;
  city: LocalizedText;
  latitude: number;
  longitude: number;
  phone: string;
  /** Whether the sample patients' insurances cover visits here. */
  isCovered: boolean;
}

type Place = [en: string, ar: string];

function clinic(
  number: number,
  kind: Clinic['kind'],
  [areaEn, areaAr]: Place,
  [cityEn, cityAr]: Place,
  [latitude, longitude]: [number, number],
  isCovered = true,
): Clinic {
  const country = number < 200 ? 'AE' : 'SA';
  const kindAr = kind === 'Clinic' ? 'عيادة' : 'مستشفى';
  return {
    id: `${number}`,
    facilityId: `${country === 'AE' ? 'DHA' : 'MOH'}-${number}`,
    hisId: `H${number}`,
    country,
    kind,
    name: { en: `Pellio ${kind} ${areaEn}`, ar: `${kindAr} بيليو ${areaAr}` },
    area: { en: areaEn, ar: areaAr },
    city: { en: cityEn, ar: cityAr },
    latitude,
    longitude,
    phone: country === 'AE' ? `4000${number}0` : `9200${number}00`,
    isCovered,
  };
}

export const clinics = [
  clinic(101, 'Hospital', ['Downtown', 'وسط المدينة'], ['Dubai', 'دبي'], [25.195, 55.276]),
  clinic(102, 'Clinic', ['Dubai Marina', 'مرسى دبي'], ['Dubai', 'دبي'], [25.0772, 55.1397], false),
  clinic(103, 'Clinic', ['Al Reem', 'الريم'], ['Abu Dhabi', 'أبوظبي'], [24.496, 54.404]),
  clinic(104, 'Clinic', ['Al Majaz', 'المجاز'], ['Sharjah', 'الشارقة'], [25.328, 55.386]),
  clinic(201, 'Hospital', ['Al Olaya', 'العليا'], ['Riyadh', 'الرياض'], [24.695, 46.685]),
  clinic(202, 'Clinic', ['Al Malaz', 'الملز'], ['Riyadh', 'الرياض'], [24.664, 46.736], false),
  clinic(203, 'Clinic', ['Al Hamra', 'الحمراء'], ['Jeddah', 'جدة'], [21.526, 39.16]),
  clinic(204, 'Clinic', ['Al Ulaya', 'العليا'], ['Khobar', 'الخبر'], [26.293, 50.205]),
];
