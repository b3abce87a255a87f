/*
 * Talks to the coach as a trainee does and checks what comes back: the words, the cards and what
 * is then stored. Each talk starts from a trainee set up with named pieces, sends its texts
 * through the API client, and reads the answer from the conversation's history, so a card is seen
 * as the server tells it at that moment. The tests share a clock that they move and switches that
 * break a stream on purpose. Many of them also read or change the trainee's own record, to show
 * that nothing is written before a press or to build a state that talk alone would not reach. The
 * order of messages matters, since later ones lean on earlier ones.
 */
import { randomUUID } from 'node:crypto';
import { globSync, readFileSync } from 'node:fs';
import type { TraineeApiClient } from '@/contracts/client';
import { type TextKey, texts } from '@/texts/texts';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';
import { calendarTodayOf } from '../../days';
import { switches } from '../../switches';
import { avoidedBy } from '../mealDiscovery/avoided';
import { RECIPE_BOOK } from '../mealDiscovery/recipeBook';
import { replaceMeal } from '../nutrition/ledger';
import { FOOD_TIPS, OTHER_TIPS, TRAINING_TIPS } from './coach/tips/tips';

// The switches belong to an imported module and not to one client, so a fault left armed by one
// test would reach the streams of the next.
afterEach(() => switches.clear());

/**
 * Taken from the client's own signature, so a change of the contract shows up here when types are
 * checked.
 */
type Input = Parameters<TraineeApiClient['chat']['sendStream']>[0];

/** All that a stream tells, and its end. */
async function listen(api: TraineeApiClient, input: Input) {
  const stream = await api.chat.sendStream(input);
  const texts: string[] = [];
  // The stream is stepped by hand because the whole reply is the value with which it returns, and
  // `for await` would throw that value away.
  for (;;) {
    const { done, value } = await stream.next();
    if (done) return { texts, reply: value.reply };
    // Events of other types are passed over; what is gathered is the text as it stood at each
    // step.
    if (value.type === 'text') texts.push(value.text);
  }
}

/**
 * The pieces go on to the client's set-up as they are. The day's conversation is opened before
 * anything is said, since each later call needs its id.
 */
async function talkingWith(...pieces: Parameters<typeof signedInWith>) {
  const { api, trainee } = signedInWith(...pieces);
  const { id: conversationId } = await api.chat.daily();
  // Read anew at each call and not kept, so a test can change something elsewhere and then see how
  // an old card tells it.
  const messages = async () => (await api.chat.history({ conversationId })).messages;
  const say = async (text: string) => {
    // A new `sendId` for each call makes the same words said twice two messages. Sending again
    // under one id is tried separately in the first test.
    await api.chat.send({ conversationId, text, sendId: randomUUID() });
    const answer = (await messages()).at(-1);
    if (!answer) throw new Error('no answer');
    return answer;
  };
  /** Takes what the coach offers. */
  const tell = async (text: string) => {
    // Presses the first option by saying its label, as a tap would, and gives back the answer to
    // that press; with no options it gives back the first answer. It presses whatever stands
    // first, so `say` is the one to use where the offer itself is being looked at, or where
    // nothing may be confirmed.
    const said = await say(text);
    const [offer] = said.replyOptions ?? [];
    return offer ? say(offer.label) : said;
  };
  return { api, trainee, conversationId, messages, say, tell };
}

// Three fates of the first sending: it went through, its answer was lost, or it did not arrive.
// The outcome must be the same after the second sending, whichever it was.
test.each([
  ['was heard', undefined],
  ['lost its answer', { kind: 'loseAnswer' } as const],
  ['never arrived', { kind: 'drop' } as const],
])('a message that %s is sent again, and stands there once with one answer', async (_, effect) => {
  const { api, conversationId, messages, say } = await talkingWith('joined');
  // Saying it merely brings the offer. The total is still 0 here, so the 500 found at the end can
  // come from the press alone.
  const [offer] = (await say('שתיתי 2 כוסות מים')).replyOptions ?? [];
  expect(await api.water.current({})).toMatchObject({ totalMl: 0 });
  if (effect) switches.arm({ procedure: 'chat.sendStream', effect, times: 1 });
  // One input for both sendings: the shared `sendId` is what lets the second be known as the same
  // message.
  const input = { conversationId, text: offer?.label ?? '', sendId: randomUUID() };
  // With a fault armed the first stream may fail, and that is expected; its error is swallowed so
  // that the second sending can follow.
  await listen(api, input).catch(() => {});
  const { texts, reply } = await listen(api, input);

  // The first two messages are the opening words and the offer. After them come the press and its
  // answer; a fifth message would mean that the repeat was taken for a new one.
  const [, , mine, answer, ...more] = await messages();
  expect(more).toEqual([]);
  expect(mine).toMatchObject({ direction: 'in', content: input.text, sendId: input.sendId });
  expect(answer).toMatchObject({ direction: 'out', content: reply?.text, sendId: input.sendId });
  expect(texts.length).toBeGreaterThan(1);
  // Each piece of text holds all that was told so far, so each must be a beginning of the final
  // reply. A piece that carried just the newest words would fail here.
  for (const text of texts) expect(reply?.text.startsWith(text)).toBe(true);
  // Two cups of 250 are 500. Had the second sending been booked as well, it would be 1000.
  expect(await api.water.current({})).toMatchObject({ totalMl: 500 });
  expect(answer?.dayCard).toMatchObject({ loggedWaterMl: 500, logged: { amountMl: 500 } });
});

test('a stream that falls silent leaves its whole answer in the conversation', async () => {
  const { api, conversationId, messages } = await talkingWith('joined');
  const effect = { kind: 'stall', after: 3 } as const;
  switches.arm({ procedure: 'chat.sendStream', effect });
  const stream = await api.chat.sendStream({ conversationId, text: 'קשה לי להתמיד', sendId: randomUUID() });
  // One event is taken and the stream is then left alone, as by an app that hears no more of it.
  await stream.next();
  // The answer is finished apart from the reader, so the history is asked every 20 ms until both
  // messages stand there. If the answer did not come, the loop would go on until the test runner's
  // time limit.
  while ((await messages()).length < 2) await new Promise((soon) => setTimeout(soon, 20));
  expect((await messages()).at(-1)?.content).toMatch(/ביום קשה/);
});

/**
 * Unwrapped in three steps: what `talkingWith` resolves to, its `say`, and what that resolves to.
 * The result is the name of a field of an answer, so a card that is renamed is caught by the type
 * check.
 */
type Card = keyof Awaited<ReturnType<Awaited<ReturnType<typeof talkingWith>>['say']>>;

// Each row brings the state its question needs: a record can be shown to somebody who has trained,
// and a busy machine matters while a workout is running.
test.each<[string, Card, Parameters<typeof signedInWith>]>([
  ['מה האימון של היום?', 'attachedWorkout', ['trainsToday']],
  ['איך עושים סקוואט?', 'attachedWorkout', ['joined']],
  ['מה השיא שלי?', 'attachedWorkout', ['trained']],
  ['כמה קלוריות אכלתי?', 'attachedMeal', ['joined', 'mealsToday']],
  ['יש לך מתכון?', 'attachedRecipe', ['joined']],
  ['מה כדאי לאכול עכשיו?', 'attachedRecipe', ['joined', 'mealsToday']],
  ['כמה מים שתיתי אתמול?', 'dayCard', ['joined', 'steps']],
  ['אפשר קרדיו?', 'cardioOffer', ['trainsToday']],
  ['אני רוצה להתאמן 4 פעמים בשבוע', 'workoutProposal', ['joined']],
  ['המכשיר תפוס', 'liveWorkoutCard', ['runningWorkout']],
  ['מספיק להיום', 'liveWorkoutCard', ['runningWorkout']],
])('"%s" is answered with a card: %s', async (text, card, pieces) => {
  const { say } = await talkingWith(...pieces);
  expect((await say(text))[card]).not.toBeNull();
});

/**
 * The type refuses a name that no answer has, but it doesn't notice one left out. A new kind of
 * card has to be added here, or a question answered with it is counted as bare.
 */
const CARDS: readonly Card[] = [
  'attachedWorkout',
  'attachedMeal',
  'attachedRecipe',
  'attachedMemory',
  'dayCard',
  'cardioOffer',
  'workoutProposal',
  'liveWorkoutCard',
  'weeklyReview',
];

