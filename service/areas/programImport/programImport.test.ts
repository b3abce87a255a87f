/*
 * Takes a trainee's own programme through the import, from start over fixes and remarks to
 * confirm, and compares the draft and the programme that comes of it. A draft is built by hand,
 * read from text or copied from the active plan. Within a test the order of calls counts: a fix
 * works on the draft that the one before left, and its indices refer to that state. Once
 * confirmed, an import is closed, so a further change needs a new one.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import { signedInWith } from '../../clientForTests';
import { nameOfSession } from '../../coaching/nameOfSession';

type Given = Parameters<typeof signedInWith>;

/**
 * Signs in, opens an empty manual import and returns helpers bound to its id, so that the tests
 * can speak of exercises by name.
 */
async function build(...pieces: Given) {
  const { api, trainee } = signedInWith(...pieces);
  const { import: started } = await api.programImport.start({
    sourceKind: 'manual',
    authority: 'user_self_created',
  });
  const { importId, candidates } = started;
  // A name that isn't among the candidates becomes -1, which matches none of them, so a misspelt
  // name fails instead of adding another exercise.
  const candidateIndex = (name: string) => candidates.find(({ nameEn }) => nameEn === name)?.index ?? -1;
  const fix = async (one: ProgramImportFix) => (await api.programImport.fix({ importId, fix: one })).draft;
  const add = (sessionIndex: number, name: string) =>
    fix({ kind: 'addLine', sessionIndex, candidateIndex: candidateIndex(name) });
  return { api, trainee, importId, candidateIndex, fix, add };
}

test('a programme is built day by day and becomes the trainee’s own', async () => {
  const { api, importId, fix, add, candidateIndex } = await build('joined');
  await fix({ kind: 'addSession', rawTitle: 'רגליים' });
  // atIndex 0 puts this day before the one added first: from here on the upper body is day 0 and
  // the legs are day 1.
  await fix({ kind: 'addSession', rawTitle: 'פלג עליון', atIndex: 0 });
  // One after another, since each line goes to the end of the day and the indices below count on
  // this order: press 0, curl 1, row 2, plank 3.
  for (const name of ['Machine Chest Press', 'Dumbbell Biceps Curl', 'Seated Cable Row', 'Plank'])
    await add(0, name);
  await add(1, 'Leg Press');
  await add(1, 'Leg Curl');

  const numbers = { sets: 4, repMin: 6, repMax: 8, holdSeconds: null, restSeconds: null };
  const place = { sessionIndex: 0, lineIndex: 0 };
  await fix({ kind: 'setNumbers', ...place, ...numbers });
  await fix({ kind: 'setDropSet', sessionIndex: 0, lineIndex: 1, drops: 2, dropPercentOfTop: 0.2 });
  const { fromDay, fromCatalogue } = await api.programImport.pairingOptions({ importId, ...place });
  expect(fromDay).toContainEqual({ lineIndex: 2, pairing: 'antagonist', counsel: ['two_primary_compounds'] });
  expect(fromCatalogue.map((one) => one.candidateIndex)).not.toContain(candidateIndex('Plank'));

  // The row moves up from 2 to 1, behind the chest press, and the curl goes from 1 to 2 with its
  // drop set.
  const draft = await fix({ kind: 'pairLines', ...place, partnerLineIndex: 2 });
  expect(draft.sessions.map(({ rawTitle }) => rawTitle)).toEqual(['פלג עליון', 'רגליים']);
  // Numbers count as stated for the press alone, as only that line went through setNumbers. The
  // plank is held, so it has no repetitions, and it may join a superset but not take a drop set.
  expect(draft.sessions[0]?.lines).toMatchObject([
    {
      exerciseKey: 'Machine Chest Press',
      technique: { kind: 'superset', pairing: 'antagonist' },
      proposedNumbers: { sets: 4, repMin: 6, repMax: 8, stated: true },
    },
    { exerciseKey: 'Seated Cable Row', proposedNumbers: { stated: false } },
    { exerciseKey: 'Dumbbell Biceps Curl', technique: { kind: 'drop_set', drops: 2 } },
    {
      exerciseKey: 'Plank',
      proposedNumbers: { repMax: null, holdSeconds: 30 },
      allowedTechniques: ['superset'],
    },
  ]);
  expect(draft.sessions[0]?.estimatedMinutes).toBeGreaterThan(20);

  const shorter = await fix({ kind: 'removeLine', sessionIndex: 0, lineIndex: 1 });
  expect(shorter.sessions[0]?.lines[0]).not.toHaveProperty('technique');
  expect(await api.programImport.remarks({ importId })).toMatchObject({ status: 'ready', blocking: [] });
  const confirmed = await api.programImport.confirm({ importId });
  expect(confirmed.status).toBe('activated');
  const { program } = await api.training.current({});
  expect(program).toMatchObject({
    source: 'imported',
    sessions: [{ title: 'פלג עליון', exercises: [{}, {}, {}] }, { title: 'רגליים' }],
  });
  // Confirming closes the import: get no longer finds it, and a fix under the old id is turned
  // away.
  expect(await api.programImport.get({})).toEqual({ import: null });
  await expect(fix({ kind: 'removeSession', sessionIndex: 0 })).rejects.toMatchObject({
    code: 'IMPORT_NOT_OPEN',
  });
});

