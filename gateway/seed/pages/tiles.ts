/*
 * Lists the tiles, each an icon with a title and a link, that the pages arrange in grids, posters
 * and quick links. Most lists are written by hand through the tile helper, while the last two are
 * derived from the partner's categories and packages when the module loads. No tile has a colour
 * or a picture address, because the page that uses it decides on those. Older.ts also rewrites
 * some of the links, so their prefixes matter.
 */
import type { LocalizedText } from '../../refusals.ts';
import { partnerCategories, partnerPackages } from '../partnerPackages.ts';
import { toIconName, type IconName } from './pictures.ts';

export interface Tile {
  /**
   * The compiler checks the icons written by hand against the icon set. Those that come from a
   * table have to pass through toIconName.
   */
  icon: IconName;
  title: LocalizedText;
  /**
   * A path without scheme or origin. It may carry a query, as in clinic and appointment links.
   */
  link: string;
}

const tile = (icon: IconName, en: string, ar: string, link: string): Tile => ({
  icon,
  title: { en, ar },
  link,
});
/**
 * Adds the common prefix, so "cardiology" becomes doctor-consultation/s/cardiology. The template
 * today in older.ts searches for exactly this prefix, so change both together.
 */
const speciality = (icon: IconName, en: string, ar: string, slug: string) =>
  tile(icon, en, ar, `doctor-consultation/s/${slug}`);

/**
 * Shown on the home page, on the doctors' page and in the older page for today. The icon serves as
 * the tile's id in the older format, so no two entries should share one.
 */
export const specialityTiles = [
  speciality('stethoscope', 'General medicine', 'الطب العام', 'general-medicine'),
  speciality('baby', 'Pediatrics', 'طب الأطفال', 'pediatrics'),
  speciality('sun', 'Skin', 'الأمراض الجلدية', 'dermatology'),
  speciality('heart-pulse', 'Cardiology', 'أمراض القلب', 'cardiology'),
  speciality('bone', 'Bones and joints', 'جراحة العظام', 'orthopaedics'),
  speciality('eye', 'Eye care', 'طب العيون', 'ophthalmology'),
  speciality('ear', 'Ear, nose, throat', 'الأنف والأذن والحنجرة', 'ent'),
  speciality('brain', 'Neurology', 'طب الأعصاب', 'neurology'),
];

/** The group's business units. */
export const businessUnitTiles = [
  tile('stethoscope', 'Doctors', 'الأطباء', 'core/lp/teleconsultation'),
  tile('pill', 'Pharmacy', 'الصيدلية', 'online-pharmacy/home'),
  tile('hand-heart', 'Care at home', 'رعاية منزلية', 'home-care'),
  tile('tag', 'Offers', 'العروض', 'core/lp/deals'),
];

/** Links for patients who have just bought a package. */
export const packageBookedTiles = [
  tile('heart-pulse', 'My health profile', 'ملفي الصحي', 'health-profile/dashboard'),
  tile('hand-heart', 'Care at home', 'رعاية منزلية', 'home-care'),
];

/**
 * The links lead to different kinds of screens, so they are written in full and not built by
 * speciality.
 */
export const doctorTiles = [
  tile('video', 'Video consultation', 'استشارة بالفيديو', 'doctor-consultation/speciality-list?mode=video'),
  tile('hospital', 'Our clinics', 'عياداتنا', 'doctor-consultation/clinic-list'),
  tile('calendar-check', 'My appointments', 'مواعيدي', 'doctor-consultation/appointments/list?screen=All'),
];

/** Links to the pharmacy's pages besides its categories. */
export const shopTiles = [
  tile('tag', 'Offers', 'العروض', 'online-pharmacy/lp/deals'),
  tile('newspaper', 'Leaflet', 'نشرة العروض', 'online-pharmacy/promotion-leaflet'),
  tile('sparkles', 'Skin advisor', 'مستشار البشرة', 'core/skinAi'),
];

/**
 * Used by the last grid of the home page. The entries mix core pages with the patient's medical
 * records.
 */
export const accountTiles = [
  tile('user-round', 'My profile', 'ملفي الشخصي', 'core/myProfile'),
  tile('users', 'Family', 'العائلة', 'core/profile/managefamilymembers'),
  tile('shield-check', 'Insurance', 'التأمين', 'core/insurance'),
  tile('map-pin', 'Addresses', 'العناوين', 'core/manageaddress'),
  tile('circle-question-mark', 'Help', 'المساعدة', 'core/faq/generic'),
  tile('file-heart', 'Records', 'السجلات', 'doctor-consultation/records?screen=prescription'),
];

/** The app shows four of these links. */
export const quickLinkTiles = [
  tile('heart-pulse', 'A healthy heart', 'قلب سليم', 'core/lp/heart'),
  tile('package', 'Health packages', 'الباقات الصحية', 'doctor-consultation/packages'),
  tile('microscope', 'Partner packages', 'باقات الشركاء', 'carevia/packages'),
  tile('wind', 'Breathe', 'تنفّس', 'core/breathingExercise?exerciseId='),
];

/**
 * All links start with home-care/services/, which homecareHome removes so that only the last part,
 * such as "drips", is left. A link with another start would reach the app in full.
 */
export const homecareTiles = [
  tile('droplet', 'Blood tests', 'فحوصات الدم', 'home-care/services/blood'),
  tile('syringe', 'Vaccines', 'اللقاحات', 'home-care/services/vaccines'),
  tile('droplets', 'Drips', 'المحاليل الوريدية', 'home-care/services/drips'),
  tile('bandage', 'Wounds', 'العناية بالجروح', 'home-care/services/wounds'),
  tile('dumbbell', 'Exercises', 'العلاج الطبيعي', 'home-care/services/exercises'),
  tile('baby', 'Newborns', 'حديثو الولادة', 'home-care/services/newborn'),
];

/**
 * The constant type lets the compiler match these keys with the ids in partnerCategories. A new
 * category without an icon here therefore fails the type check in the line that looks it up.
 */
const iconsByCategory = { vitamins: 'pill', heart: 'heart-pulse', general: 'microscope' } as const;
/**
 * For "heart" this gives the icon heart-pulse and the link carevia/packages?id=heart.
 */
export const partnerCategoryTiles = partnerCategories.map(({ id, name }) =>
  tile(iconsByCategory[id], name.en, name.ar, `carevia/packages?id=${id}`),
);

/**
 * A package's picture is an icon with a tint, and only the icon is wanted, since the grid sets its
 * own tint: "sun.gold" becomes "sun". Splitting yields an ordinary string, so toIconName checks it
 * again and restores the type. It throws while the module loads if there is no such icon.
 */
export const partnerPackageTiles = partnerPackages.map(({ id, picture, name }) =>
  tile(toIconName(picture.split('.', 1)[0]), name.en, name.ar, `carevia/packages/p/package/${id}`),
);