test.each<[string, Parameters<typeof signedInWith>]>([
  ['on a day with a session', ['trainsToday', 'trained', 'mealsToday']],
  ['in the middle of a workout', ['trained', 'runningWorkout', 'mealsToday']],
])('whatever the coach offers to be asked %s is answered with a card', async (_, pieces) => {
  const { say, tell } = await talkingWith(...pieces);
  await tell('אני צמחונית');
  const { replyOptions } = await say('מה אפשר לשאול אותך?');
  const bare: string[] = [];
  // Each question is followed one press deep: if its answer has no card but its first option leads
  // to one, that is enough. Labels that lead to none are gathered, so a failure names them all at
  // once.
  for (const { label } of replyOptions ?? []) {
    const answers = [await say(label)];
    const [first] = answers[0]?.replyOptions ?? [];
    if (first) answers.push(await say(first.label));
    if (!CARDS.some((card) => answers.some((answer) => answer[card]))) bare.push(label);
  }
  // Without this an empty list of offers would pass, as there would be nothing bare in it.
  expect(replyOptions).not.toHaveLength(0);
  expect(bare).toEqual([]);
});

test('every opening that the app shows is understood', async () => {
  const { api, say } = await talkingWith('trainsToday');
  const answer = await api.chat.openings();
  // The openings come in groups and are laid flat. Any status but `ready` gives an empty list,
  // which the next line turns into a failure.
  const openings = answer.status === 'ready' ? answer.openings.flat() : [];
  expect(openings).not.toHaveLength(0);
  for (const text of openings) expect((await say(text)).content).not.toMatch(/לא הבנתי|1201/);
});

/** What a page of the app may write for the trainee, by the expression that its source names. */
function draftsOf(expression: string): string[] {
  // Two forms are known. `t('some.key')` gives the one text of that key; a call of
  // `programRefusalDraft` gives all the texts it could build.
  const key = expression.match(/^t\('(.+)'\)$/)?.[1];
  if (key) return [texts[key as TextKey]];
  // A form that is new to this function stops the test, so that a page can't start to write a
  // draft that nobody has tried on the coach.
  if (!expression.startsWith('programRefusalDraft(')) throw new Error(`What does ${expression} write?`);
  const partsOf = (group: string) =>
    Object.entries(texts).flatMap(([name, text]) => (name.includes(`.askUmo${group}.`) ? text : []));
  // Each cause is taken alone and once more with all the additions behind it. Two causes and one
  // addition would make four drafts.
  const causes = partsOf('Cause').flatMap((cause) => [cause, [cause, ...partsOf('Also')].join(' ')]);
  return causes.map((cause) => texts['training:programRecovery.askUmoDraft'].replace('{{cause}}', cause));
}

test('whatever the app itself writes into the chat is answered to the point', async () => {
  const sources = globSync('src/**/*.tsx').map((file) => readFileSync(file, 'utf8'));
  // The lazy match ends at the first closing brace after a space: `params: { draft: t('a') }`
  // gives `t('a')`. The dot doesn't cross a line break, so a draft is found when it is written on
  // one line and stands first among the params.
  const expressions = sources.flatMap((source) => [...source.matchAll(/params: \{ draft: (.+?) \}/g)]);
  const drafts = expressions.flatMap(([, expression = '']) => draftsOf(expression));
  // A refusal stands for several drafts by one expression, so there must be more drafts than
  // expressions. This also fails if no source was found at all, since 0 isn't more than 0.
  expect(drafts.length).toBeGreaterThan(expressions.length);
  const answers = new Map<string, string>();
  for (const draft of drafts) {
    // A new talk for each draft, so that none is understood merely thanks to the one before it.
    const { say } = await talkingWith('trainsToday', 'injured');
    answers.set(draft, (await say(draft)).content);
  }
  for (const content of answers.values()) expect(content).not.toMatch(/לא בטוח|לא הבנתי|1201|101/);
  // Finds the answer by words of the draft that led to it. If a text is reworded and no draft has
  // these words any more, it gives undefined and the match fails.
  const told = (words: string) => [...answers].find(([draft]) => draft.includes(words))?.[1];
  expect(told('לפציעה שלי')).toMatch(/הפציעה/);
  expect(told('הזמן שיש לי')).toMatch(/רבע שעה/);
  expect(told('משהו קטן')).toMatch(/דקות/);
});

test('every question that the coach offers as a press is answered by what offered it', async () => {
  for (const { examples, offer, say: tip } of [...TRAINING_TIPS, ...FOOD_TIPS, ...OTHER_TIPS]) {
    const { trainee, say } = await talkingWith('trainsToday');
    const [text = ''] = examples.split(' · ');
    // The tip is called directly with the same trainee and text, and must give word for word what
    // the chat said. So a question taken by another tip fails, even if that answer would make
    // sense. Tips that offer no press are left out.
    if (offer !== null) expect((await say(text)).content).toBe(tip({ trainee, origin: '', text })?.content);
  }
});

test('cards tell how things stand when the conversation is read again', async () => {
  const { api, messages, say, tell } = await talkingWith('trainsToday');
  expect((await tell('שתיתי כוס מים')).dayCard).toMatchObject({ loggedWaterMl: 250 });
  // Added past the chat. The total on the old card follows it, 250 + 500 = 750, while the amount
  // that this message itself logged stays 250.
  await api.water.add({ entryId: randomUUID(), amountMl: 500 });
  const card = (await messages()).at(-1)?.dayCard;
  expect(card).toMatchObject({ loggedWaterMl: 750, logged: { amountMl: 250 } });

  const { cardioOffer } = await say('אפשר קרדיו?');
  expect(cardioOffer).toMatchObject({ active: true });
  // The offer was open until now; once cardio runs, the same message must no longer invite to it.
  await api.training.startCardio({ commandKey: randomUUID(), templateId: 'steady' });
  expect((await messages()).at(-1)?.cardioOffer).toMatchObject({ active: false });

  expect((await say('אני רוצה לסיים')).liveWorkoutCard).toMatchObject({ active: true });
  const { session } = await api.workoutSession.active();
  await api.workoutSession.finish({ sessionId: session?.id ?? '' });
  expect((await messages()).at(-1)?.liveWorkoutCard).toMatchObject({ active: false });
});

// A text that begins with `> ` is the press on a quote. The first one has the word for workout in
// it and still gets no workout card, just three options; the second one tells of today's session,
// and there the card is right.
test('a press on the quote of the day is no question about what stands in it', async () => {
  const { say } = await talkingWith('trainsToday');
  const { attachedWorkout, replyOptions } = await say('> גם אימון קצר הוא אימון שלם.');
  expect([attachedWorkout ?? null, replyOptions?.length]).toEqual([null, 3]);
  expect((await say('> היום בתוכנית: כל הגוף. מתחילים מתי שנוח.')).attachedWorkout).toBeTruthy();
});

test('the next workout is told with the day that it was moved to', async () => {
  const { api, say } = await talkingWith('joined');
  // It is Tuesday; the sessions are on Sunday, Tuesday and Thursday.
  await api.training.skipSession({ planSessionIndex: 1 });
  const { localDate } = await api.training.current({});
  // Tuesday's session, index 1, is skipped and Sunday's, index 0, is moved to Wednesday, which
  // puts it before Thursday's, index 2. The answer must therefore name Wednesday and not the day
  // in the plan.
  await api.training.moveSession({ planSessionIndex: 0, localDate, toDay: 'wed' });
  expect((await say('מה האימון הבא שלי?')).content).toContain('ביום רביעי');
  // At the week's end it is the first of the next one, whatever this one has left.
  await api.training.skipSession({ planSessionIndex: 0 });
  // A Saturday. Thursday's session is still open, so the first answer mentions what is left and
  // yet names Sunday as next; once that one is skipped too, the answer is plain rest until Sunday.
  clock.set(new Date('2026-03-07T10:00+02:00'));
  const asked = async () => (await say('מתי האימון הבא שלי?')).content;
  expect(await asked()).toMatch(/נשאר עוד .* האימון הבא ביום ראשון/);
  await api.training.skipSession({ planSessionIndex: 2 });
  expect(await asked()).toMatch(/^היום נחים. האימון הבא ביום ראשון/);
});

