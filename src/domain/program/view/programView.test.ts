/*
 * Checks the programme page's view through `buildProgramView` alone, with sample data and no
 * rendering. `viewOf` fixes today to a Thursday, and each test varies the programme, the preferred
 * days or the rationale, then reads the rhythm, the reasons or the effort from the result.
 */
import type { ProgramRationale } from '@/contracts/training/rationale';
import type { SessionCompletionState, WorkoutProgram } from '@/contracts/training/records';
import {
  sampleExercise,
  sampleProgram,
  sampleProgramSession,
  sampleTraining,
} from '@/testing/sampleTraining';
import { buildProgramView } from './programView';

const sessionOf = (state: SessionCompletionState) =>
  sampleProgramSession({
    completion: { state, attemptSessionId: null, lastCompletedAt: null, timesThisWeek: 0 },
  });
/**
 * `changes` is spread last, so sessions given there replace the `count` generated ones.
 */
const programOf = (count: number, changes: Partial<WorkoutProgram> = {}) =>
  sampleProgram({ sessions: Array.from({ length: count }, () => sessionOf('not_started')), ...changes });

// 2026-03-05 is a Thursday.
const viewOf = (program: WorkoutProgram, changes: Parameters<typeof sampleTraining>[0] = {}) =>
  buildProgramView(program, sampleTraining({ localDate: '2026-03-05', program, ...changes }));

// Cells run from Sunday. With Monday and Thursday chosen, session 0 sits on a Monday already past
// and not started, hence "before", and session 1 falls on today. Without chosen days the sessions
// fill places 0 to 2 and none is today's.
test.each([
  ['on the days that the trainee chose', 2, ['mon', 'thu'], ['-', 'before 0', '-', '-', 'today 1', '-', '-']],
  ['in their order without days', 3, [], ['planned 0', 'planned 1', 'planned 2', '-', '-', '-', '-']],
  ['seven at most', 9, [], Array.from({ length: 7 }, (_, index) => `planned ${index}`)],
] as const)('the week shows its sessions %s', (_, count, days, cells) => {
  const { rhythm } = viewOf(programOf(count), { preferredTrainingDays: [...days] });
  expect(
    rhythm.map(({ state, sessionIndex }) => (sessionIndex === null ? '-' : `${state} ${sessionIndex}`)),
  ).toEqual(cells);
});

/**
 * Only the number of sessions matters here, as `buildReasons` compares it with the programme's;
 * the weekly target stays at 2.
 */
const rationaleOf = (sessions: number): ProgramRationale => ({
  template: { reason: 'goal_match' },
  targets: [{ metric: 'sessions_per_week', value: 2 }],
  constraints: [],
  sessions: Array.from({ length: sessions }, () => ({ exercises: [] })),
});

// The programme has two sessions throughout. Monday alone leaves one of them without a day, so the
// lead falls back to the template's reason. A rationale of three sessions gives no reasons at all,
// hence undefined rather than null.
test.each([
  ['its week, when every session has a day', 2, ['mon', 'thu'], 'שני אימונים בשבוע: שני וחמישי'],
  ['what its shape was chosen for otherwise', 2, ['mon'], 'מתאים למטרה שלך'],
  ['nothing when the reasons are those of another programme', 3, ['mon', 'thu'], undefined],
] as const)('a programme gives as its first reason %s', (_, told, days, lead) => {
  const { why } = viewOf(programOf(2), { preferredTrainingDays: [...days], rationale: rationaleOf(told) });
  expect(why.reasons?.lead).toBe(lead);
});

test('effort and rest are told as far as the working sets agree', () => {
  const { prescribed } = sampleExercise();
  if (!prescribed) throw new Error('the sample has no prescription');
  // Each programme starts with a warm-up that has a note of its own. If it were counted, even the
  // single working set below would yield two notes and no common effort.
  const effortOf = (...sets: [note: string, restSeconds: number][]) =>
    viewOf(
      programOf(1, {
        sessions: [
          sampleProgramSession({
            exercises: [
              sampleExercise({ effortNote: 'חימום', prescribed: { ...prescribed, setKind: 'warmup' } }),
              ...sets.map(([effortNote, restSeconds]) =>
                sampleExercise({ effortNote, prescribed: { ...prescribed, restSeconds } }),
              ),
            ],
          }),
        ],
      }),
    ).why.effort;
  // Strips the invisible direction isolates, so that the text can be compared as it reads.
  const plain = (text?: string | null) => text?.replace(/[\u2066\u2069]/g, '');
  expect(effortOf(['קל', 120])?.effort).toBe('קל');
  expect(effortOf(['קל', 90], ['קשה', 120])?.effort).toBeNull();
  expect(plain(effortOf(['קל', 90], ['קשה', 120])?.rest)).toBe('90 שניות עד שתי דקות');
});