test('a written programme is read line by line, and what was not understood is cleared up', async () => {
  const { api } = signedInWith('joined');
  // The lines cover a range of repetitions, a time in seconds, an exercise that no candidate
  // matches, and an English day with its sets in words.
  const written =
    'יום א\nלחיצת חזה במכונה 3x8-12\nplank 3 x 40 sec\nהתרגיל של אבא 2x15\n\nDay B:\nLeg Press 4 sets of 10';
  const { import: read } = await api.programImport.start({
    sourceKind: 'text',
    authority: 'unknown',
    text: written,
  });
  const { importId, draft, candidates } = read;
  // "3x8-12" gives 3 sets of 8 to 12, and "3 x 40 sec" a time instead of repetitions. The unknown
  // line keeps its place and its 2x15, and the colon of "Day B:" isn't part of the title.
  expect(draft.sessions).toMatchObject([
    {
      rawTitle: 'יום א',
      lines: [
        { exerciseKey: 'Machine Chest Press', decidedBy: 'extraction', sets: 3, repMin: 8, repMax: 12 },
        { exerciseKey: 'Plank', sets: 3, holdSeconds: 40 },
        { kind: 'unresolved', reason: 'no_candidate', sets: 2, repMax: 15 },
      ],
    },
    { rawTitle: 'Day B', lines: [{ exerciseKey: 'Leg Press', sets: 4, repMax: 10 }] },
  ]);
  // An unresolved line holds up remarks and confirm alike, and both name it by its own words,
  // numbers included.
  const rawNames = ['התרגיל של אבא 2x15'];
  expect(await api.programImport.remarks({ importId })).toEqual({
    status: 'not_ready',
    unresolved: rawNames,
  });
  await expect(api.programImport.confirm({ importId })).rejects.toMatchObject({
    code: 'IMPORT_UNRESOLVED',
    data: { rawNames },
  });
  const place = { sessionIndex: 0, lineIndex: 2 };
  const candidateIndex = candidates.find(({ nameEn }) => nameEn === 'Push-Up')?.index ?? -1;
  const { draft: paired } = await api.programImport.fix({
    importId,
    fix: { kind: 'pair', ...place, candidateIndex },
  });
  // Pairing changes the exercise and who decided it; the 2x15 that was read stays.
  expect(paired.sessions[0]?.lines[2]).toMatchObject({
    kind: 'paired',
    decidedBy: 'user',
    sets: 2,
    repMax: 15,
  });
  const { draft: dropped } = await api.programImport.fix({ importId, fix: { kind: 'drop', ...place } });
  // Compared with toEqual because a dropped line must have nothing but its kind and its words: the
  // numbers it had a moment ago are gone.
  expect(dropped.sessions[0]?.lines[2]).toEqual({ kind: 'dropped', rawName: rawNames[0] });
  // This title has both a letter and a name, and the name wins, so the day is called "רגליים".
  // "יום א" has only its letter and becomes "אימון א".
  const rename = { kind: 'renameSession', sessionIndex: 1, rawTitle: 'יום ב׳ - רגליים' } as const;
  await api.programImport.fix({ importId, fix: rename });
  // Goes through now, since a dropped line no longer counts as unresolved.
  await api.programImport.confirm({ importId });
  const { program } = await api.training.current({});
  expect(program?.sessions.map(({ shapeName }) => shapeName)).toEqual(['אימון א', 'רגליים']);
  // A greeting names no exercise, so start itself fails and gives the reason.
  await expect(
    api.programImport.start({ sourceKind: 'text', authority: 'unknown', text: 'שלום לכולם' }),
  ).rejects.toMatchObject({ code: 'EXTRACTION_FAILED', data: { reason: 'nothing_extracted' } });
});

