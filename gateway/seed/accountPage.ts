/*
 * Builds the account page as a list of plain objects, which name a component, its texts in both
 * languages and the action of its button. Small helpers create the shapes that recur, and
 * `accountRows` puts them in order and overrides single properties where a row differs. Nothing is
 * translated or hidden here: `isLoginRequired` is only a flag in the data, and the country only
 * decides whether the points row is included.
 */
import type { IconName } from './pages/pictures.ts';

/**
 * Opens a group of rows. It has no key and no button, so it is only a title.
 */
const heading = (en: string, ar: string) => ({ componentType: 'GradientView', title: { en, ar } });

/**
 * The key follows from the action unless a caller passes its own: "orders" becomes "ORDERS", while
 * the doctors tile needs "MODULE_AT" instead of "DOCTOR_CONSULTATION". Changing an action
 * therefore also changes the key of a tile that relies on the default.
 */
const tile = (
  action: string,
  icon: IconName,
  en: string,
  ar: string,
  componentKey = action.toUpperCase(),
) => ({
  componentType: 'VerticalImageText',
  componentKey,
  text: { en, ar },
  icon,
  button: { action },
});

/**
 * Rows that spread a line must put their own properties after the spread, or the line's values
 * would win. The hospital file depends on this: its action is also that of a tile, so without its
 * own `componentKey` both would have the key "MEDICAL_RECORDS". Unlike a tile's icon, `image` is
 * any string, so the compiler doesn't notice a misspelled name.
 */
const line = (action: string, image: string, en: string, ar: string) => ({
  componentType: 'LeftImageRightArrow',
  componentKey: action.toUpperCase(),
  title: { en, ar },
  image,
  showBottomSeparator: true,
  button: { action },
});
/**
 * Ends a group without a separator below it. The parameters are taken from `line`, so both
 * signatures stay the same.
 */
const lastLine = (...params: Parameters<typeof line>) => ({ ...line(...params), showBottomSeparator: false });

/**
 * This one object is shared by all calls for the Emirates, while the other rows are created anew
 * each time, so don't modify it in a result. For the other country an empty list is spread, which
 * leaves no gap in the rows.
 */
const points = {
  componentType: 'VelmoSecureComponent',
  componentKey: 'SECURE_NAVIGATOR_ITEM',
  isLoginRequired: true,
};

/** The content of the account page, from top to bottom. The points programme exists only in the Emirates. */
export const accountRows = (country: 'AE' | 'SA') => [
  { componentType: 'ProfileCardView', componentKey: 'PROFILE_CARD', button: { action: 'profile' } },
  { componentKey: 'TOP_BANNER' },
  heading('Yours', 'لك ولعائلتك'),
  {
    componentType: 'GridLayout',
    componentKey: 'TILES',
    components: [
      tile('doctor_consultation', 'stethoscope', 'Doctors', 'الأطباء', 'MODULE_AT'),
      tile('appointments', 'calendar-check', 'Visits', 'المواعيد'),
      tile('orders', 'package', 'Orders', 'الطلبات'),
      tile('family_members', 'users', 'Family', 'العائلة'),
      tile('health_profile', 'heart-pulse', 'Health', 'صحتي'),
      tile('medical_records', 'file-heart', 'Records', 'السجلات'),
      tile('insurance', 'shield-check', 'Insurance', 'التأمين'),
      tile('payment_cards', 'credit-card', 'Cards', 'البطاقات'),
      tile('addresses', 'map-pin', 'Addresses', 'العناوين'),
      tile('my_packages', 'package', 'Packages', 'الباقات'),
      tile('my_doctors', 'heart', 'My lists', 'قوائمي'),
      tile('wellness_roadmap', 'heart-handshake', 'Care plan', 'خطة الرعاية', 'CARE_PLAN_NAVIGATOR_ITEM'),
    ],
  },
  ...(country === 'AE' ? [points] : []),
  {
    ...line('medical_records', '', 'Your hospital file', 'ملفك في المستشفى'),
    componentKey: 'PATIENT_PORTAL_NAVIGATOR_ITEM',
    icon: 'hospital',
    isLoginRequired: true,
    requiredInTavrin: true,
    // The app adds what the hospital says about the user.
    infoIcon: {},
  },
  {
    ...lastLine('referrals', 'POINTS', 'Invite friends', 'دعوة الأصدقاء'),
    componentKey: 'REFERRAL_LANDING_NAVIGATOR_ITEM',
    isLoginRequired: true,
  },
  heading('Settings and help', 'الإعدادات والمساعدة'),
  line('settings', 'GEAR_ICON', 'Settings', 'الإعدادات'),
  line('help_center', 'NEW_HELP_ICON', 'Help centre', 'مركز المساعدة'),
  lastLine('contact_us', 'MAIL_ICON', 'Contact us', 'تواصل معنا'),
  { componentKey: 'BOTTOM_BANNER' },
  heading('About Pellio', 'عن بيليو'),
  line('about_us', 'ABOUT_ICON', 'About us', 'من نحن'),
  line('privacy_policy', 'PRIVACY_ICON', 'Privacy policy', 'سياسة الخصوصية'),
  line('terms_and_conditions', 'TERMS_ICON', 'Terms and conditions', 'الشروط والأحكام'),
  lastLine('return_policy', 'RETURNS_ICON', 'Cancellations and refunds', 'الإلغاء واسترداد المبالغ'),
  { componentType: 'SeparatorView', isLoginRequired: true },
  {
    ...lastLine('log_out', 'LOGOUT_ICON', 'Log out', 'تسجيل الخروج'),
    isLoginRequired: true,
    showRightIcon: false,
  },
  { componentType: 'MoreMenuFooter', componentKey: 'FOOTER', button: { action: 'request_log' } },
];
