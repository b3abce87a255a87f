import { useCallback, useSyncExternalStore } from 'react';
import { createSharedState } from '@/platform/sharedState';
import { type DeviceRecordName, deviceRecord } from './deviceRecords';
import { isLike, type Sample } from './isLike';

type Change<Value> = (value: Value) => Value;

/**
 * A value that outlives the app's restarts: a device record with its present state for all who follow it. It begins
 * anew with another owner, and is read when somebody first asks for it.
 */
export function keptState<Value>(
  name: DeviceRecordName,
  { initial, parse }: { initial: Value; parse: (stored: unknown) => Value | null },
) {
  const record = deviceRecord(name);
  const state = createSharedState({ value: initial, ready: false });
  /** Made before the record was read; they are made to what is read, too. */
  let early: Change<Value>[] = [];
  let started = false;

  async function load() {
    early = [];
    state.set({ value: initial, ready: false });
    const owner = record.owner.get();
    if (owner === null) return;
    const stored = await record.read();
    if (record.owner.get() !== owner || state.get().ready) return;
    const read = stored === null ? initial : (parse(stored) ?? initial);
    const value = early.reduce((current, change) => change(current), read);
    if (early.length > 0) record.write(value);
    state.set({ value, ready: true });
  }

  function start() {
    if (started) return;
    started = true;
    record.owner.subscribe(load);
    load();
  }

  return {
    get() {
      start();
      return state.get();
    },
    subscribe: state.subscribe,
    /** Changes it now, and on the device as soon as that may be. */
    update(change: Change<Value>): void {
      start();
      const { value, ready } = state.get();
      const next = change(value);
      if (ready) record.write(next);
      else early.push(change);
      state.set({ value: next, ready });
    },
  };
}

type KeptState<Value> = ReturnType<typeof keptState<Value>>;
export type KeptList<Entry> = KeptState<readonly Entry[]>;

/** A list that outlives the app's restarts, of what is like the sample. */
export const keptList = <Entry>(name: DeviceRecordName, sample: Sample<Entry>): KeptList<Entry> =>
  keptState<readonly Entry[]>(name, {
    initial: [],
    parse: (stored) => (Array.isArray(stored) ? stored.filter((one) => isLike(sample, one)) : null),
  });

/** The value, the function that changes it, and whether it has been read yet. */
export function useKeptState<Value>(
  kept: KeptState<Value>,
): [Value, (change: Change<Value>) => void, boolean] {
  const { value, ready } = useSyncExternalStore(kept.subscribe, kept.get);
  return [value, useCallback((change: Change<Value>) => kept.update(change), [kept]), ready];
}