test('the coach calls a day that has only its weekday by what it trains', async () => {
  const { api, trainee } = signedInWith('joined');
  // Both titles are bare weekdays, for which nameOfDay gives null. The names expected below
  // therefore come from the exercises: squat and chest press for the first day, a pulldown for the
  // second.
  const text = 'יום שלישי\nסקוואט 4x8\nלחיצת חזה 4x8\nיום חמישי\nפולי עליון 3x10';
  const { import: read } = await api.programImport.start({ sourceKind: 'text', authority: 'unknown', text });
  await api.programImport.confirm({ importId: read.importId });
  expect(trainee.training.plan?.program.sessions.map(nameOfSession)).toEqual(['רגליים וחזה', 'גב']);
});

test('a time that is longer than a draft’s stands in the line’s words, and is done whole', async () => {
  const { api } = signedInWith('joined');
  // The first two times are too long for a draft's field, the third fits. The bicycle's time
  // stands on a line of its own and has to be joined to the exercise above it.
  const text = 'יום א\nהליכון 40 דקות מהירות 6\nאופניים\n25 דקות\nפלאנק 30 שניות';
  const { import: read } = await api.programImport.start({ sourceKind: 'text', authority: 'unknown', text });
  // A long time leaves holdSeconds null but stays in rawName, where holdOf finds it later.
  expect(read.draft.sessions[0]?.lines).toMatchObject([
    { rawName: 'הליכון 40 דקות מהירות 6', sets: 1, proposedNumbers: { holdSeconds: null } },
    { rawName: 'אופניים 25 דקות', sets: 1, holdSeconds: null },
    { sets: 1, holdSeconds: 30 },
  ]);
  await api.programImport.confirm({ importId: read.importId });
  const { program } = await api.training.current({});
  const times = program?.sessions[0]?.exercises.map(({ prescribed }) => prescribed?.holdSeconds);
  // 40 × 60 = 2400 and 25 × 60 = 1500 were read from the words again; 30 came from the draft's
  // field.
  expect(times).toEqual([2400, 1500, 30]);
});

test('an exercise that an injury forbids is named as such, not taken for another', async () => {
  const { api } = signedInWith('joined', 'injuredSince');
  const text = 'יום א\nסקוואט 4x8\nמתח 3x8';
  const { import: read } = await api.programImport.start({ sourceKind: 'text', authority: 'unknown', text });
  // The squat is recognised, so its reason is candidate_withdrawn and not no_candidate, and its
  // 4x8 stays. The pull-up in the same day isn't affected.
  expect(read.draft.sessions[0]?.lines).toMatchObject([
    { kind: 'unresolved', reason: 'candidate_withdrawn', sets: 4, repMax: 8 },
    { exerciseKey: 'Pull-Up' },
  ]);
});

