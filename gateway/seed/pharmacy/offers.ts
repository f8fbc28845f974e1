import type { packageColors } from '../../../src/base/theme/packageColors.ts';
import type { LocalizedText } from '../../refusals.ts';
import type { Product } from './ware.ts';

interface Offer {
  title: LocalizedText;
  text: LocalizedText;
  color: keyof typeof packageColors;
  /** The products that it is about. */
  isIncluded: (ware: Product) => boolean;
  /** A link of the pharmacy, without its family. */
  link: string;
}

const under = (id: string) => (ware: Product) => ware.shelf.id.startsWith(id);

const seed = {
  deals: {
    title: { en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' },
    text: { en: 'Up to 30% off', ar: 'خصم يصل إلى 30%' },
    color: 'emerald',
    isIncluded: ({ reduction }) => reduction > 0,
    link: '/lp/deals',
  },
  sun: {
    title: { en: 'Ready for the sun?', ar: 'هل استعددت للشمس؟' },
    text: { en: 'Care before and after', ar: 'عناية قبلها وبعدها' },
    color: 'sun',
    isIncluded: under('32'),
    link: '/c/32',
  },
  baby: {
    title: { en: 'All for the little one', ar: 'كل ما يحتاجه الصغير' },
    text: { en: 'Nappies, care, first food', ar: 'حفاضات وعناية وطعام أول' },
    color: 'lagoon',
    isIncluded: under('5'),
    link: '/c/5',
  },
  vitamins: {
    title: { en: 'Vitamins for every day', ar: 'فيتامينات لكل يوم' },
    text: { en: 'Small things that help', ar: 'أشياء صغيرة تفيدك' },
    color: 'olive',
    isIncluded: under('21'),
    link: '/c/21',
  },
  basics: {
    title: { en: 'Pellio Basics', ar: 'بيليو بيسكس' },
    text: { en: 'Good care, small prices', ar: 'عناية جيدة بأسعار بسيطة' },
    color: 'mint',
    isIncluded: ({ maker }) => maker.name.en === 'Pellio Basics',
    link: '/brand/501',
  },
} satisfies Record<string, Offer>;
export type OfferName = keyof typeof seed;

/** What banners of the pharmacy tell of. */
export const offers: Record<OfferName, Offer> = seed;

/** How soon it comes: where riders are out all day, and where not. */
export const deliveryOffers = {
  express: {
    title: { en: 'Here today', ar: 'يصلك اليوم' },
    text: { en: 'Within a few hours', ar: 'خلال ساعات قليلة' },
    color: 'mint',
    isIncluded: ({ collections }) => collections.includes('essential'),
    link: '/c/72',
  },
  standard: {
    title: { en: 'Here tomorrow', ar: 'يصلك غدًا' },
    text: { en: 'Wherever you live', ar: 'أينما كنت' },
    color: 'pearl',
    isIncluded: ({ collections }) => collections.includes('essential'),
    link: '/home-delivery',
  },
} satisfies Record<string, Offer>;
