import { PROGRAM_IMPORT_MAX_CHARS, PROGRAM_IMPORT_MAX_SESSIONS } from '@/contracts/training/limits';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type {
  ProgramAuthority,
  ProgramImportView,
  TraineeProgramImportStartInput,
} from '@/contracts/training/programImportRecords';
import { weekdaysNamed } from '@/contracts/training/weekdaysNamed';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { wasLost } from '@/session/sending/wasLost';
import { type SessionTools, sessionObject, useSessionObject } from '@/session/sessionObject';
import { BUILDER_START, type BuilderPlace } from './builderPlace';
import { confirmDraft } from './confirmDraft';
import { withMusclesOf } from './dayMuscles';
import { contentOf } from './draftContent';
import { draftDays, readWeekAnswer, saveWeekAnswer } from './draftDays';
import { type DraftWrites, draftWrites, stillToSend } from './draftWrites';
import {
  holdsWork,
  type ImportFlow,
  type ImportKind,
  isHandBuilt,
  type KeptImport,
  kindOfFlow,
  type OpenImport,
  type ProgramImportState,
} from './importFlow';
import { confirmRefusal, importFailure, WEEK_TOO_LONG, writeRefusal } from './importLabels';
import { keptImport } from './keptImport';
import { pickProgramPhoto } from './pickProgramPhoto';
import { isForeseeable, predictFixes } from './predictFix';

const NO_WRITES = { underWay: false, isCut: false, isUnforeseen: false, revision: 0 };
const IDLE: ProgramImportState = {
  flow: { phase: 'idle' },
  writes: NO_WRITES,
  isWanted: false,
  notice: null,
  place: BUILDER_START,
};

const PICKING: ImportFlow = { phase: 'picking', notice: null };

type Opened = { open: OpenImport; waiting: readonly ProgramImportFix[]; place?: BuilderPlace };

/**
 * A programme that the trainee brings along or builds, from the first choice until it is theirs. The service holds the
 * draft; the phone shows it with the changes that are still on their way.
 */