test('who has no injury is warned of none, however hard their own exercises are', async () => {
  const { api, importId, fix, add } = await build('joined');
  await fix({ kind: 'addSession', rawTitle: 'שלי' });
  await add(0, 'Barbell Deadlift');
  await api.programImport.confirm({ importId });
  const { answers } = await api.kyc.answers.get({});
  // Saving another answer for the session length gives the programme a cause to be outdated that
  // has nothing to do with an injury.
  if (answers.t01) {
    await api.kyc.answers.save({ step: 't01', answers: { ...answers.t01, sessionLength: '30' } });
  }
  const freshness = await api.training.planFreshness({});
  expect(freshness).toMatchObject({ status: 'outdated' });
  expect(freshness).not.toHaveProperty('injuryConflict');
});

test('a fix that cannot be made says why', async () => {
  const { fix, add } = await build('joined');
  await fix({ kind: 'addSession', rawTitle: 'א' });
  await add(0, 'Plank');
  const refused: [ProgramImportFix, object][] = [
    [
      { kind: 'addLine', sessionIndex: 3, candidateIndex: 0 },
      { code: 'IMPORT_FIX_OUT_OF_RANGE', data: { field: 'session', value: 3, count: 1 } },
    ],
    [{ kind: 'addLine', sessionIndex: 0, candidateIndex: 999 }, { data: { field: 'candidate' } }],
    [{ kind: 'drop', sessionIndex: 0, lineIndex: 5 }, { data: { field: 'line' } }],
    [
      { kind: 'pairLines', sessionIndex: 0, lineIndex: 0, partnerLineIndex: 1 },
      { code: 'IMPORT_NO_PARTNER_LINE' },
    ],
    [
      { kind: 'setDropSet', sessionIndex: 0, lineIndex: 0, drops: 1, dropPercentOfTop: 0.2 },
      { code: 'IMPORT_LINE_NOT_EDITABLE' },
    ],
  ];
  for (const [one, reason] of refused) await expect(fix(one)).rejects.toMatchObject(reason);
  // One day is there already, so five more make six, which is the limit, and the next one is
  // refused.
  for (let day = 1; day < 6; day++) await fix({ kind: 'addSession', rawTitle: 'יום' });
  await expect(fix({ kind: 'addSession', rawTitle: 'יום' })).rejects.toMatchObject({
    code: 'IMPORT_WEEK_FULL',
    data: { limit: 6 },
  });
});

test('a changed copy is the same programme: its warm-ups, its names and what was done of it stay', async () => {
  const { api } = signedInWith('joined', 'trained');
  const { program: before } = await api.training.current({});
  const { import: copy } = await api.programImport.start({
    sourceKind: 'manual',
    authority: 'user_self_created',
    fromActivePlan: true,
  });
  const { importId } = copy;
  const minutesOf = (sessions: readonly { estimatedMinutes?: number | null }[] = []) =>
    sessions.map(({ estimatedMinutes }) => estimatedMinutes);
  // copyOfPlan leaves the warm-ups out of the lines, yet the minutes of each day must equal those
  // of the whole programme.
  expect(minutesOf(copy.draft.sessions)).toEqual(minutesOf(before?.sessions));
  // Index 1 counts the lines of the draft, and those are working sets only.
  const fix = { kind: 'removeLine', sessionIndex: 0, lineIndex: 1 } as const;
  await api.programImport.fix({ importId, fix });
  await api.programImport.confirm({ importId });

  const { program } = await api.training.current({});
  const linesOf = (one: typeof program) =>
    one?.sessions.map(({ exercises }) =>
      exercises.map(({ name, prescriptionText }) => [name, prescriptionText]),
    );
  const expected = linesOf(before);
  const working = before?.sessions[0]?.exercises.filter(
    ({ prescribed }) => prescribed?.setKind === 'working',
  );
  const removed = before?.sessions[0]?.exercises.indexOf(working?.[1] as never) ?? -1;
  // Cuts out a single entry, which fits an exercise without ramp-up sets: withPreparation would
  // leave those out together with it.
  expected?.[0]?.splice(removed, 1);
  expect(linesOf(program)).toEqual(expected);
  expect(program?.sessions.map(({ shapeName, completion }) => [shapeName, completion.state])).toEqual(
    before?.sessions.map(({ shapeName, completion }) => [shapeName, completion.state]),
  );
});