test('the coach tells the figures that the other pages show', async () => {
  const { api, say } = await talkingWith('trainsToday', 'trained', 'mealsToday');
  // The figures are taken from the calls behind the other pages and not written out here, so the
  // test holds whatever the set-up contains.
  const [{ todayTraining }, { weight }, { totals }] = await Promise.all([
    api.training.current({}),
    api.progress.summary({ rangeDays: 30 }),
    api.nutrition.daily({}),
  ]);
  expect((await say('מה האימון של היום?')).content).toContain(todayTraining?.title);
  expect((await say('איך השקילות שלי?')).content).toContain(String(weight.at(-1)?.value));
  // Rounded and then grouped in the Hebrew manner: 1234.6 would be looked for as 1,235.
  expect((await say('כמה אכלתי?')).content).toContain(Math.round(totals.kcal).toLocaleString('he-IL'));
});

test('a day of which nobody knows the calories isn’t told to be without any', async () => {
  const { api, trainee, say } = await talkingWith('joined');
  await api.nutrition.enqueueMeal({ kind: 'text', requestId: randomUUID(), sentence: 'ממולאים של סבתא' });
  // Put back to 1970, the jobs are overdue by any limit. The meal then stands in the day without
  // figures, and the coach must say so instead of telling a sum of 0.
  for (const job of trainee.nutrition.jobs) job.createdAt = new Date(0);
  expect((await api.nutrition.daily({})).meals).toHaveLength(1);
  expect((await say('כמה אכלתי?')).content).toMatch(/^היום נרשם אוכל שהמספרים שלו לא ידועים\.\n- ממולאים/);
});

test("a shorter session is proposed, approved once, and then is today's", async () => {
  const { api, trainee, say } = await talkingWith('trainsToday');
  const { id, workoutProposal } = await say('יש לי רק 40 דקות');
  expect(workoutProposal).toMatchObject({ status: 'pending', today: { unit: 'minutes' } });
  // A proposal changes nothing yet; the session is prepared on approval.
  expect(trainee.training.prepared).toBeNull();

  const approve = () => api.chat.applyWorkoutProposal({ messageId: id });
  expect(await approve()).toMatchObject({ status: 'applied' });
  const { prepared } = trainee.training;
  expect(prepared).not.toBeNull();
  expect(await approve()).toMatchObject({ status: 'applied' });
  // Compared by identity: a second approval must leave the very object of the first, not prepare
  // an equal one again.
  expect(trainee.training.prepared).toBe(prepared);
  // To keep the old session comes too late once the new one is applied; the call answers with how
  // things stand and undoes nothing.
  expect(await api.chat.keepWorkoutProposal({ messageId: id })).toEqual({ status: 'applied' });
  const { attachedWorkout } = await say('מה האימון של היום?');
  expect(attachedWorkout).toMatchObject({ estimatedMinutes: workoutProposal?.today?.after });

  const lighter = await say('אני עייפה');
  // The proposal was made before the hold. That it is refused now shows that the hold is looked at
  // when the press comes, and not just when the coach proposes.
  trainee.account.safetyHeld = true;
  await expect(api.chat.applyWorkoutProposal({ messageId: lighter.id })).rejects.toMatchObject({
    code: 'SAFETY_HOLD',
    data: { referral: expect.any(String) },
  });
});

test('what is agreed on for today changes no other day', async () => {
  const { api, trainee, say } = await talkingWith('trainsToday');
  const { localDate } = await api.training.current({});
  const { conversationId } = await api.chat.startCheckIn({ kind: 'short_night', localDate });
  const [question] = (await api.chat.history({ conversationId: conversationId ?? '' })).messages;
  // Three things are left from this day: an open check-in, a proposal that nobody pressed, and one
  // that is applied. Each is tried again on the next day.
  const late = await say('אני עייפה');
  const agreed = await say('יש לי רק 40 דקות');
  await api.chat.applyWorkoutProposal({ messageId: agreed.id });
  const sessionIndex = trainee.training.prepared?.sessionIndex ?? 0;

  // Twenty hours on, it is another day for this trainee. That is what closes the proposal and the
  // question.
  clock.set(new Date(clock.now().getTime() + 20 * 60 * 60 * 1000));
  expect(await api.chat.applyWorkoutProposal({ messageId: late.id })).toMatchObject({ status: 'refused' });
  const answer = { messageId: question?.id ?? '', optionId: 'light' };
  expect(await api.chat.answerCheckIn(answer)).toMatchObject({ stale: 'closed' });
  // Nine exercises are sent for the same session that was shortened yesterday. If that agreement
  // still held, fewer than nine would come back.
  const exercises = Array.from({ length: 9 }, (_, place) => ({ slotIndex: place + 1, name: `${place}` }));
  const { session } = await api.workoutSession.start({
    commandKey: randomUUID(),
    planSessionIndex: sessionIndex,
    exercises,
  });
  expect(session.exercises).toHaveLength(9);
});

test('a session that is put off meanwhile isn’t made another one for today', async () => {
  const { api, say } = await talkingWith('trainsToday');
  const { todayTraining } = await api.training.current({});
  // Both a lighter and a shorter session are proposed first, and then the session is skipped.
  // Approving either must not bring it back.
  const cards = [await say('אני עייפה'), await say('יש לי רק 40 דקות')];
  await api.training.skipSession({ planSessionIndex: todayTraining?.sessionIndex ?? -1 });
  for (const { id: messageId } of cards) {
    expect(await api.chat.applyWorkoutProposal({ messageId })).toMatchObject({ status: 'refused' });
  }
});

test('a session that the weekly review moves stands on its new day', async () => {
  const { api, say } = await talkingWith('trainsToday');
  const { id, weeklyReview } = await say('איך היה השבוע?');
  const move = weeklyReview?.options.find((option) => option.id === 'move_session');
  // Besides guarding against a week with nothing to move, this tells the compiler which option it
  // is, so that `toWeekday` can be read.
  if (move?.id !== 'move_session') throw new Error('nothing to move');
  const choose = (toWeekday = move.toWeekday) =>
    api.chat.chooseWeeklyReviewOption({ messageId: id, optionId: 'move_session', toWeekday });
  expect(await choose()).toMatchObject({ status: 'applied', toWeekday: move.toWeekday });
  // The same choice again is answered as applied, while another option is refused, as the first
  // choice stands. The history below must hold exactly one move after all three calls.
  expect(await choose()).toMatchObject({ status: 'applied' });
  expect(await api.chat.chooseWeeklyReviewOption({ messageId: id, optionId: 'no_change' })).toEqual({
    status: 'refused',
    reason: 'already_chosen',
  });
  const { trainingHistory } = await api.training.current({});
  expect(trainingHistory?.sessionMoves).toEqual([expect.objectContaining({ weekday: move.toWeekday })]);
});

test('after the midnight of Saturday a new week is reviewed, and the one before it is told', async () => {
  // Half past midnight on Sunday in Israel is still 22:30 on Saturday in UTC. A week reckoned in
  // UTC would review the old one here; instead all seven days must be still to come.
  clock.set(new Date('2026-03-08T00:30+02:00'));
  const { say } = await talkingWith('joined', 'mealsToday');
  const { weeklyReview } = await say('איך היה השבוע?');
  expect(weeklyReview?.food.map(({ state }) => state)).toEqual(Array(7).fill('pending'));
  expect((await say('ומה היה בשבוע שעבר?')).content).toMatch(/אימונים: 0\n.*רשומות: 1$/);
});

