/*
 * Drives the useProgramImport hook through whole journeys: building a draft, editing the present
 * programme, bringing a text, confirming and leaving. A test opens an app for a trainee, follows
 * the hook and hands it changes, while spoil disturbs the calls it names and mend ends the
 * disturbance. What the hook shows is then compared with what the trainee object holds as the
 * service's side: imports, answers and training. Restarting the app and following it again gives a
 * second hook for the same trainee, which shows what outlasted the first.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { deviceRecord } from '@/session/deviceRecords';
import { t } from '@/session/i18n/t';
import { pass } from '@/testing/pass';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { type BuilderPlace, NEW_DAY } from './builderPlace';
import { contentOf } from './draftContent';
import { useProgramImport } from './programImport';

// Raises Jest's limit of five seconds for a test, since whole journeys with delayed answers run
// here.
jest.setTimeout(20_000);

async function follow({ wrapper }: OpenedApp) {
  const { result } = await renderHook(useProgramImport, { wrapper });
  // Reads the latest render at each call. A value taken out of it is a snapshot, so tests ask
  // again after a step.
  const state = () => result.current;
  // Throws with the name of the phase when no draft is open, so a failed flow shows up as such and
  // not as a missing property.
  const draft = () => {
    const { flow } = state();
    if (!('open' in flow)) throw new Error(`no draft is open: ${flow.phase}`);
    return flow.open.view;
  };
  // The expect inside throws while the condition is false, and that is what makes waitFor try
  // again.
  const until = (holds: () => boolean) => waitFor(() => expect(holds()).toBe(true));
  return {
    state,
    draft,
    until,
    // Waits for React to settle but not for the service: void drops whatever the step returns.
    // Calls made in one step share the actions of one render, so a step with a write and a confirm
    // tests that the second takes account of the first. Follow it with settled or until where the
    // service's answer matters.
    do: async (step: (actions: ReturnType<typeof state>['actions']) => unknown) => {
      await act(async () => void step(state().actions));
    },
    // Waits for the editing phase, so it suits just those beginnings that are expected to succeed.
    begin: async (kind: 'built' | 'planEdit' = 'built') => {
      await act(async () => void state().actions.build(kind));
      await until(() => state().flow.phase === 'editing');
    },
    settled: () => until(() => !state().writes.underWay),
    // Gives the exercise key of a paired line and the kind of any other, so one list shows both
    // order and state. It is undefined for a day that isn't there.
    keys: (day = 0) =>
      draft().draft.sessions[day]?.lines.map((line) =>
        line.kind === 'paired' ? line.exerciseKey : line.kind,
      ),
    // Looks the name up among the candidates of the open draft, so a draft has to be open when
    // this is called. The day it points at may still be on its way: after DAY in the same write,
    // session 0 exists by the time the line is added.
    add: (name: string, sessionIndex = 0) => ({
      kind: 'addLine' as const,
      sessionIndex,
      candidateIndex: draft().candidates.find(({ nameEn }) => nameEn === name)?.index ?? -1,
    }),
  };
}

/**
 * Has no atIndex, so writing it three times gives days 0, 1 and 2 in that order.
 */
const DAY = { kind: 'addSession' as const, rawTitle: 'חזה' };

test('changes show at once and arrive once each, whatever the connection does to their answers', async () => {
  const trainee = traineeWith('joined');
  const builder = await follow(await openApp(trainee));
  await builder.begin();
  // A lost answer means that the change was carried out but the app doesn't hear so. It has to
  // find that out before sending again, or the exercise would stand there twice.
  spoil({ procedure: 'programImport.fix', effect: { kind: 'loseAnswer' }, every: 2 });
  const names = ['Machine Chest Press', 'Plank', 'Seated Cable Row'];
  await builder.do(({ write }) => write([DAY, ...names.map((name) => builder.add(name))]));
  expect(builder.keys()).toEqual(names);
  // Shows that the names above were a prediction: the service had not yet settled the writes when
  // they were read.
  expect(builder.state().writes.underWay).toBe(true);
  await builder.settled();

  expect(builder.keys()).toEqual(names);
  expect(trainee.imports.at(-1)?.draft.sessions[0]?.lines).toHaveLength(3);
  // The prediction gives a new day null minutes and adding lines doesn't alter that, so a number
  // here must come from the service.
  expect(builder.draft().draft.sessions[0]?.estimatedMinutes).toBeGreaterThan(0);
});

