/*
 * Plays the native side of worklets: it packs values in one realm, opens them in the other and
 * runs functions there, by timer or at once. Packing returns a ref, a bare object whose parcel
 * sits in a weak map; opening the parcel builds the value with the constructors of the realm that
 * receives it. Installing gives main its proxy, the app hands in its unpackers through that, and
 * start runs them in the UI realm, which has to happen before a worklet is opened there.
 */
import { runInContext } from 'node:vm';

/**
 * The thread on which a phone animates and follows fingers: a realm of its own. Only copies reach it, and functions only
 * if they are worklets; to call any other one fails, as it does on the phone. A browser forgives that.
 *
 * A value on its way is a "parcel": it makes the value anew in the realm that opens it.
 */
export function createUiThread({ main, ui, later, report }) {
  const parcels = new WeakMap();
  /** What the native side knows of an object besides its fields, such as the view that it stands for. */
  const native = new WeakMap();

  const parcelOf = (ref) => {
    const parcel = parcels.get(ref);
    if (!parcel) throw new Error(`[Worklets] not made for the other thread: ${typeof ref}`);
    return parcel;
  };
  const wrap = (realm, open) => {
    const ref = Object.assign(realm.Object(), { __serializableRef: true });
    parcels.set(ref, { open });
    return ref;
  };
  /** The same object each time that it is opened in one realm. */
  const kept = (open) => {
    const opened = new Map();
    return (realm) => {
      if (!opened.has(realm)) opened.set(realm, open(realm));
      return opened.get(realm);
    };
  };
  // Parcels are looked up while packing, so a field that was never packed fails at the sender; the
  // values are built only when a realm opens the object.
  const fields = (values) => {
    const all = Object.keys(values).map((name) => [name, parcelOf(values[name])]);
    return (realm) => {
      const object = realm.Object();
      for (const [name, parcel] of all) object[name] = parcel.open(realm);
      return object;
    };
  };
  const list = (values) => {
    const all = Array.from(values, parcelOf);
    return (realm) => realm.Array.from(all, (parcel) => parcel.open(realm));
  };
  // A worklet is its fields run through the realm's __valueUnpacker, and it is kept so that each
  // realm sees one function for it.
  const worklet = (values) => {
    const open = fields(values);
    return kept((realm) => realm.__valueUnpacker(open(realm), 'Worklet'));
  };
  // Copied at each opening, so no two realms write to the same memory.
  const bytes = (buffer) => (realm) => realm.Uint8Array.from(new Uint8Array(buffer)).buffer;

  const onUi = (run) => {
    try {
      run();
    } catch (error) {
      report('on the UI thread', error);
    }
  };
  const soon = (run, ms) => void setTimeout(() => onUi(run), ms).unref();
  const call = (ref, ...given) => parcelOf(ref).open(ui)(...given);

  const unpackers = [];
  // The given realm is the side that calls: refs are made there and results are opened there,
  // while scheduled worklets run in the UI realm.
  const proxyFor = (realm) => {
    const same = (value) => wrap(realm, () => value);
    const send = (ref) => soon(() => call(ref));
    // The function answers with a ref, whose parcel is opened for the caller. An error goes to the
    // caller too, since onUi isn't used.
    const run = (ref) => parcelOf(call(ref)).open(realm);
    const read = (ref) => {
      const { isPlain, held } = parcelOf(ref);
      return isPlain ? held : held.open(realm);
    };
    const write = (ref, value) => {
      const parcel = parcelOf(ref);
      parcel.held = parcel.isPlain ? value : parcelOf(value);
    };
    const createSerializableObject = (values, isKept, source) => {
      const open = fields(values);
      const withNative = (to) => {
        const object = open(to);
        // Without this a copied ref of a view would be a mere empty object: views.mjs finds the
        // view through native.
        if (source && native.has(source)) native.set(object, native.get(source));
        return object;
      };
      return wrap(realm, isKept ? kept(withNative) : withNative);
    };
    return {
      // Each comes with where it was written, and a map of it.
      loadUnpackersWithCode: (...texts) => unpackers.push(...texts.filter((_, at) => at % 3 === 0)),
      createSerializableString: same,
      createSerializableNumber: same,
      createSerializableBoolean: same,
      createSerializableBigInt: same,
      createSerializableUndefined: () => same(undefined),
      createSerializableNull: () => same(null),
      createSerializableHostObject: same,
      createSerializableObject,
      createSerializableTurboModuleLike: createSerializableObject,
      createSerializableArray: (values) => wrap(realm, list(values)),
      createSerializableSet(values) {
        const open = list(values);
        return wrap(realm, (to) => new to.Set(open(to)));
      },
      createSerializableMap(keys, values) {
        const [openKeys, openValues] = [list(keys), list(values)];
        return wrap(realm, (to) => {
          const all = openValues(to);
          return new to.Map(openKeys(to).map((key, at) => [key, all[at]]));
        });
      },
      createSerializableError: (name, message, stack) =>
        wrap(realm, (to) => Object.assign(new to.Error(message), { name, stack })),
      createSerializableRegExp: (source, flags) => wrap(realm, (to) => new to.RegExp(source, flags)),
      createSerializableArrayBuffer: (buffer) => wrap(realm, bytes(buffer)),
      // The whole buffer is copied before the view is laid on it, so the offset stays right: a
      // Float32Array from 8 with length 4 covers bytes 8 to 23.
      createSerializableArrayBufferView: (type, buffer, from, length) =>
        wrap(realm, (to) => new to[type](bytes(buffer)(to), from, length)),
      createSerializableWorklet: (values) => wrap(realm, worklet(values)),
      createSerializableLEGACY: (values, source) =>
        values.__workletHash ? wrap(realm, worklet(values)) : createSerializableObject(values, false, source),
      // At home it opens to the function itself, elsewhere to a guard. The guard shares the
      // parcel, so when it comes back through scheduleOnRN its home function is found.
      createSerializableNonWorkletFunction(home, name) {
        const parcel = {
          home,
          open(to) {
            if (to === realm) return home;
            const guard = to.__remoteFunctionUnpacker(name ?? home.name);
            parcels.set(guard, parcel);
            return guard;
          },
        };
        const ref = same(home);
        parcels.set(ref, parcel);
        return ref;
      },
      createCustomSerializable: (packed, type) =>
        wrap(realm, (to) => to.__customSerializableUnpacker(parcelOf(packed).open(to), type)),
      registerCustomSerializable(...refs) {
        const [determine, pack, unpack] = refs.slice(0, 3).map((ref) => parcelOf(ref).open(ui));
        ui.__customSerializationRegistry.push({ determine, pack, unpack });
      },
      // The value itself is made once, in the UI realm, by the first opening there. Other realms
      // get a guest with a ref to it, and that ref opens by the same rule.
      createShareable(_home, initial, _atOnce, atHome, elsewhere) {
        const value = kept(() =>
          ui.__shareableHostUnpacker(parcelOf(initial).open(ui), parcelOf(atHome).open(ui)),
        );
        const open = (to) =>
          to === ui
            ? value(ui)
            : to.__shareableGuestUnpacker(2, wrap(to, open), parcelOf(elsewhere).open(to));
        return wrap(realm, open);
      },
      createSynchronizable(value, isPlain) {
        // This parcel changes during its life: the refs made by refIn share it, so what is written
        // through one is read through another.
        const parcel = { isPlain, held: isPlain ? value : parcelOf(value) };
        const refIn = (to) => {
          const ref = wrap(to);
          parcels.set(ref, parcel);
          return ref;
        };
        parcel.open = (to) => to.__synchronizableUnpacker(refIn(to), isPlain);
        return refIn(realm);
      },
      synchronizableGetDirty: read,
      synchronizableGetBlocking: read,
      synchronizableSetDirty: write,
      synchronizableSetBlocking: write,
      // One thread runs both realms, so a lock would have nobody to keep out.
      synchronizableLock() {},
      synchronizableUnlock() {},
      scheduleOnUI(worklets, words) {
        soon(() => {
          const given = parcelOf(words).open(ui);
          // Each call gets the arguments at its own position and its own onUi, so one that throws
          // doesn't stop those after it.
          for (const [at, one] of parcelOf(worklets).open(ui).entries()) onUi(() => one(...given[at]));
        });
      },
      scheduleOnRuntimeWithId: (_id, ref) => send(ref),
      runOnUISync: run,
      runOnRuntimeSyncWithId: (_id, ref) => run(ref),
      scheduleOnRN(fun, words) {
        // Read at once, so something that was never packed fails at the caller; the arguments are
        // opened in main when the timer fires.
        const { home } = parcelOf(fun);
        later(() => home(...(words === undefined ? [] : parcelOf(words).open(main))));
      },
      handlePromise: (settle, value) =>
        later(() => (parcels.get(settle)?.home ?? settle)(parcelOf(value).open(main))),
      reportFatalErrorOnJS: (message, stack) => report('on the UI thread', stack || message),
      getStaticFeatureFlag: () => false,
      setDynamicFeatureFlag() {},
      getUIRuntimeHolder: () => realm.Object(),
      getUISchedulerHolder: () => realm.Object(),
    };
  };

  const proxy = proxyFor(ui);
  const kinds = [
    'HostObject',
    'String',
    'Number',
    'Boolean',
    'BigInt',
    'Undefined',
    'Null',
    'Array',
    'Object',
  ];
  Object.assign(
    ui,
    Object.fromEntries(
      kinds.map((kind) => [`_createSerializable${kind}`, proxy[`createSerializable${kind}`]]),
    ),
    {
      global: ui,
      _WORKLET: true,
      __RUNTIME_KIND: 2,
      __RUNTIME_NAME: 'UI',
      __DEV__: false,
      __workletsModuleProxy: proxy,
      __customSerializationRegistry: ui.Array(),
      HermesInternal: { enqueueJob: (run) => queueMicrotask(() => onUi(run)) },
      performance: { now: () => performance.now() },
      _createSerializableSynchronizable(ref) {
        // The copy shares the original's parcel, so both see the same value.
        const copy = wrap(ui);
        parcels.set(copy, parcelOf(ref));
        return copy;
      },
      _toString: String,
      __drainMicrotasks() {},
      // Only the id is handed over: the callback stays in the UI realm, which finds it by that id.
      _scheduleTimeoutCallback: (ms, id) => soon(() => ui.__runTimeoutCallback(id), ms),
      __nativeRequestAnimationFrame: (draw) => soon(() => draw(performance.now()), 16),
    },
  );
  return {
    native,
    install() {
      main.__workletsModuleProxy = proxyFor(main);
      return true;
    },
    start() {
      // Each text evaluates to a function that is called at once. Texts handed in after this are
      // not run until start is called again.
      for (const code of unpackers) runInContext(code, ui)();
    },
    /** Calls a worklet that was handed to the native side, with copies of what is given. */
    tell: (ref, ...given) => onUi(() => call(ref, ...ui.JSON.parse(JSON.stringify(given)))),
  };
}
