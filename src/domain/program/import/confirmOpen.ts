import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { ProgramImportConfirmResult } from '@/contracts/training/validatorCodes';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import type { SessionTools } from '@/session/sessionObject';
import { confirmDraft, confirmedDraftOf } from './confirmDraft';
import { contentOf } from './draftContent';
import { draftDays } from './draftDays';
import type { OpenImport } from './importFlow';
import type { lentDays } from './lentDays';
import { exerciseCount } from './lines';
import { readStanding } from './standingProgram';

/** Makes the open draft the trainee's programme; where the service holds other content of it, that comes back instead. */
export async function confirmOpen(
  { api, queryClient }: SessionTools,
  days: ReturnType<typeof lentDays>,
  open: OpenImport,
  chosenDays: readonly TraineeWeekday[] | undefined,
): Promise<ProgramImportConfirmResult | { status: 'stale'; view: ProgramImportView }> {
  const { import: now } = await sendAgain((signal) => api.programImport.get({}, { signal }));
  if (now?.importId === open.view.importId && contentOf(now.draft) !== contentOf(open.view.draft)) {
    return { status: 'stale', view: now };
  }
  const draft = confirmedDraftOf(open);
  const choose = async (answered: readonly TraineeWeekday[] = []) => {
    const { sessions } = draft.draft;
    // What is closed has its days, if it became the programme.
    if (now?.importId !== draft.importId) return null;
    // Nobody has seen on which days a programme that was read would land: those that were answered last count if they fit.
    const isFitting = answered.length === sessions.filter((one) => exerciseCount(one) > 0).length;
    if (open.kind === 'document' && !chosenDays && isFitting) return null;
    return draftDays({ sessions }, chosenDays, (await readStanding(api)).trainingDays);
  };
  const result = await days.confirm(draft, choose, () => confirmDraft(api, draft));
  happened(queryClient, 'programme');
  return result;
}
