/*
 * Runs the chat cards against a simulated service and checks both what the screen says and what
 * the service ends up holding. asked signs in a trainee, sends a question, and draws the cards of
 * the last message; its comeBack and restart draw them again from a cleared cache or a restarted
 * app. spoil and lose disturb calls by procedure name, and mend ends that. Many tests therefore
 * act on a bad line first, then compare the screen with the trainee's stored data.
 */
import { randomUUID } from 'node:crypto';
import { useQuery } from '@tanstack/react-query';
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { threadQuery } from '@/domain/chat/thread';
import { useMealRecommendations } from '@/domain/meals/recipes/useMealDiscovery';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { currentDialog } from '@/platform/dialogs';
import { dayClock } from '@/session/days/dayClock';
import { useSession } from '@/session/useSession';
import { listen } from '@/testing/listen';
import { pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { useMemory } from './memoryCard';
import { MessageCards } from './messageCards';

/**
 * Jest hoists jest.mock above this line and lets its factory refer only to outside variables whose
 * names start with "mock". The object is read when useRouter is called, by which time it exists.
 */
const mockRouter = { push: jest.fn(), dismissTo: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useNavigation: () => ({ isFocused: () => true }),
}));

const DAY_MS = 24 * 3_600_000;
const say = jest.fn();
beforeEach(() => {
  // Clears the recorded calls of the router and of say, which are shared by the whole file, so
  // that counts such as "pushed once" start from zero.
  jest.clearAllMocks();
  dayClock.reset();
});

/** The cards of a conversation's last message. */
function LastCards({ conversationId }: { conversationId: string }) {
  const { api } = useSession();
  const message = useQuery(threadQuery(api, conversationId)).data?.messages.at(-1);
  // undefined means that the workout query has no answer yet, and holds the cards back; a null
  // session would let them through.
  const running = useActiveWorkoutSession().data?.session;
  if (!message || running === undefined) return null;
  const cards = { message, say, onOpenMovement: () => {} };
  // All three places are drawn, so a test can look for a card without knowing where it belongs.
  return (
    <>
      <MessageCards {...cards} place="above" />
      <MessageCards {...cards} place="below" />
      <MessageCards {...cards} place="outside" />
    </>
  );
}

/** The coach is asked, and answers with a card. */
async function asked(text: string, ...pieces: Parameters<typeof traineeWith>) {
  const trainee = traineeWith(...pieces);
  const app = await openApp(trainee);
  const { api } = app.session();
  // The question is sent before anything is drawn, so the first reading of the thread can already
  // hold the coach's answer.
  const { id: conversationId } = await api.chat.daily();
  const ask = (words: string) => api.chat.send({ conversationId, text: words, sendId: randomUUID() });
  await ask(text);
  // The wrapper defaults to the first app's; restart passes the new app, so that the cards are
  // drawn under its providers.
  const draw = ({ wrapper } = app) => render(<LastCards conversationId={conversationId} />, { wrapper });
  const view = await draw();
  return {
    api,
    trainee,
    ask,
    wrapper: app.wrapper,
    /** What the service keeps of the message. */
    stored: () => trainee.chat.conversations.flatMap(({ messages }) => messages).at(-1),
    /** The conversation is left, and opened and read again. */
    async comeBack() {
      // The view goes first, then the cache, so what is drawn next can't come from query data read
      // earlier.
      await view.unmount();
      app.queryClient.clear();
      await draw();
    },
    restart: async () => draw(await app.restart()),
  };
}

/**
 * Waits for the button to appear, so a second press also works if the card was busy in between.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Spoils a single call, so a repeat of it gets its answer.
 */
const lose = (procedure: string) => spoil({ procedure, effect: { kind: 'loseAnswer' }, times: 1 });

test('a proposal that is approved on a bad line stands in the programme, and is settled for good', async () => {
  const { trainee, comeBack } = await asked('אני רוצה להתאמן 4 פעמים בשבוע', 'joined');
  lose('chat.applyWorkoutProposal');
  await press('change-card-apply');
  await press('change-card-apply');
  expect(await screen.findByText(/השינוי נכנס לתוכנית/)).toBeOnTheScreen();
  expect(trainee.training.plan?.program.sessionsPerWeek).toBe(4);
  // Read again after the cache is cleared, the card must still show the outcome and offer no
  // button.
  await comeBack();
  expect(await screen.findByText(/השינוי נכנס לתוכנית/)).toBeOnTheScreen();
  expect(screen.queryByTestId('change-card-apply')).toBeNull();
});

