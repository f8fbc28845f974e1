/*
 * Builds the rows of pages in the older format as plain objects whose texts are already in one
 * language. A template takes the reader's context, picks texts by language and puts the origin in
 * front of picture paths; nothing is kept between calls. The templates today and checkUps are
 * reached by slug through olderPages, while homecareHome is exported on its own. Tiles come from
 * the shared tables in tiles.ts, and the start of their links is replaced or removed here to suit
 * this format.
 */
import type { LocalizedText } from '../../refusals.ts';
import { doctors } from '../doctors/doctors.ts';
import { banners, type BannerName } from './banners.ts';
import type { PageContext } from './blocks.ts';
import { getBannerColors } from './pictures.ts';
import { homecareTiles, specialityTiles } from './tiles.ts';

/** Creates a page in the older format, without sections. */
type Template = (reader: PageContext) => Record<string, unknown>[];

/**
 * The language is part of the file name because the drawing differs by language: for "now" in
 * English the path is /static/banners/now.en.tall.svg. The spread adds backgroundColor and
 * textColor from the banner's tint, so a new tint changes the picture and the colours of the text
 * together.
 */
const banner = (name: BannerName, { origin, language }: PageContext) => ({
  id: name,
  name: banners[name].title[language],
  subTitle: banners[name].text[language],
  imageMobile: `${origin}/static/banners/${name}.${language}.tall.svg`,
  ...getBannerColors(banners[name].tint),
});

/**
 * With "satisfies", the compiler checks that every entry is a LocalizedText but still knows the
 * exact keys, so a misspelt texts.abuot doesn't compile. A plain Record annotation would lose
 * that.
 */
const texts = {
  about: { en: 'What is it about?', ar: 'ما الذي تشعر به؟' },
  byVideo: { en: 'Today by video', ar: 'اليوم بالفيديو' },
  newHere: { en: 'New with us', ar: 'انضموا إلينا حديثًا' },
  houses: { en: 'Where to find us', ar: 'أين تجدنا' },
  urgent: { en: 'When it can’t wait', ar: 'إذا كانت الحالة طارئة' },
  urgentText: {
    en: '<p>Chest pain, trouble breathing or heavy bleeding: call an ambulance.</p><p><br></p>',
    ar: '<p>عند ألم الصدر أو صعوبة التنفس أو النزيف الشديد: اتصل بالإسعاف.</p><p><br></p>',
  },
  profile: { en: 'Your health profile', ar: 'ملفك الصحي' },
  checkUps: { en: 'Check-ups', ar: 'الفحوصات الشاملة' },
  atHospital: { en: 'At our hospital', ar: 'في مستشفانا' },
  partner: { en: 'From our partner', ar: 'من شريكنا' },
  atHome: { en: 'We come to you', ar: 'نأتي إليك' },
  atHomePackages: { en: 'Packages at home', ar: 'باقات الرعاية المنزلية' },
  firstAid: { en: 'For your medicine cabinet', ar: 'لصيدلية منزلك' },
  hospitals: { en: 'Our hospitals', ar: 'مستشفياتنا' },
  care: { en: 'What can we do for you?', ar: 'كيف يمكننا رعايتك؟' },
} satisfies Record<string, LocalizedText>;

/**
 * Mixes fixed rows with two that are computed: the specialities from the tile table and the
 * doctors from the seed data. Rows without items, such as new_doctors, carry only a heading and
 * settings.
 */
