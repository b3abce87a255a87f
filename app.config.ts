import { appendFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAppBuildGradle,
  withDangerousMod,
  withGradleProperties,
  withMainActivity,
  withMainApplication,
} from 'expo/config-plugins';
import { refuseUnfitRelease } from './src/session/releaseSettings.ts';

refuseUnfitRelease(process.env);

/** Puts code of the platform's own language under the line that the anchor finds. */
function addCode(project: { modResults: { contents: string } }, tag: string, anchor: RegExp, newSrc: string) {
  const merged = { tag, src: project.modResults.contents, anchor, offset: 1, newSrc, comment: '//' };
  project.modResults.contents = CodeGenerator.mergeContents(merged).contents;
}

/**
 * `forcesRTL` below is heard only once the app's code runs: on a phone in another language, the very first start would
 * already have measured its screen left to right.
 */
const rightToLeftFromTheFirstStart = (config: ExpoConfig): ExpoConfig =>
  withMainApplication(config, (project) => {
    const force = '    com.facebook.react.modules.i18nmanager.I18nUtil.instance.forceRTL(this, true)';
    addCode(project, 'right-to-left', /super\.onCreate\(\)/, force);
    return project;
  });

const PRIVACY_POLICY = `
  override fun onNewIntent(intent: android.content.Intent) {
    super.onNewIntent(intent)
    showPrivacyPolicyFor(intent)
  }

  private fun showPrivacyPolicyFor(question: android.content.Intent?) {
    val isMeant = question?.action == "androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE" ||
      question?.action == "android.intent.action.VIEW_PERMISSION_USAGE"
    if (!isMeant) return
    val page = android.net.Uri.parse(BuildConfig.SITE_ORIGIN + "/policy")
    runCatching { startActivity(android.content.Intent(android.content.Intent.ACTION_VIEW, page)) }
  }
`;

/** The questions of the phone's health store link to the app, and what they want to see there is its privacy policy. */
const privacyPolicyForTheHealthStore = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (project) => {
    addCode(project, 'privacy-policy', /class MainActivity/, PRIVACY_POLICY);
    addCode(
      project,
      'privacy-policy-at-start',
      /super\.onCreate\(null\)/,
      // The system brings an app back with the question that it was once started by.
      '    if (savedInstanceState == null) showPrivacyPolicyFor(intent)',
    );
    return project;
  });

const BAR_BUTTONS = `
  override fun onConfigurationChanged(newConfig: android.content.res.Configuration) {
    super.onConfigurationChanged(newConfig)
    // Older ones draw the strip itself in the colour of the start.
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) return
    val night = android.content.res.Configuration.UI_MODE_NIGHT_YES
    val mode = resources.configuration.uiMode and android.content.res.Configuration.UI_MODE_NIGHT_MASK
    androidx.core.view.WindowCompat.getInsetsController(window, window.decorView)
      .isAppearanceLightNavigationBars = mode != night
  }
`;

/**
 * The system's bar of buttons keeps the scheme that the app started in: a white strip would lie under its dark pages once
 * the trainee, or the evening, has chosen the other one.
 */
const barInTheSchemeOfTheApp = (config: ExpoConfig): ExpoConfig =>
  withMainActivity(config, (project) => {
    addCode(project, 'bar-buttons', /class MainActivity/, BAR_BUTTONS);
    return project;
  });

/**
 * Whoever chooses larger or bolder letters, or a larger display, in the system's settings would find the app at its
 * beginning, in the middle of a workout, too. It can let them grow where they stand.
 */
const lettersGrowInPlace = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (project) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const changes = new Set(activity['android:configChanges']?.split('|'));
    for (const change of ['fontScale', 'fontWeightAdjustment', 'density']) changes.add(change);
    activity['android:configChanges'] = [...changes].join('|');
    return project;
  });

/** The oldest Android that has a health store to reach, 8.0: its library builds for no older one. */
const fromAndroid8 = (config: ExpoConfig): ExpoConfig =>
  withGradleProperties(config, (project) => {
    project.modResults.push({ type: 'property', key: 'android.minSdkVersion', value: '26' });
    return project;
  });

const RELEASE = `
android.defaultConfig.buildConfigField(
    'String', 'SITE_ORIGIN', "\\"\${System.getenv('EXPO_PUBLIC_SITE_ORIGIN') ?: ''}\\"")

def given = [
    'RELEASE_KEYSTORE', 'RELEASE_KEYSTORE_PASSWORD', 'RELEASE_KEY_ALIAS', 'RELEASE_KEY_PASSWORD',
    'RELEASE_VERSION', 'RELEASE_VERSION_CODE', 'EXPO_PUBLIC_SITE_ORIGIN',
].collectEntries { [it, System.getenv(it)] }
def missing = given.findAll { !it.value }.keySet()

android {
    if (!missing) {
        defaultConfig {
            versionName given.RELEASE_VERSION
            versionCode given.RELEASE_VERSION_CODE.toInteger()
        }
        signingConfigs {
            release {
                storeFile file(given.RELEASE_KEYSTORE)
                storePassword given.RELEASE_KEYSTORE_PASSWORD
                keyAlias given.RELEASE_KEY_ALIAS
                keyPassword given.RELEASE_KEY_PASSWORD
            }
        }
    }
    buildTypes.release.signingConfig = missing ? null : signingConfigs.release
}

gradle.taskGraph.whenReady { graph ->
    def makesRelease = graph.allTasks.any { it.name in ['packageRelease', 'packageReleaseBundle'] }
    if (makesRelease && missing) throw new GradleException("A release must be given \${missing.join(', ')}")
}
`;