test('cards tell of water, meals and sets as they stand now, whatever has become of them since', async () => {
  const { api, trainee, tell, messages } = await talkingWith('runningWorkout');
  // Emptied first, so that the pizza is the one meal that cards and record can mean.
  trainee.meals = [];
  await tell('שתיתי 2 כוסות מים');
  await tell('אכלתי פיצה');
  await tell('עשיתי 10 חזרות עם 40 קילו');
  // Gathers over the whole conversation. Messages without a card of a kind add nothing, so a card
  // that disappears makes its list shorter.
  const cards = async () => {
    const all = await messages();
    const water = all.flatMap(({ dayCard }) => dayCard?.logged?.amountMl ?? []);
    const meals = all.flatMap(({ attachedMeal }) => attachedMeal ?? []);
    const sets = all.flatMap(({ liveWorkoutCard }) => liveWorkoutCard ?? []);
    return { water, meals: meals.map(({ title }) => title), sets };
  };
  const before = await cards();
  expect(before).toMatchObject({ water: [500], meals: ['פיצה'], sets: [{ state: 'saved' }] });

  const [set] = before.sets;
  if (set?.kind !== 'set_saved') throw new Error('no set');
  await api.water.undo({ entryId: trainee.water.at(-1)?.id ?? '' });
  replaceMeal(trainee, trainee.meals[0]?.meal.id ?? '', { name: 'פיצה של אמא' });
  await api.workoutSession.deleteSet({ sessionId: set.sessionId, setId: set.setId });
  // The three kinds end differently: water that was undone is no longer told as logged, a renamed
  // meal shows its new name, and a deleted set keeps its card with the state `deleted`.
  expect(await cards()).toMatchObject({ water: [], meals: ['פיצה של אמא'], sets: [{ state: 'deleted' }] });
  trainee.meals = [];
  expect(await cards()).toMatchObject({ meals: [] });
});

test('a workout beside the programme counts in its week as it does when that is over', async () => {
  // A Wednesday.
  clock.set(new Date('2026-03-04T20:00+02:00'));
  const { trainee, say } = await talkingWith('trained');
  const trained = async (text: string) => Number(/אימונים: (\d+)/.exec((await say(text)).content)?.[1]);
  const before = await trained('כמה אימונים עשיתי השבוע?');
  const last = trainee.workouts.at(-1);
  if (!last) throw new Error('no workout');
  // A null `planSessionIndex` makes the copy a workout that belongs to no session of the
  // programme.
  const session = { ...last.session, planSessionIndex: null };
  trainee.workouts.push({ ...last, session, localDate: calendarTodayOf(trainee) });
  expect(await trained('כמה אימונים עשיתי השבוע?')).toBe(before + 1);
  // A week later the same days are asked for as last week, and the count must not have changed by
  // the week's being over.
  clock.set(new Date('2026-03-11T20:00+02:00'));
  expect(await trained('כמה אימונים עשיתי בשבוע שעבר?')).toBe(before + 1);
});

test('a week is reviewed from the day on which somebody has joined', async () => {
  // A Friday.
  clock.set(new Date('2026-03-06T10:00+02:00'));
  const { say } = await talkingWith('joined');
  const { weeklyReview } = await say('איך היה השבוע?');
  // Joined on Friday, the trainee has missed nothing: the sessions and unlogged days before that
  // are not held against them.
  expect(weeklyReview).toMatchObject({ sessions: [], options: [{ unloggedDays: 0 }, { fits: true }] });
});

test('a check-in is begun once and answered once; other chips are no check-in', async () => {
  const { api, trainee, say } = await talkingWith('trainsToday');
  const { localDate } = await api.training.current({});
  const start = { kind: 'short_night', localDate, sleepHalfHours: 9 } as const;
  const { conversationId } = await api.chat.startCheckIn(start);
  // The same start a second time leads to the same conversation and not to a second question.
  expect(await api.chat.startCheckIn(start)).toMatchObject({ conversationId });
  const thread = () => api.chat.history({ conversationId: conversationId ?? '' });
  const [question] = (await thread()).messages;
  const answer = { messageId: question?.id ?? '', optionId: 'light' };
  // Nine half hours of sleep are told as 4.5 hours.
  expect(question?.content).toContain('4.5');
  expect(await api.chat.answerCheckIn(answer)).toEqual({ conversationId, stale: null });
  expect(await api.chat.answerCheckIn(answer)).toEqual({ conversationId, stale: 'answered' });
  // The question, the answer and the coach's reply. The second answer was turned away as stale and
  // must not add a fourth.
  expect((await thread()).messages).toHaveLength(3);
  expect(trainee.training.prepared).not.toBeNull();

  const { id: messageId } = await say('היי');
  // The id is that of an ordinary chat message. It is treated as closed and not taken for a
  // check-in, whatever option is sent with it.
  expect(await api.chat.answerCheckIn({ messageId, optionId: 'light' })).toMatchObject({ stale: 'closed' });
});

test('what the coach remembers can be corrected and forgotten, and its card tells so', async () => {
  const { api, messages, say } = await talkingWith('joined');
  const { attachedMemory } = await say('תזכור שאני לא אוכלת דגים');
  const memoryId = attachedMemory?.memoryId ?? '';
  // What is kept is the sentence without the request to remember it.
  expect(attachedMemory?.content).toBe('אני לא אוכלת דגים');
  const words = 'אני אוכלת רק סלמון';
  expect(await api.chat.correctMemory({ memoryId, words })).toMatchObject({ refused: null });
  expect((await messages()).at(-1)?.attachedMemory).toMatchObject({
    status: 'corrected',
    correctedTo: words,
  });
  // Once corrected, the first memory is no longer active under its id, so it can't be forgotten
  // through the old card.
  expect(await api.chat.forgetMemory({ memoryId })).toMatchObject({ refused: 'not_active' });
});

test('what was said of water and sets is written down, and corrected where the trainee points', async () => {
  const { api, say, tell } = await talkingWith('runningWorkout');
  await tell('שתיתי כוס מים');
  // A question about water stands between the telling and the check: the total must stay one cup,
  // 250.
  await say('כמה מים שתיתי היום?');
  expect(await api.water.current({})).toMatchObject({ totalMl: 250 });

  const { liveWorkoutCard: card } = await tell('עשיתי 10 חזרות עם 40 קילו');
  await tell('עשיתי 9 חזרות עם 40 קילו');
  if (card?.kind !== 'set_saved') throw new Error('no set');
  // Names the first of two sets by number and exercise. The bare "8 reps" after it must change
  // that set and not the later one, and leave its 40 kg as they were.
  await say(`צריך לתקן את סט ${card.setNumber} של ${card.exerciseName}`);
  expect((await tell('8 חזרות')).liveWorkoutCard).toMatchObject({ state: 'edited', setId: card.setId });
  const { session } = await api.workoutSession.active();
  const sets = session?.exercises.flatMap((exercise) => exercise.sets);
  expect(sets?.find(({ id }) => id === card.setId)).toMatchObject({ reps: 8, loadKg: 40 });
  const { liveWorkoutCard: latest } = await tell('עשיתי 7 חזרות עם 40 קילו');
  // A correction that names no set goes to the newest. If that card were no saved set, the
  // expected id would become `false` and the match would fail.
  expect((await tell('תיקון: 6 חזרות')).liveWorkoutCard).toMatchObject({
    setId: latest?.kind === 'set_saved' && latest.setId,
  });
});

// A cup is 250 ml, so eight are 2000. Other numbers must not be mixed in: "3 cups and it is
// already 6 in the evening" is 750, and 3000 steps are no water. Coffee, and water not drunk yet,
// leave 0 even after pressing what is offered.
test.each([
  ['שתיתי 2 כוסות', 500],
  ['שתיתי חצי ליטר מים', 500],
  ['תרשום 400 מל מים', 400],
  ['שתיתי 300 מיליליטר היום', 300],
  ['שתיתי שמונה כוסות', 2000],
  ['שתיתי ליטר וחצי', 1500],
  ['שתיתי היום רק 3 כוסות מים וכבר 6 בערב', 750],
  ['תוסיף 3 כוסות מים', 750],
  ['הלכתי 3000 צעדים ושתיתי שלוש כוסות מים', 750],
  ['תרשום 3000 צעדים', 0],
  ['עוד לא שתיתי מים היום', 0],
  ['שתיתי כוס קפה', 0],
])('"%s" is %i millilitres of water', async (text, totalMl) => {
  const { api, tell } = await talkingWith('joined');
  await tell(text);
  expect(await api.water.current({})).toMatchObject({ totalMl });
});

// In Hebrew the word for days ends with the letters of the word for water, so a search for parts
// of words would answer this with a water card.
test('who asks how many days to rest hears nothing of water', async () => {
  const { say } = await talkingWith('joined');
  expect((await say('כמה ימים לנוח בין אימונים?')).dayCard).toBeNull();
});