export const programImport = sessionObject(({ api, queryClient, isCurrent }: SessionTools) => {
  const state = createSharedState(IDLE);
  const kept = keptImport();
  const inTurn = oneAtATime();
  let writes: DraftWrites | null = null;
  /** What was begun for an earlier turn has no say any more. */
  let turn = 0;
  /** What another try does. */
  let again = () => {};

  const change = (next: Partial<ProgramImportState>) => {
    if (isCurrent()) state.set({ ...state.get(), ...next });
  };

  /** Leaves behind whatever went on, and goes on with this. */
  function turnTo(flow: ImportFlow): number {
    writes?.end();
    writes = null;
    change({ ...IDLE, flow });
    return ++turn;
  }

  const readOpen = (signal: AbortSignal) => api.programImport.get({}, { signal });

  // A trainee who didn't wait may have gone ahead already.
  function openDraft({ open, waiting, place = state.get().place }: Opened): void {
    const { importId, draft } = open.view;
    writes?.end();
    writes = draftWrites({
      told: draft,
      waiting,
      send: async (fix, signal) => (await api.programImport.fix({ importId, fix }, { signal })).draft,
      read: async (signal) => {
        const { import: now } = await readOpen(signal);
        return now?.importId === importId ? now.draft : null;
      },
      onChange: showWrites,
      onRefused: (error) => change({ notice: writeRefusal(error), isWanted: false }),
    });
    change({ flow: { phase: 'editing', open }, notice: null, place, writes: NO_WRITES });
    showWrites();
  }

  function showWrites(): void {
    const { flow, writes: before } = state.get();
    if (!writes || !('open' in flow)) return;
    const waiting = writes.waiting();
    const { view } = flow.open;
    const draft = predictFixes(writes.told(), waiting, view.candidates);
    const underWay = waiting.length > 0;
    change({
      flow: { ...flow, open: { ...flow.open, view: { ...view, draft } } },
      writes: {
        underWay,
        isCut: writes.isCut(),
        isUnforeseen: !waiting.every(isForeseeable),
        revision: before.underWay && !underWay ? before.revision + 1 : before.revision,
      },
    });
    keep();
    if (!underWay && state.get().isWanted) confirm();
  }

  function keep(): void {
    const { flow, place } = state.get();
    if (!writes || !('open' in flow) || !isCurrent()) return;
    const { view, ...open } = flow.open;
    kept.write({
      ...open,
      importId: view.importId,
      told: writes.told(),
      waiting: writes.waiting(),
      place,
    });
  }

  /** The draft that this phone kept, if the service still has it open. */
  async function keptDraft(kinds: readonly ImportKind[]): Promise<Opened | null> {
    await settled;
    const found = await kept.read();
    if (!found || !kinds.includes(found.kind)) return null;
    const { import: view } = await sendAgain(readOpen);
    if (view?.importId !== found.importId) return null;
    // Of a programme that has changed since, an edit would bring back what is gone.
    const isOld = found.kind === 'planEdit' && (await readStanding()).programId !== found.standing.programId;
    return isOld ? null : reopened(found, view);
  }

  async function readStanding(): Promise<OpenImport['standing'] & { dayCount: number }> {
    const { program, preferredTrainingDays } = await sendAgain((signal) =>
      api.training.current({}, { signal }),
    );
    return {
      programId: program?.id ?? null,
      trainingDays: preferredTrainingDays,
      dayCount: program?.sessions.length ?? 0,
    };
  }

  async function begun(
    kind: ImportKind,
    authority: ProgramAuthority,
    input: Omit<TraineeProgramImportStartInput, 'authority'>,
    signal?: AbortSignal,
  ): Promise<Opened> {
    // It may still put away what an earlier draft has left.
    await settled;
    const { dayCount, ...standing } = await readStanding();
    if (kind === 'planEdit' && dayCount > PROGRAM_IMPORT_MAX_SESSIONS) {
      throw failure(`a draft can't hold ${dayCount} days`, WEEK_TOO_LONG);
    }
    const { import: view, withdrawn } = await api.programImport.start({ authority, ...input }, { signal });
    const trainingDays = weekdaysNamed(view.draft.sessions.map(({ rawTitle }) => rawTitle));
    return {
      open: { kind, view, authority, withdrawn, plan: kind === 'planEdit' ? view.draft : null, standing },
      waiting: [],
      ...(kind === 'document' && trainingDays && { place: { ...BUILDER_START, trainingDays } }),
    };
  }

  /**
   * Waits for a draft, and tells when there will be none. The service keeps one draft only, the last that it began: one
   * that the trainee no longer waits for must have come before the next is begun.
   */
  async function read(
    kind: ImportKind,
    find: () => Promise<Opened | null>,
    otherwise: ImportFlow = { phase: 'idle' },
  ): Promise<void> {
    const mine = turnTo({ phase: 'reading', kind });
    again = () => void read(kind, find, otherwise);
    try {
      const found = await inTurn(async () => (mine === turn ? find() : null));
      if (mine !== turn) return;
      if (found) openDraft(found);
      else turnTo(otherwise);
    } catch (error) {
      if (mine !== turn || !heedFailure('program-import', kind, error)) return;
      // The same photo or text would be refused again.
      if (kind === 'document' && !wasLost(error)) again = () => void turnTo(PICKING);
      change({ flow: { phase: 'failed', kind, ...importFailure(error) } });
    }
  }

  /** Makes the draft the trainee's programme. */
  async function confirm(): Promise<void> {
    const { flow, place } = state.get();
    if (flow.phase !== 'editing') return;
    if (writes?.waiting().length) return change({ isWanted: true, notice: null });
    const mine = turn;
    let { open } = flow;
    change({ flow: { phase: 'confirming', open }, isWanted: false, notice: null });
    try {
      const { import: now } = await sendAgain(readOpen);
      if (now?.importId === open.view.importId && contentOf(now.draft) !== contentOf(open.view.draft)) {
        openDraft({ open: { ...open, view: now }, waiting: [] });
        return change({ notice: t('training:programImport.review.staleDraft') });
      }
      const days = draftDays(open, place.trainingDays);
      if (days) {
        // The service builds for the trainee's days, and the present programme keeps its own. Those that they had are noted
        // first: the app may go down in between.
        open = { ...open, daysBefore: open.daysBefore ?? (await readWeekAnswer(api)) };
        change({ flow: { phase: 'confirming', open } });
        keep();
        await saveWeekAnswer(api, { sessionsPerWeek: days.length, preferredDays: days });
      }
      const result = await confirmDraft(api, open);
      if (result.status === 'rejected') open = await withDaysBack(open);
      happened(queryClient, 'programme');
      if (mine !== turn) return;
      if (result.status === 'activated') {
        writes?.end();
        writes = null;
        kept.write(null);
        change({ flow: { phase: 'activated', open, result } });
      } else change({ flow: { phase: 'rejected', open, result } });
      keep();
    } catch (error) {
      // Where no answer came, the draft may be the programme.
      if (!wasLost(error)) open = await withDaysBack(open);
      if (mine !== turn || !heedFailure('program-import', 'confirm', error)) return;
      change({ flow: { phase: 'editing', open }, notice: confirmRefusal(error) });
      keep();
    }
  }

  async function withDaysBack({ daysBefore, ...open }: OpenImport): Promise<OpenImport> {
    if (!daysBefore) return open;
    try {
      await saveWeekAnswer(api, daysBefore);
      happened(queryClient, 'answer');
      return open;
    } catch {
      // Another confirmation or the end of the draft tries it again.
      return { ...open, daysBefore };
    }
  }

  /** The app went down while a draft was being confirmed. If it is still open, it never became the programme. */
  async function settleDays(): Promise<void> {
    const found = await kept.read();
    if (!found?.daysBefore) return;
    const { import: view } = await sendAgain(readOpen);
    const settledDraft = view?.importId === found.importId ? await withDaysBack({ ...found, view }) : null;
    kept.write(settledDraft && { ...found, daysBefore: settledDraft.daysBefore });
  }
  const settled = settleDays().catch(() => {});

  return {
    state,

    /** A programme that is written down somewhere: the sheet opens, with what was last brought if that is unfinished. */
    async bring(): Promise<void> {
      if (kindOfFlow(state.get().flow) === 'document') return;
      const mine = turnTo(PICKING);
      const begun = await kept.read();
      if (mine !== turn || begun?.kind !== 'document') return;
      await read('document', () => keptDraft(['document']), PICKING);
    },

    /** The draft under review gives way to another photo or text. */
    bringAnother: () => void turnTo(PICKING),

    async pickPhoto(): Promise<void> {
      const mine = turn;
      change({ flow: PICKING });
      const file = await pickProgramPhoto();
      if (mine !== turn || file === null) return;
      if (typeof file === 'string') change({ flow: { phase: 'picking', notice: t(file) } });
      else await read('document', () => begun('document', 'unknown', { sourceKind: 'photo', file }));
    },

    async readText(written: string): Promise<void> {
      const text = written.trim().slice(0, PROGRAM_IMPORT_MAX_CHARS);
      if (state.get().flow.phase !== 'picking' || !text) return;
      await read('document', () => begun('document', 'unknown', { sourceKind: 'text', text }));
    },

    /** Builds a programme, or changes the present one. What was begun goes on as it was left. */
    async build(kind: 'built' | 'planEdit'): Promise<void> {
      const { flow } = state.get();
      if (kindOfFlow(flow) === kind && (holdsWork(flow) || flow.phase === 'reading')) return;
      const input = { sourceKind: 'manual', fromActivePlan: kind === 'planEdit' } as const;
      await read(
        kind,
        async () =>
          (await keptDraft([kind])) ??
          (await sendAgain((signal) => begun(kind, 'user_self_created', input, signal))),
      );
    },

    /** After a failure. */
    retry: () => again(),

    /** What was begun and would be lost with the next beginning. */
    async unfinished(): Promise<ImportKind | null> {
      const begun = await kept.read();
      const holdsAny = begun && (begun.waiting.length > 0 || begun.told.sessions.length > 0);
      return holdsAny ? begun.kind : null;
    },

    /** For a builder that opens without having been asked for: after a reload. */
    async comeBack(): Promise<void> {
      const found = await kept.read();
      if (isHandBuilt(state.get().flow) || !found || found.kind === 'document') return;
      await read(found.kind, () => keptDraft([found.kind]));
    },

    /** Changes the open draft. */
    write(fixes: readonly ProgramImportFix[]): void {
      const { flow, place } = state.get();
      if (flow.phase !== 'editing' || fixes.length === 0) return;
      const days = withMusclesOf(place.days, fixes, flow.open.view.candidates);
      change({ notice: null, isWanted: false, place: { ...place, days } });
      writes?.push(fixes);
    },

    notify: (notice: string | null) => change({ notice }),

    setAuthority(authority: ProgramAuthority): void {
      const { flow } = state.get();
      if (flow.phase === 'editing') change({ flow: { ...flow, open: { ...flow.open, authority } } });
    },

    setPlace(place: BuilderPlace): void {
      change({ place, isWanted: false });
      keep();
    },

    confirm,

    /** The trainee thinks of leaving: what wasn't asked for yet isn't asked for any more. */
    hesitate: () => change({ isWanted: false }),

    /**
     * From the checks that a programme failed back to the programme. One that was read has no open question left, so it is
     * put right in the builder.
     */
    repair(): void {
      const { flow, place } = state.get();
      if (flow.phase !== 'rejected') return;
      const { open } = flow;
      const wasRead = open.kind === 'document';
      const { trainingDays } = place;
      change({
        flow: { phase: 'editing', open: wasRead ? { ...open, kind: 'built' } : open },
        place: wasRead ? { ...BUILDER_START, position: { chapter: 'review' }, trainingDays } : place,
      });
      keep();
    },

    /** Gives up whatever goes on, the draft too. */
    leave(): void {
      const { flow } = state.get();
      if (holdsWork(flow) && 'open' in flow) {
        const { open } = flow;
        const { importId } = open.view;
        kept.write(null);
        sendAgain((signal) => api.programImport.discard({ importId }, { signal }))
          .then(() => withDaysBack(open))
          // Left open it does no harm: the next one takes its place.
          .catch(() => {});
      }
      turnTo({ phase: 'idle' });
    },
  };
});

export type ProgramImport = ReturnType<typeof programImport.make>;

export const useProgramImport = () => {
  const actions = useSessionObject(programImport);
  return { actions, ...useSharedState(actions.state) };
};

const reopened = (kept: KeptImport, view: ProgramImportView): Opened => {
  const { kind, authority, withdrawn, plan, standing, place } = kept;
  return {
    open: { kind, view, authority, withdrawn, plan, standing },
    waiting: stillToSend(kept, view.draft, view.candidates),
    place,
  };
};
