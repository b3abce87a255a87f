import { randomUUID } from 'node:crypto';
import type { ProgramImportRemarks } from '@/contracts/training/programImport';
import type { ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { summaryOf } from '../../coaching/buildProgram';
import type { ProgramRequest } from '../../coaching/programRequest';
import { canPair, pairingOf } from '../../coaching/supersets';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { exerciseOfKey } from '../exercises/catalogue';
import { requestOf, storedBasis } from '../training/basis';
import { checkPlan } from '../training/planChecks';
import { replacePlan, revisePlan } from '../training/programs';
import { liveWorkout } from '../workoutSession/workouts';
import { copyOfPlan, dropSetsOf, withPreparation } from './copyOfPlan';
import { isPaired, sessionsOf, settled } from './draft';
import { FixRefused, withFix } from './fixes';
import { readProgram, TEXT_OF_PHOTOS } from './readProgram';
import type { ProgramImport } from './records';
import { candidatesFor, viewOf } from './view';

const { programImport: procedures } = signedIn;

type ContextErrors = { IMPORT_CONTEXT_INCOMPLETE: () => Error };
function requestFor(trainee: Trainee, errors: ContextErrors): ProgramRequest {
  const request = requestOf(storedBasis(trainee));
  if (!request) throw errors.IMPORT_CONTEXT_INCOMPLETE();
  return request;
}

function importOf(
  { imports }: Trainee,
  id: string,
  errors: { IMPORT_NOT_FOUND: () => Error },
): ProgramImport {
  const found = imports.find((one) => one.id === id);
  if (!found) throw errors.IMPORT_NOT_FOUND();
  return found;
}

type OpenErrors = { IMPORT_NOT_FOUND: () => Error; IMPORT_NOT_OPEN: () => Error };
function openImport(trainee: Trainee, id: string, errors: OpenErrors): ProgramImport {
  const found = importOf(trainee, id, errors);
  if (!found.isOpen) throw errors.IMPORT_NOT_OPEN();
  return found;
}

const start = procedures.start.handler(({ input, context: { trainee }, errors }) => {
  const request = requestFor(trainee, errors);
  const { sourceKind, authority, text, fromActivePlan } = input;
  const candidates = candidatesFor(trainee);
  const { plan } = trainee.training;
  const fail = (reason: 'pdf_import_off' | 'nothing_extracted') =>
    errors.EXTRACTION_FAILED({ data: { reason } });
  if (sourceKind === 'pdf') throw fail('pdf_import_off');

  const copy = fromActivePlan && plan ? copyOfPlan(plan, candidates) : null;
  const isRead = sourceKind !== 'manual';
  const read = isRead ? readProgram(text ?? TEXT_OF_PHOTOS) : [];
  if (isRead && !read.length) throw fail('nothing_extracted');
  const sessions = settled(copy?.sessions ?? read, request, trainee);
  const started = {
    id: randomUUID(),
    isOpen: true,
    draft: { sourceKind, authority, sessions } satisfies ProgramImportDraft,
    madeFrom: copy ? (plan?.program.id ?? null) : null,
    daysBefore: sessions.map((_, day) => (copy ? day : null)),
  };
  tellMinutes(trainee, started, request);
  for (const earlier of trainee.imports) earlier.isOpen = false;
  trainee.imports.push(started);
  return { import: viewOf(trainee, started), withdrawn: copy?.withdrawn ?? [] };
});

const get = procedures.get.handler(({ input, context: { trainee }, errors }) => {
  const found = input.importId
    ? importOf(trainee, input.importId, errors)
    : trainee.imports.find(({ isOpen }) => isOpen);
  return { import: found ? viewOf(trainee, found) : null };
});

const fix = procedures.fix.handler(({ input, context: { trainee }, errors }) => {
  const open = openImport(trainee, input.importId, errors);
  const request = requestFor(trainee, errors);
  try {
    const sessions = withFix(open.draft.sessions, input.fix, candidatesFor(trainee));
    open.draft = { ...open.draft, sessions: settled(sessions, request, trainee) };
    if (input.fix.kind === 'addSession') open.daysBefore.splice(input.fix.atIndex ?? Infinity, 0, null);
    if (input.fix.kind === 'removeSession') open.daysBefore.splice(input.fix.sessionIndex, 1);
    tellMinutes(trainee, open, request);
    return { draft: open.draft };
  } catch (error) {
    if (!(error instanceof FixRefused)) throw error;
    const { refusal } = error;
    if (refusal.code === 'IMPORT_FIX_OUT_OF_RANGE') {
      const { code, ...data } = refusal;
      throw errors[code]({ data });
    }
    if ('limit' in refusal) throw errors[refusal.code]({ data: { limit: refusal.limit } });
    throw errors[refusal.code]();
  }
});

const pairingOptions = procedures.pairingOptions.handler(({ input, context: { trainee }, errors }) => {
  const { draft } = importOf(trainee, input.importId, errors);
  const lines = draft.sessions[input.sessionIndex]?.lines ?? [];
  const line = lines[input.lineIndex];
  const exercise = line && isPaired(line) && exerciseOfKey(line.exerciseKey);
  if (!exercise || !canPair(exercise)) throw errors.IMPORT_LINE_NOT_EDITABLE();
  const fromDay = lines.flatMap((other, lineIndex) => {
    const partner = other !== line && isPaired(other) && exerciseOfKey(other.exerciseKey);
    return partner && canPair(partner) ? [{ lineIndex, ...pairingOf(exercise, partner) }] : [];
  });
  const placed = lines.map((one) => (isPaired(one) ? one.exerciseKey : null));
  const fromCatalogue = candidatesFor(trainee).flatMap(({ index, nameEn }) => {
    const partner = exerciseOfKey(nameEn);
    const isOpen = partner && canPair(partner) && !placed.includes(nameEn);
    return isOpen ? [{ candidateIndex: index, ...pairingOf(exercise, partner) }] : [];
  });
  return { fromDay, fromCatalogue };
});

const unresolvedOf = ({ sessions }: ProgramImportDraft) =>
  sessions.flatMap(({ lines }) =>
    lines.flatMap(({ kind, rawName }) => (kind === 'unresolved' ? [rawName] : [])),
  );

function sessionsFor(trainee: Trainee, open: ProgramImport, request: ProgramRequest) {
  const sessions = sessionsOf(open.draft, request, trainee);
  const { plan } = trainee.training;
  return plan && plan.program.id === open.madeFrom
    ? withPreparation(sessions, daysBeforeOf(open), plan, candidatesFor(trainee))
    : sessions;
}

/** Days without an exercise don't become part of the programme. */
const daysBeforeOf = ({ draft, daysBefore }: ProgramImport): (number | null)[] =>
  daysBefore.filter((_, day) => draft.sessions[day]?.lines.some(isPaired));

/** A day takes as long as it will in the programme: in a changed copy it has its warm-up, too. */
function tellMinutes(trainee: Trainee, open: ProgramImport, request: ProgramRequest): void {
  const planned = sessionsFor(trainee, open, request);
  const trained = open.draft.sessions.filter(({ lines }) => lines.some(isPaired));
  trained.forEach((session, day) => {
    session.estimatedMinutes = planned[day]?.estimatedMinutes ?? null;
  });
}

/** What the present programme has already doesn't keep a changed copy from taking its place. */
function checksOf(trainee: Trainee, open: ProgramImport, request: ProgramRequest) {
  const checks = checkPlan(trainee, sessionsFor(trainee, open, request), request);
  const { plan } = trainee.training;
  if (!plan || plan.program.id !== open.madeFrom) return checks;
  const before = checkPlan(trainee, plan.program.sessions, request);
  return { ...checks, blocking: checks.blocking.filter((code) => !before.blocking.includes(code)) };
}

const remarks = procedures.remarks.handler(
  ({ input, context: { trainee }, errors }): ProgramImportRemarks => {
    const found = importOf(trainee, input.importId, errors);
    const unresolved = unresolvedOf(found.draft);
    if (unresolved.length) return { status: 'not_ready', unresolved };
    const request = requestFor(trainee, errors);
    return { status: 'ready', ...checksOf(trainee, found, request) };
  },
);

const discard = procedures.discard.handler(({ input, context: { trainee }, errors }) => {
  const open = openImport(trainee, input.importId, errors);
  open.isOpen = false;
  return { importId: open.id };
});

const confirm = procedures.confirm.handler(({ input, context: { trainee }, errors }) => {
  const open = openImport(trainee, input.importId, errors);
  const request = requestFor(trainee, errors);
  if (liveWorkout(trainee)) throw errors.REBUILD_BLOCKED_BY_SESSION();
  const rawNames = unresolvedOf(open.draft);
  if (rawNames.length) throw errors.IMPORT_UNRESOLVED({ data: { rawNames } });
  if (open.madeFrom && open.madeFrom !== trainee.training.plan?.program.id)
    throw errors.PLAN_ALREADY_ACTIVE();

  const sessions = sessionsFor(trainee, open, request);
  const { blocking, remarks: advisories } = checksOf(trainee, open, request);
  if (blocking.length) return { status: 'rejected' as const, failedChecks: [...blocking, ...advisories] };
  open.isOpen = false;
  const { plan } = trainee.training;
  const source = open.madeFrom ? ('user_edited' as const) : ('imported' as const);
  const changes = { sessions, source, advisories };
  const days = plan && open.madeFrom ? daysBeforeOf(open) : undefined;
  // With the same days as before it is the same programme.
  const isSame = plan && days?.join() === [...plan.program.sessions.keys()].join();
  const weeklySummary = summaryOf(sessions.map(({ title }) => title));
  const planId = isSame
    ? revisePlan(trainee, plan, { ...changes, weeklySummary })
    : replacePlan(trainee, request, changes, days);
  if (trainee.training.plan) trainee.training.plan.dropSets = dropSetsOf(open.draft);
  return { status: 'activated' as const, planId, advisories };
});

export const programImport = { start, get, fix, pairingOptions, remarks, discard, confirm };