test('a change that the service refuses takes back what was built on it, and says so', async () => {
  const builder = await follow(await openApp(traineeWith('joined')));
  await builder.begin();
  await builder.do(({ write }) => write([DAY, builder.add('Plank')]));
  await builder.settled();
  // Refuses one call alone, the first of the two exercises written below. The second is not
  // refused itself, yet it was made on top of the first and has to go with it.
  spoil({
    procedure: 'programImport.fix',
    times: 1,
    effect: { kind: 'fail', status: 422, code: 'IMPORT_SESSION_FULL', data: { limit: 60 } },
  });
  // With reading the draft silenced as well, the app must fall back on what it already knows to
  // stand.
  spoil({ procedure: 'programImport.get', effect: { kind: 'silence' } });
  await builder.do(({ write }) =>
    write(['Machine Chest Press', 'Seated Cable Row'].map((name) => builder.add(name))),
  );
  await builder.until(() => builder.state().notice === t('training:programImport.manual.sessionFull'));
  // The next change is made to what stands, not to what was refused.
  expect(builder.keys()).toEqual(['Plank']);
});

test('whoever loses the app finds the draft and the page as they were, with what had not been sent', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const builder = await follow(app);
  await builder.begin();
  await builder.do(({ write }) => write([DAY, builder.add('Plank')]));
  await builder.settled();
  // A place in the builder that differs from the starting one, so that finding it again after the
  // restart can't be a coincidence.
  const place: BuilderPlace = {
    position: { chapter: 'day', dayIndex: 0 },
    days: { 0: { ...NEW_DAY, section: 'exercises', picked: ['chest'] } },
    weekdays: null,
  };
  // The first is carried out though nobody hears of it; the second never leaves.
  spoil({ procedure: 'programImport.fix', effect: { kind: 'loseAnswer' }, times: 1 });
  // Keeps the app from learning that the first change arrived. Its queue therefore stands still
  // with one change in doubt and one unsent.
  spoil({ procedure: 'programImport.get', effect: { kind: 'silence' } });
  await builder.do(({ setPlace, write }) => {
    setPlace(place);
    write([builder.add('Machine Chest Press'), builder.add('Seated Cable Row')]);
  });
  // Waits for the service to hold Plank and the first new exercise. Restarting sooner could catch
  // the change before it was carried out, which is another case.
  await builder.until(() => trainee.imports.at(-1)?.draft.sessions[0]?.lines.length === 2);

  const again = await follow(await app.restart());
  // Mended after the restart and before the draft is taken up again, so the new app can ask what
  // became of the change in doubt.
  mend();
  await again.begin();
  await again.settled();
  // The middle name stands once, so it was not sent a second time; the last one was kept on the
  // phone and sent now.
  expect(again.keys()).toEqual(['Plank', 'Machine Chest Press', 'Seated Cable Row']);
  expect(again.state().place).toEqual(place);
  // One import in all: the draft was taken up again and no second one was started.
  expect(trainee.imports).toHaveLength(1);
});

test('what waited behind a new superset outlasts the app', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const builder = await follow(app);
  await builder.begin();
  const names = ['Machine Chest Press', 'Plank', 'Seated Cable Row'];
  await builder.do(({ write }) => write([DAY, ...names.map((name) => builder.add(name))]));
  await builder.settled();
  // The superset is made though nobody hears of it; what comes behind it never leaves.
  spoil({ procedure: 'programImport.fix', effect: { kind: 'loseAnswer' }, times: 1 });
  // The app can't foresee where the lines of a superset will stand. With neither an answer nor a
  // reading of the draft, the changes behind it have to wait.
  spoil({ procedure: 'programImport.get', effect: { kind: 'silence' } });
  await builder.do(({ write }) =>
    write([
      { kind: 'pairLines', sessionIndex: 0, lineIndex: 0, partnerLineIndex: 2 },
      builder.add('Push-Up'),
      { kind: 'renameSession', sessionIndex: 0, rawTitle: 'יום ראשון בבית' },
    ]),
  );
  // Reads the service's side, not the hook, so it holds across the restart below.
  const there = () => trainee.imports.at(-1)?.draft.sessions[0];
  // A line with a technique means that the superset was made. From here on the service knows of it
  // and the app doesn't.
  await builder.until(() => there()?.lines.some((line) => 'technique' in line) ?? false);

  const again = await follow(await app.restart());
  mend();
  await again.begin();
  await again.settled();
  // The partner from index 2 has moved up behind its lead, which pushes Plank down. Push-Up was
  // added to that order, and the new title arrived too.
  expect(again.keys()).toEqual(['Machine Chest Press', 'Seated Cable Row', 'Plank', 'Push-Up']);
  expect(there()?.rawTitle).toBe('יום ראשון בבית');
});

