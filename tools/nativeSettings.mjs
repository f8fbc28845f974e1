// Changes the generated native projects where no library and no Expo setting can do this.
import { appendFileSync, existsSync, writeFileSync } from 'node:fs';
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
  withXcodeProject,
} = plugins;

/**
 * What can change on the phone while the app runs: settings, and "navigation" when the user connects a keyboard. Without
 * this list, Android would restart the app's screen.
 */
const ignoredChanges = [
  'density',
  'fontScale',
  'fontWeightAdjustment',
  'layoutDirection',
  'locale',
  'navigation',
];

/** Packages that a release build must neither rename nor remove, because they are looked up by name. */
const keptPackages = [
  'com.ReactNativeBlobUtil',
  'com.github.barteksc.pdfviewer',
  'io.legere.pdfiumandroid',
  'org.maplibre',
  'org.wonday.pdf',
];

const withoutRestart = config =>
  withAndroidManifest(config, configWithFile => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(configWithFile.modResults);
    // Up to Android 10, another app with the same task affinity could otherwise put its page above ours.
    activity.$['android:taskAffinity'] = '';
    const existingChanges = activity.$['android:configChanges'].split('|');
    activity.$['android:configChanges'] = [...new Set([...existingChanges, ...ignoredChanges])].join('|');
    return configWithFile;
  });

/** Allows a release build to use http, for a gateway on this machine. A real backend needs https. */
const withGateway = config =>
  withAndroidManifest(config, configWithFile => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(configWithFile.modResults);
    if (config.extra.staticHost.startsWith('http:')) $['android:usesCleartextTraffic'] = 'true';
    return configWithFile;
  });

/** Without these, Android doesn't tell whether the UAE Pass app is installed. The second one is for tests. */
const withUaePass = config =>
  withAndroidManifest(config, configWithFile => {
    const [queries] = configWithFile.modResults.manifest.queries;
    queries.package ??= [];
    for (const name of ['ae.uaepass.mainapp', 'ae.uaepass.mainapp.stg'])
      queries.package.push({ $: { 'android:name': name } });
    return configWithFile;
  });

/** Otherwise, Google Play hides the app from devices without such a camera, because the app asks for the permission. */
const withOptionalCamera = config =>
  withAndroidManifest(config, configWithFile => {
    const { manifest } = configWithFile.modResults;
    manifest['uses-feature'] ??= [];
    for (const name of ['android.hardware.camera', 'android.hardware.camera.autofocus'])
      manifest['uses-feature'].push({ $: { 'android:name': name, 'android:required': 'false' } });
    return configWithFile;
  });

/** Adds lines after this line of a generated file. */
const withLines = (withFile, line, newLines) => config =>
  withFile(config, configWithFile => {
    configWithFile.modResults.contents = configWithFile.modResults.contents.replace(
      `${line}\n`,
      `${line}\n${newLines}`,
    );
    return configWithFile;
  });

/**
 * Disables Android's dark mode, because our colours are for a light background. Otherwise texts without a colour of
 * their own would be white, and so would the system's buttons below our bars.
 */
const withLightMode = withLines(
  withMainApplication,
  'super.onCreate()',
  `    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO)
`,
);

/**
 * Replaces the client for requests. It has no cache for responses, because a patient's data would stay readable on the
 * phone after the session.
 *
 * When a Wi-Fi loses the internet, the pings find the dead connection, and requests use a new one. With a ping every 30
 * seconds, slow uploads would fail, and a booking could be sent twice. If an address of a server doesn't respond, the
 * client tries the next one. With only 10 seconds to connect, requests would fail when the signal is weak for a moment.
 * By default, only five requests to a server run at once, but the home page sends more.
 */
const withOwnClient = withLines(
  withMainApplication,
  'super.onCreate()',
  `    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory(
      com.facebook.react.modules.network.OkHttpClientFactory {
        com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
          .pingInterval(60, java.util.concurrent.TimeUnit.SECONDS)
          .connectTimeout(20, java.util.concurrent.TimeUnit.SECONDS)
          .dispatcher(okhttp3.Dispatcher().apply { maxRequestsPerHost = 20 })
          .build()
      })
`,
);

/**
 * Android may close an app in the background. When the user returns, Android passes the link that first opened the app
 * again. This change drops the link.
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
 * Hides the app's content in the list of recent apps. Before Android 13, this isn't possible without forbidding all
 * screenshots.
 */
const withoutRecentsPreview = withLines(
  withMainActivity,
  'override fun onCreate(savedInstanceState: Bundle?) {',
  `    if (android.os.Build.VERSION.SDK_INT >= android.os.Build.VERSION_CODES.TIRAMISU) {
      setRecentsScreenshotEnabled(false)
    }
`,
);

/**
 * Stores a new link that arrives before the app listens for links. An entry of the icon's menu becomes its link,
 * because the library for these entries only tells an app that is already listening.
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

const withKeptPackages = config =>
  withDangerousMod(config, [
    'android',
    configWithPath => {
      const rules = keptPackages.map(name => `-keep class ${name}.** { *; }\n-dontwarn ${name}.**\n`);
      appendFileSync(
        join(configWithPath.modRequest.platformProjectRoot, 'app/proguard-rules.pro'),
        `\n${rules.join('')}`,
      );
      return configWithPath;
    },
  ]);

/**
 * Xcode and Android Studio use the machine's Node, which may be too old for our settings. With these changes they use
 * the version from our packages, like all commands do.
 */
const withOwnNode = [
  withLines(
    withAppBuildGradle,
    'react {',
    "    nodeExecutableAndArgs = [projectRoot + '/node_modules/.bin/node']\n",
  ),
  // The libraries read the setting from here.
  withLines(
    withProjectBuildGradle,
    'apply plugin: "com.facebook.react.rootproject"',
    "\next.react = [nodeExecutableAndArgs: [rootDir.parent + '/node_modules/.bin/node']]\n",
  ),
  config =>
    withDangerousMod(config, [
      'ios',
      configWithPath => {
        const file = join(configWithPath.modRequest.platformProjectRoot, '.xcode.env.local');
        writeFileSync(file, 'export NODE_BINARY="$PODS_ROOT/../../node_modules/.bin/node"\n');
        return configWithPath;
      },
    ]),
  // The step that uploads debug symbols to Sentry doesn't read this file.
  config =>
    withXcodeProject(config, configWithProject => {
      const { modRequest, modResults } = configWithProject;
      if (existsSync(join(modRequest.projectRoot, '.env.sentry-build-plugin')))
        modResults.addBuildProperty('NODE_BINARY', '"$(SRCROOT)/../node_modules/.bin/node"');
      return configWithProject;
    }),
];

const allChanges = [
  withoutRestart,
  withGateway,
  withUaePass,
  withOptionalCamera,
  withLightMode,
  withOwnClient,
  withoutOldLink,
  withoutRecentsPreview,
  withNewLink,
  withKeptPackages,
  ...withOwnNode,
];
export default config => allChanges.reduce((changedConfig, change) => change(changedConfig), config);