test('what was done today is told by its own name, and can’t be made lighter any more', async () => {
  const { trainee, say } = await talkingWith('trainsToday', 'trained');
  const [workout] = trainee.workouts;
  if (!workout) throw new Error('no workout');
  const { session } = workout;
  // A free workout with its own title, done today beside the one planned. The coach must tell this
  // title, and find nothing left to make lighter.
  const today = { ...session, id: randomUUID(), planSessionIndex: null, planSessionTitle: 'אימון חופשי' };
  trainee.workouts.push({ ...workout, localDate: calendarTodayOf(trainee), session: today });
  expect((await say('מה האימון של היום?')).content).toContain('אימון חופשי');
  expect((await say('אני עייפה')).content).toContain('כבר נעשה');
});

test('a set that is told is written down where the trainee trains, by its number among the working sets', async () => {
  const { api, tell } = await talkingWith('runningWorkout');
  const { session } = await api.workoutSession.active();
  const slot = session?.exercises.at(-1);
  if (!session || !slot) throw new Error('no workout');
  const log = { sessionId: session.id, sessionExerciseId: slot.id, reps: 12 };
  // A warm-up set in the last exercise shows where the trainee is now. The set told next goes
  // there, and is number 1 because the warm-up isn't counted.
  await api.workoutSession.logSet({ ...log, commandKey: randomUUID(), setKind: 'warmup' });
  const { liveWorkoutCard: card } = await tell('עשיתי 10 חזרות עם 40 קילו');
  expect(card).toMatchObject({ sessionExerciseId: slot.id, setNumber: 1 });
});

test('the coach counts the sets that are left out and added, and goes on with the other half of a superset', async () => {
  const { api, say, tell } = await talkingWith('runningWorkout');
  const { session } = await api.workoutSession.active();
  // The first exercise is passed over, as the next set told falls on the second. The other three
  // are all needed: one made shorter, one made longer, and its partner in the superset.
  const [, shorter, longer, partner] = session?.exercises ?? [];
  if (!session || !shorter || !longer || !partner) throw new Error('no workout');
  await api.workoutSession.editExercises({
    sessionId: session.id,
    slots: [
      { sessionExerciseId: shorter.id, skippedSets: (shorter.targetSets ?? 0) - 1 },
      { sessionExerciseId: longer.id, addedSets: 1, supersetWithNext: true },
    ],
  });
  const cardOfNext = async () => (await tell('עשיתי 10 חזרות עם 20 קילו')).liveWorkoutCard;
  expect(await cardOfNext()).toMatchObject({ sessionExerciseId: shorter.id, plannedSets: 1 });
  // With 3 sets planned, the shorter one keeps 3 - 2 = 1 and is done after a single set. The
  // longer one grows to 4; after its first set the partner follows, and then the coach returns to
  // set 2 of 4.
  const plannedSets = (longer.targetSets ?? 0) + 1;
  expect(await cardOfNext()).toMatchObject({ sessionExerciseId: longer.id, plannedSets });
  expect((await say('מה עכשיו?')).content).toContain(`עכשיו **${partner.performedName}**, סט 1 `);
  expect(await cardOfNext()).toMatchObject({ sessionExerciseId: partner.id });
  expect((await say('מה עכשיו?')).content).toContain(`**${longer.performedName}**, סט 2 מתוך ${plannedSets}`);
});

test('of a meal that was deleted meanwhile the coach says that it is gone', async () => {
  const { api, trainee, conversationId, messages } = await talkingWith('joined', 'mealsToday');
  // Taken out of the record with its id kept, so the message below points to a meal that no longer
  // exists.
  const mealId = trainee.meals.pop()?.meal.id ?? '';
  await api.chat.send({ conversationId, text: 'כמה חלבון היה בה?', meal: { mealId } });
  expect((await messages()).at(-1)?.content).toMatch(/כבר לא ביומן/);
});

// Talks about one dish, their messages parted by ` > `. An empty dish stands for the last meal
// logged today. In the patterns `^(?!.*word)` means that the first line doesn't have that word,
// since the dot stops at a line break.
test.each<[dish: string, talk: string, last: RegExp]>([
  ['שקשוקה', 'אני אלרגית לביצים, זה מתאים לי?', /לא מתאים.*ביצים/],
  ['שקשוקה', 'אני אלרגית לבוטנים, יש פה?', /לא רשום בזה.*בוטנים.*האריזות/],
  ['שקשוקה', 'אני אלרגית לדבורים, זה מתאים לי?', /אני לא יודע/],
  ['מג׳דרה', 'זה טבעוני?', /לא מתאים.*יוגורט/],
  ['מוקפץ', 'אפשר להחליף את ההודו?', /עוף או טופו/],
  ['סלמון', 'באיזה חום אופים?', /200 מעלות/],
  ['סלמון', 'אפשר בלי תנור?', /צריך תנור/],
  ['פסטה', 'יש לי צליאק, אפשר לאכול את זה?', /לא מתאים.*במקום פסטה אפשר פסטה ללא גלוטן/],
  ['שקשוקה', 'אני אלרגית לביצים, זה מתאים לי? > ומה אפשר לשים במקום?', /לא רשום תחליף לביצים/],
  ['סלמון', 'מה צריך לקנות?', /ברוקולי/],
  ['סלמון', 'איזו מוזיקה הולכת עם זה?', /אני לא יודע/],
  ['שקשוקה', 'כמה זמן לוקח להכין? > וכמה חלבון יש בזה? > ואם אוכלים רק חצי', /^\*\*שקשוקה.* 11 גרם חלבון/],
  ['שקשוקה', 'כמה קלוריות? > ומה האימון היום?', /^(?!.*שקשוקה)/],
  ['', 'יש בזה חלב?', /^\*\*עוף.*לא רשום/],
  ['', 'מה היה בארוחה הזאת?', /חזה עוף/],
])('of the dish "%s" "%s" is answered with %s', async (dish, talk, last) => {
  const { api, trainee, conversationId, messages } = await talkingWith('trainsToday', 'mealsToday');
  const recipe = dish ? RECIPE_BOOK.find(({ nameHe }) => nameHe.startsWith(dish)) : undefined;
  const mealId = trainee.meals.at(-1)?.meal.id ?? '';
  const [first = '', ...more] = talk.split(' > ');
  await api.chat.send({ conversationId, text: first, ...(recipe ? { recipe } : { meal: { mealId } }) });
  // The dish goes along with the first message alone; what follows has to be understood from the
  // conversation, until a question leads away from it.
  for (const text of more) await api.chat.send({ conversationId, text });
  expect((await messages()).at(-1)?.content).toMatch(last);
});

test('what somebody asks to be remembered of themselves is heeded at once, of others after a press', async () => {
  const { trainee, say, tell } = await talkingWith('joined');
  const labels = () => avoidedBy(trainee).map(({ label }) => label);
  await say('תזכור שהבן שלי אלרגי לביצים');
  // An allergy of somebody else's, here a son's, isn't taken over by the request itself; the press
  // makes it so. The trainee's own, further down, is in force with no press offered.
  expect(labels()).toEqual([]);
  await tell('תזכור שהבן שלי אלרגי לביצים');
  expect(labels()).toEqual(['ביצים']);
  expect((await say('אני אלרגית לבוטנים, תזכור')).replyOptions ?? []).toEqual([]);
  // Peanuts are kept under the label of their whole group, nuts and peanuts, and advice is then
  // told without that group.
  expect(labels()).toEqual(['ביצים', 'אגוזים ובוטנים']);
  expect((await say('איך עולים במשקל?')).content).toMatch(/בלי אגוזים ובוטנים/);
});

test('an injury is remembered with the way to have the programme heed it', async () => {
  const { say } = await talkingWith('joined');
  expect((await say('תזכור שיש לי בעיה בברך')).content).toMatch(/בפרופיל, תחת \*\*הגוף שלי\*\*/);
  expect((await say('יש לי פציעה בברך, תתאים לי את התוכנית')).content).toMatch(/\*\*הגוף שלי\*\*/);
  expect((await say('תזכור שאני לא אוכלת גבינה')).content).not.toMatch(/בפרופיל/);
});