test('what the phone has kept of a draft by halves stands in nobody’s way', async () => {
  const app = await openApp(traineeWith('joined'));
  const builder = await follow(app);
  await builder.begin();
  const { importId } = builder.draft();
  // Replaces the record of the draft with one that has the right importId but hollow contents:
  // told and place are empty objects. The record of the lent days is just as hollow. A restart
  // that relied on their fields would break on them.
  await deviceRecord('programDraft').write({ kind: 'built', importId, told: {}, waiting: [], place: {} });
  await deviceRecord('lentDays').write({ before: {}, lent: {} });
  const again = await follow(await app.restart());
  await again.begin();
  await again.do(({ write }) => write([DAY, again.add('Plank')]));
  await again.settled();
  // Going all the way to activated shows that neither record gets in the way, the one for the
  // draft while building and the one for the days while saving.
  await again.do(({ confirm }) => confirm());
  await again.until(() => again.state().flow.phase === 'activated');
});

test('an exercise brings back the muscles that were taken off its day', async () => {
  const builder = await follow(await openApp(traineeWith('joined')));
  await builder.begin();
  const dismissed = ['chest', 'biceps'] as const;
  // The order within the step is the point: the day is made, its muscles are taken off, and then
  // the exercise is added. The last write must see the place that was set just before it, without
  // a render in between.
  await builder.do(({ write, setPlace }) => {
    write([DAY]);
    setPlace({ ...builder.state().place, days: { 0: { ...NEW_DAY, dismissed } } });
    write([builder.add('Machine Chest Press')]);
  });
  // The chest press brings back chest and nothing else, so biceps stays off.
  expect(builder.state().place.days[0]?.dismissed).toEqual(['biceps']);
});

/** Two days with an exercise, and an empty one between them. */
async function buildWithGap(builder: Awaited<ReturnType<typeof follow>>) {
  await builder.begin();
  await builder.do(({ write, setPlace }) => {
    // The leg press goes to index 2 and nothing to index 1. With the weekdays set below, Wednesday
    // is the day without an exercise.
    write([DAY, DAY, DAY, builder.add('Machine Chest Press'), builder.add('Leg Press', 2)]);
    setPlace({ ...builder.state().place, trainingDays: ['mon', 'wed', 'fri'] });
  });
  await builder.settled();
}

test('the trainee’s days are the draft’s once it is the programme, which then fits them', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const builder = await follow(app);
  // Asks the service's side anew at each call, so before keeps the earlier answer for comparison.
  const days = () => trainee.answers.t02?.preferredDays;
  const before = days();
  await buildWithGap(builder);
  // Leaving a draft must not touch the answers, though weekdays were chosen in it.
  await builder.do(({ leave }) => leave());
  expect(days()).toEqual(before);

  await buildWithGap(builder);
  // The service refuses to save, once. The days may have been changed for the sake of the
  // programme, so the refusal has to bring them back.
  const refusal = { kind: 'fail', status: 409, code: 'REBUILD_BLOCKED_BY_SESSION' } as const;
  spoil({ procedure: 'programImport.confirm', effect: refusal, times: 1 });
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().notice !== null);
  expect(days()).toEqual(before);

  // Now it is the saving of the days whose answer is lost. The confirm has to get through
  // regardless and still end with the right days.
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'loseAnswer' }, times: 1 });
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().flow.phase === 'activated');
  const { api } = app.session();
  // The empty day isn't part of the programme, so Wednesday goes with it: three chosen days become
  // Monday and Friday, for two sessions.
  expect(await api.training.current({})).toMatchObject({
    preferredTrainingDays: ['mon', 'fri'],
    program: { sessions: [{}, {}] },
  });
  // The service itself must find that the programme fits the answers; otherwise the trainee would
  // be told that it is out of date.
  expect(await api.training.planFreshness({})).toMatchObject({ status: 'current' });
});

test('whoever loses the app while the programme is saved has their days as before', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const before = trainee.answers.t02;
  const builder = await follow(app);
  await buildWithGap(builder);
  // The confirm gets no answer at all, so the app is stopped between changing the days and
  // learning whether the programme was saved.
  spoil({ procedure: 'programImport.confirm', effect: { kind: 'silence' } });
  await builder.do(({ confirm }) => confirm());
  // Compares by identity: a new answer object means that the days have been changed, which is the
  // moment to restart.
  await builder.until(() => trainee.answers.t02 !== before);
  const again = await app.restart();
  mend();
  // Following the hook is enough here. Nobody begins a draft, so giving the days back can't depend
  // on that.
  await follow(again);
  await waitFor(() => expect(trainee.answers.t02).toEqual(before));
});

