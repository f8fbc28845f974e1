// Generates the native projects and looks in them for what the application asks of the phones.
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
    // Larger letters or another language of the phone don't begin the application anew.
    '|density|fontScale|fontWeightAdjustment|layoutDirection|locale"',
    'default_notification_icon" android:resource="@drawable/notification_icon"',
  ],
  // A dark phone draws no white letters on our white ground, and none keeps answers about a patient.
  'android/app/src/main/java/com/pellio/app/MainApplication.kt': ['MODE_NIGHT_NO', 'setOkHttpClientFactory'],
  // Whoever comes back isn't led to an old link, and an entry of the icon's menu is one, whenever it comes.
  'android/app/src/main/java/com/pellio/app/MainActivity.kt': [
    'openEntry(intent)\n    setIntent(intent)\n    super.onNewIntent(intent)',
    'if (savedInstanceState != null',
    '    }\n    openEntry(intent)',
  ],
  // A build that begins in Android Studio or Xcode takes our Node.
  'android/build.gradle': ['ext.react = [nodeExecutableAndArgs'],
  'android/app/build.gradle': ['react {\n    nodeExecutableAndArgs ='],
  'ios/.xcode.env.local': ['node_modules/.bin/node'],
  // A release build leaves out what it finds no use of, and renames the rest.
  'android/app/proguard-rules.pro': ['org.wonday.pdf', 'io.legere.pdfiumandroid', 'com.ReactNativeBlobUtil'],
  [plist]: [
    '<string>onevelmo</string>',
    '<string>pellio</string>',
    '<string>ar</string>',
    '<key>UIUserInterfaceStyle</key>\n    <string>Light</string>',
  ],
  'ios/Pellio/Supporting/ar.lproj/InfoPlist.strings': [
    'NSCameraUsageDescription',
    'NSFaceIDUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSMicrophoneUsageDescription',
    'NSPhotoLibraryUsageDescription',
  ],
  // Links the map.
  'ios/Podfile': ['$MLRN.post_install(installer)'],
};

/** Our own native code, as each platform's build finds it. */
const modules = {
  apple: ['ApplePayModule', 'DeviceSignatureModule', 'LaunchModule', 'LaunchAppDelegate'],
  android: ['DeviceSignatureModule'],
};

/** All that the application may ask a person for, and no more: packages add wishes of their own. */
const permissions = {
  [manifest]: {
    asked: /<uses-permission android:name="android\.permission\.(\w+)"(?!.*"remove")/g,
    known: [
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
    asked: /<key>NS(\w+)UsageDescription/g,
    known: ['Camera', 'FaceID', 'LocationWhenInUse', 'Microphone', 'PhotoLibrary'],
  },
};

const { ok, output } = await run('expo prebuild --no-install --clean --platform all', { quiet: true });
if (!ok) throw new Error(output);
const read = file => readFileSync(join(root, file), 'utf8');
const lacking = (place, content, texts) =>
  texts.filter(text => !content.includes(text)).map(text => `${place} lacks ${text}`);

const faults = Object.entries(expected).flatMap(([file, texts]) => lacking(file, read(file), texts));
for (const [file, { asked, known }] of Object.entries(permissions)) {
  const found = [...read(file).matchAll(asked)].map(([, name]) => name);
  faults.push(
    ...known.filter(name => !found.includes(name)).map(name => `${file} doesn't ask for ${name}`),
    ...found.filter(name => !known.includes(name)).map(name => `${file} asks for ${name}`),
  );
}
for (const [platform, names] of Object.entries(modules)) {
  const resolved = await run(`expo-modules-autolinking resolve --platform ${platform} --json`, {
    quiet: true,
  });
  faults.push(...lacking(`The build for ${platform}`, resolved.output, names));
}
for (const folder of ['android', 'ios']) rmSync(join(root, folder), { recursive: true, force: true });
if (faults.length) throw new Error(faults.join('\n'));