test('a proposal that is declined as the app is closed isn’t asked about again, however slow the line', async () => {
  const { stored, restart } = await asked('אני עייפה', 'trainsToday');
  spoil({ procedure: 'chat.keepWorkoutProposal', effect: { kind: 'delay', ms: 3000 } });
  await press('change-card-keep');
  await restart();
  await screen.findByTestId('change-card-outcome');
  // The outcome is already on the screen while the service still says 'pending', so it must come
  // from the choice that the app kept through the restart.
  expect(stored()?.workoutProposal?.status).toBe('pending');
  // 10,000 ms go well past the delay of 3,000, so the choice has time to arrive.
  await pass(10_000);
  expect(stored()?.workoutProposal?.status).toBe('kept');
  expect(screen.getByTestId('change-card-outcome')).toBeOnTheScreen();
});

test('what the service refuses to change for a reason is told in its words; a broken line can be tried again', async () => {
  const { trainee } = await asked('אני עייפה', 'trainsToday');
  spoil({ procedure: 'chat.keepWorkoutProposal', effect: { kind: 'drop' } });
  await press('change-card-keep');
  // getByText doesn't wait: the outcome must stand there right after the press, before the failure
  // replaces it.
  expect(screen.getByText(/נשאר כמו שהיה/)).toBeOnTheScreen();
  expect(await screen.findByText(/הבחירה לא נשמרה/)).toBeOnTheScreen();
  mend();
  // From here on the service itself refuses. That is final, so the button must go, whereas after
  // the broken line it was still there to press.
  trainee.account.safetyHeld = true;
  await press('change-card-apply');
  expect(await screen.findByText(/לדבר עם רופא/)).toBeOnTheScreen();
  expect(screen.queryByTestId('change-card-apply')).toBeNull();
});

test('a request that was too slow for the service can be tried again; a refusal gives way to what became of the proposal', async () => {
  const { trainee } = await asked('אני עייפה', 'trainsToday');
  spoil({
    procedure: 'chat.applyWorkoutProposal',
    effect: { kind: 'fail', status: 408, code: 'TIMEOUT' },
    times: 3,
  });
  // The spoiling covers three calls. Once the card offers another try, the next press is meant to
  // reach the service.
  await press('change-card-apply');
  await screen.findByText(/לנסות שוב/);
  // Without a plan the proposal can't be applied any more, so the second press meets a refusal
  // instead of a timeout.
  trainee.training.plan = null;
  await press('change-card-apply');
  expect(await screen.findByText(/התוכנית השתנתה מאז/)).toBeOnTheScreen();
  // The words of the refusal must not stay beside the outcome.
  expect(screen.queryByText(/ואי אפשר להקל/)).toBeNull();
});

test('cardio that is pressed twice starts once and is led to, also when nobody heard that it had started', async () => {
  const { trainee } = await asked('אפשר קרדיו?', 'trainsToday');
  const offer = await screen.findByTestId('cardio-offer-steady');
  spoil({ procedure: 'training.startCardio', effect: { kind: 'loseAnswer' } });
  // Both calls use the handler of the same rendering, inside one act, so no redraw between them
  // can disable the button. The card has to hold off the second press by itself.
  await act(async () => {
    offer.props.onClick();
    offer.props.onClick();
  });
  // No count limits the lost answers here, so the wait is longer than the usual second to leave
  // room for repeats.
  await waitFor(() => expect(mockRouter.push).toHaveBeenCalledTimes(1), { timeout: 8000 });
  expect(trainee.workouts.filter(({ session }) => session.kind === 'cardio')).toHaveLength(1);
});

test('cardio takes no other session’s place than the one that the card named', async () => {
  const { api, trainee } = await asked('אפשר קרדיו?', 'trainsToday');
  await screen.findByTestId('cardio-offer-steady');
  const { planSessionIndex } = trainee.chat.conversations[0]?.messages.at(-1)?.cardioOffer ?? {};
  // The session is skipped directly through the API, so the card on the screen still names it when
  // it is pressed.
  await api.training.skipSession({ planSessionIndex: planSessionIndex ?? 0 });
  await press('cardio-offer-steady');
  expect(await screen.findByText('כרגע אין אימון להחליף באירובי.', { exact: false })).toBeOnTheScreen();
  // The refusal must come before anything is started: no workout may be left behind.
  expect(trainee.workouts).toEqual([]);
});

test('water that is added in the chat is written down once', async () => {
  const { api } = await asked('כמה מים שתיתי היום?', 'joined', 'waterToday', 'steps');
  expect(await screen.findByText(/Health Connect/)).toBeOnTheScreen();
  lose('water.add');
  // Listening starts before the first press. Each list below holds just one entry, even after the
  // three presses that save the water.
  const heard = listen();
  await press('day-card-add');
  expect(await heard()).toEqual(['לבחור כמות']);
  await fireEvent.press(screen.getByRole('button', { name: 'לא עכשיו' }));
  expect(await heard()).toEqual(['להוסיף מים']);
  await press('day-card-add');
  await press('day-card-preset-500');
  await press('day-card-save');
  expect(await screen.findByTestId('day-card-logged')).toBeOnTheScreen();
  expect(await heard()).toEqual([expect.stringMatching(/^נרשמו 500 מ״ל/)]);
  expect(screen.getByText(/1,000 מ״ל/)).toBeOnTheScreen();
  // One addition of 500 brings the day to 1,000. Had the repeat after the lost answer been counted
  // too, it would be 1,500.
  expect(await api.water.current({})).toMatchObject({ totalMl: 1000 });
});