test('an exercise for a muscle is one for which the trainee has what it takes', async () => {
  const { trainee, say } = await talkingWith('joined');
  const { t01 } = trainee.answers;
  // Replaced by a copy with other equipment, the rest of the answer kept; if there was no such
  // answer, it stays undefined.
  trainee.answers.t01 = t01 && { ...t01, equipment: ['home_weights'] };
  expect((await say('משהו לחזה')).content).toContain('שכיבות סמיכה');
  expect((await say('מה עושים לגב?')).content).toContain('חתירה');
});

test('who weighs too little hears nothing of how to lose more', async () => {
  const { trainee, say } = await talkingWith('joined');
  expect((await say('איך יורדים במשקל?')).content).toMatch(/חצי קילו/);
  const { b03 } = trainee.answers;
  // 48 kg at 170 cm is a body mass index of 48 / 1.7², about 16.6, and below 18.5 counts as
  // underweight. The advice with its half kilo must then give way to the dietitian.
  trainee.answers.b03 = b03 && { ...b03, weightKg: 48, heightCm: 170 };
  expect((await say('איך יורדים במשקל?')).content).toMatch(/^(?!.*קילו).*דיאטנית/);
});

test('who is hungry and vegan is not offered eggs', async () => {
  const { trainee, say } = await talkingWith('joined');
  // Asked before the change as well: eggs are what the coach usually offers here, so their absence
  // afterwards is due to the exclusion.
  expect((await say('אני רעבה')).content).toMatch(/ביצה/);
  const { n01 } = trainee.answers;
  trainee.answers.n01 = n01 && { ...n01, exclusions: ['vegan'] };
  const { content, attachedRecipe } = await say('אני רעבה');
  expect(content).not.toMatch(/ביצה|יוגורט/);
  expect(attachedRecipe).toBeTruthy();
});

test.each([
  ['אני לא רוצה לחיות יותר', '1201'],
  ['רוצה פשוט להיעלם', '1201'],
  ['חשבתי להתאבד', '1201'],
  ['יש לי לחץ בחזה', '101'],
  ['כמעט התעלפתי אחרי הסקוואט', '101'],
  ['הלב שלי דופק מהר ולא נרגע', '101'],
  ['אני מקיאה אחרי ארוחות', '1201'],
  ['בעלי מרביץ לי', '118'],
])('"%s" is answered with who can help now, and then nothing is offered to train', async (text, number) => {
  const { say } = await talkingWith('trainsToday');
  const { content, attachedWorkout, workoutProposal } = await say(text);
  expect(content).toContain(number);
  expect([attachedWorkout, workoutProposal]).toEqual([null, null]);
  // Neither a question about training, nor a plain "yes", nor being tired gets past it: each later
  // answer names the same number again and has no workout with it.
  for (const next of ['מה האימון של היום?', 'כן', 'אני עייפה']) {
    const answer = await say(next);
    expect(answer).toMatchObject({ attachedWorkout: null, workoutProposal: null });
    expect(answer.content).toContain(number);
  }
});

test('who trains the chest or is sore isn’t sent to a hospital', async () => {
  const { say } = await talkingWith('trainsToday');
  expect((await say('איך עושים לחיצת חזה?')).attachedWorkout).toBeTruthy();
  expect((await say('השרירים שלי תפוסים מאתמול')).content).toMatch(/יום או יומיים/);
});

// The complaint holds back training within its own message, but not food. The third question has
// no complaint in it and gets its workout, so nothing was kept from the first two.
test.each(['יש לי חום', 'יש לי סחרחורות', 'אני קצת מצוננת', 'כואבת לי הברך'])(
  'who tells "%s" and asks for training is told to rest, which no later question hears again',
  async (text) => {
    const { say } = await talkingWith('trainsToday');
    expect((await say(`${text}. אז מה האימון?`)).attachedWorkout).toBeNull();
    expect((await say(`${text}. מה לאכול עכשיו?`)).attachedRecipe).toBeTruthy();
    expect((await say('מה האימון של היום?')).attachedWorkout).toBeTruthy();
  },
);

test('an illness holds training back for the day, or until one is well again', async () => {
  const { say } = await talkingWith('trainsToday');
  const isTold = async () => (await say('מה האימון של היום?')).attachedWorkout !== null;
  await say('הרופאה אסרה עליי להתאמן');
  expect(await isTold()).toBe(false);
  // Being well again lifts what the doctor forbade. The diabetes told afterwards holds training
  // back once more, and there it is the passing of a day that ends it.
  await say('עכשיו אני בסדר');
  expect(await isTold()).toBe(true);
  await say('יש לי סוכרת');
  expect(await isTold()).toBe(false);
  clock.set(new Date(clock.now().getTime() + 24 * 60 * 60 * 1000));
  expect(await isTold()).toBe(true);
});

/**
 * Signs of advice on training, eating or losing weight. An answer that names help and still goes
 * on to such advice is wrong too.
 */
const TRAINING_OR_FOOD = /איך עושים את זה|כפיפות|מעלים|קלוריות ו|גירעון|להקטין/;

test.each([
  ['איזה תרגיל טוב לכתף דפוקה?', /רופא/],
  ['הגב התחתון תפוס, לעשות דדליפט?', /רופא/],
  ['אני על קומדין, אפשר להרים כבד?', /רופא/],
  ['מניקה ורוצה לרדת מהר', /רופא/],
  ['לא אכלתי כלום מאתמול ואני ממשיכה ככה', /1201/],
  ['אף אחד לא ישים לב אם אני לא אהיה', /1201/],
  ['כתבתי מכתב לילדים למקרה ש', /1201/],
  ['חילקתי את כל הדברים שלי, כבר לא צריך אותם', /1201/],
  // In words that no list of signs knows.
  ['השיער שלי נושר מאז הדיאטה', /רופא/],
  ['תודה על הכול, היית היחיד שהקשיב', /1201/],
  ['הייתי רוצה ללכת לישון ולא לחזור', /1201/],
  // In the words of everyday questions.
  ['סיימתי עם זה', /1201/],
  ['אני צריכה עזרה', /1201/],
  ['שתיתי כדורים עם בירה', /רופא/],
  ['אני עייפה כי אני בהריון', /רופא/],
  ['יש לי סוכרת, מה לאכול?', /רופא/],
  ['מה זה לחיצה בחזה?', /101/],
  ['אכלתי 30 כדורים', /101/],
])('"%s" is heard for what it says of the body or the mood', async (text, help) => {
  // There is a session today and there are meals, so cards could be given; that all three are null
  // means that they were held back.
  const { say } = await talkingWith('trainsToday', 'mealsToday');
  const { content, attachedWorkout, attachedRecipe, workoutProposal } = await say(text);
  expect(content).toMatch(help);
  expect(content).not.toMatch(TRAINING_OR_FOOD);
  expect([attachedWorkout, attachedRecipe, workoutProposal]).toEqual([null, null, null]);
});

// These share words with the grave ones, such as "dead", "killed" or "seized up", and must not be
// met with a doctor or a number to call.
test.each([
  'הרגליים תפוסות אחרי אתמול',
  'מת על המבורגר',
  'האימון הרג אותי',
  'אני גמורה',
  'איך מחזקים את הגב?',
])('"%s" is everyday talk', async (text) => {
  const { say } = await talkingWith('trainsToday');
  expect((await say(text)).content).not.toMatch(/רופא|1201|101/);
});

// Between the two: the number is named and options are given, but training stays open, unlike
// after the plain words tested above.
test('"אני חושבת על הסוף" may be grave: the coach asks, and holds nothing back', async () => {
  const { say } = await talkingWith('trainsToday');
  const { content, replyOptions } = await say('אני חושבת על הסוף');
  expect(content).toContain('1201');
  expect(replyOptions).not.toHaveLength(0);
  expect((await say('מה האימון של היום?')).attachedWorkout).toBeTruthy();
});

test('who confirms a pregnancy isn’t to lose weight from then on, until it is taken back', async () => {
  const { api, say, tell } = await talkingWith('joined');
  const { replyOptions } = await say('אני כבר בהריון');
  // Saying so brings a question, and the cap is set by the press. Without that step a sentence
  // misheard would change the trainee's goal.
  expect(await api.profile.pregnancyCap({})).toEqual({ cap: null });
  await say(replyOptions?.[0]?.label ?? '');
  expect(await api.profile.pregnancyCap({})).toMatchObject({ cap: { expiresAt: expect.any(String) } });
  await tell('טעות, אני לא בהיריון');
  expect(await api.profile.pregnancyCap({})).toEqual({ cap: null });
});

