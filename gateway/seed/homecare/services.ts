import type { LocalizedText } from '../../refusals.ts';
import { toTileName, type TileName } from '../pages/pictures.ts';

/** Who carries out a service. One team does all of its services in a single visit. */
export type Team = 'nurse' | 'carer' | 'therapist';

export interface HomecareService {
  id: string;
  /** The service's icon, and the tint of its background. */
  picture: TileName;
  name: LocalizedText;
  /** Other words for the service. */
  searchTerms: string;
  minutes: number;
  /** In the market's currency. `fullPrice` is the price before the discount. */
  price: number;
  fullPrice: number;
  team: Team;
  /** The id of a group in `categories.ts`. */
  group: string;
  isRxNeeded: boolean;
  isConsentNeeded: boolean;
  /**
   * Why the service can't be booked: it isn't offered anywhere yet, there are no free times, or its price isn't
   * known.
   */
  lacks?: 'place' | 'time' | 'price';
  /** The services of a package. */
  services: readonly string[];
  /** The number of visits that the service consists of. */
  sessions: number;
}

const searchTermsById: Partial<Record<string, string>> = {
  HC1: 'lab test laboratory sample تحليل تحاليل دم عينة مختبر',
  HC7: 'lab sugar glucose hba1c تحليل تحاليل دم سكر تراكمي',
  HC8: 'lab fats lipids تحليل تحاليل دم دهون',
  HC3: 'iv infusion مغذي',
  HC15: 'iv infusion مغذي جفاف',
  HC16: 'iv infusion مغذي',
  HC18: 'elderly seniors مسنين مسن المسن عجوز',
  HC19: 'bandage dressings جرح ضماد ضمادة غيار',
  HC20: 'wound sutures جرح خياطة قطب',
  HC21: 'shot needle jab إبرة إبر حقنة',
  HC28: 'lab laboratory تحليل تحاليل دم شامل',
  HC30: 'elderly seniors مسنين مسن المسن',
};

const sessionsById: Partial<Record<string, number>> = { HC11: 10, HC13: 3 };

/** Id | picture | English name | Arabic name | minutes | price | full price | who comes | group | what it needs or lacks | services of a package */
const rows = `
HC1 | syringe.teal | Blood test at home | فحص الدم في المنزل | 20 | 120 | 150 | nurse | blood
HC2 | heart-handshake.peach | Carer for a day | مقدمة رعاية ليوم كامل | 480 | 650 | 650 | carer | nurses
HC3 | droplets.green | Vitamin drip | محلول الفيتامينات الوريدي | 60 | 499 | 599 | nurse | drips | rx
HC4 | dumbbell.gold | Physiotherapy | العلاج الطبيعي | 45 | 350 | 350 | therapist | exercises
HC5 | baby.peach | Newborn care | رعاية المولود | 240 | 420 | 420 | carer | newborn
HC6 | thermometer.teal | Flu test and vaccine | فحص الإنفلونزا ولقاحها | 30 | 199 | 249 | nurse | vaccines
HC7 | droplet.peach | Diabetes blood test | فحص السكري | 20 | 180 | 180 | nurse | blood
HC8 | heart-pulse.green | Cholesterol blood test | فحص الكوليسترول | 20 | 160 | 190 | nurse | blood
HC9 | test-tube.gold | Throat swab | مسحة الحلق | 15 | 95 | 95 | nurse | vaccines
HC10 | plane.teal | Travel vaccines | لقاحات السفر | 30 | 310 | 310 | nurse | vaccines | consent
HC14 | toy-brick.gold | Children’s vaccines | لقاحات الأطفال | 30 | 260 | 290 | nurse | vaccines | consent
HC15 | glass-water.teal | Hydration drip | محلول الترطيب الوريدي | 45 | 389 | 449 | nurse | drips | rx
HC16 | magnet.peach | Iron drip | محلول الحديد الوريدي | 90 | 720 | 720 | nurse | drips | rx consent
HC17 | moon-star.green | Carer for a night | مقدمة رعاية لليلة كاملة | 600 | 780 | 780 | carer | nurses
HC18 | accessibility.gold | Help for older people | مساعدة كبار السن | 240 | 290 | 290 | carer | nurses
HC19 | bandage.teal | Wound dressing | تضميد الجروح | 30 | 170 | 170 | nurse | wounds | rx
HC20 | scissors.peach | Removing stitches | إزالة الغرز | 20 | 150 | 150 | nurse | wounds
HC21 | pill.green | Injection at home | الحقن في المنزل | 15 | 110 | 110 | nurse | wounds | rx
HC22 | smile.gold | Physiotherapy for children | العلاج الطبيعي للأطفال | 45 | 370 | 370 | therapist | exercises
HC23 | message-circle.teal | Speech therapy | علاج النطق | 45 | 340 | 340 | therapist | exercises
HC24 | milk.peach | Help with breastfeeding | المساعدة في الرضاعة الطبيعية | 60 | 240 | 240 | carer | newborn
HC25 | filter.green | Dialysis at home | غسيل الكلى في المنزل | 240 | 980 | 980 | nurse | drips | rx place
HC26 | scan-line.gold | Ultrasound at home | الأشعة فوق الصوتية في المنزل | 30 | 450 | 450 | nurse | blood | rx time
HC27 | bed.teal | Sleep test | فحص النوم | 480 | 0 | 0 | nurse | blood | price
HC11 | bone.green | Ten sessions of physiotherapy | عشر جلسات علاج طبيعي | | 2900 | 3500 | therapist | exercises | | HC4
HC12 | moon.gold | First week with your baby | الأسبوع الأول مع مولودك | | 2500 | 2940 | carer | newborn | | HC5 HC24
HC13 | battery-charging.teal | Three vitamin drips | ثلاث جلسات محلول الفيتامينات | | 1299 | 1497 | nurse | drips | | HC3
HC28 | clipboard-check.green | Yearly blood check | فحص الدم السنوي | | 390 | 460 | nurse | blood | | HC1 HC7 HC8
HC29 | activity.peach | Back on your feet | التعافي بعد الجراحة | | 1450 | 1740 | nurse | wounds | | HC19 HC20 HC4
HC30 | house.gold | A month of help | شهر من المساعدة | | 5200 | 5800 | carer | nurses | | HC18`;

/** The services at home, which are the same in both markets. */
export const homecareServices: readonly HomecareService[] = rows
  .trim()
  .split('\n')
  .map(row => {
    const [id, picture, en, ar, minutes, price, fullPrice, team, group, marks = '', services = ''] = row
      .split('|')
      .map(cell => cell.trim());
    const marked = marks.split(' ');
    return {
      id: id!,
      sessions: sessionsById[id!] ?? 1,
      picture: toTileName(picture),
      name: { en: en!, ar: ar! },
      searchTerms: searchTermsById[id!] ?? '',
      minutes: Number(minutes),
      price: Number(price),
      fullPrice: Number(fullPrice),
      team: team as Team,
      group: group!,
      isRxNeeded: marked.includes('rx'),
      isConsentNeeded: marked.includes('consent'),
      lacks: (['place', 'time', 'price'] as const).find(lack => marked.includes(lack)),
      services: services.split(' ').filter(Boolean),
    };
  });

/** The ids of the services that editors have chosen for a page, by the id of the source. */
export const homecareSources: Record<string, readonly string[] | undefined> = {
  'at-home': ['HC1', 'HC6', 'HC3', 'HC4', 'HC2', 'HC11', 'HC12', 'HC13'],
};