test('on the next day, a card of today’s water tells of that day, and takes no more of it', async () => {
  await asked('כמה מים שתיתי היום?', 'joined', 'waterToday');
  await screen.findByTestId('day-card-add');
  // No procedure is named, so the silence isn't tied to one call: the card has to notice the new
  // day without hearing from the service.
  spoil({ effect: { kind: 'silence' } });
  turnClock(DAY_MS);
  try {
    // Run within act, so that the cards are redrawn for the new day before the next line looks at
    // them.
    await act(() => dayClock.watch(0, 0)());
    expect(screen.getByText(/מים שנרשמו באותו יום/)).toBeOnTheScreen();
    expect(screen.queryByTestId('day-card-add')).toBeNull();
  } finally {
    // The clock is turned back even if an expectation fails; otherwise later tests would run a day
    // ahead.
    turnClock(-DAY_MS);
  }
});

test('an exercise that is swapped in the chat is another one in the running workout', async () => {
  const { trainee, stored, ask, comeBack } = await asked('המכשיר תפוס', 'runningWorkout');
  const card = stored()?.liveWorkoutCard;
  // Stops with a clear message if the scenario has no alternatives, and narrows the type for the
  // lines below.
  if (card?.kind !== 'swap_choice' || card.options?.kind !== 'available')
    throw new Error('nothing to swap to');
  const [other] = card.options.alternatives;
  await fireEvent.press(await screen.findByRole('button', { name: other?.nameHe ?? '' }));
  expect(await screen.findByText(/התרגיל הוחלף/)).toBeOnTheScreen();
  await waitFor(() => {
    const slots = trainee.workouts.flatMap(({ session }) => session.exercises);
    // The slot keeps its id and only the exercise performed in it changes, so it is looked up by
    // the id that the card named.
    expect(slots.find(({ id }) => id === card.sessionExerciseId)?.performedExerciseId).toBe(
      other?.exerciseId,
    );
  });

  // What was swapped once may have to be swapped again.
  await ask('גם זה תפוס');
  await comeBack();
  // The new card asks for a replacement for the exercise that was just swapped in. The outcome of
  // the first swap must not settle this one.
  expect(await screen.findByText(new RegExp(`במקום ${other?.nameHe}`))).toBeOnTheScreen();
  expect(screen.queryByText(/התרגיל הוחלף/)).toBeNull();
});

test('a set that the coach wrote down can be corrected by a word, under its number of now, for as long as it is there', async () => {
  const { ask, stored, api, comeBack } = await asked('עשיתי 9 חזרות עם 40 קילו', 'runningWorkout');
  // Accepts the coach's suggestion by sending the label of its first reply option, as a tap on it
  // would.
  const agree = () => ask(stored()?.replyOptions?.[0]?.label ?? '');
  await agree();
  const first = stored()?.liveWorkoutCard;
  await ask('עשיתי 10 חזרות עם 40 קילו');
  await agree();
  const second = stored()?.liveWorkoutCard;
  if (first?.kind !== 'set_saved' || second?.kind !== 'set_saved') throw new Error('no sets');
  const { sessionId, setId, setNumber, exerciseName } = second;
  // Removing the first set moves the second up by one. If its receipt was written as set 2, the
  // correction must now speak of set 1.
  await api.workoutSession.deleteSet({ sessionId, setId: first.setId });
  await comeBack();
  await fireEvent.press(await screen.findByRole('button', { name: 'לתקן את הסט' }));
  expect(say).toHaveBeenCalledWith(`צריך לתקן את סט ${(setNumber ?? 0) - 1} של ${exerciseName}`);
  await api.workoutSession.deleteSet({ sessionId, setId });
  await comeBack();
  // The receipt itself stays after its set is deleted; only the offer to correct it goes. Waiting
  // for it first keeps the check below from passing on an empty screen.
  await screen.findByTestId('live-set-receipt');
  expect(screen.queryByRole('button', { name: 'לתקן את הסט' })).toBeNull();
});