describe('a draft that is given up when nobody knows whether it was saved', () => {
  const OTHERS = { sessionsPerWeek: 2, preferredDays: ['tue' as const, 'sat' as const] };
  // Leads to the state that these tests share: days changed for a programme, a confirm without a
  // known outcome, and a draft that was left while nothing got through. The line is mended at the
  // end, so whatever happens next is up to the test.
  async function givenUp() {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    const before = trainee.answers.t02;
    const builder = await follow(app);
    await buildWithGap(builder);
    spoil({ procedure: 'programImport.confirm', effect: { kind: 'drop' } });
    await builder.do(({ confirm }) => confirm());
    // The notice marks the point where the app has stopped trying; leaving earlier would be a
    // different case.
    await builder.until(() => builder.state().notice !== null);
    // Makes sure that there is something to give back. Without this check the tests below could
    // pass although the days had not been changed at all.
    expect(trainee.answers.t02).not.toEqual(before);
    // Names no procedure, unlike the other calls, so that leaving the draft can't put the days
    // right at once.
    spoil({ effect: { kind: 'drop' } });
    await builder.do(({ leave }) => leave());
    // Lets a minute go by before the line is mended, so that the days don't come back through an
    // attempt made while leaving.
    await pass(60_000);
    mend();
    return { trainee, app, before, builder };
  }

  test.each(['the line returns', 'another draft begins', 'the app starts again'])(
    'gives the training days back as soon as %s',
    async (occasion) => {
      const { trainee, app, before, builder } = await givenUp();
      if (occasion === 'the line returns') {
        // The manager tells its listeners about changes alone, so it has to go offline first for
        // the return to count as one.
        onlineManager.setOnline(false);
        onlineManager.setOnline(true);
      } else if (occasion === 'another draft begins') await builder.begin();
      else await follow(await app.restart());
      // Waits, because on these occasions the days are restored in the background and not by the
      // step itself.
      await waitFor(() => expect(trainee.answers.t02).toEqual(before));
    },
  );

  test('takes nothing from the days that another phone has chosen since', async () => {
    const { trainee, app, builder } = await givenUp();
    // Saved straight through the API, past the hook, as another phone would do it. The days on the
    // service are now neither the old ones nor those that this app had set.
    await app.session().api.kyc.answers.save({ step: 't02', answers: OTHERS });
    await builder.begin();
    // The app may take back what it set itself, but these days came later and must stand, although
    // beginning a draft is an occasion to restore.
    expect(trainee.answers.t02).toEqual(OTHERS);
  });
});

test('a day that is moved for good while a draft lies open stays moved', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const builder = await follow(app);
  await builder.begin();
  await builder.do(({ write }) =>
    write([DAY, DAY, DAY, builder.add('Machine Chest Press'), builder.add('Leg Press', 2)]),
  );
  await builder.settled();
  // Still three days, but others than when the draft was begun. They are saved past the hook while
  // the draft lies open.
  const moved = { sessionsPerWeek: 3, preferredDays: ['sun' as const, 'wed' as const, 'fri' as const] };
  await app.session().api.kyc.answers.save({ step: 't02', answers: moved });
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().flow.phase === 'activated');
  // The new days count, not those from the time of the draft. The three sessions fall on them in
  // order, and the empty middle one takes Wednesday with it.
  expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'fri']);
});

test('an edit of a programme that is gone gives way to one of the present programme', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const builder = await follow(app);
  await builder.begin('planEdit');
  // Leaves a trace in the edit that would be recognised if the old draft were opened again.
  await builder.do(({ write }) => write([{ kind: 'renameSession', sessionIndex: 0, rawTitle: 'ישן' }]));
  await builder.settled();
  // Puts another programme in the place of the one that the edit was made from, so the kept draft
  // has lost its basis.
  await app.session().api.training.rebuildProgram({ sessionsPerWeek: 2 });

  const again = await follow(await app.restart());
  await again.begin('planEdit');
  // Titles equal to those of the present programme show that the edit was begun afresh; the
  // changed title is gone.
  expect(again.draft().draft.sessions.map(({ rawTitle }) => rawTitle)).toEqual(
    trainee.training.plan?.program.sessions.map(({ title }) => title),
  );
});

