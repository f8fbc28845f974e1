import type { LocalizedText } from '../refusals.ts';
import { toTileName, type TileName } from './pages/pictures.ts';

export interface HealthPackage {
  id: string;
  /** The package's icon, and the tint of its background. */
  picture: TileName;
  name: LocalizedText;
  /** Words that people type who search for the package. */
  searchTerms: string;
  /** In the market's currency. */
  price: number;
  /** The difference to the usual price. */
  discount: number;
  /** The number of examinations. */
  services: number;
  /** Whether samples can be taken at home. */
  isAtHome: boolean;
  /** Whether the examinations take place, and are paid, at the hospital. */
  isAtHospital: boolean;
  /** Whether only this group sells the package. */
  isExclusive: boolean;
  /** The package is no longer sold, but those who have bought it can still use it. */
  isWithdrawn: boolean;
  /** The groups in `packageContents.ts` with which the list of examinations starts. */
  contents: readonly string[];
}

// Picture | English name | Arabic name | search terms | price | discount | number of examinations | marks | first
// groups of examinations
const rows = `
heart-pulse.peach | Heart check | فحص القلب | cardiology chest cholesterol قلب صدر | 499 | 100 | 12 | | heart
droplet.gold | Diabetes check | فحص السكري | sugar glucose سكر | 249 | 0 | 8 | home | sugar kidney
activity.green | Full body check | الفحص الشامل | general complete yearly شامل عام سنوي | 899 | 200 | 45 | home | body blood heart
sun.gold | Vitamin check | فحص الفيتامينات | vitamin deficiency tired فيتامين تعب | 349 | 50 | 9 | home | vitamins blood
venus.teal | Women’s health check | فحص صحة المرأة | gynaecology hormones نساء هرمونات | 650 | 0 | 18 | | hormones vitamins blood
mars.green | Men’s health check | فحص صحة الرجل | prostate hormones رجال بروستاتا هرمونات | 620 | 0 | 16 | | hormones heart blood
flower-2.peach | Allergy check | فحص الحساسية | skin food pollen حساسية جلد طعام | 420 | 70 | 20 | home | allergy blood
baby.gold | Child growth check | فحص نمو الطفل | pediatrics kids طفل أطفال | 380 | 0 | 10 | | body vitamins
plane.teal | Travel check | فحص السفر | vaccine visa سفر تطعيم | 290 | 0 | 6 | | blood liver
bone.green | Bone health check | فحص صحة العظام | calcium osteoporosis joints عظام كالسيوم مفاصل | 330 | 30 | 7 | home | vitamins kidney
moon.teal | Sleep and heart night | ليلة فحص النوم والقلب | snoring tired apnoea شخير نوم | 1850 | 0 | 14 | hospital | heart body
sparkles.gold | Pellio essentials | أساسيات بيليو | basic yearly home اساسي | 320 | 60 | 15 | home exclusive | blood sugar kidney
archive.peach | Summer check | فحص الصيف | summer صيف | 210 | 0 | 5 | withdrawn | blood`;

const allPackages: readonly HealthPackage[] = rows
  .trim()
  .split('\n')
  .map((row, index) => {
    const [picture, en, ar, searchTerms, price, discount, services, marks = '', contents = ''] = row
      .split('|')
      .map(cell => cell.trim());
    const markList = marks.split(' ');
    return {
      id: `HP${index + 1}`,
      picture: toTileName(picture),
      name: { en: en!, ar: ar! },
      searchTerms: searchTerms!,
      price: Number(price),
      discount: Number(discount),
      services: Number(services),
      isAtHome: markList.includes('home'),
      isAtHospital: markList.includes('hospital'),
      isExclusive: markList.includes('exclusive'),
      isWithdrawn: markList.includes('withdrawn'),
      contents: contents.split(' '),
    };
  });

/** The packages that are sold, which are the same in both markets. */
export const healthPackages = allPackages.filter(({ isWithdrawn }) => !isWithdrawn);

/** Finds a package by its id, even if it's no longer sold. The ids in links can have small letters. */
export const findPackage = (id?: string | number) =>
  allPackages.find(healthPackage => healthPackage.id.toLowerCase() === String(id).toLowerCase());

/** The ids of the packages that editors have chosen for a page, by the id of the source. */
export const packageSources: Record<string, readonly string[] | undefined> = {
  'check-ups': ['HP3', 'HP1', 'HP2', 'HP5', 'HP6'],
  children: ['HP8', 'HP7', 'HP4'],
};

/** For how many more days the price of a package is valid. */
export const packageOffers: Record<string, number | undefined> = { HP3: 3 };
