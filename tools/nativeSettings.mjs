// Adds to the generated Android project what no library and no setting of Expo's brings.
import { appendFileSync } from 'node:fs';
import { join } from 'node:path';
import plugins from 'expo/config-plugins';

const { AndroidConfig, withAndroidManifest, withDangerousMod } = plugins;

/** What the phone's settings can change meanwhile. Otherwise Android would begin the application anew in the same run. */
const changes = ['density', 'fontScale', 'fontWeightAdjustment', 'layoutDirection', 'locale'];

/** What a release build must neither rename nor leave out: native code and JSON look for it by its name. */
const kept = [
  'com.ReactNativeBlobUtil',
  'com.github.barteksc.pdfviewer',
  'io.legere.pdfiumandroid',
  'org.wonday.pdf',
];

const withChanges = config =>
  withAndroidManifest(config, given => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(given.modResults);
    const known = activity.$['android:configChanges'].split('|');
    activity.$['android:configChanges'] = [...new Set([...known, ...changes])].join('|');
    return given;
  });

const withKept = config =>
  withDangerousMod(config, [
    'android',
    given => {
      const rules = kept.map(name => `-keep class ${name}.** { *; }\n-dontwarn ${name}.**\n`);
      appendFileSync(
        join(given.modRequest.platformProjectRoot, 'app/proguard-rules.pro'),
        `\n${rules.join('')}`,
      );
      return given;
    },
  ]);

export default config => withKept(withChanges(config));
