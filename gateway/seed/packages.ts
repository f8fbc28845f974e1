import type { LocalizedText } from '../refusals.ts';
import { toTileName, type TileName } from './pages/pictures.ts';

export interface HealthPackage {
  id: string;
  /** Its sign, and the tint of the ground on which that stands. */
  picture: TileName;
  name: LocalizedText;
  /** What people type who look for it. */
  searchTerms: string;
  /** In the market's currency. */
  price: number;
  /** How much less that is than usual. */
  discount: number;
  /** How many examinations it has. */
  services: number;
  /** Whether samples can be taken at home. */
  isAtHome: boolean;
  /** It is done, and paid, at the hospital. */
  isAtHospital: boolean;
  /** Only the group sells it. */
  isExclusive: boolean;
  /** Nobody can buy it any more; those who have bought it still come. */
  isWithdrawn: boolean;
  /** The groups of `packageContents.ts` that it begins with. */
  contents: readonly string[];
}

/** Picture | English name | Arabic name | what people type | price | discount | examinations | where and how | what it begins with */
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

const all: readonly HealthPackage[] = rows
  .trim()
  .split('\n')
  .map((row, index) => {
    const [picture, en, ar, also, price, discount, services, marks = '', contents = ''] = row
      .split('|')
      .map(cell => cell.trim());
    const marked = marks.split(' ');
    return {
      id: `HP${index + 1}`,
      picture: toTileName(picture),
      name: { en: en!, ar: ar! },
      searchTerms: also!,
      price: Number(price),
      discount: Number(discount),
      services: Number(services),
      isAtHome: marked.includes('home'),
      isAtHospital: marked.includes('hospital'),
      isExclusive: marked.includes('exclusive'),
      isWithdrawn: marked.includes('withdrawn'),
      contents: contents.split(' '),
    };
  });

/** What can be bought, the same in both markets. */
export const healthPackages = all.filter(({ isWithdrawn }) => !isWithdrawn);

/** A package by its id, also one that is no longer sold. Links write the id with a capital and small letters. */
export const findPackage = (id?: string | number) =>
  all.find(known => known.id.toLowerCase() === String(id).toLowerCase());

/** What editors have put together for pages, by the ids of their sources. */
export const packageSources: Record<string, readonly string[] | undefined> = {
  'check-ups': ['HP3', 'HP1', 'HP2', 'HP5', 'HP6'],
  children: ['HP8', 'HP7', 'HP4'],
};

/** For how many days more the price of a package holds. */
export const packageOffers: Record<string, number | undefined> = { HP3: 3 };