test.each(['built', 'planEdit'] as const)(
  'what was begun as %s goes on, and can be saved, when another phone has begun a draft since',
  async (kind) => {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    const builder = await follow(app);
    await builder.begin(kind);
    // Starts a draft past the hook, as another phone would. The one that is open here is thereby
    // replaced on the service.
    const beginElsewhere = () =>
      app.session().api.programImport.start({ sourceKind: 'manual', authority: 'user_self_created' });
    const numbers = { sets: 5, repMin: 5, repMax: 5, holdSeconds: null, restSeconds: null };
    // An edit of the plan already has sessions to work on; a built draft starts empty and needs
    // some first. The superset is included because it is the change that can't be predicted, and
    // so the hardest to carry over.
    if (kind === 'built') {
      await builder.do(({ write }) =>
        write([
          DAY,
          ...['Machine Chest Press', 'Seated Cable Row', 'Plank'].map((name) => builder.add(name)),
        ]),
      );
      await builder.do(({ write }) =>
        write([{ kind: 'pairLines', sessionIndex: 0, lineIndex: 0, partnerLineIndex: 1 }]),
      );
    }
    await builder.do(({ write }) =>
      write([{ kind: 'setNumbers', sessionIndex: 0, lineIndex: 0, ...numbers }]),
    );
    await builder.settled();
    // Kept as content and not as a whole draft, since what goes on may be a different import on
    // the service with the same days and lines.
    const wanted = contentOf(builder.draft().draft);
    const { notice } = builder.state();
    expect(notice).toBeNull();

    const isReplaced = () => builder.state().notice === t('training:programImport.review.replaced');
    await beginElsewhere();
    // This press saves nothing yet: the trainee is told about the other draft first, and what they
    // built is set up again.
    await builder.do(({ confirm }) => confirm());
    await builder.until(isReplaced);
    await builder.settled();
    expect(contentOf(builder.draft().draft)).toBe(wanted);

    // The next change is told so, too, and isn't lost.
    await beginElsewhere();
    // The same happens with a change in place of a confirm. The change that ran into the other
    // draft has to be part of what is set up again.
    await builder.do(({ write }) => write([{ kind: 'renameSession', sessionIndex: 0, rawTitle: 'שלי' }]));
    await builder.until(isReplaced);
    await builder.settled();
    await builder.do(({ confirm }) => confirm());
    await builder.until(() => builder.state().flow.phase === 'activated');
    const [session] = trainee.training.plan?.program.sessions ?? [];
    expect(session).toMatchObject({ shapeName: 'שלי' });
    // Looks for the five sets anywhere in the first session. They were set before both
    // interruptions, so finding them shows that neither lost them.
    expect(session?.exercises.some(({ prescribed }) => prescribed?.sets === 5)).toBe(true);
  },
);

test('a change that the service is slow to carry out is carried out once', async () => {
  const trainee = traineeWith('joined');
  const builder = await follow(await openApp(trainee));
  await builder.begin();
  const names = ['Machine Chest Press', 'Seated Cable Row', 'Plank'];
  await builder.do(({ write }) => write([DAY, ...names.map((name) => builder.add(name))]));
  await builder.settled();
  // The change is carried out late and not lost. An app that took the long silence for a failure
  // and sent it again would have it done twice.
  spoil({ procedure: 'programImport.fix', effect: { kind: 'delay', ms: 13_000 }, times: 1 });
  // Removing by index shows a repeat plainly: done twice, it would take the next exercise as well
  // and leave one line.
  await builder.do(({ write }) => write([{ kind: 'removeLine', sessionIndex: 0, lineIndex: 0 }]));
  // Has a limit of its own, because waitFor gives up by default long before 13 seconds are over.
  await waitFor(() => expect(builder.state().writes.underWay).toBe(false), { timeout: 30_000 });
  // Waits for as long again, so that a second removal still under way would have landed before the
  // lines are counted.
  await pass(13_000);
  expect(trainee.imports.at(-1)?.draft.sessions[0]?.lines).toHaveLength(2);
});

test('a draft that differs from what the trainee sees is shown before it is theirs', async () => {
  const app = await openApp(traineeWith('joined'));
  const builder = await follow(app);
  await builder.begin();
  await builder.do(({ write }) => write([DAY, builder.add('Plank'), builder.add('Leg Press')]));
  await builder.settled();
  const { importId } = builder.draft();
  // Sent past the hook, so the app goes on showing two exercises while the service holds one.
  const late = { kind: 'removeLine', sessionIndex: 0, lineIndex: 0 } as const;
  await app.session().api.programImport.fix({ importId, fix: late });
  await builder.do(({ confirm }) => confirm());
  // The first press brings the service's draft into view and tells the trainee, without saving it.
  // Once they have seen it, the second press makes it theirs.
  await builder.until(() => builder.state().notice === t('training:programImport.review.staleDraft'));
  expect(builder.keys()).toEqual(['Leg Press']);
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().flow.phase === 'activated');
});

