// Adds to the generated Android project what no library and no setting of Expo's brings.
import { appendFileSync } from 'node:fs';
import { join } from 'node:path';
import plugins from 'expo/config-plugins';

const { AndroidConfig, withAndroidManifest, withDangerousMod, withMainActivity, withMainApplication } =
  plugins;

/** What the phone's settings can change meanwhile. Otherwise Android would begin the application anew in the same run. */
const changes = ['density', 'fontScale', 'fontWeightAdjustment', 'layoutDirection', 'locale'];

/** What a release build must neither rename nor leave out: native code and JSON look for it by its name. */
const kept = [
  'com.ReactNativeBlobUtil',
  'com.github.barteksc.pdfviewer',
  'io.legere.pdfiumandroid',
  'org.wonday.pdf',
];

const withKeptRun = config =>
  withAndroidManifest(config, given => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(given.modResults);
    const known = activity.$['android:configChanges'].split('|');
    activity.$['android:configChanges'] = [...new Set([...known, ...changes])].join('|');
    return given;
  });

/** A release build reaches the gateway on this machine as well, and a real backend by https alone. */
const withGateway = config =>
  withAndroidManifest(config, given => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(given.modResults);
    if (config.extra.staticHost.startsWith('http:')) $['android:usesCleartextTraffic'] = 'true';
    return given;
  });

/** Puts lines of Kotlin behind one that stands in a generated file. */
const withLines = (withFile, line, added) => config =>
  withFile(config, given => {
    given.modResults.contents = given.modResults.contents.replace(`${line}\n`, `${line}\n${added}`);
    return given;
  });

/**
 * All colours are made for a bright ground. On a dark phone Android would write what has no colour of its own in white,
 * and draw its keys in white below our bars.
 */
const withBrightness = withLines(
  withMainApplication,
  'super.onCreate()',
  `    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)
`,
);

/** What a server answers about a patient would lie open on the phone, and outlast their session. */
const withoutAnswers = withLines(
  withMainApplication,
  'super.onCreate()',
  `    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory(
      com.facebook.react.modules.network.OkHttpClientFactory {
        com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder().build()
      })
`,
);

/**
 * Android ends applications in the background. When their person comes back, it hands over the link that had opened them
 * once more.
 */
const withoutOldLink = withLines(
  withMainActivity,
  'override fun onCreate(savedInstanceState: Bundle?) {',
  `    val fromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY
    if (savedInstanceState != null || fromHistory != 0) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }
`,
);

/** A new link comes after the old one then, when the application isn't there yet to hear of it. */
const withNewLink = withLines(
  withMainActivity,
  'class MainActivity : ReactActivity() {',
  `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

`,
);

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

const all = [withKeptRun, withGateway, withBrightness, withoutAnswers, withoutOldLink, withNewLink, withKept];
export default config => all.reduce((done, change) => change(done), config);
