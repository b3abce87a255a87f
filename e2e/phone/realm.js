/**
 * Evaluated in each thread of the phone, before anything else: what the phone's engine lacks goes, and what its native
 * side builds with is answered.
 */
(() => {
  // Missing names and a missing object do no harm, so the list may name what this Node lacks as
  // well.
  const drop = (from, ...names) => {
    for (const name of names) delete from?.[name];
  };
  drop(Array.prototype, 'toSorted');
  // These methods live on the prototype that all typed arrays share, one step above Uint8Array's
  // own.
  drop(Object.getPrototypeOf(Uint8Array.prototype), 'toSorted', 'toReversed', 'with');
  drop(Array, 'fromAsync');
  drop(Object, 'groupBy');
  drop(Map, 'groupBy');
  drop(Set.prototype, 'union', 'intersection', 'difference', 'symmetricDifference');
  drop(Set.prototype, 'isSubsetOf', 'isSupersetOf', 'isDisjointFrom');
  drop(String.prototype, 'isWellFormed', 'toWellFormed');
  drop(RegExp, 'escape');
  drop(Error, 'isError');
  drop(Intl, 'PluralRules', 'ListFormat', 'RelativeTimeFormat', 'Segmenter', 'DisplayNames', 'Locale');
  drop(Intl, 'DurationFormat', 'supportedValuesOf');
  drop(Intl.DateTimeFormat.prototype, 'formatRange', 'formatRangeToParts');
  drop(Intl.NumberFormat.prototype, 'formatRange', 'formatRangeToParts');
  // Two steps up from an array's iterator lies the prototype of the built-in iterators. Its
  // helpers, such as map and filter, go by name; symbols aren't listed, so Symbol.iterator stays
  // and for...of still works.
  const iterator = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  drop(iterator, ...Object.getOwnPropertyNames(iterator).filter((name) => name !== 'constructor'));
  drop(
    globalThis,
    'Iterator',
    'FinalizationRegistry',
    'WebAssembly',
    'SharedArrayBuffer',
    'Atomics',
    'console',
  );

  class EventEmitter {
    #listeners = new Map();
    addListener(name, listener) {
      const all = this.#listeners.get(name) ?? new Set();
      this.#listeners.set(name, all.add(listener));
      return { remove: () => this.removeListener(name, listener) };
    }
    removeListener(name, listener) {
      this.#listeners.get(name)?.delete(listener);
    }
    removeAllListeners(name) {
      this.#listeners.delete(name);
    }
    listenerCount(name) {
      return this.#listeners.get(name)?.size ?? 0;
    }
    emit(name, ...data) {
      // The copy keeps the round fixed if a listener adds or removes one while it runs.
      for (const listener of [...(this.#listeners.get(name) ?? [])]) listener(...data);
    }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter {
    release() {}
  }
  class SharedRef extends SharedObject {}

  // The answer is set by request in phone.mjs; until then the getters that read it throw.
  class NativeResponse extends SharedObject {
    get _rawHeaders() {
      return this.answer.headers;
    }
    get status() {
      return this.answer.status;
    }
    get statusText() {
      return '';
    }
    get url() {
      return this.answer.url;
    }
    get redirected() {
      return false;
    }
    async startStreaming() {
      // Not awaited: the app gets null at once, and the body follows as events.
      this.answer.stream();
      return null;
    }
    cancelStreaming() {}
    async arrayBuffer() {
      return (await this.answer.read()).buffer;
    }
    async text() {
      return new TextDecoder().decode(await this.answer.read());
    }
  }

  /** Stands for the drawing library: answers whatever is asked of it by more of the same. */
  const ask = (_, name) => {
    if (name === Symbol.toPrimitive) return () => 1;
    if (name === 'length') return 0;
    // A then has to be undefined, or an await on the drawing would take it for a promise and never
    // end.
    return typeof name === 'symbol' || /^(then|toJSON|prototype|__\w+)$/.test(name) ? undefined : method;
  };
  // These two lead to each other: drawing.Paint is method, calling it gives drawing again, and so
  // a chain of any length holds. The target is a function because only then can the proxy be
  // called.
  const method = new Proxy(() => {}, { get: ask, set: () => true, apply: () => drawing });
  const drawing = new Proxy({}, { get: ask, set: () => true, has: () => true });

  return { EventEmitter, NativeModule, SharedObject, SharedRef, NativeResponse, drawing };
})();
