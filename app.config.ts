import { readdirSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { refuseSecretsInRelease } from './src/session/releaseSettings.ts';

refuseSecretsInRelease(process.env);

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
    // The end of a rest between sets rings to the second.
    permissions: ['android.permission.SCHEDULE_EXACT_ALARM', 'android.permission.USE_EXACT_ALARM'],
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
    'expo-secure-store',
    // Meals need pictures alone: left out, each of these asks for sound and films as well.
    ['expo-camera', { recordAudioAndroid: false, barcodeScannerEnabled: false }],
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-media-library', { granularPermissions: ['photo'] }],
  ],
  extra: { supportsRTL: true, forcesRTL: true },
  experiments: { reactCompiler: true, chunking: { mode: 'granular' } },
};

export default config;
