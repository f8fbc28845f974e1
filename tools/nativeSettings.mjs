// Adds to the generated projects what no library and no setting of Expo's brings.
import { appendFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import plugins from 'expo/config-plugins';

const {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withDangerousMod,
  withMainActivity,
  withMainApplication,
  withProjectBuildGradle,
} = plugins;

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

/** Puts lines behind one that stands in a generated file. */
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
    openEntry(intent)
`,
);

/**
 * A new link comes after the old one then, when the application isn't there yet to hear of it. An entry of the icon's menu
 * is turned into the link that it holds: its library would tell of it only once, to an application that listens already.
 */
const withNewLink = withLines(
  withMainActivity,
  'class MainActivity : ReactActivity() {',
  `  override fun onNewIntent(intent: android.content.Intent) {
    openEntry(intent)
    setIntent(intent)
    super.onNewIntent(intent)
  }

  private fun openEntry(intent: android.content.Intent) {
    val entry = expo.modules.quickactions.ExpoQuickActionsModule.convertShortcutIntent(intent)
    val link = entry?.params?.get("link") ?: return
    intent.action = android.content.Intent.ACTION_VIEW
    intent.data = android.net.Uri.parse(link.toString())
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

/**
 * Xcode and Android Studio know the machine's own Node, which may be too old to read our settings. These builds take the
 * one that is installed with the packages, as all commands do.
 */
const withOwnNode = [
  withLines(
    withAppBuildGradle,
    'react {',
    "    nodeExecutableAndArgs = [projectRoot + '/node_modules/.bin/node']\n",
  ),
  // Here the libraries look for it.
  withLines(
    withProjectBuildGradle,
    'apply plugin: "com.facebook.react.rootproject"',
    "\next.react = [nodeExecutableAndArgs: [rootDir.parent + '/node_modules/.bin/node']]\n",
  ),
  config =>
    withDangerousMod(config, [
      'ios',
      given => {
        const file = join(given.modRequest.platformProjectRoot, '.xcode.env.local');
        writeFileSync(file, 'export NODE_BINARY="$PODS_ROOT/../../node_modules/.bin/node"\n');
        return given;
      },
    ]),
];

const all = [
  withKeptRun,
  withGateway,
  withBrightness,
  withoutAnswers,
  withoutOldLink,
  withNewLink,
  withKept,
  ...withOwnNode,
];
export default config => all.reduce((done, change) => change(done), config);