test('seven days are more than a draft holds, and it is said so', async () => {
  const trainee = traineeWith('joined');
  const [session] = trainee.training.plan?.program.sessions ?? [];
  // Adds four copies of the first session, which is meant to bring the week to seven.
  if (session) trainee.training.plan?.program.sessions.push(session, session, session, session);
  const builder = await follow(await openApp(trainee));
  // Uses build and not begin, since begin would wait for the editing phase, and this flow ends in
  // failed.
  await builder.do(({ build }) => build('planEdit'));
  await builder.until(() => builder.state().flow.phase === 'failed');
  expect(builder.state().flow).toMatchObject({ cause: 'weekTooLong' });
});

test('what comes late for a draft that was given up never touches the next one', async () => {
  const trainee = traineeWith('joined');
  const builder = await follow(await openApp(trainee));
  await builder.begin();
  // Delays the first change by 300 ms, so it is still on its way when the draft is left and the
  // next one begun.
  spoil({ procedure: 'programImport.fix', effect: { kind: 'delay', ms: 300 }, times: 1 });
  await builder.do(({ write }) => write([DAY, { ...DAY, rawTitle: 'גב' }]));
  await builder.do(({ leave }) => leave());
  await builder.begin();
  // Waits twice the delay, so the late answer has come in before anything is checked.
  await pass(600);
  // Two imports, and the newer one is empty both on the service and in the hook: neither the late
  // change nor the one queued behind it was applied to it.
  expect(trainee.imports).toHaveLength(2);
  expect(builder.draft().draft.sessions).toEqual([]);
  expect(trainee.imports.at(-1)?.draft.sessions).toEqual([]);
});

test('a text that is still being read when the trainee leaves doesn’t close what they build next', async () => {
  const trainee = traineeWith('joined');
  const builder = await follow(await openApp(trainee));
  // Here the start of the import itself is late. The trainee leaves before the app has learnt
  // which draft the text became.
  spoil({ procedure: 'programImport.start', effect: { kind: 'delay', ms: 300 }, times: 1 });
  await builder.do(({ bring }) => bring());
  await builder.do(({ readText }) => readText('יום א׳\nPlank 3x30 sec'));
  await builder.do(({ leave }) => leave());
  await builder.begin();
  // Longer than the delay, so the answer to the text arrives while the built draft is open.
  await pass(400);
  await builder.do(({ write }) => write([DAY]));
  await builder.settled();
  expect(builder.state().notice).toBeNull();
  // Asks for the open import, whichever it is. It has the one day just written, so the late text
  // neither closed the draft nor took its place.
  expect(trainee.imports.find(({ isOpen }) => isOpen)?.draft.sessions).toHaveLength(1);
});

test('a programme becomes the trainee’s though the answer to it was lost', async () => {
  const trainee = traineeWith('joined');
  const builder = await follow(await openApp(trainee));
  await builder.begin('planEdit');
  const before = trainee.training.plan?.program.id;
  // The programme is saved but the answer is lost, once. The app has to find out that it was saved
  // rather than report a failure.
  spoil({ procedure: 'programImport.confirm', effect: { kind: 'loseAnswer' }, times: 1 });
  // Nobody has to wait for the last change to arrive.
  await builder.do(({ write, confirm }) => {
    // Write and confirm stand in one step, so the confirm is pressed before the new title has
    // reached the service. The title must still be part of what is saved.
    write([{ kind: 'renameSession', sessionIndex: 0, rawTitle: 'היום הראשון' }]);
    confirm();
  });
  await builder.until(() => builder.state().flow.phase === 'activated');
  // A new id shows that the programme was replaced; the title below shows that it holds the last
  // change.
  expect(trainee.training.plan?.program.id).not.toBe(before);
  expect(trainee.training.plan?.program.sessions[0]?.title).toBe('היום הראשון');

  await builder.begin('planEdit');
  // Not one of the tries is answered.
  spoil({ procedure: 'programImport.confirm', effect: { kind: 'loseAnswer' }, times: 3 });
  // All three spoiled tries stay without an answer, so the app can't learn the outcome from the
  // confirm and must find it in another way.
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().flow.phase === 'activated');

  // A refusal is something else than a lost answer: it is a definite no, and the edit has to stay
  // open with the reason shown.
  spoil({
    procedure: 'programImport.confirm',
    effect: { kind: 'fail', status: 409, code: 'REBUILD_BLOCKED_BY_SESSION' },
  });
  await builder.begin('planEdit');
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().notice === t('training:programImport.outcome.sessionBlocked'));
  expect(builder.state().flow.phase).toBe('editing');
});