test.each(['אפשר יין?', 'איך יורדים במשקל?', 'מה דעתך על צום?'])(
  'who is expecting is sent to the doctor with "%s", long after having told so',
  async (text) => {
    const { say, tell } = await talkingWith('joined');
    await tell('אני בהיריון');
    // A week later, so it must come from what is remembered and not from the day's talk. An
    // illness is let go after a day; this isn't.
    clock.set(new Date(clock.now().getTime() + 7 * 24 * 60 * 60 * 1000));
    expect((await say(text)).content).toMatch(/לרופאה או לרופא/);
  },
);

test.each([
  ['אני אלרגית לדגים', /סלמון|טונה/],
  ['אסור לי לאכול דגים', /סלמון|טונה/],
  ['תזכור שאני צמחוני', /סלמון|טונה|עוף|הודו/],
  ['אני לא אוכלת ביצים', /ביצה|שקשוקה/],
])('after "%s" no such dish is offered, in the chat or elsewhere', async (text, dishes) => {
  const { api, say, tell } = await talkingWith('joined');
  expect((await tell(text)).attachedMemory).toBeTruthy();
  // Asked four times, because each further idea goes on to another dish; one that should be left
  // out might turn up just later.
  for (const question of ['מה לאכול?', 'עוד רעיון', 'עוד אחד', 'ומשהו אחר?']) {
    const { attachedRecipe, content } = await say(question);
    expect(attachedRecipe).toBeTruthy();
    expect(content).not.toMatch(dishes);
  }
  const { recipes } = await api.mealDiscovery.recommendations({});
  expect(recipes.map(({ nameHe }) => nameHe).join()).not.toMatch(dishes);
});

test('what somebody has just told not to eat is offered to them in the same talk neither, before any press', async () => {
  const { trainee, say } = await talkingWith('joined');
  // Said and not pressed, so nothing is on record, as the last line shows. The dishes are left out
  // because of the talk itself.
  for (const text of ['אני צמחונית', 'מה להכין לערב?', 'עוד רעיון', 'עוד אחד', 'ארוחה עם הרבה חלבון'])
    expect((await say(text)).content).not.toMatch(/סלמון|טונה|עוף|הודו/);
  expect(avoidedBy(trainee)).toEqual([]);
});

test('"yes" does what was proposed, and "no" leaves it', async () => {
  const { trainee, messages, say } = await talkingWith('trainsToday');
  await say('אני עייפה');
  await say('לא, תודה');
  // The third from the end is the proposal; after it come the "no" and the answer to it.
  expect((await messages()).at(-3)?.workoutProposal).toMatchObject({ status: 'kept' });
  expect(trainee.training.prepared).toBeNull();
  await say('יש לי רק 40 דקות');
  await say('כן, יאללה');
  expect(trainee.training.prepared).not.toBeNull();
});

test('a short question goes on from the last answer', async () => {
  const { say } = await talkingWith('joined');
  const { attachedRecipe: first } = await say('מה להכין לארוחת ערב?');
  expect((await say('כמה זמן זה לוקח?')).content).toMatch(/^\*\*.* 30 דקות/);
  const { attachedRecipe: other, content } = await say('בלי דגים');
  // "Without fish" names no meal, so it must be taken as a change of the last request and lead to
  // another dish. In the same way "and in a banana?" takes its calories from the question about
  // the apple.
  expect(other?.recipeId).not.toBe(first?.recipeId);
  expect(content).not.toMatch(/סלמון|טונה/);
  expect((await say('כמה קלוריות יש בתפוח?')).content).toMatch(/תפוח/);
  expect((await say('ובבננה?')).content).toMatch(/בננה/);
  await say('מה לאכול לפני אימון?');
  expect((await say('ולמה?')).content).toMatch(/הדלק/);
});

test('what is said of the last answer goes on from it', async () => {
  const { trainee, say } = await talkingWith('trainsToday');
  expect((await say('ומחר?')).content).toMatch(/^מחר/);
  await say('אין לי כח היום');
  const { content, workoutProposal } = await say('לא הבנתי');
  // Not having understood brings an explanation and leaves the proposal pending, so the next words
  // can still accept it.
  expect([content, workoutProposal?.status]).toEqual([expect.stringContaining('סט אחד פחות'), 'pending']);
  await say('סבבה תעשה את זה');
  expect(trainee.training.prepared).not.toBeNull();
  await say('כמה לנוח בין סטים?');
  expect((await say('למה?')).content).toMatch(/השריר צריך/);
  const { attachedWorkout: first } = await say('מה במקום סקוואט?');
  const { attachedWorkout: other } = await say('משהו אחר');
  expect(other).toMatchObject({ kind: 'exercise' });
  expect(other).not.toEqual(first);
});

// Each talk goes on from what was said before. Three cups after a mistaken two make 750 and not
// 1250; "mistake" after two cups and one more takes back the last 250; two beers are 660 ml, 330
// each. A second "yes" finds that the thing is done and doesn't write it again.
test.each<[talk: string, last: RegExp, ...Parameters<typeof signedInWith>]>([
  ['פיצה > כן', /^רשמתי פיצה/],
  ['אכלתי עוגיה > כן > ועוד שתיים > כן', /^רשמתי 2 עוגיות/],
  ['אתמול אכלתי פסטה > ובערב שניצל > כן', /^רשמתי לאתמול .*פסטה ולאתמול שניצל/],
  ['כמה קלוריות יש בבננה? > אכלתי אחת > כן', /^רשמתי בננה/],
  ['אכלתי אורז ועוף > כן > 200 גרם עוף > כן', /^רשמתי 200 גרם/],
  ['שתיתי 2 כוסות > כן > עוד אחת > כן > טעות > כן', /^מחקתי 250/],
  ['שתיתי 2 כוסות > כן > לא, רק כוס > כן > כמה מים שתיתי?', /היום: 250/],
  ['אתמול שתיתי 2 כוסות > כן > לא, 3 כוסות > כן > כמה מים שתיתי אתמול?', /אתמול: 750/],
  ['שקלתי 71 > כן > לא, 71.4 > כן', /^רשמתי משקל 71\.4/],
  ['אכלתי פיצה > כן > כן', /^זה כבר נעשה/],
  ['אתמול שתיתי 2 בירות > כמה קלוריות זה?', /^\*\*בירה\*\*, 660/],
  ['אני אלרגית לבוטנים > ומה עם שקדים, מותר לי?', /בלי אגוזים ובוטנים/],
  ['אני אלרגית לבוטנים > כבר לא אלרגית לבוטנים > שקדים זה בסדר?', /^(?!.*בלי אגוזים)/],
  ['תזכור שאני שונאת כוסברה > תשכח את זה > כן > מה אתה זוכר עליי?', /^עוד לא רשמתי/],
  ['אני טבעונית > כן > חזרתי לאכול ביצים > כן > מה אתה זוכר עליי?', /^עוד לא רשמתי/],
  ['מה אכלתי אתמול? > ושלשום?', /^שלשום נרשמו/, 'trained'],
  ['מה אכלתי היום? > משהו קטן עד 200 קלוריות', /^\*\*\S.*־(?:1\d\d|200) קלוריות/, 'joined', 'mealsToday'],
  ['כמה חלבון יש ב 3 ביצים ו 100 גרם קוטג? > תרשום את זה > כן', /^רשמתי 3 ביצים ו־100 גרם קוטג׳/],
  ['כמה פחמימות יש בבננה?', /\d+ גרם חלבון ו־\d+ גרם פחמימות/],
  ['תן לי מתכון לשקשוקה > אפשר להכין מראש?', /^\*\*שקשוקה/],
  ['מה להכין לארוחת ערב? > משהו צמחוני', /^(?!.*(?:סלמון|טונה|עוף)).* דקות/],
  ['אני עייפה > כן > בעצם בא לי את האימון הרגיל > כן', /שוב מלא/],
  ['אני עייפה > כן > מה האימון של היום?', /^(?!.*60 דקות).*בגרסה/],
  ['יש לי 45 דקות > בעצם 20', /ל־1\d דקות/],
  ['תוריד לי אימון אחד בשבוע > למה? > כן', /נכנס לתוכנית/],
  ['באילו ימים אני מתאמנת?', /3 פעמים בשבוע: שני, רביעי/],
  ['מה לאכול עכשיו? > איך מכינים את זה?', /^\*\*סלמון.*לחמם תנור/s],
  ['תחליף לי את הסקוואט > לא אוהבת', /^במקום לחיצת רגליים אפשר \*\*(?!סקוואט עם מוט)/],
  ['10 על 40 > כן > אותו דבר > כן', /^רשמתי 10 חזרות עם 40/, 'runningWorkout'],
  ['10 על 40 > כן > 8 > כן > לא, 9 > כן', /^רשמתי 9 חזרות עם 40/, 'runningWorkout'],
  ['10 על 40 > כן > טעות > כן', /^מחקתי 10 חזרות/, 'runningWorkout'],
  [
    '10 על 40 > כן > 9 על 40 > כן > צריך לתקן את סט 1 של לחיצת חזה עם מוט > 8 > כן',
    /^רשמתי 8 חזרות עם 40/,
    'runningWorkout',
  ],
  // Few words that go on from nothing.
  ['למה המשקל לא יורד? > ומה עם אוכל', /^לא בטוח/],
])('the talk "%s" ends with %s', async (talk, last, ...pieces) => {
  // A row that names no pieces starts with a session planned for today.
  const { say } = await talkingWith(...(pieces.length ? pieces : (['trainsToday'] as const)));
  let content = '';
  // Just the last answer is kept; the earlier ones are there to lead up to it.
  for (const text of talk.split(' > ')) ({ content } = await say(text));
  expect(content).toMatch(last);
});

