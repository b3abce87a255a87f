/*
 * Checks that drafts follow their open rows when these are renumbered, removed or given a new slot
 * id. Keys in the fixture differ in slot, kind or number, so a change that reaches too far shows
 * up in the expected drafts.
 */
import { EMPTY_LOCAL_STATE, type RowValues } from '../sets/localState';
import type { SessionRow } from '../sets/sessionRow';
import { withOpenDraftsMoved, withOpenRowRemoved, withSlotRenamed } from './localRows';

const values = (reps: number): RowValues => ({ reps, loadKg: 50 });
const local = {
  ...EMPTY_LOCAL_STATE,
  drafts: {
    'open:a:working:3': values(3),
    'open:a:working:5': values(5),
    'open:a:warmup:3': values(30),
    'open:b:working:3': values(33),
    'set:x': values(1),
  },
};

test('drafts of open rows move with their rows, and no others', () => {
  expect(withOpenDraftsMoved(local, 'a', 'working', (ordinal) => ordinal - 1).drafts).toEqual({
    'open:a:working:2': values(3),
    'open:a:working:4': values(5),
    'open:a:warmup:3': values(30),
    'open:b:working:3': values(33),
    'set:x': values(1),
  });
  // Slot c has no drafts, so the very same object must come back; toBe would fail on an equal
  // copy.
  expect(withOpenDraftsMoved(local, 'c', 'working', (ordinal) => ordinal - 1)).toBe(local);
});

test('the rows after a removed one hand their values up, those that they only propose too', () => {
  const rows = [10, 10, 8].map((reps, at) => ({ key: `row ${at}`, reps, loadKg: 50 }) as SessionRow);
  // Row 0 would take over 10 reps, which it proposes already, so it gets no draft. Row 1 takes the
  // 8 of row 2, whose own draft is dropped.
  expect(withOpenRowRemoved(EMPTY_LOCAL_STATE, rows, 0).drafts).toEqual({ 'row 1': values(8) });
});

test('a slot that got its id keeps its rows', () => {
  const extraRows = { a: [{ kind: 'working' as const, seed: null }] };
  const renamed = withSlotRenamed({ ...local, extraRows }, 'a', 'real');
  expect(renamed.extraRows).toEqual({ real: extraRows.a });
  expect(Object.keys(renamed.drafts)).toEqual([
    'open:real:working:3',
    'open:real:working:5',
    'open:real:warmup:3',
    'open:b:working:3',
    'set:x',
  ]);
});
