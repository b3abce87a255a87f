import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';
import type { WorkoutProgram } from '@/contracts/training/records';

/** Whether the programme has the draft's exercises, day by day. Days without any don't become part of one. */
export function isProgramOf({ sessions }: WorkoutProgram, draft: ProgramImportDraft): boolean {
  const built = draft.sessions.map(({ lines }) =>
    lines.flatMap((line) => (line.kind === 'paired' ? line.exerciseKey : [])),
  );
  const standing = sessions.map(({ exercises }) =>
    exercises.flatMap(({ prescribed }) =>
      prescribed?.setKind === 'working' && prescribed.exerciseKey ? prescribed.exerciseKey : [],
    ),
  );
  const withExercises = (days: string[][]) => JSON.stringify(days.filter(({ length }) => length > 0));
  return withExercises(built) === withExercises(standing);
}
