// Generates the native projects and looks in them for what the application asks of the phones.
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './run.mjs';

const manifest = 'android/app/src/main/AndroidManifest.xml';
const plist = 'ios/Pellio/Info.plist';

const expected = {
  [manifest]: ['android:scheme="onevelmo"', 'android:scheme="pellio"', 'android:allowBackup="false"'],
  [plist]: ['<string>onevelmo</string>', '<string>pellio</string>'],
};

/** All that the application may ask a person for, and no more: packages add wishes of their own. */
const permissions = {
  [manifest]: {
    asked: /<uses-permission android:name="android\.permission\.(\w+)"(?!.*"remove")/g,
    known: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'INTERNET',
      'POST_NOTIFICATIONS',
      'READ_EXTERNAL_STORAGE',
      'READ_MEDIA_IMAGES',
      'USE_BIOMETRIC',
      'USE_FINGERPRINT',
      'VIBRATE',
      'WRITE_EXTERNAL_STORAGE',
    ],
  },
  [plist]: {
    asked: /<key>NS(\w+)UsageDescription/g,
    known: ['Camera', 'FaceID', 'LocationWhenInUse', 'PhotoLibrary'],
  },
};

const { ok, output } = await run('expo prebuild --no-install --clean --platform all', { quiet: true });
if (!ok) throw new Error(output);
const faults = [manifest, plist].flatMap(file => {
  const content = readFileSync(join(root, file), 'utf8');
  const { asked, known } = permissions[file];
  const found = [...content.matchAll(asked)].map(([, name]) => name);
  return [
    ...expected[file].filter(text => !content.includes(text)).map(text => `${file} lacks ${text}`),
    ...known.filter(name => !found.includes(name)).map(name => `${file} doesn't ask for ${name}`),
    ...found.filter(name => !known.includes(name)).map(name => `${file} asks for ${name}`),
  ];
});
for (const folder of ['android', 'ios']) rmSync(join(root, folder), { recursive: true, force: true });
if (faults.length) throw new Error(faults.join('\n'));
