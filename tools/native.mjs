// Generates the native projects, and checks that they contain the settings that the app needs.
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './run.mjs';

const manifest = 'android/app/src/main/AndroidManifest.xml';
const plist = 'ios/Pellio/Info.plist';

const expected = {
  [manifest]: [
    'android:scheme="onevelmo"',
    'android:scheme="pellio"',
    'android:allowBackup="false"',
    // A change of the phone's text size or language, or a connected keyboard, doesn't restart the app.
    '|density|fontScale|fontWeightAdjustment|layoutDirection|locale|navigation"',
    // Other apps can't put their page above ours.
    'android:taskAffinity=""',
    'default_notification_icon" android:resource="@drawable/notification_icon"',
    // The phone tells whether the UAE Pass app is installed.
    '<package android:name="ae.uaepass.mainapp"/>',
    '<package android:name="ae.uaepass.mainapp.stg"/>',
    // Google Play also offers the app to devices without a camera on the back.
    '<uses-feature android:name="android.hardware.camera" android:required="false"/>',
    '<uses-feature android:name="android.hardware.camera.autofocus" android:required="false"/>',
  ],
  // Prevents white text on our white background in the phone's dark mode, cached answers about patients, and requests
  // that wait for a dead connection.
  'android/app/src/main/java/com/pellio/app/MainApplication.kt': [
    'MODE_NIGHT_NO',
    'setOkHttpClientFactory',
    'pingInterval(',
  ],
  // A return to the app doesn't open an old link again. Entries of the icon's menu always open as links.
  'android/app/src/main/java/com/pellio/app/MainActivity.kt': [
    'openEntry(intent)\n    setIntent(intent)\n    super.onNewIntent(intent)',
    'if (savedInstanceState != null',
    '    }\n    openEntry(intent)',
    // The list of recent apps doesn't show a preview, which could contain health data.
    'setRecentsScreenshotEnabled(false)',
  ],
  // Builds that are started in Android Studio or Xcode use the Node from our packages.
  'android/build.gradle': ['ext.react = [nodeExecutableAndArgs'],
  'android/app/build.gradle': ['react {\n    nodeExecutableAndArgs ='],
  'ios/.xcode.env.local': ['node_modules/.bin/node'],
  // A release build removes unused code and renames the rest, except for these.
  'android/app/proguard-rules.pro': [
    'org.maplibre',
    'org.wonday.pdf',
    'io.legere.pdfiumandroid',
    'com.ReactNativeBlobUtil',
  ],
  [plist]: [
    '<string>onevelmo</string>',
    '<string>pellio</string>',
    '<string>uaepass</string>',
    '<string>uaepassstg</string>',
    '<string>ar</string>',
    '<key>UIUserInterfaceStyle</key>\n    <string>Light</string>',
  ],
  'ios/Pellio/Supporting/ar.lproj/InfoPlist.strings': [
    'NSCameraUsageDescription',
    'NSFaceIDUsageDescription',
    'NSLocationAlwaysAndWhenInUseUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSMicrophoneUsageDescription',
    'NSPhotoLibraryAddUsageDescription',
    'NSPhotoLibraryUsageDescription',
  ],
  // Links the library for maps.
  'ios/Podfile': ['$MLRN.post_install(installer)'],
};

/** What the list of native modules contains for each platform: our own modules, and what is compiled. */
const modules = {
  apple: [
    // Their ready-made binaries contain SDWebImage without its privacy manifest, which Apple refuses.
    '"buildFromSource":["expo-image","expo-image-manipulator"]',
    'ApplePayModule',
    'DeviceSignatureModule',
    'LaunchModule',
    'LaunchAppDelegate',
    'WebsiteDataModule',
  ],
  android: ['DeviceSignatureModule', 'WebsiteDataModule'],
};

/** All permissions that the generated projects request. When Android builds the app, libraries add their own. */
const permissions = {
  [manifest]: {
    pattern: /<uses-permission android:name="android\.permission\.(\w+)"(?!.*"remove")/g,
    allowed: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'CAMERA',
      'INTERNET',
      'MODIFY_AUDIO_SETTINGS',
      'POST_NOTIFICATIONS',
      'READ_EXTERNAL_STORAGE',
      'RECORD_AUDIO',
      'USE_BIOMETRIC',
      'USE_FINGERPRINT',
      'VIBRATE',
      'WRITE_EXTERNAL_STORAGE',
    ],
  },
  [plist]: {
    pattern: /<key>NS(\w+)UsageDescription/g,
    allowed: [
      'Camera',
      'FaceID',
      'LocationAlwaysAndWhenInUse',
      'LocationWhenInUse',
      'Microphone',
      'PhotoLibrary',
      'PhotoLibraryAdd',
    ],
  },
};

const { ok, output } = await run('expo prebuild --no-install --clean --platform all', { quiet: true });
if (!ok) throw new Error(output);
const read = file => readFileSync(join(root, file), 'utf8');
const findMissing = (source, content, texts) =>
  texts.filter(text => !content.includes(text)).map(text => `${source} lacks ${text}`);

const problems = Object.entries(expected).flatMap(([file, texts]) => findMissing(file, read(file), texts));
for (const [file, { pattern, allowed }] of Object.entries(permissions)) {
  const requested = [...read(file).matchAll(pattern)].map(([, name]) => name);
  problems.push(
    ...allowed.filter(name => !requested.includes(name)).map(name => `${file} doesn't ask for ${name}`),
    ...requested.filter(name => !allowed.includes(name)).map(name => `${file} asks for ${name}`),
  );
}
for (const [platform, names] of Object.entries(modules)) {
  const resolved = await run(`expo-modules-autolinking resolve --platform ${platform} --json`, {
    quiet: true,
  });
  problems.push(...findMissing(`The build for ${platform}`, resolved.output, names));
}
for (const folder of ['android', 'ios']) rmSync(join(root, folder), { recursive: true, force: true });

// Only builds with a key for Adjust contain its native code, which would add the phone's advertising id.
for (const PELLIO_ATTRIBUTION_KEY of ['', 'key']) {
  const runWithKey = command => run(command, { quiet: true, env: { PELLIO_ATTRIBUTION_KEY } });
  const build = `A build ${PELLIO_ATTRIBUTION_KEY ? 'with' : 'without'} a key for Adjust`;
  for (const platform of ['android', 'ios']) {
    const linked = await runWithKey(
      `expo-modules-autolinking react-native-config --platform ${platform} --json`,
    );
    if (linked.output.includes('"react-native-adjust"') !== Boolean(PELLIO_ATTRIBUTION_KEY))
      problems.push(`${build} has the wrong libraries for ${platform}`);
  }
  const settings = await runWithKey('expo config --type introspect --json');
  if (settings.output.includes('permission.AD_ID","tools:node":"remove"') !== Boolean(PELLIO_ATTRIBUTION_KEY))
    problems.push(`${build} has the wrong permissions`);
}
if (problems.length) throw new Error(problems.join('\n'));