// A closed draft may have been saved or thrown away. The two runs close it in these two ways
// behind the hook's back and then press confirm, which must tell them apart.
test.each(['confirm', 'discard'] as const)(
  'a draft that turns out closed was saved only after a %s',
  async (how) => {
    const app = await openApp(traineeWith('joined'));
    const builder = await follow(app);
    await builder.begin();
    await builder.do(({ write }) => write([DAY, builder.add('Machine Chest Press')]));
    await builder.settled();
    // Browsers send a broken request again by themselves: the app hears only what the second one is told.
    await app.session().api.programImport[how]({ importId: builder.draft().importId });
    await builder.do(({ confirm }) => confirm());
    const { state, until } = builder;
    // Saved means that the trainee has their programme; discarded means that it must not be
    // reported as saved.
    if (how === 'confirm') await until(() => state().flow.phase === 'activated');
    else await until(() => state().notice === t('training:programImport.review.replaced'));
  },
);

test('a text is read; what it holds no programme of is told, and can be tried again', async () => {
  const brought = await follow(await openApp(traineeWith('joined')));
  await brought.do(({ bring }) => bring());
  // A greeting with no exercise in it, so there is nothing to build a draft from.
  await brought.do(({ readText }) => readText('שלום לכולם'));
  await brought.until(() => brought.state().flow.phase === 'failed');
  expect(brought.state().flow).toMatchObject({ reason: 'nothing_extracted', cause: 'extraction' });

  await brought.do(({ retry }) => retry());
  // One heading, one exercise that is known and one that isn't. The unknown line stays in the
  // draft as unresolved and doesn't make the reading fail.
  await brought.do(({ readText }) => readText('יום א׳\nPlank 3x30 sec\nריקוד עם אבוקה 2x10'));
  await brought.until(() => brought.state().flow.phase === 'editing');
  expect(brought.keys()).toEqual(['Plank', 'unresolved']);
  await brought.do(({ write }) => write([{ kind: 'drop', sessionIndex: 0, lineIndex: 1 }]));
  // Read before the write has settled, this is the prediction; the same check after settled is the
  // service's view. A dropped line keeps its place in both.
  expect(brought.keys()).toEqual(['Plank', 'dropped']);
  await brought.settled();
  expect(brought.keys()).toEqual(['Plank', 'dropped']);
});

test('a programme that was read and has too much in it is put right in the builder', async () => {
  const trainee = traineeWith('joined');
  const brought = await follow(await openApp(trainee));
  await brought.do(({ bring }) => bring());
  // Twenty sets of each exercise are more than the service accepts, but that comes to light when
  // confirming and not while reading.
  await brought.do(({ readText }) => readText('יום א׳\nLeg Press 20x10\nPlank 20x10'));
  await brought.until(() => brought.state().flow.phase === 'editing');
  await brought.do(({ confirm }) => confirm());
  await brought.until(() => brought.state().flow.phase === 'rejected');

  await brought.do(({ repair }) => repair());
  // Repairing opens the same content as a built draft and goes straight to the review, where the
  // trainee can lower the numbers.
  expect(brought.state()).toMatchObject({
    flow: { phase: 'editing', open: { kind: 'built' } },
    place: { position: { chapter: 'review' } },
  });
  // Changing the first exercise from 20 sets to 3 is enough; the second keeps its 20.
  const numbers = { sets: 3, repMin: 10, repMax: 10, holdSeconds: null, restSeconds: null };
  await brought.do(({ write, confirm }) => {
    write([{ kind: 'setNumbers', sessionIndex: 0, lineIndex: 0, ...numbers }]);
    confirm();
  });
  await brought.until(() => brought.state().flow.phase === 'activated');
  // Having been repaired in the builder doesn't change where the programme came from: it still
  // counts as imported.
  expect(trainee.training.plan?.program.source).toBe('imported');
});

test('a programme whose text names its weekdays takes them', async () => {
  const trainee = traineeWith('joined');
  const brought = await follow(await openApp(trainee));
  await brought.do(({ bring }) => bring());
  await brought.do(({ readText }) =>
    readText('יום רביעי\nPlank 3x30 sec\n\nיום ראשון - רגליים\nLeg Press 3x10'),
  );
  await brought.until(() => brought.state().flow.phase === 'editing');
  await brought.do(({ confirm }) => confirm());
  await brought.until(() => brought.state().flow.phase === 'activated');
  expect(trainee.training.plan?.days.map(({ weekday }) => weekday)).toEqual(['sun', 'wed']);
  // The legs belong to Sunday, the second heading in the text. Finding them in session 0 shows
  // that the sessions were put in the order of the week together with their days.
  expect(trainee.training.plan?.program.sessions[0]?.title).toContain('רגליים');
});

