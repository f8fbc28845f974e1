import type { ExpoConfig } from 'expo/config';
import { green, neutral } from './src/base/theme/colors.ts';

const env = process.env;

/** Where the local gateway listens, seen from a phone or emulator on the same network. */
const gateway = env.PELLIO_GATEWAY ?? 'http://localhost:8080';

/** Build settings. Set `PELLIO_...` to build for a real backend; as they stand they serve the local gateway. */
const settings = {
  environmentName: env.PELLIO_ENVIRONMENT ?? 'PROD',
  staticHost: env.PELLIO_STATIC_HOST ?? `${gateway}/`,
  preProductionStaticHost: env.PELLIO_PRE_PRODUCTION_STATIC_HOST ?? `${gateway}/`,
  crashReportsAddress: env.PELLIO_CRASH_REPORTS ?? '',
  flagsAddress: env.PELLIO_FLAGS ?? `${gateway}/flags/api/v1/`,
  flagsKey: env.PELLIO_FLAGS_KEY ?? 'local',
  // The public website of each market: its links open in the application.
  websiteAE: env.PELLIO_WEBSITE_AE ?? `${gateway}/website/ae/`,
  websiteSA: env.PELLIO_WEBSITE_SA ?? `${gateway}/website/sa/`,
  // The attribution service's addresses of the application, which open it too, and those of its short links.
  campaignLinks: env.PELLIO_CAMPAIGN_LINKS ?? '',
  shortLinks: env.PELLIO_SHORT_LINKS ?? '',
  // The service that names places, with the key of each market, and the look of the map in each language.
  geocodeAddress: env.PELLIO_GEOCODE ?? `${gateway}/maps/api/`,
  mapKeyAE: env.PELLIO_MAP_KEY_AE ?? 'local',
  mapKeySA: env.PELLIO_MAP_KEY_SA ?? 'local',
  mapStyle: env.PELLIO_MAP_STYLE ?? `${gateway}/maps/{language}/style.json`,
  // Where somebody pins down an address, 200 metres are in sight. The local map has no streets: there it is 12 kilometres.
  mapReach: env.PELLIO_MAP_STYLE ? 0.002 : 0.12,
  callCentreAE: env.PELLIO_CALL_CENTRE_AE ?? '80012345',
  callCentreSA: env.PELLIO_CALL_CENTRE_SA ?? '920012345',
  supportNumberAE: env.PELLIO_SUPPORT_AE ?? '80012345',
  supportNumberSA: env.PELLIO_SUPPORT_SA ?? '920012345',
  followUpClinics: env.PELLIO_FOLLOW_UP_CLINICS ?? '',
  packageClinicId: env.PELLIO_PACKAGE_CLINIC_ID ?? '',
  packageClinicName: env.PELLIO_PACKAGE_CLINIC_NAME ?? '',
  // The page that shows a Word file whose address it gets as `src`. Without one, files open outside the application.
  officeViewer: env.PELLIO_OFFICE_VIEWER ?? '',
  // Apple Pay's merchants. Where they are empty it isn't offered.
  applePayClinics: env.PELLIO_APPLE_PAY_CLINICS ?? '',
  applePayHospitals: env.PELLIO_APPLE_PAY_HOSPITALS ?? '',
  // Nothing is reported where these are empty.
  appAnalyticsId: env.PELLIO_APP_ANALYTICS ?? '',
  attributionTokens: env.PELLIO_ATTRIBUTION_TOKENS ?? '',
  pushLogAddress: env.PELLIO_PUSH_LOG ?? '',
  // "true" keeps a list of what the analytics services were given, for tests.
};

