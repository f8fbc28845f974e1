import type { LocalizedText } from '../../refusals.ts';
import { cards, carousel, finding, grid, header, posters, quickLinks, text, type Block } from './blocks.ts';
import { homecareHome } from './homecare.ts';
import { pharmacyHome } from './pharmacy.ts';
import { careBanner } from './programme.ts';
import { products } from './products.ts';
import { childrensCards, heartCards, heartWarning, vaccinations } from './texts.ts';
import {
  afterPackage,
  atPartners,
  goodToKnow,
  partnerKinds,
  waysToADoctor,
  businessUnits,
  specialities,
  yourThings,
} from './tiles.ts';

interface Page {
  title: LocalizedText;
  blocks: Block[];
}

const allSpecialities = 'doctor-consultation/speciality-list';
const findADoctor = { en: 'What do you need help with?', ar: 'كيف يمكننا مساعدتك؟' };
const nextForYou = { en: 'Coming up', ar: 'مواعيدك وطلباتك' };
const clinics = { en: 'Clinics near you', ar: 'عيادات قريبة منك' };
const newHere = { en: 'New with us', ar: 'انضموا إلينا حديثًا' };
const offers = { en: 'Less this week', ar: 'أسعار أقل هذا الأسبوع' };
const checkUpsAtPartners = { en: 'Check-ups at our partner’s', ar: 'فحوصات لدى شريكنا' };
const seeADoctor = { en: 'See a doctor', ar: 'زيارة الطبيب' };

/** The pages that the content service composes, by slug; "zeko" is the home page. */
export const pages: Record<string, Page> = {
  zeko: {
    title: { en: 'Home', ar: 'الرئيسية' },
    blocks: [
      header(['now', 'heart', 'children', 'video']),
      finding('activities', nextForYou),
      careBanner,
      grid('three-in-one', 'teal', waysToADoctor, seeADoctor),
      grid('eight-in-one', 'green', specialities, findADoctor, allSpecialities),
      grid('business-units', 'peach', businessUnits),
      finding('health-feed', undefined, 'health-profile/dashboard'),
      finding('my-doctors'),
      products('collection', 'top-deals', offers, 'Large'),
      carousel('promotional-banner', ['checkUps', 'family', 'today']),
      grid('six-in-one', 'gold', yourThings, { en: 'For you', ar: 'لك' }),
    ],
  },
  epharmacy: pharmacyHome,
  homecare: homecareHome,
  teleconsultation: {
    title: { en: 'Doctors', ar: 'الأطباء' },
    blocks: [
      grid('eight-in-one', 'green', specialities, findADoctor, allSpecialities),
      carousel('hero-carousel', ['now', 'soonest', 'children', 'heart']),
      finding('my-doctors'),
      finding('clinics-near-by', clinics, 'doctor-consultation/clinic-list'),
      grid('three-in-one', 'teal', waysToADoctor, seeADoctor),
      finding('new-doctors', newHere),
      quickLinks(goodToKnow),
    ],
  },
  carevia: {
    title: { en: 'Partner packages', ar: 'باقات الشركاء' },
    blocks: [
      header(['heart']),
      grid('three-in-one', 'gold', partnerKinds),
      grid('six-in-one', 'teal', atPartners, checkUpsAtPartners, 'carevia/packages'),
    ],
  },
  heart: {
    title: { en: 'A healthy heart', ar: 'قلب سليم' },
    blocks: [
      carousel('hero-carousel', ['pressure']),
      cards({ en: 'Good for your heart', ar: 'ما يفيد قلبك' }, heartCards),
      products('category', '711', { en: 'Measure it at home', ar: 'قِس ضغطك في البيت' }),
      text(heartWarning),
    ],
  },
  children: {
    title: { en: 'Healthy children', ar: 'أطفال بصحة جيدة' },
    blocks: [
      header(['vaccination', 'heart'], 'Sand #F2EADA'),
      text(vaccinations),
      cards({ en: 'We’re here for you', ar: 'نحن هنا من أجلك' }, childrensCards),
      products('category', '51', { en: 'For your baby', ar: 'لطفلك' }, 'Large'),
    ],
  },
  'package-booked': {
    title: { en: 'Your package', ar: 'باقتك' },
    blocks: [posters(afterPackage)],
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