test('without one of its days, the programme has the others as they were, and what was done of them', async () => {
  const { api } = signedInWith('joined', 'trained');
  // Puts a day's completion and its exercises in words into one list, so that one comparison
  // covers order, prescriptions and what was done.
  const days = async () => {
    const { program } = await api.training.current({});
    return program?.sessions.map(({ exercises, completion }) => [
      completion.state,
      ...exercises.map(({ prescriptionText, name }) => `${name} ${prescriptionText}`),
    ]);
  };
  const [done, ...others] = (await days()) ?? [];
  // If the first day weren't completed, the comparisons below couldn't show that a completion
  // outlives the change.
  expect(done?.[0]).toBe('completed');
  // Starts a new copy each time, because confirming has closed the one before.
  const leaveOut = async (sessionIndex: number) => {
    const { import: copy } = await api.programImport.start({
      sourceKind: 'manual',
      authority: 'user_self_created',
      fromActivePlan: true,
    });
    const { importId } = copy;
    await api.programImport.fix({ importId, fix: { kind: 'removeSession', sessionIndex } });
    await api.programImport.confirm({ importId });
  };
  // Of the days 0, 1 and 2, the middle one goes first, and others[1] is day 2. Then day 0 goes,
  // completed as it is, and day 2 is left alone without taking over its completion.
  await leaveOut(1);
  expect(await days()).toEqual([done, others[1]]);
  await leaveOut(0);
  expect(await days()).toEqual([others[1]]);
});

test('a changed copy keeps what it doesn’t touch: loads, drop sets, and whose workout was done', async () => {
  const { api } = signedInWith('joined', 'trained');
  // Makes a copy, applies the fixes that change derives from it, and confirms. The answer lists
  // the techniques of the copy as it was before those fixes, so a drop set made in one edit shows
  // only in the next.
  const edit = async (change: (draft: ProgramImportView) => ProgramImportFix[]) => {
    const { import: copy } = await api.programImport.start({
      sourceKind: 'manual',
      authority: 'user_self_created',
      fromActivePlan: true,
    });
    for (const fix of change(copy)) await api.programImport.fix({ importId: copy.importId, fix });
    await api.programImport.confirm({ importId: copy.importId });
    return copy.draft.sessions.flatMap(({ lines }) =>
      lines.map((line) => (line.kind === 'paired' ? line.technique?.kind : line.kind)),
    );
  };
  // The offer is accepted before the programme is noted, so the comparison further down also
  // covers the load that it changed.
  const [offer] = (await api.training.offers({})).loads;
  await api.training.acceptLoadOffer({ exerciseKey: offer?.exerciseKey ?? '' });
  const before = (await api.training.current({})).program?.sessions ?? [];

  // A new day comes before the others, with an exercise of the first one.
  const none = await edit(({ draft, candidates }) => {
    // For each day the place of the first line that may take a drop set, or -1. The first day that
    // has one is used.
    const mayDrop = draft.sessions.map(({ lines }) =>
      lines.findIndex((line) => line.kind === 'paired' && line.allowedTechniques.includes('drop_set')),
    );
    const sessionIndex = mayDrop.findIndex((place) => place >= 0);
    const place = { sessionIndex, lineIndex: mayDrop[sessionIndex] ?? -1 };
    const key = draft.sessions[0]?.lines.flatMap((line) =>
      line.kind === 'paired' ? line.exerciseKey : [],
    )[0];
    const candidateIndex = candidates.find(({ nameEn }) => nameEn === key)?.index ?? -1;
    // The order counts: the drop set is addressed by the old index of its day, and the new day at
    // 0 then moves all others by one.
    return [
      { kind: 'setDropSet', ...place, drops: 2, dropPercentOfTop: 0.2 },
      { kind: 'addSession', rawTitle: 'חדש', atIndex: 0 },
      { kind: 'addLine', sessionIndex: 0, candidateIndex },
    ];
  });
  expect(none).not.toContain('drop_set');
  const [added, ...others] = (await api.training.current({})).program?.sessions ?? [];
  // The new day shares an exercise with a day that existed before, but must not inherit that day's
  // completion.
  expect(added?.completion.state).toBe('not_started');
  // Equal in spite of the new drop set, because a plan keeps drop sets beside the programme and
  // not in its lines.
  expect(others).toEqual(before);
  // This edit changes nothing; its copy shows that the drop set came through the confirmation
  // before.
  expect(await edit(() => [])).toContain('drop_set');
});

