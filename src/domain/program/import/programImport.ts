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
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { type SessionTools, sessionObject, useSessionObject } from '@/session/sessionObject';
import { BUILDER_START, type BuilderPlace } from './builderPlace';
import { becameProgram } from './confirmDraft';
import { confirmOpen } from './confirmOpen';
import { copyFixes } from './copyFixes';
import { withMusclesOf } from './dayMuscles';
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
import { confirmRefusal, importFailure, isReplaced, WEEK_TOO_LONG, writeRefusal } from './importLabels';
import { keptImport } from './keptImport';
import { lentDays } from './lentDays';
import { confirmBlock } from './lines';
import { pickProgramPhoto } from './pickProgramPhoto';
import { isForeseeable, predictFixes } from './predictFix';
import { readStanding } from './standingProgram';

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
export const programImport = sessionObject((tools: SessionTools) => {
  const { api, isCurrent } = tools;
  const state = createSharedState(IDLE);
  const kept = keptImport();
  const days = lentDays(tools);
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
      onRefused(error) {
        const { flow } = state.get();
        if (isReplaced(error) && flow.phase === 'editing') goOnAnew(flow.open);
        else change({ notice: writeRefusal(error), isWanted: false });
      },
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

  /** The draft that this phone kept, if it can still become the programme. */
  async function keptDraft(kinds: readonly ImportKind[]): Promise<Opened | null> {
    const found = await kept.read();
    if (!found || !kinds.includes(found.kind)) return null;
    const { import: view } = await sendAgain(readOpen);
    if (view?.importId !== found.importId) return anew(found, found);
    return (await isOfOldProgram(found)) ? null : reopened(found, view);
  }

  /**
   * A draft that another phone has closed by beginning its own: all that this one holds of it goes into a new one. Null
   * where that can't be: it is the programme already, or lines still wait for an exercise, which only a reading brings.
   */
  async function anew(
    { kind, authority, programId }: Pick<OpenImport, 'kind' | 'authority' | 'programId'>,
    { importId, told, waiting, place }: Pick<KeptImport, 'importId' | 'told' | 'waiting' | 'place'>,
  ): Promise<Opened | null> {
    const isHeld = confirmBlock(told)?.kind !== 'unresolved';
    if (!isHeld || (await isOfOldProgram({ kind, programId }))) return null;
    if (await becameProgram(api, { importId, draft: told, programId })) return null;
    const { open } = await begunByHand(kind, authority);
    const { draft, candidates } = open.view;
    const wanted = predictFixes(told, waiting, candidates);
    return { open, waiting: copyFixes(draft, wanted, candidates), place };
  }

  /** Of a programme that has changed since, an edit would bring back what is gone. */
  const isOfOldProgram = async ({ kind, programId }: Pick<OpenImport, 'kind' | 'programId'>) =>
    kind === 'planEdit' && (await readStanding(api)).programId !== programId;

  async function begun(
    kind: ImportKind,
    authority: ProgramAuthority,
    input: Omit<TraineeProgramImportStartInput, 'authority'>,
    signal?: AbortSignal,
  ): Promise<Opened> {
    // An earlier draft may have left its days behind.
    await days.settle();
    const { dayCount, programId } = await readStanding(api);
    if (kind === 'planEdit' && dayCount > PROGRAM_IMPORT_MAX_SESSIONS) {
      throw failure(`a draft can't hold ${dayCount} days`, WEEK_TOO_LONG);
    }
    const { import: view, withdrawn } = await api.programImport.start({ authority, ...input }, { signal });
    const trainingDays = weekdaysNamed(view.draft.sessions.map(({ rawTitle }) => rawTitle));
    return {
      open: { kind, view, authority, withdrawn, plan: kind === 'planEdit' ? view.draft : null, programId },
      waiting: [],
      ...(kind === 'document' && trainingDays && { place: { ...BUILDER_START, trainingDays } }),
    };
  }

  const begunByHand = (kind: ImportKind, authority: ProgramAuthority): Promise<Opened> =>
    sendAgain((signal) =>
      begun(kind, authority, { sourceKind: 'manual', fromActivePlan: kind === 'planEdit' }, signal),
    );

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
      if (kind === 'document' && !mayStillGoThrough(error)) again = () => void turnTo(PICKING);
      change({ flow: { phase: 'failed', kind, ...importFailure(error) } });
    }
  }

  /** Makes the draft the trainee's programme. */
  async function confirm(): Promise<void> {
    const { flow, place } = state.get();
    if (flow.phase !== 'editing') return;
    if (writes?.waiting().length) return change({ isWanted: true, notice: null });
    const mine = turn;
    const { open } = flow;
    change({ flow: { phase: 'confirming', open }, isWanted: false, notice: null });
    try {
      const result = await confirmOpen(tools, days, open, place.trainingDays);
      if (result.status === 'stale') {
        openDraft({ open: { ...open, view: result.view }, waiting: [] });
        return change({ notice: t('training:programImport.review.staleDraft') });
      }
      if (mine !== turn) return;
      if (result.status === 'activated') {
        writes?.end();
        writes = null;
        kept.write(null);
        change({ flow: { phase: 'activated', open, result } });
      } else change({ flow: { phase: 'rejected', open, result } });
      keep();
    } catch (error) {
      if (mine !== turn || !heedFailure('program-import', 'confirm', error)) return;
      if (isReplaced(error)) return goOnAnew(open);
      change({ flow: { phase: 'editing', open }, notice: confirmRefusal(error) });
      keep();
    }
  }

  /** Says that the draft was replaced, and goes on with what the phone holds of it. */
  async function goOnAnew(open: OpenImport): Promise<void> {
    const mine = turn;
    const { importId, draft } = open.view;
    writes?.end();
    writes = null;
    change({ flow: { phase: 'confirming', open }, writes: NO_WRITES, isWanted: false, notice: null });
    let notice = t('training:programImport.review.replaced');
    let next: Opened = { open, waiting: [] };
    try {
      const found = await anew(open, { importId, told: draft, waiting: [], place: state.get().place });
      if (mine !== turn) return;
      if (found) next = found;
      else if (open.kind === 'document') {
        kept.write(null);
        return void turnTo({ phase: 'picking', notice: t('training:programImport.source.replaced') });
      } else notice = t('training:programImport.outcome.planChanged');
    } catch (error) {
      if (mine !== turn || !heedFailure('program-import', 'begin anew', error)) return;
      notice = confirmRefusal(error);
    }
    openDraft(next);
    change({ notice });
  }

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
      await read(
        kind,
        async () => (await keptDraft([kind])) ?? (await begunByHand(kind, 'user_self_created')),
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
        const { importId } = flow.open.view;
        kept.write(null);
        sendAgain((signal) => api.programImport.discard({ importId }, { signal }))
          // Left open it does no harm: the next one takes its place.
          .catch(() => {})
          .then(days.settle);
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
  const { kind, authority, withdrawn, plan, programId, place } = kept;
  return {
    open: { kind, view, authority, withdrawn, plan, programId },
    waiting: stillToSend(kept, view.draft, view.candidates),
    place,
  };
};
