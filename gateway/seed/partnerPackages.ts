/*
 * Supplies the partner's facilities, categories, packages and reasons for cancelling as constants.
 * Facilities are created from short tuples and packages are parsed from a text table, both once at
 * loading. Tiles.ts builds its partner tiles from the categories and packages, so a bad picture
 * name in the table stops the loading of the pages as well.
 */
import type { LocalizedText } from '../refusals.ts';
import { toTileName, type TileName } from './pages/pictures.ts';

export interface PartnerFacility {
  id: string;
  country: 'AE' | 'SA';
  /** "homecare" is the staff for visits at home. */
  kind: 'Clinic' | 'homecare';
  name: LocalizedText;
  address: LocalizedText;
  latitude: number;
  longitude: number;
}

/**
 * Latitude comes first. Both are numbers, so the compiler wouldn't notice a swap, yet the country
 * is derived from the longitude.
 */
type Place = [en: string, ar: string, latitude: number, longitude: number];

/**
 * Fills in what follows from the kind and the place, so that a row needs only an id, a kind and a
 * tuple.
 */
function createFacility(
  id: string,
  kind: PartnerFacility['kind'],
  [en, ar, latitude, longitude]: Place,
): PartnerFacility {
  // Staff for visits at home have no house to name, so their name leaves out the place, which
  // appears only in the address.
  const isAtHome = kind === 'homecare';
  // The longitude decides the country: 55.304 is above 50 and gives AE, 46.736 gives SA. The limit
  // lies between the two groups below, which span 54.345 to 55.304 and 46.68 to 46.736.
  return {
    id,
    country: longitude > 50 ? 'AE' : 'SA',
    kind,
    name: isAtHome
      ? { en: 'Al Noor Diagnostics', ar: 'النور للتشخيص الطبي' }
      : { en: `Al Noor Diagnostics, ${en}`, ar: `النور للتشخيص الطبي، ${ar}` },
    address: { en, ar },
    latitude,
    longitude,
  };
}

/**
 * Each country has its clinics and one row for visits at home, 39 for AE and 49 for SA.
 */
export const partnerHouses: readonly PartnerFacility[] = [
  createFacility('31', 'Clinic', ['Al Karama', 'الكرامة', 25.248, 55.304]),
  createFacility('32', 'Clinic', ['Dubai Marina', 'مرسى دبي', 25.0805, 55.1403]),
  createFacility('33', 'Clinic', ['Al Khalidiyah', 'الخالدية', 24.469, 54.345]),
  createFacility('39', 'homecare', ['Dubai', 'دبي', 25.2, 55.27]),
  createFacility('41', 'Clinic', ['Al Malaz', 'الملز', 24.664, 46.736]),
  createFacility('49', 'homecare', ['Riyadh', 'الرياض', 24.69, 46.68]),
];

/**
 * The constant type keeps the ids as literals, which tiles.ts needs to look up an icon for each.
 */
export const partnerCategories = [
  { id: 'vitamins', name: { en: 'Vitamins', ar: 'الفيتامينات' } },
  { id: 'heart', name: { en: 'Heart', ar: 'القلب' } },
  { id: 'general', name: { en: 'General health', ar: 'الصحة العامة' } },
] as const;

export interface PartnerPackage {
  id: string;
  picture: TileName;
  /**
   * One of the ids in partnerCategories. The type is a plain string, so the compiler doesn't
   * compare the two.
   */
  category: string;
  where: 'clinic' | 'home' | 'both';
  name: LocalizedText;
  /**
   * Equal to basePrice when there is no discount, as in package 502 with 540 and 540. Package 501
   * costs 280 instead of 350.
   */
  price: number;
  /** The price before the discount. */
  basePrice: number;
  minutes: number;
  services: readonly LocalizedText[];
}

/**
 * Id | picture | category | where | price | price before the discount | minutes | English name | Arabic name |
 * examinations
 */
const rows = `
501 | sun.gold | vitamins | home | 280 | 350 | 20 | Vitamin check at home | فحص الفيتامينات في المنزل | Vitamin D = فيتامين د; Vitamin B12 = فيتامين ب12; Iron = الحديد
502 | heart-pulse.peach | heart | clinic | 540 | 540 | 60 | Heart check-up | فحص القلب الشامل | ECG = تخطيط القلب; Cholesterol = الكوليسترول; Talk with a doctor = استشارة الطبيب
503 | activity.green | general | both | 460 | 600 | 40 | General check-up | الفحص العام | Blood count = تعداد الدم; Blood sugar = سكر الدم; Liver = الكبد; Kidneys = الكلى
504 | flower-2.teal | general | both | 390 | 390 | 30 | Allergy check-up | فحص الحساسية الشامل | Dust = الغبار; Pollen = حبوب اللقاح; Food = الطعام
505 | scan-face.gold | general | clinic | 310 | 310 | 30 | Skin check-up | فحص البشرة | Moles = الشامات; Talk with a doctor = استشارة الطبيب`;

/**
 * The table starts with a line break, and without trim the first row would be empty and toTileName
 * would throw for its missing picture.
 */
export const partnerPackages: readonly PartnerPackage[] = rows
  .trim()
  .split('\n')
  .map(row => {
    // Cells are assigned by position, so the order has to match the description above the table,
    // and no text may contain a vertical bar.
    const [id, picture, category, where, price, basePrice, minutes, en, ar, services] = row
      .split('|')
      .map(cell => cell.trim());
    // The picture is checked against the icons and tints while loading. The exclamation marks and
    // the cast only inform the compiler and test nothing at run time.
    return {
      id: id!,
      picture: toTileName(picture),
      category: category!,
      where: where as PartnerPackage['where'],
      price: Number(price),
      basePrice: Number(basePrice),
      minutes: Number(minutes),
      name: { en: en!, ar: ar! },
      services: services!.split(';').map(pair => {
        // "Iron = الحديد" becomes the English and the Arabic name of one examination. Semicolons
        // and equals signs separate the entries, so names can't contain them.
        const [english, arabic] = pair.split('=').map(text => text.trim());
        return { en: english!, ar: arabic! };
      }),
    };
  });

/** The reasons for a cancellation from which patients can choose. */
export const partnerCancelReasons: readonly LocalizedText[] = [
  { en: 'The time doesn’t suit me', ar: 'الموعد لا يناسبني' },
  { en: 'I’ve changed my mind', ar: 'غيّرت رأيي' },
  { en: 'I’ve been tested elsewhere', ar: 'أجريت الفحص في مكان آخر' },
];
