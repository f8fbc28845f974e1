import type { Words } from '../refusals.ts';

export interface HomecareService {
  id: string;
  /** Its sign, and the tint of the ground on which that stands. */
  picture: string;
  name: Words;
  minutes: number;
  /** In the market's currency, and what it costs otherwise. */
  price: number;
  fullPrice: number;
  /** Days until somebody can come, and the part of that day. */
  next: [days: number, part: string];
  isRxNeeded: boolean;
  /** The services of a package. */
  services: readonly string[];
}

/** Id | picture | English name | Arabic name | minutes | price | full price | next visit | needs a prescription | services of a package */
const rows = `
HC1 | syringe.teal | Blood test at home | فحص الدم في المنزل | 20 | 120 | 150 | 0 EVENING | | 
HC2 | heart-handshake.peach | Nurse for a day | ممرضة ليوم كامل | 480 | 650 | 650 | 1 MORNING | |
HC3 | droplets.green | Vitamin drip | محلول الفيتامينات الوريدي | 60 | 499 | 599 | 1 AFTERNOON | rx |
HC4 | dumbbell.gold | Physiotherapy | العلاج الطبيعي | 45 | 350 | 350 | 2 MORNING | |
HC5 | baby.peach | Newborn care | رعاية المولود | 240 | 420 | 420 | 1 MORNING | |
HC6 | thermometer.teal | Flu test and vaccine | فحص الإنفلونزا ولقاحها | 30 | 199 | 249 | 0 EVENING | |
HC11 | bone.green | Ten sessions of physiotherapy | عشر جلسات علاج طبيعي | | 2900 | 3500 | 2 MORNING | | HC4
HC12 | moon.gold | First week with your baby | الأسبوع الأول مع مولودك | | 2500 | 2940 | 1 MORNING | | HC5
HC13 | battery-charging.teal | Three vitamin drips | ثلاث جلسات محلول الفيتامينات | | 1299 | 1497 | 1 AFTERNOON | | HC3`;

/** Care at home, the same in both markets. */
export const homecareServices: readonly HomecareService[] = rows
  .trim()
  .split('\n')
  .map(row => {
    const cells = row.split('|').map(cell => cell.trim());
    const [id, picture, en, ar, minutes, price, fullPrice, next, rx, services] = cells;
    const [days, part] = next!.split(' ');
    return {
      id: id!,
      picture: picture!,
      name: { en: en!, ar: ar! },
      minutes: Number(minutes),
      price: Number(price),
      fullPrice: Number(fullPrice),
      next: [Number(days), part!],
      isRxNeeded: rx === 'rx',
      services: services ? services.split(' ') : [],
    };
  });

/** What editors have put together for pages, by the ids of their sources. */
export const homecareSources: Record<string, readonly string[] | undefined> = {
  'at-home': ['HC1', 'HC6', 'HC3', 'HC4', 'HC2', 'HC11', 'HC12', 'HC13'],
};
