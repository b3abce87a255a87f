/*
 * Builds a realm with the globals and native modules that a React Native bundle asks for, and runs
 * the app's bundle in it. A second realm plays the UI thread: createUiThread carries values
 * between the two, and createViews holds the tree that the app draws. Native modules are made on
 * first request, from their specifications and the answers gathered here. Globals have to be in
 * place before the bundle is evaluated, and the application is run after that. Errors from both
 * realms collect in one list of problems.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { constants, createContext, runInContext, Script } from 'node:vm';
import { GRANTED, nativeAnswers } from './nativeAnswers.mjs';
import { createUiThread } from './uiThread.mjs';
import { createViews } from './views.mjs';
import { featureFlags, kotlinSpecs, nativeSpecs } from './whatAndroidHas.mjs';

const read = (file) => readFileSync(join(import.meta.dirname, file), 'utf8');
const REALM = read('realm.js');
const FILES = read('files.js');
/**
 * Each realm evaluates REALM anew, so its classes and prototypes are its own and instanceof fails
 * across realms. The pair is the global object and what realm.js evaluates to.
 */
const newRealm = () => {
  const realm = createContext(constants.DONT_CONTEXTIFY);
  return [realm, runInContext(REALM, realm)];
};

/**
 * Starts the app as it is built for Android, with nothing around it but what the phone's engine has, and a native side that
 * answers by its packages' own specifications. There is no picture: what the app would draw is a tree of views.
 */
