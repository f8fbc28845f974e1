// Generates the native projects and looks in them for what the application asks of the phones.
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './run.mjs';

const expected = {
  'android/app/src/main/AndroidManifest.xml': [
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.READ_MEDIA_IMAGES',
    'android.permission.POST_NOTIFICATIONS',
    'android.permission.USE_BIOMETRIC',
    'android:scheme="onevelmo"',
    'android:scheme="pellio"',
    'android:allowBackup="false"',
  ],
  'ios/Pellio/Info.plist': [
    '<string>onevelmo</string>',
    '<string>pellio</string>',
    'NSCameraUsageDescription',
    'NSFaceIDUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSPhotoLibraryUsageDescription',
  ],
};

const { ok, output } = await run('expo prebuild --no-install --clean --platform all', { quiet: true });
if (!ok) throw new Error(output);
const missing = Object.entries(expected).flatMap(([file, texts]) => {
  const content = readFileSync(join(root, file), 'utf8');
  return texts.filter(text => !content.includes(text)).map(text => `${file} lacks ${text}`);
});
for (const folder of ['android', 'ios']) rmSync(join(root, folder), { recursive: true, force: true });
if (missing.length) throw new Error(missing.join('\n'));
