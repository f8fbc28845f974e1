import type { LocalizedText } from '../../refusals.ts';

export interface District {
  id: string;
  name: LocalizedText;
  city: LocalizedText;
  /** The coordinates of the district's centre. */
  latitude: number;
  longitude: number;
  country: 'AE' | 'SA';
}

type Row = [id: string, en: string, ar: string, latitude: number, longitude: number];

const cities: [country: 'AE' | 'SA', en: string, ar: string, districts: Row[]][] = [
  [
    'AE',
    'Dubai',
    'دبي',
    [
      ['downtown-dubai', 'Downtown Dubai', 'وسط مدينة دبي', 25.1972, 55.2744],
      ['business-bay', 'Business Bay', 'الخليج التجاري', 25.185, 55.2656],
      ['dubai-marina', 'Dubai Marina', 'مرسى دبي', 25.0805, 55.1403],
      ['jlt', 'Jumeirah Lake Towers', 'أبراج بحيرات جميرا', 25.0693, 55.1417],
      ['palm-jumeirah', 'Palm Jumeirah', 'نخلة جميرا', 25.1124, 55.139],
      ['jumeirah', 'Jumeirah', 'جميرا', 25.2048, 55.243],
      ['al-barsha', 'Al Barsha', 'البرشاء', 25.1107, 55.2],
      ['al-quoz', 'Al Quoz', 'القوز', 25.135, 55.24],
      ['jvc', 'Jumeirah Village Circle', 'قرية جميرا الدائرية', 25.06, 55.208],
      ['arabian-ranches', 'Arabian Ranches', 'المرابع العربية', 25.053, 55.265],
      ['healthcare-city', 'Dubai Healthcare City', 'مدينة دبي الطبية', 25.231, 55.323],
      ['al-karama', 'Al Karama', 'الكرامة', 25.248, 55.304],
      ['bur-dubai', 'Bur Dubai', 'بر دبي', 25.255, 55.299],
      ['deira', 'Deira', 'ديرة', 25.27, 55.32],
      ['mirdif', 'Mirdif', 'مردف', 25.22, 55.42],
      ['silicon-oasis', 'Dubai Silicon Oasis', 'واحة دبي للسيليكون', 25.121, 55.38],
      ['international-city', 'International City', 'المدينة العالمية', 25.165, 55.408],
      ['jebel-ali', 'Jebel Ali', 'جبل علي', 24.99, 55.07],
    ],
  ],
  [
    'AE',
    'Sharjah',
    'الشارقة',
    [
      ['al-majaz', 'Al Majaz', 'المجاز', 25.325, 55.385],
      ['al-nahda', 'Al Nahda', 'النهدة', 25.303, 55.378],
      ['muwaileh', 'Muwaileh', 'مويلح', 25.3, 55.45],
    ],
  ],
  ['AE', 'Ajman', 'عجمان', [['al-rashidiya', 'Al Rashidiya', 'الراشدية', 25.395, 55.444]]],
  [
    'AE',
    'Abu Dhabi',
    'أبوظبي',
    [
      ['al-khalidiyah', 'Al Khalidiyah', 'الخالدية', 24.469, 54.345],
      ['al-bateen', 'Al Bateen', 'البطين', 24.452, 54.327],
      ['al-reem', 'Al Reem Island', 'جزيرة الريم', 24.498, 54.405],
      ['saadiyat', 'Saadiyat Island', 'جزيرة السعديات', 24.537, 54.434],
      ['yas', 'Yas Island', 'جزيرة ياس', 24.488, 54.607],
      ['khalifa-city', 'Khalifa City', 'مدينة خليفة', 24.42, 54.578],
      ['mussafah', 'Mussafah', 'مصفح', 24.35, 54.49],
    ],
  ],
  [
    'AE',
    'Al Ain',
    'العين',
    [
      ['al-jimi', 'Al Jimi', 'الجيمي', 24.245, 55.735],
      ['al-muwaiji', 'Al Muwaiji', 'المويجعي', 24.227, 55.72],
    ],
  ],
  ['AE', 'Ras Al Khaimah', 'رأس الخيمة', [['al-nakheel-rak', 'Al Nakheel', 'النخيل', 25.79, 55.96]]],
  ['AE', 'Fujairah', 'الفجيرة', [['al-faseel', 'Al Faseel', 'الفصيل', 25.13, 56.34]]],
  [
    'SA',
    'Riyadh',
    'الرياض',
    [
      ['al-olaya', 'Al Olaya', 'العليا', 24.6907, 46.6851],
      ['al-sulaimaniyah', 'Al Sulaimaniyah', 'السليمانية', 24.7, 46.7],
      ['al-malaz', 'Al Malaz', 'الملز', 24.666, 46.735],
      ['al-murabba', 'Al Murabba', 'المربع', 24.647, 46.71],
      ['king-fahd', 'King Fahd', 'الملك فهد', 24.742, 46.672],
      ['al-nakheel', 'Al Nakheel', 'النخيل', 24.744, 46.644],
      ['hittin', 'Hittin', 'حطين', 24.762, 46.601],
      ['al-aqiq', 'Al Aqiq', 'العقيق', 24.772, 46.624],
      ['al-yasmin', 'Al Yasmin', 'الياسمين', 24.824, 46.646],
    ],
  ],
  [
    'SA',
    'Jeddah',
    'جدة',
    [
      ['al-balad', 'Al Balad', 'البلد', 21.483, 39.187],
      ['al-hamra', 'Al Hamra', 'الحمراء', 21.527, 39.156],
      ['al-rawdah', 'Al Rawdah', 'الروضة', 21.564, 39.157],
      ['al-salamah', 'Al Salamah', 'السلامة', 21.591, 39.151],
      ['obhur', 'Obhur', 'أبحر', 21.727, 39.11],
    ],
  ],
  ['SA', 'Makkah', 'مكة المكرمة', [['al-aziziyah', 'Al Aziziyah', 'العزيزية', 21.407, 39.858]]],
  ['SA', 'Dammam', 'الدمام', [['al-faisaliyah', 'Al Faisaliyah', 'الفيصلية', 26.39, 50.06]]],
];

/** The districts that the map shows, and that addresses contain. */
export const districts: District[] = cities.flatMap(([country, en, ar, rows]) =>
  rows.map(([id, enName, arName, latitude, longitude]) => ({
    id,
    name: { en: enName, ar: arName },
    city: { en, ar },
    latitude,
    longitude,
    country,
  })),
);

export const countryNames: Record<District['country'], LocalizedText> = {
  AE: { en: 'United Arab Emirates', ar: 'الإمارات العربية المتحدة' },
  SA: { en: 'Saudi Arabia', ar: 'المملكة العربية السعودية' },
};

export const KM_PER_DEGREE = 111;

export function kilometres(
  a: { latitude: number; longitude: number },
  b: { latitude: number; longitude: number },
) {
  const north = (a.latitude - b.latitude) * KM_PER_DEGREE;
  const east = (a.longitude - b.longitude) * KM_PER_DEGREE * Math.cos((a.latitude * Math.PI) / 180);
  return Math.hypot(north, east);
}

/** The district of a point. `undefined` in the desert and at sea. */
export function findDistrict(latitude: number, longitude: number) {
  const distances = districts.map(district => ({
    district,
    distance: kilometres(district, { latitude, longitude }),
  }));
  const nearest = distances.reduce((best, next) => (next.distance < best.distance ? next : best));
  return nearest.distance <= 15 ? nearest.district : undefined;
}