export function startPhone({ bundle, service, secrets = new Map(), prepare }) {
  /** Whatever would have ended the app, shown a red box or warned. */
  const problems = [];
  const report = (where, error) => problems.push(`${where}: ${error?.stack ?? error}`);
  const [main, { drawing, NativeResponse, ...classes }] = newRealm();
  const [ui] = newRealm();
  /** What comes from here is made of the realm's own objects, as the app tells them apart. */
  const inMain = (value) =>
    typeof value !== 'object' || value === null || value instanceof main.Object
      ? value
      : main.JSON.parse(JSON.stringify(value));
  // Callbacks into the app run through here, so that what they throw lands in problems and doesn't
  // end the test process.
  const onMain = (run) => {
    try {
      run();
    } catch (error) {
      report('uncaught', error);
    }
  };
  // A phone whose test is over keeps nobody waiting.
  const later = (run, ms = 0) => Number(setTimeout(() => onMain(run), ms).unref());

  const thread = createUiThread({ main, ui, later, report });
  const views = createViews({ main, thread, onMain, report });

  const answers = nativeAnswers({ secrets, problems });
  // Every method of the specification gets an answer, even if own has none: an async one resolves
  // to null, getConstants gives an empty object, another gives undefined. Names that end in
  // PermissionsAsync are granted before own is asked.
  const moduleOf = ({ methods }, own = {}, module = main.Object()) => {
    for (const [method, isAsync] of methods) {
      module[method] = (...given) => {
        const answer = method.endsWith('PermissionsAsync') ? GRANTED : own[method]?.(...given);
        if (isAsync) return main.Promise.resolve(inMain(answer ?? null));
        return method === 'getConstants' ? inMain(answer ?? {}) : inMain(answer);
      };
    }
    return module;
  };
  // Keeps the first result for a name, null and undefined too, since it asks has and not the
  // value. A module thus stays the same object, and its listeners are there when an event is
  // emitted later.
  const oneEach = (make) => {
    const made = new Map();
    return (name) => {
      if (!made.has(name)) made.set(name, make(name));
      return made.get(name);
    };
  };

  let lastId = 0;
  const ANIMATIONS = {
    registerEventHandler(worklet, name, tag) {
      lastId += 1;
      views.listeners.set(lastId, { worklet, name, tag });
      return lastId;
    },
    unregisterEventHandler: (id) => views.listeners.delete(id),
    getStaticFeatureFlag: () => false,
    getSettledUpdates: () => main.Array(),
  };
  const ON_UI = {
    _updateProps: views.animate,
    // The result is an object of the UI realm because a worklet there receives it as it is, with
    // no parcel in between.
    _measure: (ref) => Object.assign(ui.Object(), views.frame(ref)),
    _dispatchCommand: views.scrollTo,
    _getAnimationTimestamp: () => performance.now(),
    _maybeFlushUIUpdatesQueue() {},
    _notifyAboutProgress() {},
    _notifyAboutEnd() {},
    _setGestureState() {},
  };
  Object.assign(answers, {
    NativeReactNativeFeatureFlagsCxx: featureFlags(),
    NativeMicrotasksCxx: { queueMicrotask: (run) => queueMicrotask(() => onMain(run)) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run) => later(() => run({ didTimeout: false, timeRemaining: () => 10 }), 5),
    },
    NativePerformanceCxx: { now: () => performance.now(), timeOrigin: () => performance.timeOrigin },
    NativeDOMCxx: views.dom,
    NativeAnimatedModule: {
      startAnimatingNode: (_id, _node, _how, done) => void later(() => done({ finished: true }), 20),
    },
    WorkletsModule: { installTurboModule: thread.install, start: thread.start },
    ReanimatedModule: {
      installTurboModule() {
        // What is only told to it needs no answer.
        main.__reanimatedModuleProxy = new Proxy(ANIMATIONS, { get: (own, name) => own[name] ?? (() => 0) });
        Object.assign(ui, ON_UI);
        return true;
      },
    },
    RNGestureHandlerModule: {
      installUIRuntimeBindings: () => true,
      createGestureHandler: (_kind, tag, how) => void views.gestures.set(tag, { ...how }),
      // Setting replaces the whole configuration, while updating merges: after { enabled: true,
      // needsPointerData: true }, setting { enabled: false } leaves one field, updating with it
      // leaves both.
      setGestureHandlerConfig: (tag, how) => void views.gestures.set(tag, { ...how }),
      updateGestureHandlerConfig: (tag, how) => void Object.assign(views.gestures.get(tag) ?? {}, how),
      dropGestureHandler: (tag) => void views.gestures.delete(tag),
    },
    RNSkiaModule: {
      install() {
        Object.assign(main, { SkiaApi: drawing, SkiaViewApi: drawing });
        return true;
      },
    },
  });
  const specs = nativeSpecs();
  const native = oneEach((name) => (specs.has(name) ? moduleOf(specs.get(name), answers[name]) : null));

  // A new subclass each time keeps the methods that are put on its prototype away from the shared
  // base. Compiling it in main makes it a class of that realm.
  const newClass = runInContext('(Base) => class extends Base {}', main);
  const kotlin = kotlinSpecs();
  const expo = oneEach((name) => {
    const spec = kotlin.get(name);
    if (!spec) return undefined;
    const own = answers[name] ?? {};
    const module = moduleOf(spec, own, new classes.NativeModule());
    const fixed = Object.entries(own).filter(([, value]) => typeof value !== 'function');
    Object.assign(module, inMain(Object.fromEntries(fixed)), {
      __expo_module_name__: name,
      ViewPrototypes: main.Object(),
    });
    for (const each of spec.classes) {
      module[each] = newClass(classes.SharedObject);
      moduleOf(spec, own, module[each].prototype);
    }
    // NativeRequest is declared further down, which works because this runs when the app first
    // asks for the module, after startPhone has passed that line.
    return name === 'ExpoFetchModule' ? Object.assign(module, { NativeResponse, NativeRequest }) : module;
  });

  /** Requests leave for the service, wherever it runs. */
  async function request(response, url, { method, headers }, body, signal) {
    // Only path and query are kept: a request for /meals?day=1 on any host goes to the same path
    // on the service.
    const address = service + new URL(url).pathname + new URL(url).search;
    const answer = await fetch(address, {
      method,
      headers: Array.from(headers, ([name, value]) => [name, value]),
      body,
      signal,
    });
    const tell = (event, data) => onMain(() => response.emit(event, data));
    // NativeResponse in realm.js reads its fields from here, so this must be set before the
    // promise of start resolves.
    response.answer = {
      url,
      status: answer.status,
      headers: inMain([...answer.headers]),
      read: async () => main.Uint8Array.from(await answer.bytes()),
      async stream() {
        try {
          // An answer without a body, such as a 204, sends no data and completes right away.
          for await (const part of answer.body ?? [])
            tell('didReceiveResponseData', main.Uint8Array.from(part));
          tell('didComplete');
        } catch (error) {
          tell('didFailWithError', String(error));
        }
      },
    };
  }
  const NativeRequest = class {
    #leaving = new AbortController();
    constructor(response) {
      this.response = response;
    }
    /**
     * Promise and Error are made by main, so the app's own instanceof checks hold for them; fetch
     * would give those of Node.
     */
    start(url, how, body) {
      return new main.Promise((resolve, reject) => {
        request(this.response, url, how, body, this.#leaving.signal).then(resolve, (error) =>
          reject(new main.Error(String(error))),
        );
      });
    }
    cancel() {
      this.#leaving.abort();
    }
  };

  const callable = new Map();
  const byName = (answer) => new Proxy({}, { get: (_, name) => answer(String(name)) });
  // An event onChange is registered as topChange, with onChange as the name of the prop that hears
  // it.
  const viewConfig = (name) => {
    const { props, events } = kotlin.get(name);
    const registered = events.map((event) => [event.replace('on', 'top'), { registrationName: event }]);
    return inMain({
      validAttributes: Object.fromEntries(props.map((prop) => [prop, true])),
      directEventTypes: Object.fromEntries(registered),
    });
  };
  Object.assign(main, {
    setTimeout: (run, ms, ...given) => later(() => run(...given), ms),
    // Node's timer objects become numbers, which clearInterval takes too.
    setInterval: (run, ms) => Number(setInterval(() => onMain(run), ms).unref()),
    clearTimeout: (id) => clearTimeout(id),
    clearInterval: (id) => clearInterval(id),
    requestAnimationFrame: (draw) => later(() => draw(performance.now()), 16),
    cancelAnimationFrame: (id) => clearTimeout(id),
    TextEncoder,
    TextDecoder,
    btoa,
    atob,
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {} },
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: (text, level) => level >= 2 && problems.push(text),
    nativeFabricUIManager: views.manager,
    nativeModuleProxy: byName(native),
    __turboModuleProxy: native,
    __nativeComponentRegistry__hasComponent: () => true,
    RN$Bridgeless: true,
    RN$registerCallableModule: (name, get) => callable.set(name, get),
    RN$LegacyInterop_UIManager_getConstants: () =>
      inMain({ AccessibilityEventTypes: { typeViewFocused: 8, typeViewClicked: 1 } }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => main.Object(),
    expo: { ...classes, modules: byName(expo), getViewConfig: viewConfig, uuidv4: randomUUID },
  });
  runInContext(FILES, main);
  // The caller's code comes before the bundle, so modules that read the clock or a global while
  // they load already find it changed.
  prepare?.((code) => runInContext(code, main));

  // A bundle that fails to load is reported, not thrown, so startPhone still returns.
  onMain(() => new Script(readFileSync(bundle, 'utf8'), { filename: 'app.js' }).runInContext(main));
  onMain(() =>
    main.RN$AppRegistry.runApplication('main', inMain({ rootTag: 1, initialProps: {}, fabric: true })),
  );
  return {
    ...views,
    problems,
    /** Hands a background task what the system has for it. */
    wake(taskName, data) {
      const event = { data, error: null, executionInfo: { eventId: randomUUID(), taskName } };
      onMain(() => expo('ExpoTaskManager').emit('TaskManager.executeTask', inMain(event)));
    },
    /** Follows a link to a page of the app. */
    open: (path) =>
      onMain(() =>
        callable
          .get('RCTDeviceEventEmitter')()
          .emit('url', inMain({ url: `umo:///${path}` })),
      ),
  };
}