test('a memory is corrected, and the new one forgotten', async () => {
  const { trainee, ask, comeBack } = await asked('תזכור שאני לא אוכלת דגים', 'joined');
  lose('chat.correctMemory');
  await fireEvent.press(await screen.findByRole('button', { name: 'אני לא אוכלת דגים' }));
  await press('memory-changed');
  // The spaces around the words must be gone from the outcome below.
  await fireEvent.changeText(await screen.findByTestId('memory-words'), ' אני אוכלת רק סלמון ');
  await press('memory-save');
  expect(screen.getByText(/תוקן: אני אוכלת רק סלמון/)).toBeOnTheScreen();
  // The old fact and the corrected one make two. A repeat after the lost answer must not add a
  // third.
  await waitFor(() => expect(trainee.chat.memories).toHaveLength(2));
  await comeBack();
  expect(await screen.findByText(/תוקן: אני אוכלת רק סלמון/)).toBeOnTheScreen();

  await ask('תזכור שאני אוכלת רק סלמון');
  await comeBack();
  await fireEvent.press(await screen.findByRole('button', { name: 'אני אוכלת רק סלמון' }));
  // Three failed calls bring up the offer to try again; the fourth is free to succeed.
  spoil({ procedure: 'chat.forgetMemory', effect: { kind: 'fail', status: 500, code: 'X' }, times: 3 });
  await press('memory-forget');
  // Forgetting waits for the confirmation dialog, so without this answer no call would be made.
  await act(async () => currentDialog()?.choose('confirm'));
  await fireEvent.press(await screen.findByRole('button', { name: 'לנסות שוב' }));
  expect(await screen.findByText(/מחקתי את זה מהזיכרון/)).toBeOnTheScreen();
  await waitFor(() => expect(trainee.chat.memories.at(-1)?.status).toBe('forgotten'));
});

/**
 * Joins the memory actions and the recommendations in one hook, so both share a query client and a
 * change to the memory can be seen refreshing the dishes.
 */
const useMemoryAndDishes = (memoryId = '') => ({
  memory: useMemory(memoryId),
  avoided: useMealRecommendations().data?.appliedPreferences,
});
type Hands = ReturnType<typeof useMemoryAndDishes>;

test.each([
  ['corrected', ({ memory }: Hands) => memory.correct('אני לא אוכלת ביצים'), ['ביצים']],
  ['forgotten', ({ memory }: Hands) => memory.forget(), []],
])('once a memory is %s, no dish is left out for its sake any more', async (_how, press, left) => {
  const { trainee, wrapper } = await asked('תזכור שאני לא אוכלת דגים', 'joined');
  const [told] = trainee.chat.memories;
  const { result } = await renderHook(() => useMemoryAndDishes(told?.memoryId), { wrapper });
  // The avoided fish has to be loaded first. Otherwise the empty list expected after forgetting
  // would prove nothing about a refresh.
  await waitFor(() => expect(result.current.avoided).toEqual(['דגים']));
  await act(async () => press(result.current));
  await waitFor(() => expect(result.current.avoided).toEqual(left));
});

test('the weekly review moves a session to the day that was picked, or offers its options again', async () => {
  const { api, stored } = await asked('איך היה השבוע?', 'trainsToday');
  const move = stored()?.weeklyReview?.options.find((option) => option.id === 'move_session');
  if (move?.id !== 'move_session') throw new Error('nothing to move');
  // Takes the last free day, and falls back on the day that the option itself suggests if there is
  // none.
  const day = move.freeWeekdays.at(-1) ?? move.toWeekday;
  spoil({ procedure: 'chat.chooseWeeklyReviewOption', effect: { kind: 'fail', status: 500, code: 'X' } });
  await press(`review-day-${day}`);
  await press('review-confirm');
  expect(await screen.findByText(/הבחירה לא נשמרה/)).toBeOnTheScreen();

  mend();
  // Only the confirmation is pressed again. The day picked before the failure must still be
  // chosen, as the stored move below shows.
  await press('review-confirm');
  expect(await screen.findByTestId('weekly-review-focus')).toBeOnTheScreen();
  await waitFor(async () => {
    const { trainingHistory } = await api.training.current({});
    expect(trainingHistory?.sessionMoves).toEqual([expect.objectContaining({ weekday: day })]);
  });
});

test('a weekly review that has lapsed says so at once', async () => {
  const { stored } = await asked('איך היה השבוע?', 'trainsToday');
  await screen.findByTestId('weekly-review-card');
  const review = stored()?.weeklyReview;
  if (!review) throw new Error('no review');
  // stored() hands out the service's own object, so this changes the review behind the card that
  // is already drawn.
  review.status = 'expired';
  // With the history silent, the card can't learn of the lapse by reading the thread again, only
  // from the answer to its own choice.
  spoil({ procedure: 'chat.history', effect: { kind: 'silence' } });
  await press('review-option-no_change');
  await press('review-confirm');
  expect(await screen.findByText(/הסיכום הזה כבר לא בתוקף/)).toBeOnTheScreen();
  expect(screen.queryByTestId('review-confirm')).toBeNull();
});