/**
 * The platform's template signs releases with a key that everybody has, as version 1 for ever: no phone could tell ours from
 * another's, nor take an update. The key and its passwords are read when a release is built, and written nowhere.
 */
const releasesOfOurOwn = (config: ExpoConfig): ExpoConfig =>
  withAppBuildGradle(config, (project) => {
    project.modResults.contents += RELEASE;
    return project;
  });

/** What native code looks up by its name: a release shortens all others. */
const KEPT = `
# The 3D figure of an exercise is drawn through it.
-keepclassmembers class expo.modules.gl.GLContext { public void flush(); }
# Without these, a map that is left while it draws can bring the app down.
-keepclassmembers class org.maplibre.android.maps.renderer.surfaceview.MapLibreSurfaceView {
  *** detachedListener;
  *** renderThread;
}
`;

const namesThatNativeCodeKnows = (config: ExpoConfig): ExpoConfig =>
  withDangerousMod(config, [
    'android',
    (project) => {
      appendFileSync(join(project.modRequest.platformProjectRoot, 'app/proguard-rules.pro'), KEPT);
      return project;
    },
  ]);

const config: ExpoConfig = {
  name: 'Umo',
  slug: 'trainee',
  scheme: 'umo',
  version: '1.0.0',
  icon: './assets/images/icon.png',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: {
    package: 'app.zorvik.trainee',
    // What a trainee eats and how they train stays off other phones and clouds: the service has it.
    allowBackup: false,
    adaptiveIcon: {
      foregroundImage: './assets/images/icon-android.png',
      monochromeImage: './assets/themed-icon.png',
      backgroundColor: '#f5dcbc',
    },
    permissions: [
      // The end of a rest between sets rings to the second. Newer phones let a timer do so only by the second of these,
      // of which the store wants to know what for.
      'android.permission.SCHEDULE_EXACT_ALARM',
      'android.permission.USE_EXACT_ALARM',
      // Without it, the phone tells its lean five times a second, and what follows it jerks.
      'android.permission.HIGH_SAMPLING_RATE_SENSORS',
      ...[
        'READ_STEPS',
        'READ_EXERCISE',
        'READ_WEIGHT',
        'READ_DISTANCE',
        'READ_ACTIVE_CALORIES_BURNED',
        'READ_TOTAL_CALORIES_BURNED',
        'WRITE_EXERCISE',
        'WRITE_DISTANCE',
        'WRITE_EXERCISE_ROUTE',
      ].map((access) => `android.permission.health.${access}`),
    ],
    blockedPermissions: [
      // The platform's template asks for it, to draw over other apps.
      'android.permission.SYSTEM_ALERT_WINDOW',
      // The sensors' library asks for it, to count steps: they come from the health store.
      'android.permission.ACTIVITY_RECOGNITION',
      // The libraries of pictures ask for these: the trainee picks pictures in the system's own page, and the app only adds some.
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.READ_EXTERNAL_STORAGE',
    ],
  },
  web: { bundler: 'metro', output: 'single', lang: 'he' },
  plugins: [
    // The gallery of the kit's components is built from the same code with routes of its own.
    ['expo-router', { root: process.env.ROUTES ?? './src/routes', sitemap: false }],
    // The splash's first frame: the mark lies where the splash draws it.
    [
      'expo-splash-screen',
      {
        image: './assets/launch-mark.png',
        imageWidth: 140,
        backgroundColor: '#05c55f',
        dark: { image: './assets/launch-mark-dark.png', backgroundColor: '#000000' },
      },
    ],
    ['expo-localization', { supportsRTL: true, forcesRTL: true }],
    ['expo-font', { fonts: readdirSync('./assets/fonts').map((name) => `./assets/fonts/${name}`) }],
    // Its rules keep the app's records out of what moves to a new phone, too, which `allowBackup` alone wouldn't.
    'expo-secure-store',
    ['expo-notifications', { icon: './assets/notification-mark.png', color: '#05c55f' }],
    // A walk is followed with the app away, which a lasting notification tells.
    [
      'expo-location',
      {
        isAndroidForegroundServiceEnabled: true,
        androidForegroundServiceIcon: './assets/notification-mark.png',
      },
    ],
    // From the health store's questions a link leads to the app: see `privacyPolicyForTheHealthStore`.
    'react-native-health-connect',
    // Meals need pictures alone: left out, each of these asks for sound and films as well.
    ['expo-camera', { recordAudioAndroid: false, barcodeScannerEnabled: false }],
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-media-library', { granularPermissions: ['photo'] }],
  ],
  extra: { supportsRTL: true, forcesRTL: true },
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

export default [
  rightToLeftFromTheFirstStart,
  privacyPolicyForTheHealthStore,
  barInTheSchemeOfTheApp,
  lettersGrowInPlace,
  releasesOfOurOwn,
  namesThatNativeCodeKnows,
  fromAndroid8,
].reduce((made, change) => change(made), config);
