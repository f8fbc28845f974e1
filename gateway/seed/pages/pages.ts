/*
 * Describes the pages of the content service as data: a title in both languages and a list of
 * blocks. The helpers from blocks.ts and products.ts are called once, when the module loads, and
 * give back functions that produce their content only when they get a page context. One table
 * therefore serves every language and origin. Texts and links used by several pages are constants
 * at the top, and the pharmacy's home page comes complete from pharmacy.ts.
 */
import type { LocalizedText } from '../../refusals.ts';
import {
  cards,
  carousel,
  dynamicBlock,
  grid,
  header,
  posters,
  quickLinks,
  htmlBlock,
  type Block,
} from './blocks.ts';
import { pharmacyHome } from './pharmacy.ts';
import { products } from './products.ts';
import { careBanner } from './programme.ts';
import { childrensCards, heartCards, heartWarning, vaccinations } from './texts.ts';
import {
  packageBookedTiles,
  partnerPackageTiles,
  quickLinkTiles,
  partnerCategoryTiles,
  doctorTiles,
  businessUnitTiles,
  specialityTiles,
  accountTiles,
} from './tiles.ts';

/**
 * The shape that every entry of the table shares. The objects from pharmacy.ts have the same two
 * fields, so pharmacyHome can be entered without conversion.
 */
interface Page {
  title: LocalizedText;
  /**
   * A Block is a function of the page context and not finished content, so a language must not be
   * chosen while this list is being built.
   */
  blocks: Block[];
}

/**
 * Given to the speciality grid on both the home page and the doctors' page, so that the two can't
 * drift apart. It is the path that the video tile in tiles.ts extends with ?mode=video.
 */
const specialityListLink = 'doctor-consultation/speciality-list';
/**
 * Heading of the speciality grid, on the home page and the doctors' page alike.
 */
const findADoctor = { en: 'What do you need help with?', ar: 'كيف يمكننا مساعدتك؟' };
const nextForYou = { en: 'Coming up', ar: 'مواعيدك وطلباتك' };
const clinics = { en: 'Clinics near you', ar: 'عيادات قريبة منك' };
/**
 * The older format has its own copy of these words in older.ts, so a change here doesn't reach
 * that page.
 */
const newHere = { en: 'New with us', ar: 'انضموا إلينا حديثًا' };
/**
 * Used on the home page and again on the deals page, both times above the collection top-deals.
 * The pharmacy's home page repeats the same words in pharmacy.ts, so a new wording has to be
 * entered in both places.
 */
const offers = { en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' };
const checkUpsAtPartners = { en: 'Check-ups at our partner’s', ar: 'فحوصات لدى شريكنا' };
/**
 * Heading of the grid of doctorTiles, which both the home page and the doctors' page show.
 */
const seeADoctor = { en: 'See a doctor', ar: 'زيارة الطبيب' };

/** The pages of the content service, by slug. "zeko" is the home page. */
export const pages: Record<string, Page> = {
  zeko: {
    title: { en: 'Home', ar: 'الرئيسية' },
    blocks: [
      header(['now', 'heart', 'children', 'video']),
      dynamicBlock('activities', nextForYou),
      careBanner,
      grid('three-in-one', 'teal', doctorTiles, seeADoctor),
      grid('eight-in-one', 'green', specialityTiles, findADoctor, specialityListLink),
      grid('business-units', 'peach', businessUnitTiles),
      dynamicBlock('health-feed', undefined, 'health-profile/dashboard'),
      dynamicBlock('my-doctors'),
      products('collection', 'top-deals', offers, 'Large'),
      carousel('promotional-banner', ['checkUps', 'family', 'today']),
      grid('six-in-one', 'gold', accountTiles, { en: 'For you', ar: 'لك' }),
    ],
  },
  epharmacy: pharmacyHome,
  teleconsultation: {
    title: { en: 'Doctors', ar: 'الأطباء' },
    blocks: [
      grid('eight-in-one', 'green', specialityTiles, findADoctor, specialityListLink),
      carousel('hero-carousel', ['now', 'soonest', 'children', 'heart']),
      dynamicBlock('my-doctors'),
      dynamicBlock('clinics-near-by', clinics, 'doctor-consultation/clinic-list'),
      grid('three-in-one', 'teal', doctorTiles, seeADoctor),
      dynamicBlock('new-doctors', newHere),
      quickLinks(quickLinkTiles),
    ],
  },
  carevia: {
    title: { en: 'Partner packages', ar: 'باقات الشركاء' },
    blocks: [
      header(['heart']),
      grid('three-in-one', 'gold', partnerCategoryTiles),
      grid('six-in-one', 'teal', partnerPackageTiles, checkUpsAtPartners, 'carevia/packages'),
    ],
  },
  heart: {
    title: { en: 'A healthy heart', ar: 'قلب سليم' },
    blocks: [
      carousel('hero-carousel', ['pressure']),
      cards({ en: 'Good for your heart', ar: 'ما يفيد قلبك' }, heartCards),
      products('category', '711', { en: 'Measure it at home', ar: 'قِس ضغطك في البيت' }),
      htmlBlock(heartWarning),
    ],
  },
  children: {
    title: { en: 'Healthy children', ar: 'أطفال بصحة جيدة' },
    blocks: [
      header(['vaccination', 'heart'], 'Sand #F2EADA'),
      htmlBlock(vaccinations),
      cards({ en: 'We’re here for you', ar: 'نحن هنا من أجلك' }, childrensCards),
      products('category', '51', { en: 'For your baby', ar: 'لطفلك' }, 'Large'),
    ],
  },
  'package-booked': {
    title: { en: 'Your package', ar: 'باقتك' },
    blocks: [posters(packageBookedTiles)],
  },
  deals: {
    title: { en: 'Pharmacy offers', ar: 'عروض الصيدلية' },
    blocks: [
      products('collection', 'top-deals', offers, 'Large'),
      products('collection', 'best-sellers', { en: 'What others love', ar: 'الأكثر مبيعًا' }, 'Large'),
      products('collection', 'new-arrivals', { en: 'New', ar: 'وصل حديثًا' }),
      products('brand', '501', { en: 'Pellio Basics', ar: 'بيليو بيسكس' }),
    ],
  },
};
