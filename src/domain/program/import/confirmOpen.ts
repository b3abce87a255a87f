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
    // The standing programme may be older than the answer.
    const isFitting = answered.length === draft.draft.sessions.length;
    return draftDays(draft.draft, chosenDays, isFitting ? answered : (await readStanding(api)).trainingDays);
  };
  const result = await days.confirm(draft, choose, () => confirmDraft(api, draft));
  happened(queryClient, 'programme');
  return result;
}
