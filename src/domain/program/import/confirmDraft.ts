import type { TraineeApiClient } from '@/contracts/client';
import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { ProgramImportConfirmResult } from '@/contracts/training/validatorCodes';
import { errorCode } from '@/session/failures';
import { sendAgain } from '@/session/sending/sendAgain';
import { wasLost } from '@/session/sending/wasLost';
import { onceWorkoutTold } from '@/session/sending/workoutTold';
import type { OpenImport } from './importFlow';

/** Until then nobody can leave; the service checks a whole programme. */
const DEADLINE_MS = 20_000;

/** As the trainee saw it, beside the programme that it would replace. */
export interface ConfirmedDraft {
  importId: string;
  draft: ProgramImportDraft;
  /** The programme before. */
  programId: string | null;
}

export const confirmedDraftOf = ({ view: { importId, draft }, programId }: OpenImport): ConfirmedDraft => ({
  importId,
  draft,
  programId,
});

/** Makes the draft the trainee's programme, if the service's checks let it pass. */
export async function confirmDraft(
  api: TraineeApiClient,
  draft: ConfirmedDraft,
): Promise<ProgramImportConfirmResult> {
  return onceWorkoutTold(api, () =>
    sendAgain((signal) => api.programImport.confirm({ importId: draft.importId }, { signal }), {
      tries: 3,
      deadline: DEADLINE_MS,
      pause: () => 0,
      whatHappened: async (error) =>
        wasLost(error) || errorCode(error) === 'IMPORT_NOT_OPEN' ? activated(api, draft) : undefined,
    }),
  );
}

/**
 * The draft may have become the programme without our hearing of it: it is open no longer, and another programme than
 * before stands there with its exercises. Another phone that begins a draft closes this one, too.
 */
async function activated(
  api: TraineeApiClient,
  { importId, draft, programId }: ConfirmedDraft,
): Promise<ProgramImportConfirmResult | undefined> {
  const { import: open } = await sendAgain((signal) => api.programImport.get({}, { signal }), { tries: 1 });
  if (open?.importId === importId) return undefined;
  const { program } = await sendAgain((signal) => api.training.current({}, { signal }), { tries: 1 });
  if (!program || program.id === programId || !isProgramOf(program, draft)) return undefined;
  return { status: 'activated', planId: program.id, advisories: program.advisories };
}

export const becameProgram = async (api: TraineeApiClient, draft: ConfirmedDraft): Promise<boolean> =>
  (await activated(api, draft)) !== undefined;

/** Whether the programme has the draft's exercises, day by day. Days without any don't become part of one. */
function isProgramOf({ sessions }: WorkoutProgram, draft: ProgramImportDraft): boolean {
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
