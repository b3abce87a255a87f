import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { PROGRAM_IMPORT_MAX_SESSIONS } from '@/contracts/training/limits';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { reconcileDaysForCount } from '@/session/days/chosenDays';
import { weekdayLabel } from '../programLabels';
import { weekOrdered } from '../week/trainingDays';
import { exerciseCount } from './lines';

type Sessions = Pick<ProgramImportDraft, 'sessions'>;

/** The training days from Sunday on, with the title of each. */
type BuilderWeek = readonly { weekday: TraineeWeekday; title: string }[];

/** The draft's days on the trainee's weekdays; a draft without days begins with a day on each of them. */
export function weekOf({ sessions }: Sessions, preferredDays: readonly TraineeWeekday[]): BuilderWeek {
  const count = sessions.length || Math.min(preferredDays.length, PROGRAM_IMPORT_MAX_SESSIONS);
  return weekOrdered(reconcileDaysForCount(preferredDays, count)).map((weekday, index) => ({
    weekday,
    title: sessions[index]?.rawTitle ?? weekdayLabel(weekday),
  }));
}

/** The same week on these days. Days that stay keep their titles. */
export const weekOnDays = (week: BuilderWeek, days: readonly TraineeWeekday[]): BuilderWeek =>
  weekOrdered(days).map(
    (weekday) => week.find((day) => day.weekday === weekday) ?? { weekday, title: weekdayLabel(weekday) },
  );

export const daysOf = (week: BuilderWeek): TraineeWeekday[] => week.map(({ weekday }) => weekday);

/** Whether no day that holds exercises would be lost. */
export function keepsWhatIsBuilt({ sessions }: Sessions, base: BuilderWeek, next: BuilderWeek): boolean {
  const days = daysOf(next);
  return (
    next.length > 0 &&
    sessions.every((session, index) => {
      const weekday = base[index]?.weekday;
      return exerciseCount(session) === 0 || !weekday || days.includes(weekday);
    })
  );
}

/** What turns the draft into the next week: new titles, then days that go, from the last on, then days that come. */
export function weekFixes({ sessions }: Sessions, base: BuilderWeek, next: BuilderWeek): ProgramImportFix[] {
  const built = sessions.map(({ rawTitle }, sessionIndex) => {
    const weekday = base[sessionIndex]?.weekday;
    return { sessionIndex, rawTitle, weekday, next: next.find((day) => day.weekday === weekday) };
  });
  return [
    ...built.flatMap(({ sessionIndex, rawTitle, next: day }) =>
      day && day.title !== rawTitle
        ? [{ kind: 'renameSession' as const, sessionIndex, rawTitle: day.title }]
        : [],
    ),
    ...built
      .filter((day) => !day.next)
      .toReversed()
      .map(({ sessionIndex }) => ({ kind: 'removeSession' as const, sessionIndex })),
    ...next.flatMap(({ weekday, title }, atIndex) =>
      built.some((day) => day.weekday === weekday)
        ? []
        : [{ kind: 'addSession' as const, rawTitle: title, atIndex }],
    ),
  ];
}
