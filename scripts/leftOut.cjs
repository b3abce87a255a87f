const { readdirSync, readFileSync } = require('node:fs');
const { basename, dirname, join, relative } = require('node:path');

const PACKAGES = join(__dirname, '../node_modules');

const named = (before, names, after = '') => names.split(' ').map((name) => before + name + after);

const PRESETS = 'Bounce Flip Lightspeed Pinwheel Roll Rotate Slide Stretch';

/**
 * What our packages load by themselves though nothing in the browser's app uses it: by the folder that asks, in its
 * words. Whoever comes to use one of them strikes it off here; until then it fails and says so.
 */
const LEFT_OUT = {
  'react-native-web/dist': [
    ...named(
      './exports/',
      'Button CheckBox FlatList PanResponder Picker ProgressBar SectionList VirtualizedList',
    ),
    ...named('./exports/', 'Touchable TouchableHighlight TouchableOpacity TouchableWithoutFeedback'),
  ],
  'react-native-web/dist/vendor/react-native/Animated/components': named(
    '../../../../exports/',
    'FlatList SectionList',
  ),
  'react-native-reanimated/lib/module': [
    ...named('./component/', 'FlatList PerformanceMonitor', '.js'),
    './screenTransition/index.js',
  ],
  'react-native-reanimated/lib/module/layoutReanimation/defaultAnimations': named('./', PRESETS, '.js'),
  'react-native-reanimated/lib/module/layoutReanimation/web': named('./animation/', PRESETS, '.js'),
  // Its gestures and detectors of before there were hooks.
  'react-native-gesture-handler/lib/module': [
    'react-native-web/dist/exports/FlatList',
    ...named('./components/', 'GestureButtons GestureComponents Pressable Text touchables'),
    ...named('./handlers/', 'Fling ForceTouch LongPress NativeView Pan Pinch Rotation Tap', 'GestureHandler'),
    ...named('./handlers/', 'createNativeWrapper gestures/gestureObjects'),
  ],
  'react-native-gesture-handler/lib/module/v3/components': [
    'react-native-web/dist/exports/FlatList',
    ...named('./', 'GestureButtons Pressable Touchable/Touchable'),
  ],
  'react-native-gesture-handler/lib/module/v3/detectors': named(
    '../../handlers/gestures/',
    'GestureDetector gesture gestureComposition',
  ),
  'react-native-svg/lib/module': ['./xml'],
  // What phones make of a transform written as text, and shapes that are pressed themselves.
  'react-native-svg/lib/module/lib/extract': ['./transform', './transformToRn'],
  'react-native-svg/lib/module/web': ['../lib/SvgTouchableMixin'],
  'expo-router/build': ['./views/Sitemap'],
  'expo-router/build/layouts': ['./stack-utils/toolbar/StackToolbar'],
  'expo-router/build/layouts/stack-utils': ['./toolbar'],
  'expo-router/build/react-navigation/bottom-tabs/views': ['./BottomTabItem'],
  'expo-router/build/react-navigation/elements/Header': ['./HeaderSearchBar'],
};

for (const [folder, names] of Object.entries(LEFT_OUT)) {
  const files = readdirSync(join(PACKAGES, folder)).filter((name) => name.endsWith('.js'));
  const code = files.map((name) => readFileSync(join(PACKAGES, folder, name), 'utf8')).join();
  const gone = names.find((name) => !code.includes(basename(name)));
  if (gone) throw new Error(`${folder} doesn't ask for ${gone} any more: see ${__filename}`);
}

/** The bundler, too, remembers what it finds by folders. */
exports.isLeftOut = (asker, name) => LEFT_OUT[relative(PACKAGES, dirname(asker))]?.includes(name) ?? false;
