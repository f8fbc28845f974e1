import { forest } from '../../src/base/theme/colors.ts';
import type { FlagSetting } from '../records.ts';
import { healthProfileFlag, lipidProfileFlag } from './healthFlags.ts';
import type { IconName } from './pages/pictures.ts';
import { shopFlags } from './pharmacy/settings.ts';

const navigationEntry = (
  module: string,
  icon: IconName,
  title: string,
  localizedTitle: string,
  target: object,
) => ({
  title,
  localizedTitle,
  moduleName: module,
  businessMapping: module,
  businessUnit: module,
  defaultImage: `{origin}/static/tiles/${icon}.green.svg`,
  selectedImage: `{origin}/static/tiles/${icon}.forest.svg`,
  selectedColor: forest,
  ...target,
});
const page = (pageId: string) => ({ newPage: false, pageId });
const screen = (path: string) => ({ newPage: true, linkMobile: `onevelmo://${path}` });

/** The business units in the app's navigation. "{origin}" is replaced with the gateway's URL. */
const navigation = [
  navigationEntry('AE', 'pill', 'Pharmacy', 'الصيدلية', page('epharmacy')),
  navigationEntry('AT', 'stethoscope', 'Doctors', 'الأطباء', page('teleconsultation')),
  navigationEntry('AT', 'video', 'A doctor now', 'طبيب الآن', {
    ...screen('doctor-consultation/instantgp/details'),
    isInstantGP: true,
  }),
  navigationEntry('HomeCare', 'hand-heart', 'Care at home', 'رعاية منزلية', screen('home-care')),
  navigationEntry('ZEKO', 'house', 'Home', 'الرئيسية', screen('core/home')),
].map((unit, index) => ({ ...unit, order: index + 1 }));

/** Flags that aren't listed here are unset, so that the app uses its own defaults. */
export const flags = (): Record<string, FlagSetting> => ({
  app_common: { enabled: true, value: { navigation_component: navigation } },
  ae_app_common: {
    enabled: true,
    value: {
      announcement_card: {
        Icon: '{origin}/static/tiles/pill.green.svg',
        text: {
          en: 'Questions about a medicine? Our pharmacists are there for you, day and night.',
          ar: 'هل لديك سؤال عن أحد الأدوية؟ صيادلتنا في خدمتك ليلًا ونهارًا.',
        },
        dismissable: true,
      },
      order_summary: {
        order_value: {
          title: { en: 'Your products', ar: 'منتجاتك' },
          subtitle: {
            en: 'What they cost you, VAT included. You save the difference to their usual prices, and your coupon.',
            ar: 'ما دفعته مقابلها شاملًا ضريبة القيمة المضافة. وتوفيرك هو الفرق عن أسعارها المعتادة مع قيمة القسيمة.',
          },
        },
      },
    },
  },
  ...shopFlags,
  ae_app_referral: { enabled: true, value: { referral_enabled: true } },
  secure_config: { enabled: true },
  dc_login_biometric: { enabled: true },
  hc_app_homecare: { enabled: true, value: { homecare_enabled: true } },
  home_care_app_health_profile: { enabled: true, value: healthProfileFlag },
  hc_app_lipid_profile: { enabled: true, value: lipidProfileFlag },
});
