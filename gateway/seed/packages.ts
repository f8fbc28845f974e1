import type { Words } from '../refusals.ts';

export interface HealthPackage {
  id: string;
  /** Its sign, and the tint of the ground on which that stands. */
  picture: string;
  name: Words;
  /** What people type who look for it. */
  also: string;
  /** In the market's currency. */
  price: number;
  /** How much less that is than usual. */
  discount: number;
  /** How many examinations it has. */
  services: number;
  /** Whether samples can be taken at home. */
  isAtHome: boolean;
}

/** Picture | English name | Arabic name | what people type | price | discount | examinations | at home */
const rows = `
heart-pulse.peach | Heart check | فحص القلب | cardiology chest cholesterol قلب صدر | 499 | 100 | 12 |
droplet.gold | Diabetes check | فحص السكري | sugar glucose سكر | 249 | 0 | 8 | home
activity.green | Full body check | الفحص الشامل | general complete yearly شامل عام سنوي | 899 | 200 | 45 | home
sun.gold | Vitamin check | فحص الفيتامينات | vitamin deficiency tired فيتامين تعب | 349 | 50 | 9 | home
venus.teal | Women’s health check | فحص صحة المرأة | gynaecology hormones نساء هرمونات | 650 | 0 | 18 |
mars.green | Men’s health check | فحص صحة الرجل | prostate hormones رجال بروستاتا هرمونات | 620 | 0 | 16 |
flower-2.peach | Allergy check | فحص الحساسية | skin food pollen حساسية جلد طعام | 420 | 70 | 20 | home
baby.gold | Child growth check | فحص نمو الطفل | pediatrics kids طفل أطفال | 380 | 0 | 10 |
plane.teal | Travel check | فحص السفر | vaccine visa سفر تطعيم | 290 | 0 | 6 |
bone.green | Bone health check | فحص صحة العظام | calcium osteoporosis joints عظام كالسيوم مفاصل | 330 | 30 | 7 | home`;

/** The same in both markets. */
export const healthPackages: readonly HealthPackage[] = rows
  .trim()
  .split('\n')
  .map((row, index) => {
    const [picture, en, ar, also, price, discount, services, home = ''] = row
      .split('|')
      .map(cell => cell.trim());
    return {
      id: `HP${index + 1}`,
      picture: picture!,
      name: { en: en!, ar: ar! },
      also: also!,
      price: Number(price),
      discount: Number(discount),
      services: Number(services),
      isAtHome: home === 'home',
    };
  });

/** What editors have put together for pages, by the ids of their sources. */
export const packageSources: Record<string, readonly string[] | undefined> = {
  'check-ups': ['HP3', 'HP1', 'HP2', 'HP5', 'HP6'],
  children: ['HP8', 'HP7', 'HP4'],
};

/** Whose price holds only for so many days more. */
export const packageOffers: Record<string, number | undefined> = { HP3: 3 };