test('a changed copy isn’t refused for what the programme had before', async () => {
  const { api, trainee } = signedInWith('joined');
  // The ten sets are written straight into the stored plan, so they are there before the copy is
  // made. The only fix is a new name, and remarks must not block the copy for numbers that it
  // merely took over.
  for (const { prescribed } of trainee.training.plan?.program.sessions[0]?.exercises ?? []) {
    if (prescribed?.setKind === 'working') prescribed.sets = 10;
  }
  const { import: copy } = await api.programImport.start({
    sourceKind: 'manual',
    authority: 'user_self_created',
    fromActivePlan: true,
  });
  const { importId } = copy;
  await api.programImport.fix({ importId, fix: { kind: 'renameSession', sessionIndex: 0, rawTitle: 'שלי' } });
  expect(await api.programImport.remarks({ importId })).toMatchObject({ status: 'ready', blocking: [] });
  expect(await api.programImport.confirm({ importId })).toMatchObject({ status: 'activated' });
});

test('weeks before one’s own programme can be looked at, and hold nothing of it', async () => {
  const { api, importId, fix, add } = await build('joined', 'trained');
  await fix({ kind: 'addSession', rawTitle: 'שלי' });
  await add(0, 'Leg Press');
  await api.programImport.confirm({ importId });
  const { localDate } = await api.training.current({});
  // Seven days back lies before the import was confirmed. The new programme is shown all the same,
  // in week 1 and with its day not started, although this trainee has trained before.
  const { program } = await api.training.current({ localDate: shiftDayKey(localDate, -7) });
  expect(program).toMatchObject({
    currentWeek: 1,
    sessions: [{ shapeName: 'שלי', completion: { state: 'not_started' } }],
  });
});

test('a copy of the programme leaves behind what an injury now forbids', async () => {
  const { api } = signedInWith('joined', 'injuredSince');
  const { import: copy, withdrawn } = await api.programImport.start({
    sourceKind: 'manual',
    authority: 'user_self_created',
    fromActivePlan: true,
  });
  const { program } = await api.training.current({});
  const working = program?.sessions.flatMap(({ exercises }) =>
    exercises.filter(({ prescribed }) => prescribed?.setKind === 'working'),
  );
  const kept = copy.draft.sessions.flatMap(({ lines }) => lines);
  // With nothing withdrawn, the sum below would hold without telling anything about the injury.
  expect(withdrawn.length).toBeGreaterThan(0);
  // A working line is either kept or named as withdrawn; none may vanish unmentioned.
  expect(kept.length + withdrawn.length).toBe(working?.length);
  // Rebuilding replaces the plan while the copy is still open. The copy was taken from the former
  // plan, so confirming it is refused rather than overwriting the new one.
  await api.training.rebuildProgram({});
  await expect(api.programImport.confirm({ importId: copy.importId })).rejects.toMatchObject({
    code: 'PLAN_ALREADY_ACTIVE',
  });
});