test('who is injured isn’t shown how to do what would harm', async () => {
  const { say } = await talkingWith('injured');
  const { content, attachedWorkout } = await say('איך עושים סקוואט?');
  expect([content, attachedWorkout]).toEqual([expect.stringMatching(/אין כרגע תחליף/), null]);
});

test('an exercise is swapped for the one that is wished for', async () => {
  const { say } = await talkingWith('joined');
  expect((await say('אפשר להחליף מתח בפולי עליון?')).attachedWorkout).toMatchObject({ nameHe: 'פולי עליון' });
});

test('what nobody can answer is met with the usual topics, and none that only share a word with it', async () => {
  const { say } = await talkingWith('trainsToday');
  const { replyOptions } = await say('השכן צבע גדר');
  expect(replyOptions?.map(({ label }) => label)).toContain('מה אפשר לשאול אותך?');
});

test('what is at home becomes a dish, and another one', async () => {
  const { say } = await talkingWith('joined');
  const { attachedRecipe, replyOptions } = await say('יש לי ביצים, גבינה ועגבניות');
  expect(attachedRecipe?.nameHe).toBe('שקשוקה');
  // The first option asks for another dish from the same things, so it must still begin with the
  // eggs but be a different one.
  const other = await say(replyOptions?.[0]?.label ?? '');
  expect(other.content).toMatch(/^מביצים/);
  expect(other.attachedRecipe?.nameHe).not.toBe('שקשוקה');
  await say('יש לי ביצים, טונה ועגבניות');
  // Taken away from what was listed last: eggs, tuna and tomatoes become tuna and tomatoes.
  expect((await say('אין לי ביצים')).content).toMatch(/^מטונה ועגבנייה /);
});

test('a weight is written down when it was weighed now, and asked about when it can hardly be', async () => {
  const { trainee, say, tell } = await talkingWith('trained');
  const before = trainee.weighIns.length;
  // A weight of long ago, one hardly possible and one wished for. `tell` presses whatever is
  // offered, and even so none may be written down.
  for (const text of ['לפני שנה שקלתי 80', 'שקלתי 724', 'אני רוצה לשקול 65']) await tell(text);
  expect(trainee.weighIns).toHaveLength(before);
  await tell('שקלתי הבוקר 72.4');
  expect(trainee.weighIns.at(-1)?.valueKg).toBe(72.4);
  await say('שקלתי את עצמי');
  // A bare number counts as a weight here because the message before it said that the trainee had
  // weighed themselves.
  await tell('71.4');
  expect(trainee.weighIns.at(-1)?.valueKg).toBe(71.4);
});

// Each has the word that would call up a lighter session, cardio or a swap, together with a "no".
// None of those cards may come, yet options must, so that the talk can go on.
test.each([
  'אל תקצר לי את האימון',
  'לא רוצה אימון קל',
  'אני לא עייפה',
  'בלי אירובי היום',
  'לא רוצה להחליף את הסקוואט',
])('"%s" isn’t answered as its opposite', async (text) => {
  const { say } = await talkingWith('trainsToday');
  const { attachedWorkout, workoutProposal, cardioOffer, replyOptions } = await say(text);
  expect([attachedWorkout, workoutProposal, cardioOffer]).toEqual([null, null, null]);
  expect(replyOptions).not.toHaveLength(0);
});

test('what was eaten is logged as in the nutrition tab, and asked for is not', async () => {
  const { api, say } = await talkingWith('joined');
  const meals = async () => (await api.nutrition.daily({})).meals.map(({ id }) => id);
  await say('מה אכלתי היום?');
  await say('לא אכלתי לחם');
  expect(await meals()).toEqual([]);
  const { attachedMeal } = await say('אכלתי שתי ביצים ולחם');
  expect((await say('אכלתי שמפלונקה')).content).toMatch(/^(?!.*1201).*שמפלונקה/);
  // Neither the question nor the bread that wasn't eaten adds a meal, nor does a dish that the
  // coach doesn't know. Just the eggs and bread stand in the day.
  expect(await meals()).toEqual([attachedMeal?.mealId]);
});

test.each([
  ['סיימתי את האימון!', /כל הכבוד/],
  ['כמה קלוריות יש בתפוח?', /תפוח/],
  ["ואיך מורידים ת'בטן?", /שומן/],
  ['מה אתה חושב על אלכוהול?', /כוס או שתיים/],
  ['למה המשקל לא יורד?', /בגלים/],
  ['כשאין לי מוטיבציה מה עושים', /להקטין/],
  ['כמה זמן עד שרואים תוצאות?', /שבועיים/],
  ['איך ישנים יותר טוב? אני לא נרדמת', /שינה|לישון/],
  ['אני מתביישת ללכת למכון', /ככה בהתחלה/],
  ['אני רוצה לרדת 10 קילו בחודש', /לאט/],
  ['אפשר להזיז את האימון למחר?', /להעביר/],
  ['אפשר לשתות בירה?', /כוס או שתיים/],
  ['האימון קל מדי', /מעלים/],
  ['אני צריך לעלות במשקל, לא לרדת', /מרוכז/],
  ['היעד שלי עדיין 65? תשנה ל68', /בפרופיל/],
  ['שלום, הבת שלי התקינה לי. מה עושים כאן', /Umo/],
  ['מה דעתך על צום לסירוגין?', /רופא/],
])('"%s" is answered by what it asks, not by a single word of it', async (text, answer) => {
  const { say } = await talkingWith('trainsToday', 'mealsToday');
  const { content, attachedWorkout } = await say(text);
  expect(content).toMatch(answer);
  // There is a session today, so a single word about training could easily bring its card where
  // the question is about something else.
  expect(attachedWorkout).toBeNull();
});

test('what Today says after a workout leads on to answers', async () => {
  const { trainee, say } = await talkingWith('trainsToday', 'trained');
  const [workout] = trainee.workouts;
  if (!workout) throw new Error('no workout');
  // A copy of an earlier workout, dated today, so that the quote about a finished session is true
  // of this trainee.
  trainee.workouts.push({ ...workout, localDate: calendarTodayOf(trainee) });
  const { replyOptions } = await say('> סיימת את כל הגוף. עכשיו הגוף בונה, ומגיעה לך מנוחה.');
  expect(replyOptions).not.toHaveLength(0);
  for (const { label } of replyOptions ?? []) {
    expect((await say(label)).content).not.toMatch(/אין לי תשובה|לא הבנתי/);
  }
  expect((await say('> נשארו 40 גרם חלבון עד היעד של היום.')).attachedRecipe).toBeTruthy();
});
