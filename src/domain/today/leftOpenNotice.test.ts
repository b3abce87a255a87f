/*
 * Checks what a trainee is told before discarding a workout that was left open. Each case varies
 * the history around one open entry and expects its session to wait again, to be kept by another
 * workout, or to need no word.
 */
import type { TrainingHistoryEntry } from '@/contracts/training/records';
import { leftOpenNotice } from './leftOpenNotice';

/**
 * Its own count is 0 sets, so the 3 expected below come from the session passed in, the larger of
 * the two.
 */
const entry = (changes: Partial<TrainingHistoryEntry> = {}): TrainingHistoryEntry => ({
  id: 'open',
  localDate: '2026-03-02',
  status: 'completed_partial',
  sessionTitle: null,
  programSessionIndex: 2,
  finalizedAt: null,
  workingSetCount: 0,
  ...changes,
});
const other = (changes: Partial<TrainingHistoryEntry> = {}) =>
  entry({ id: 'other', status: 'completed', workingSetCount: 5, ...changes });

// The week starts on 2026-03-01: an entry of 02-27 can't keep the session, and an open one of
// 02-28 is past mattering.
test.each([
  ['the only workout of its session', [entry()], 3, 'again'],
  ['one without a set', [entry()], 0, 'plain'],
  ['one of two', [entry(), other()], 3, 'kept'],
  ['one whose other was last week', [entry(), other({ localDate: '2026-02-27' })], 3, 'again'],
  ['one of last week', [entry({ localDate: '2026-02-28' })], 3, 'plain'],
  ['one beside the programme', [entry({ programSessionIndex: null })], 3, 'plain'],
  ['one that runs again', [entry(), other({ status: 'in_progress' })], 3, 'plain'],
])('who discards %s hears what it means', (_, entries, workingSetCount, resetEffect) => {
  const history = { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries };
  expect(leftOpenNotice({ id: 'open', workingSetCount }, history)).toEqual({
    workingSets: workingSetCount,
    resetEffect,
  });
});