/** Updates over the air are signed, and a build that takes them carries the certificate that it checks them with. */
function updates(): ExpoConfig['updates'] {
  if (!env.PELLIO_UPDATES) return { enabled: false };
  if (!env.PELLIO_UPDATES_CERTIFICATE) throw new Error('PELLIO_UPDATES needs PELLIO_UPDATES_CERTIFICATE');
  return {
    url: env.PELLIO_UPDATES,
    codeSigningCertificate: env.PELLIO_UPDATES_CERTIFICATE,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

/** The sites whose pages the phones open in the application. A local gateway is none, whatever its address. */
const sites = [
  env.PELLIO_WEBSITE_AE ?? '',
  env.PELLIO_WEBSITE_SA ?? '',
  settings.campaignLinks,
  settings.shortLinks,
];
const linkedHosts = [
  ...new Set(sites.filter(site => site.startsWith('https://')).map(site => new URL(site).host)),
];

/** The signs of the menu that a long press on the icon opens. */
const menuIcons = (of: (image: string) => unknown) =>
  Object.fromEntries(['search', 'cart', 'orders'].map(name => [name, of(`./assets/shortcuts/${name}.png`)]));

/** Why the application asks for something of an iPhone: in English, and in Arabic where the phone speaks that. */
const reasons = {
  NSCameraUsageDescription: [
    'Take photos of prescriptions, reports and identity cards, scan barcodes, and see your doctor in video calls.',
    'لتصوير الوصفات والتقارير وبطاقات الهوية، ومسح الباركود، ولرؤية طبيبك في مكالمات الفيديو.',
  ],
  NSMicrophoneUsageDescription: [
    'Speak with your doctor in video calls.',
    'للتحدث مع طبيبك في مكالمات الفيديو.',
  ],
  NSPhotoLibraryUsageDescription: [
    'Choose photos of prescriptions, reports and identity cards.',
    'لاختيار صور الوصفات والتقارير وبطاقات الهوية.',
  ],
  NSPhotoLibraryAddUsageDescription: [
    'Save pictures that you share, such as a skin report, among your photos.',
    'لحفظ ما تشاركه من صور، مثل تقرير البشرة، بين صورك.',
  ],
  NSFaceIDUsageDescription: [
    'Sign in with Face ID instead of a code.',
    'لتسجيل الدخول ببصمة الوجه بدلًا من الرمز.',
  ],
  NSLocationWhenInUseUsageDescription: [
    'Find clinics and pharmacies near you, and deliver to where you are.',
    'للعثور على العيادات والصيدليات القريبة منك، والتوصيل إلى مكانك.',
  ],
} as const;
const inArabic = Object.fromEntries(Object.entries(reasons).map(([name, [, arabic]]) => [name, arabic]));

const merchants = [settings.applePayClinics, settings.applePayHospitals].filter(Boolean);

const config: ExpoConfig = {
  name: 'Pellio',
  slug: 'pellio',
  version: '1.0.0',
  runtimeVersion: { policy: 'appVersion' },
  scheme: ['onevelmo', 'pellio'],
  orientation: 'portrait',
  icon: './assets/icon.png',
  primaryColor: green._700,
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
  updates: updates(),
  ios: {
    bundleIdentifier: 'com.pellio.app',
    icon: { light: './assets/icon.png', dark: './assets/icon-dark.png', tinted: './assets/icon-tinted.png' },
    infoPlist: {
      // Without it an iPhone doesn't say whether there is another map application to choose.
      LSApplicationQueriesSchemes: ['maps', 'comgooglemaps'],
      // The buttons of its camera and of its choice of photos are in one of these.
      CFBundleLocalizations: ['en', 'ar'],
      CFBundleAllowMixedLocalizations: true,
      // For "Save Image", which the system offers wherever a picture is shared.
      NSPhotoLibraryAddUsageDescription: reasons.NSPhotoLibraryAddUsageDescription[0],
    },
    associatedDomains: linkedHosts.map(host => `applinks:${host}`),
    entitlements: merchants.length ? { 'com.apple.developer.in-app-payments': merchants } : undefined,
  },
  android: {
    package: 'com.pellio.app',
    // Firebase's file for this application; without it an Android build gets no push messages.
    googleServicesFile: env.PELLIO_GOOGLE_SERVICES,
    adaptiveIcon: {
      foregroundImage: './assets/adaptive-foreground.png',
      backgroundImage: './assets/adaptive-background.png',
      monochromeImage: './assets/adaptive-foreground.png',
    },
    allowBackup: false,
    // The doctor's page asks for camera and sound. Photos are chosen in the system's own window, which needs nothing.
    permissions: ['CAMERA', 'RECORD_AUDIO', 'MODIFY_AUDIO_SETTINGS', 'POST_NOTIFICATIONS'],
    blockedPermissions: ['android.permission.READ_MEDIA_IMAGES', 'android.permission.SYSTEM_ALERT_WINDOW'],
    intentFilters: linkedHosts.map(host => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: { scheme: 'https', host },
    })),
  },
  locales: { ar: { ios: inArabic } },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-font',
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 96, backgroundColor: neutral.white }],
    ['expo-notifications', { icon: './assets/notification.png', color: green._700 }],
    '@maplibre/maplibre-react-native',
    [
      'expo-quick-actions',
      {
        androidIcons: menuIcons(foregroundImage => ({ foregroundImage, backgroundColor: green._700 })),
        iosIcons: menuIcons(image => image),
      },
    ],
    ['expo-secure-store', { faceIDPermission: reasons.NSFaceIDUsageDescription[0] }],
    ['expo-local-authentication', { faceIDPermission: reasons.NSFaceIDUsageDescription[0] }],
    [
      'expo-image-picker',
      {
        photosPermission: reasons.NSPhotoLibraryUsageDescription[0],
        cameraPermission: reasons.NSCameraUsageDescription[0],
        microphonePermission: reasons.NSMicrophoneUsageDescription[0],
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: reasons.NSLocationWhenInUseUsageDescription[0],
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    './tools/nativeSettings.mjs',
  ],
  extra: settings,
};
export default config;
