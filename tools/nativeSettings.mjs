// Changes the generated native projects where no library or Expo setting does it.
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

/**
 * Settings of the phone that may change while the application runs. Without this, Android would restart its screen.
 */
const changes = ['density', 'fontScale', 'fontWeightAdjustment', 'layoutDirection', 'locale'];

/** Code that a release build must neither rename nor remove, since it is looked up by name. */
const kept = [
  'com.ReactNativeBlobUtil',
  'com.github.barteksc.pdfviewer',
  'io.legere.pdfiumandroid',
  'org.wonday.pdf',
];

const withKeptRun = config =>
  withAndroidManifest(config, given => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(given.modResults);
    // Up to Android 10 another application that names our affinity could lay its page over ours.
    activity.$['android:taskAffinity'] = '';
    const known = activity.$['android:configChanges'].split('|');
    activity.$['android:configChanges'] = [...new Set([...known, ...changes])].join('|');
    return given;
  });

/** Lets a release build use http with a gateway on this machine. A real backend needs https. */
const withGateway = config =>
  withAndroidManifest(config, given => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(given.modResults);
    if (config.extra.staticHost.startsWith('http:')) $['android:usesCleartextTraffic'] = 'true';
    return given;
  });

/** Adds lines after a given one in a generated file. */
const withLines = (withFile, line, added) => config =>
  withFile(config, given => {
    given.modResults.contents = given.modResults.contents.replace(`${line}\n`, `${line}\n${added}`);
    return given;
  });

/**
 * Switches off Android's dark mode, since our colours are for a light background. Otherwise text without a colour of
 * its own would be white, and so would the system's buttons below our bars.
 */
const withBrightness = withLines(
  withMainApplication,
  'super.onCreate()',
  `    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)
`,
);

/** Switches off the cache for answers: data about a patient would stay readable on the phone after their session. */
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
 * Android may close an application in the background. When the user returns, it passes the link that once opened it
 * again, which this drops.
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

/** Keeps health out of the list of recent applications. Before Android 13 only a ban on all screenshots would do that. */
const withoutPreview = withLines(
  withMainActivity,
  'override fun onCreate(savedInstanceState: Bundle?) {',
  `    if (android.os.Build.VERSION.SDK_INT >= android.os.Build.VERSION_CODES.TIRAMISU) {
      setRecentsScreenshotEnabled(false)
    }
`,
);

/**
 * Keeps a new link that arrives before the application listens. An entry of the icon's menu is turned into its link,
 * since its library only tells an application that is already listening.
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
 * Xcode and Android Studio use the machine's Node, which may be too old for our settings. This makes them use the one
 * from our packages, as all commands do.
 */
const withOwnNode = [
  withLines(
    withAppBuildGradle,
    'react {',
    "    nodeExecutableAndArgs = [projectRoot + '/node_modules/.bin/node']\n",
  ),
  // The libraries look for it here.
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
  withoutPreview,
  withNewLink,
  withKept,
  ...withOwnNode,
];
export default config => all.reduce((done, change) => change(done), config);
