import { existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { green, neutral } from './src/base/theme/colors.ts';
import { findMissingUrls, getDefaultEnvironment } from './src/server/network/endpoints/baseUrls.ts';

const env = process.env;

/** The address of the local gateway, as seen from a phone or emulator in the same network. */
const gatewayAddress = env.PELLIO_GATEWAY ?? 'http://localhost:8080';

const environmentName = env.PELLIO_ENVIRONMENT ?? 'PROD';
const environment = getDefaultEnvironment(environmentName);

/** The app's token at Adjust. Without it, `react-native.config.js` leaves Adjust's native code out. */
const attributionKey = env.PELLIO_ATTRIBUTION_KEY?.trim() || undefined;

const isForRealBackend = 'PELLIO_STATIC_HOST' in env || 'PELLIO_PRE_PRODUCTION_STATIC_HOST' in env;
const missingSettings: string[] = [];

/** A setting that every build for a real backend needs. Other builds use the local gateway's value. */
function required(name: string, localValue: string) {
  if (isForRealBackend && !env[name]) missingSettings.push(name);
  return env[name] ?? localValue;
}

/** Build settings. By default, the app uses the local gateway. Set `PELLIO_...` to build for a real backend. */
const settings = {
  environmentName,
  // docs/connect-a-backend.md says what a real backend serves here.
  staticHost: required('PELLIO_STATIC_HOST', `${gatewayAddress}/`),
  preProductionStaticHost:
    environment === 'prod' ? '' : required('PELLIO_PRE_PRODUCTION_STATIC_HOST', `${gatewayAddress}/`),
  crashReportsAddress: env.PELLIO_CRASH_REPORTS ?? '',
  flagsAddress: required('PELLIO_FLAGS', `${gatewayAddress}/flags/api/v1/`),
  flagsKey: required('PELLIO_FLAGS_KEY', 'local'),
  // The public website of each market. Its links open in the app.
  websiteAE: required('PELLIO_WEBSITE_AE', `${gatewayAddress}/website/ae/`),
  websiteSA: required('PELLIO_WEBSITE_SA', `${gatewayAddress}/website/sa/`),
  // The attribution service's links that open the app, and its short links.
  campaignLinks: env.PELLIO_CAMPAIGN_LINKS ?? '',
  shortLinks: env.PELLIO_SHORT_LINKS ?? '',
  // The service that finds places, with a key for each market, and the style of the map in each language.
  geocodeAddress: required('PELLIO_GEOCODE', `${gatewayAddress}/maps/api/`),
  mapKeyAE: required('PELLIO_MAP_KEY_AE', 'local'),
  mapKeySA: required('PELLIO_MAP_KEY_SA', 'local'),
  mapStyle: required('PELLIO_MAP_STYLE', `${gatewayAddress}/maps/{language}/style.json`),
  // The visible part of the map on which users choose an address: 200 metres. The local map has no streets, and shows
  // 12 kilometres.
  mapReach: env.PELLIO_MAP_STYLE ? 0.002 : 0.12,
  callCentreAE: required('PELLIO_CALL_CENTRE_AE', '80012345'),
  callCentreSA: required('PELLIO_CALL_CENTRE_SA', '920012345'),
  supportNumberAE: required('PELLIO_SUPPORT_AE', '80012345'),
  supportNumberSA: required('PELLIO_SUPPORT_SA', '920012345'),
  followUpClinics: env.PELLIO_FOLLOW_UP_CLINICS ?? '',
  packageClinicId: env.PELLIO_PACKAGE_CLINIC_ID ?? '',
  packageClinicName: env.PELLIO_PACKAGE_CLINIC_NAME ?? '',
  // The page that shows Word files, whose address it gets as `src`. Without it, these files open outside the app.
  officeViewer: env.PELLIO_OFFICE_VIEWER ?? '',
  // The merchants for Apple Pay. Without them, the app doesn't offer it.
  applePayClinics: env.PELLIO_APPLE_PAY_CLINICS ?? '',
  applePayHospitals: env.PELLIO_APPLE_PAY_HOSPITALS ?? '',
  // Without these, the app reports nothing to the services.
  appAnalyticsId: env.PELLIO_APP_ANALYTICS ?? '',
  attribution: attributionKey && {
    key: attributionKey,
    environment: environment === 'prod' ? 'production' : 'sandbox',
  },
  attributionTokens: env.PELLIO_ATTRIBUTION_TOKENS ?? '',
  pushLogAddress: env.PELLIO_PUSH_LOG ?? '',
};

const environmentFile = required('PELLIO_ENVIRONMENT_FILE', '');

if (missingSettings.length)
  throw new Error(`A build for a real backend also needs ${missingSettings.join(', ')}.`);

/** The backend's environment document, for a first start that can't download it. */
function readEnvironmentDocument() {
  if (!environmentFile) return undefined;
  const path = resolve(__dirname, environmentFile);
  let document;
  try {
    document = JSON.parse(readFileSync(path, 'utf8'));
  } catch (error) {
    throw new Error(`PELLIO_ENVIRONMENT_FILE: can't read ${path}. ${error}`);
  }
  const missingUrls = ['AE', 'SA'].flatMap(country =>
    findMissingUrls(document?.[country]?.[environment]).map(name => `${country}.${environment}.${name}`),
  );
  if (missingUrls.length)
    throw new Error(`PELLIO_ENVIRONMENT_FILE: ${path} lacks ${missingUrls.join(', ')}.`);
  return document;
}

/** Updates over the air are signed. A build that accepts them contains the certificate that verifies them. */
function updates(): ExpoConfig['updates'] {
  if (!env.PELLIO_UPDATES) return { enabled: false };
  if (!env.PELLIO_UPDATES_CERTIFICATE) throw new Error('PELLIO_UPDATES needs PELLIO_UPDATES_CERTIFICATE');
  return {
    url: env.PELLIO_UPDATES,
    codeSigningCertificate: env.PELLIO_UPDATES_CERTIFICATE,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

/** The websites whose links open in the app on phones. A local gateway doesn't count, whatever its address is. */
const sites = [
  env.PELLIO_WEBSITE_AE ?? '',
  env.PELLIO_WEBSITE_SA ?? '',
  settings.campaignLinks,
  settings.shortLinks,
];
const linkedHosts = [
  ...new Set(sites.filter(site => site.startsWith('https://')).map(site => new URL(site).host)),
];

/** The icons of the menu that opens with a long press on the app's icon. */
const menuIcons = (toIcon: (image: string) => unknown) =>
  Object.fromEntries(
    ['search', 'cart', 'orders'].map(name => [name, toIcon(`./assets/shortcuts/${name}.png`)]),
  );

const locationReason = [
  'Find clinics and pharmacies near you, and deliver to where you are.',
  'للعثور على العيادات والصيدليات القريبة منك، والتوصيل إلى مكانك.',
] as const;

/** The reasons for which the app asks for permissions on an iPhone, in English and in Arabic. */
const reasons = {
  NSCameraUsageDescription: [
    'Take photos of prescriptions, reports and identity cards, take a selfie for the skin advisor, scan barcodes, and see your doctor in video calls.',
    'لتصوير الوصفات والتقارير وبطاقات الهوية، والتقاط صورة سيلفي لمستشار البشرة، ومسح الباركود، ولرؤية طبيبك في مكالمات الفيديو.',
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
  NSLocationWhenInUseUsageDescription: locationReason,
  // The app never asks for this permission, but the library for maps could, so the App Store wants a reason.
  NSLocationAlwaysAndWhenInUseUsageDescription: locationReason,
} as const;
const arabicReasons = Object.fromEntries(Object.entries(reasons).map(([name, [, arabic]]) => [name, arabic]));

/**
 * Lets the builds upload their source maps to Sentry, so that crash reports name files and lines. Sentry's commands read
 * this file themselves. The names here are empty, because the app would contain them.
 */
const crashReportPlugins: ExpoConfig['plugins'] = existsSync(resolve(__dirname, '.env.sentry-build-plugin'))
  ? [['@sentry/react-native', { organization: '', project: '' }]]
  : [];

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
      // Without these, an iPhone doesn't tell whether another map app or the UAE Pass app is installed.
      LSApplicationQueriesSchemes: ['maps', 'comgooglemaps', 'uaepass', 'uaepassstg'],
      // The system's camera and photo picker show their buttons in one of these languages.
      CFBundleLocalizations: ['en', 'ar'],
      CFBundleAllowMixedLocalizations: true,
      // For "Save Image", which the system offers when the user shares a picture.
      NSPhotoLibraryAddUsageDescription: reasons.NSPhotoLibraryAddUsageDescription[0],
    },
    associatedDomains: linkedHosts.map(host => `applinks:${host}`),
    entitlements: merchants.length ? { 'com.apple.developer.in-app-payments': merchants } : undefined,
  },
  android: {
    package: 'com.pellio.app',
    // Firebase's file for this app. Without it, an Android build gets no push messages.
    googleServicesFile: env.PELLIO_GOOGLE_SERVICES,
    adaptiveIcon: {
      foregroundImage: './assets/adaptive-foreground.png',
      backgroundImage: './assets/adaptive-background.png',
      monochromeImage: './assets/adaptive-foreground.png',
    },
    allowBackup: false,
    // Video visits need the camera and the microphone. The system's photo picker needs no permission.
    permissions: ['CAMERA', 'RECORD_AUDIO', 'MODIFY_AUDIO_SETTINGS', 'POST_NOTIFICATIONS'],
    blockedPermissions: [
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.SYSTEM_ALERT_WINDOW',
      // Adjust would add the phone's advertising id.
      ...(attributionKey ? ['com.google.android.gms.permission.AD_ID'] : []),
    ],
    intentFilters: linkedHosts.map(host => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      // Phones add "http://" to a link that a text message contains without a scheme.
      data: ['https', 'http'].map(scheme => ({ scheme, host })),
    })),
  },
  locales: { ar: { ios: arabicReasons } },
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
        locationAlwaysAndWhenInUsePermission: reasons.NSLocationAlwaysAndWhenInUseUsageDescription[0],
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    ...crashReportPlugins,
    './tools/nativeSettings.mjs',
  ],
  extra: { ...settings, environmentDocument: readEnvironmentDocument() },
};
export default config;