const today: Template = reader => {
  // The whole reader is kept as well as its parts, because banner needs the context itself.
  const { origin, language, country } = reader;
  const translate = (text: LocalizedText) => text[language];
  // Keeps the order of the doctors table, and the row below takes the first six. With fewer
  // matches the row is shorter, and with none it is still sent, with its title and an empty list.
  const byVideo = doctors.filter(doctor => doctor.country === country && doctor.modes.includes('online'));
  // The speciality links change their prefix on the way: doctor-consultation/s/cardiology becomes
  // specialities/cardiology. A tile whose link lacks that prefix would pass through unchanged,
  // because replace does nothing without a match.
  return [
    { component_type: 'instant_booking', platform: 'Both', items: [banner('now', reader)] },
    {
      component_type: 'categories',
      source_type: 'doctor_specialities',
      platform: 'Both',
      title: translate(texts.about),
      viewAll: true,
      showTitle: true,
      items: specialityTiles.map(({ icon, title, link }) => ({
        id: icon,
        categoryName: translate(title),
        imageMobile: `${origin}/static/tiles/${icon}.green.svg`,
        linkMobile: link.replace('doctor-consultation/s/', 'specialities/'),
      })),
    },
    { component_type: 'quick_booking', platform: 'Mobile', items: [banner('soonest', reader)] },
    {
      component_type: 'categories',
      source_type: null,
      platform: 'Both',
      title: translate(texts.byVideo),
      imageShape: 'rectangle',
      showTitle: true,
      perRow: 3,
      items: byVideo.slice(0, 6).map(({ id, name }) => ({
        id,
        categoryName: translate({ en: `Dr. ${name.en}`, ar: `د. ${name.ar}` }),
        imageMobile: `${origin}/static/doctors/${id}.svg`,
        linkMobile: `doctor-consultation/d/${id}`,
      })),
    },
    { component_type: 'new_doctors', platform: 'Both', title: translate(texts.newHere), viewAll: true },
    {
      component_type: 'facilities',
      platform: 'Both',
      title: translate(texts.houses),
      viewAll: true,
      linkMobileViewAll: 'doctor-consultation/clinic-list',
    },
    {
      component_type: 'html',
      platform: 'Both',
      title: translate(texts.urgent),
      description: translate(texts.urgentText),
      buttonName: translate(texts.hospitals),
      buttonLinkMobile: 'onevelmo://doctor-consultation/clinic-list?facilityType=Hospital',
    },
    { component_type: 'html', platform: 'Web', title: 'Website', description: '<p>Get our application</p>' },
  ];
};

/** A row whose entries the app requests itself. */
const createCarousel =
  (language: PageContext['language']) =>
  (component_type: string, title: LocalizedText, source_id: string, source_type?: string) => ({
    component_type,
    platform: 'Both',
    title: title[language],
    source_id,
    source_type,
    viewAll: true,
  });

/**
 * Needs no origin, since none of its rows has pictures. Apart from the health profile, a row only
 * names a source by id and, where given, by type.
 */
const checkUps: Template = ({ language, country }) => {
  // Every country other than SA gets DHA-101, so a further country would need its own case here.
  const hospital = country === 'SA' ? 'MOH-201' : 'DHA-101';
  const carousel = createCarousel(language);
  // The kind clinic_packages occurs twice. The first row asks for the id "check-ups" and leaves
  // source_type undefined; the last asks for the packages of one hospital, which is why it passes
  // "facility" along with the hospital's id.
  return [
    { component_type: 'health_profile', platform: 'Mobile', title: texts.profile[language] },
    carousel('clinic_packages', texts.checkUps, 'check-ups'),
    carousel('homecare_services', texts.atHome, 'at-home'),
    carousel('homecare_packages', texts.atHomePackages, 'at-home'),
    carousel('products', texts.firstAid, 'best-sellers', 'collection'),
    carousel('partner_packages', texts.partner, 'carevia'),
    carousel('clinic_packages', texts.atHospital, hospital, 'facility'),
  ];
};

/** The home page of home care. It has no title. */
export const homecareHome: Template = ({ origin, language }) => {
  const carousel = createCarousel(language);
  // Removing the prefix leaves just the last part of a link, so home-care/services/blood becomes
  // "blood". The tiles in homecareTiles have to keep that prefix for this to work.
  return [
    {
      component_type: 'categories',
      source_type: 'homecare_service_categories',
      platform: 'Both',
      title: texts.care[language],
      imageShape: 'rectangle',
      showTitle: true,
      perRow: 3,
      viewAll: true,
      linkMobileViewAll: 'home-care/services',
      items: homecareTiles.map(({ icon, title, link }) => ({
        id: icon,
        categoryName: title[language],
        imageMobile: `${origin}/static/tiles/${icon}.peach.svg`,
        linkMobile: link.replace('home-care/services/', ''),
      })),
    },
    { component_type: 'block.prescription', platform: 'Both', isHomecare: true },
    carousel('homecare_services', texts.atHome, 'at-home'),
    carousel('homecare_packages', texts.atHomePackages, 'at-home'),
  ];
};

/**
 * The keys are slugs. Because the value type includes undefined, code that looks up a slug has to
 * deal with one that isn't in the table. Titles stay in both languages here, and only the
 * template's output is bound to one.
 */
export const olderPages: Record<string, { title: LocalizedText; template: Template } | undefined> = {
  today: { title: { en: 'A doctor today', ar: 'طبيب اليوم' }, template: today },
  'check-ups': {
    title: { en: 'Check-ups and care at home', ar: 'الفحوصات والرعاية المنزلية' },
    template: checkUps,
  },
};
