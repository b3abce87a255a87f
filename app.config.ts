import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Umo',
  slug: 'trainee',
  scheme: 'umo',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: { package: 'app.zorvik.trainee' },
  web: { bundler: 'metro', output: 'single', lang: 'he' },
  plugins: [
    // The gallery of the kit's components is built from the same code with routes of its own.
    ['expo-router', { root: process.env.ROUTES ?? './src/routes' }],
    ['expo-localization', { supportsRTL: true, forcesRTL: true }],
    'expo-font',
    'expo-secure-store',
  ],
  extra: { supportsRTL: true, forcesRTL: true },
  experiments: { reactCompiler: true },
};

export default config;
