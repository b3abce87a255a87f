import { globSync, readFileSync } from 'node:fs';

const PLATFORM = 'node_modules/react-native/{src,Libraries}/**/Native*.js';
const PACKAGES = '{react-native-*,@maplibre/*,@react-native-async-storage/*,@shopify/react-native-skia}';
/** Of others than Android. */
const ELSEWHERE =
  /IOS|react-native-web|NativeA(ccessibilityM|ctionS|lert)|Keyboard(Obs)|LinkingM|SettingsM|RedBox/;

const read = (file) => readFileSync(file, 'utf8').replace(/\/\*\*?\s[\s\S]*?\*\/|^\s*\/\/.*$/gm, '');
const methods = (matches) =>
  new Map(Array.from(matches, ([, kind, name]) => [name, /sync|suspend/i.test(kind ?? '')]));

/**
 * What each native module answers to, and whether by a promise, as the packages say it themselves: whoever asks for a
 * module or a method that Android doesn't have fails here, too.
 */
export function nativeSpecs() {
  const specs = new Map();
  for (const file of globSync([PLATFORM, `node_modules/${PACKAGES}/src/**/Native*.ts`])) {
    const text = ELSEWHERE.test(file) ? '' : read(file);
    const name = /TurboModuleRegistry\s*\.get(?:Enforcing)?(?:<[^>]*>)?\(\s*['"](\w+)/.exec(text)?.[1];
    const body = /interface Spec extends TurboModule \{([\s\S]*?)\n?\}\n/.exec(text)?.[1] ?? '';
    const each = body
      .split(/^(?= {2}[a-zA-Z+])/m)
      .map((line) => [
        line,
        /(=>|\):)\s*Promise</.test(line) ? 'async' : '',
        /^ {2}(?:readonly |\+)?(\w+)/.exec(line)?.[1],
      ]);
    if (name) specs.set(name, { methods: methods(each) });
  }
  return specs;
}

/** The same of modules that are written in Kotlin, with their classes and views. */
export function kotlinSpecs() {
  const specs = new Map();
  for (const file of globSync('node_modules/{expo,expo-*,@expo/*}/android/src/**/*.kt')) {
    const text = read(file);
    const [, given] = /(?:@ExpoModule|ModuleDefinition \{[\s\S]*?\bName)\("?(\w+)"?\)/.exec(text) ?? [];
    if (!given) continue;
    const name = new RegExp(`val ${given} = "(\\w+)"`).exec(text)?.[1] ?? given;
    const all = (pattern) => Array.from(text.matchAll(pattern), ([, found]) => found);
    specs.set(name, {
      methods: new Map([
        ...methods(text.matchAll(/\b(?:Static)?(Async)?Function(?:<[^(]*>)?\(\s*"(\w+)"/g)),
        ...methods(text.matchAll(/@JS\s+(suspend )?fun (\w+)/g)),
      ]),
      classes: all(/\bClass(?:<[^(]*>)?\(\s*"?(\w+)/g),
      props: all(/\bProp\(\s*"(\w+)"/g),
      events: all(/"(on[A-Z]\w+)"/g),
    });
  }
  return specs;
}

const PLAIN = {
  boolean: 'boolean',
  string: 'string',
  int: 'number',
  int32: 'number',
  float: 'number',
  double: 'number',
};

/**
 * The plain properties of each native view, with the type that Android takes them for: another one ends the app there, and
 * nowhere else. Those of every view stand under "all".
 */
export function viewProps() {
  const types = new Map([['all', {}]]);
  const learn = (view, pairs) => {
    const plain = pairs.map(([prop, type]) => [prop, PLAIN[type.toLowerCase()]]).filter(([, type]) => type);
    types.set(view, { ...types.get(view), ...Object.fromEntries(plain) });
  };
  const ANDROID = 'node_modules/react-native/ReactAndroid/src/main/java/com/facebook/react';
  const names = Object.fromEntries(
    Array.from(
      read(`${ANDROID}/uimanager/ViewProps.kt`).matchAll(/val (\w+): String = "(\w+)"/g),
      ([, ...pair]) => pair,
    ),
  );
  const nameOf = (text) => names[text.replace('ViewProps.', '')] ?? text.replaceAll('"', '');
  for (const file of globSync(`${ANDROID}/**/*Manager.{kt,java}`)) {
    const text = read(file);
    const view = /REACT_CLASS(?:: String)? = ([\w."]+)/.exec(text)?.[1];
    if (!view && !file.includes('BaseViewManager')) continue;
    const setters = text.matchAll(
      /@ReactProp\(\s*name = ([\w."]+)[^)]*\)[^(]*\([^,]*,\s*(?:@\w+ )*(?:\w+: )?(\w+)/g,
    );
    const pairs = Array.from(setters, ([, prop, type]) => [nameOf(prop), type]);
    // A colour is a number that may also be a name of the system's.
    learn(
      view ? nameOf(view) : 'all',
      pairs.filter(([prop]) => !/color/i.test(prop)),
    );
  }
  for (const file of globSync(`node_modules/${PACKAGES}/src/**/*NativeComponent.ts`)) {
    const text = read(file);
    const view = /codegenNativeComponent<\w+>\(\s*['"](\w+)/.exec(text)?.[1];
    const props = text.matchAll(
      /^ {2}(\w+)\?: (?:CodegenTypes\.)?(?:WithDefault<\s*)?(?:CodegenTypes\.)?(\w+)/gm,
    );
    if (view)
      learn(
        view,
        Array.from(props, ([, ...pair]) => pair),
      );
  }
  return types;
}

/** The platform's switches as a new app has them. */
export function featureFlags() {
  const flags = read('node_modules/react-native/src/private/featureflags/ReactNativeFeatureFlags.js');
  const [architecture] = globSync(
    'node_modules/react-native/**/ReactNativeNewArchitectureFeatureFlagsDefaults.kt',
  );
  return Object.fromEntries(
    [
      ...flags.matchAll(/createNativeFlagGetter\(\s*'(\w+)',\s*(true|false)/g),
      ...read(architecture).matchAll(/override fun (\w+)\(\): Boolean = (true|false)/g),
    ].map(([, name, value]) => [name, () => value === 'true']),
  );
}