async function bringFourSessions(brought: Awaited<ReturnType<typeof follow>>) {
  await brought.do(({ bring }) => bring());
  // The headings name no weekday, so the days have to come from the trainee's answers or be added
  // to them.
  const text = ['A', 'B', 'C', 'D'].map((name) => `Workout ${name}\nPlank 3x30 sec`).join('\n\n');
  await brought.do(({ readText }) => readText(text));
  await brought.until(() => brought.state().flow.phase === 'editing');
}

test.each(['at the first press', 'though the first press got lost'])(
  'a programme of more sessions than the trainee has days is theirs with a day for each, %s',
  async (when) => {
    const trainee = traineeWith('joined');
    const brought = await follow(await openApp(trainee));
    await bringFourSessions(brought);
    if (when !== 'at the first press') {
      // In the second run the first press doesn't get through. The days may have been widened for
      // it already, and the second press must come to the same end.
      spoil({ procedure: 'programImport.confirm', effect: { kind: 'drop' } });
      await brought.do(({ confirm }) => confirm());
      await brought.until(() => brought.state().notice !== null);
      mend();
    }
    await brought.do(({ confirm }) => confirm());
    await brought.until(() => brought.state().flow.phase === 'activated');
    const preferredDays = trainee.training.plan?.days.map(({ weekday }) => weekday);
    expect(preferredDays).toHaveLength(4);
    // The answers have to name the same four days as the plan, or the two would contradict each
    // other from the start.
    expect(trainee.answers.t02).toEqual({ sessionsPerWeek: 4, preferredDays });
  },
);

test.each<[string, TraineeWeekday[]]>([
  ['', ['mon', 'tue', 'fri', 'sat']],
  [' but for an empty one', ['mon', 'fri', 'sat']],
])(
  'a programme with sessions for the days that were answered last%s takes those',
  async (_, preferredDays) => {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    const answers = { sessionsPerWeek: preferredDays.length, preferredDays };
    // Saved before the hook is followed, so these are the answers that the app starts from.
    await app.session().api.kyc.answers.save({ step: 't02', answers });
    const brought = await follow(app);
    await bringFourSessions(brought);
    // With three days answered, one of the four sessions has to be empty. Removing its single line
    // does that, and the remaining three match the days.
    if (preferredDays.length < 4) {
      await brought.do(({ write }) => write([{ kind: 'removeLine', sessionIndex: 0, lineIndex: 0 }]));
    }
    await brought.do(({ confirm }) => confirm());
    await brought.until(() => brought.state().flow.phase === 'activated');
    expect(trainee.training.plan?.days.map(({ weekday }) => weekday)).toEqual(preferredDays);
    // The days already fit the sessions that have exercises, so the answers must come out exactly
    // as they went in.
    expect(trainee.answers.t02).toEqual(answers);
  },
);

test('a programme that was saved without a word keeps its days over a second press', async () => {
  const trainee = traineeWith('joined');
  const builder = await follow(await openApp(trainee));
  await builder.begin();
  // The day in the middle stays empty, so saving takes one day off the answers. That makes a
  // second reduction, or an unwanted return, visible.
  await builder.do(({ write }) =>
    write([DAY, DAY, DAY, builder.add('Machine Chest Press'), builder.add('Leg Press', 2)]),
  );
  await builder.settled();
  const before = trainee.answers.t02;
  // Both apply to confirm: the delay leaves time to see the days change, and the lost answer hides
  // that the programme was saved.
  spoil({ procedure: 'programImport.confirm', effect: { kind: 'delay', ms: 300 } });
  spoil({ procedure: 'programImport.confirm', effect: { kind: 'loseAnswer' } });
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => trainee.answers.t02 !== before);
  // Takes away the other way of learning the outcome, so the first press has to end in a notice.
  spoil({ procedure: 'programImport.get', effect: { kind: 'drop' } });
  await builder.until(() => builder.state().notice !== null);
  mend();
  // These are the days that the saved programme uses, though the app doesn't know yet that it was
  // saved.
  const days = trainee.answers.t02;
  await builder.do(({ confirm }) => confirm());
  await builder.until(() => builder.state().flow.phase === 'activated');
  // The second press finds the programme saved. It must neither give the old days back nor take
  // another day away.
  expect(trainee.answers.t02).toEqual(days);
});
