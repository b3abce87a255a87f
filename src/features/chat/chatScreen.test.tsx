/*
 * Drives the chat screen through what a trainee does, against a test service whose state the tests
 * read and change directly. Most expectations therefore come in two halves: what the screen shows,
 * and what the trainee's conversations really hold. Faults are set up per procedure with spoil and
 * lifted with mend, and their place relative to the rendering decides which request they hit. Many
 * tests end by waiting until nothing is on its way, so that no request runs on after them.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { outgoing } from '@/domain/chat/outgoing';
import { todayMessageHref } from '@/domain/chat/todayMessage';
import { mealSuperseded } from '@/domain/meals/ledger/mealCommits';
import { currentDialog } from '@/platform/dialogs';
import { deviceRecord } from '@/session/deviceRecords';
import { pass, until } from '@/testing/pass';
import { tap } from '@/testing/tap';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { newMessage, openConversation } from '../../../service/areas/chat/conversations';
import { pace } from '../../../service/areas/chat/pace';
import { replaceMeal } from '../../../service/areas/nutrition/ledger';
import { clock } from '../../../service/clock';
import { todayOf } from '../../../service/days';
import type { Trainee } from '../../../service/trainee';
import type { ChatParams } from './chatParams';
import { ChatScreen } from './chatScreen';

/**
 * Jest moves the mock factories above these lines and lets them refer to outer variables only if
 * the name begins with "mock". The objects are read when a hook is called, by which time they
 * exist.
 */
const mockRouter = { push: jest.fn(), dismissTo: jest.fn() };
const mockNavigation = { isFocused: () => true, setParams: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useNavigation: () => mockNavigation,
  useIsFocused: () => true,
}));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));

beforeAll(() => {
  pace.stepMs = 0;
});
// Clears recorded calls but keeps implementations; a navigation from an earlier test could
// otherwise satisfy an expectation in a later one.
beforeEach(() => jest.clearAllMocks());

/**
 * Hands back the app, so that a test can restart it or render a second screen in the same wrapper.
 */
async function openChat(trainee: Trainee, params: ChatParams = {}) {
  const app = await openApp(trainee);
  await render(<ChatScreen params={params} asSheet={false} />, { wrapper: app.wrapper });
  return app;
}

const composer = () => screen.getByTestId('chat-composer');
const write = (text: string) => fireEvent.changeText(composer(), text);
const send = () => fireEvent.press(screen.getByLabelText('שליחה'));
async function say(text: string) {
  await write(text);
  await send();
}

async function pressInHeader(name: string) {
  // Its buttons take no press in the moment after one has come or gone.
  await pass(420);
  await fireEvent.press(screen.getByLabelText(name));
}

/** Nothing is on its way any more. */
const settled = () => waitFor(() => expect(screen.getByLabelText('כל השיחות')).toBeEnabled());

/**
 * Looks the conversation up anew on each call, which lets waitFor see changes. Without a title it
 * takes the first one. When there is none it returns a fresh empty list, so pushing to the result
 * has an effect only if a conversation exists.
 */
const talkOf = ({ chat }: Trainee, title?: string) =>
  chat.conversations.find((one) => !title || one.title === title)?.messages ?? [];
/** The conversations that somebody has begun, not those that come with a day. */
const begunBy = ({ chat }: Trainee) => chat.conversations.filter(({ kind }) => kind === 'manual');
/**
 * Directions are seen from the service: "in" is what the trainee wrote, "out" what the coach did.
 */
const saidIn = (messages: readonly { direction: string; content: string }[]) =>
  messages.filter(({ direction }) => direction === 'in').map(({ content }) => content);

/** A conversation in which the coach has offered answers. */
function asked(trainee: Trainee, replyOptions: { id: string; label: string }[]) {
  const question = newMessage({ direction: 'out', content: 'מה מתאים לך?', replyOptions });
  return openConversation(trainee, { kind: 'manual', title: 'שאלה', messages: [question] });
}

test('what was written before any conversation is open arrives in it, with the meal it is about', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  // Holds the list back for 300 ms, so the message is sent while no conversation is open yet.
  spoil({ procedure: 'chat.list', effect: { kind: 'delay', ms: 300 } });
  const [meal] = trainee.meals;
  await openChat(trainee, { mealId: meal?.meal.id, nameHe: 'ארוחת בוקר' });
  await say('טעים?');
  expect(screen.getByText(/טעים/)).toBeOnTheScreen();
  // Two messages are the question and the coach's answer, so the question is at index 0.
  await waitFor(() => expect(talkOf(trainee)).toHaveLength(2));
  expect(talkOf(trainee)[0]).toMatchObject({ content: 'טעים?', attachedMeal: { mealId: meal?.meal.id } });
  await settled();
  expect(composer()).toHaveProp('value', '');
  // The meal left together with its message; the next one must not carry it again.
  expect(screen.queryByLabelText('הסרת הארוחה מההודעה')).toBeNull();
});

test('what was sent before any conversation was open, and what was begun, outlive an app that is killed', async () => {
  const trainee = traineeWith('joined');
  // Set before the screen opens, so the sent message finds no conversation and has to wait on the
  // device.
  spoil({ procedure: 'chat.list', effect: { kind: 'silence' } });
  const app = await openChat(trainee);
  await say('אכלתי פיצה');
  await write('ועוד מש');
  const { wrapper } = await app.restart();
  await render(<ChatScreen params={{}} asSheet={false} />, { wrapper });
  // The sent text and the unfinished one come back as one draft, a line each, with the one sent
  // first on top.
  await waitFor(() => expect(composer()).toHaveProp('value', 'אכלתי פיצה\nועוד מש'));
});

test('words that were begun are there also when the device can’t tell any more what they are about', async () => {
  const app = await openApp(traineeWith('joined'));
  // Puts a damaged record in place directly: one entry is null, the other has a reference without
  // a kind or an id. The text must survive although its reference can't be used.
  await deviceRecord('chatDraft').write([null, { text: 'טעים?', reference: {} }]);
  const { wrapper } = await app.restart();
  await render(<ChatScreen params={{}} asSheet={false} />, { wrapper });
  await waitFor(() => expect(composer()).toHaveProp('value', 'טעים?'));
});

test('a conversation that couldn’t be loaded is asked for again when something is sent', async () => {
  const trainee = traineeWith('joined');
  // Both ways of getting a conversation are dropped, so the screen has nothing to fall back on and
  // shows its failure.
  spoil({ effect: { kind: 'drop' }, procedure: 'chat.list' });
  spoil({ effect: { kind: 'drop' }, procedure: 'chat.daily' });
  await openChat(trainee);
  await screen.findByTestId('chat-failure');
  // Mending alone isn't what is tested: the message sent next has to set off the loading and then
  // arrive, once.
  mend();
  await say('אני כאן');
  await waitFor(() => expect(saidIn(talkOf(trainee))).toEqual(['אני כאן']));
  await settled();
  expect(screen.queryByTestId('chat-failure')).toBeNull();
});

test('what is said while nothing loads is told as unsent, and goes by itself once the line is back', async () => {
  const trainee = traineeWith('joined');
  for (const name of ['list', 'daily']) {
    spoil({ procedure: `chat.${name}`, effect: { kind: 'drop' } });
  }
  await openChat(trainee);
  await screen.findByText(/השיחה לא נטענה/);
  await say('אני במרתף');
  // The message is told as unsent before the line is mended. After that the test presses nothing,
  // so the delivery has to come from the app.
  await screen.findByText(/ההודעה לא נשלחה/);
  mend();
  await until(() => saidIn(talkOf(trainee)).join() === 'אני במרתף');
  await settled();
  expect(screen.queryByTestId('chat-failure')).toBeNull();
});

test('a message that failed stays in its own conversation, and goes nowhere else', async () => {
  const trainee = traineeWith('joined');
  // The old dates make this conversation the earlier of the two, so the chat opens on the other
  // one, as the wait for its greeting confirms.
  openConversation(trainee, {
    kind: 'manual',
    title: 'אחרת',
    createdAt: '2020-01-01T00:00:00.000Z',
    messages: [newMessage({ direction: 'out', content: 'שלום משם', createdAt: '2020-01-01T00:00:00.000Z' })],
  });
  openConversation(trainee, {
    kind: 'manual',
    title: 'כאן',
    messages: [newMessage({ direction: 'out', content: 'שלום מכאן' })],
  });
  await openChat(trainee);
  await screen.findByText(/שלום מכאן/);
  // Without a limit on its times the failure lasts until mend, so the message can't slip through
  // while the trainee changes conversations.
  spoil({ procedure: 'chat.sendStream', effect: { kind: 'fail', status: 503, code: 'DOWN' } });
  await say('לא הגיע');
  expect(await screen.findByTestId('chat-failure')).toBeOnTheScreen();

  await pressInHeader('כל השיחות');
  await fireEvent.press(screen.getByText(/אחרת/));
  await screen.findByText(/שלום משם/);
  // Neither the notice nor the failed text may follow the trainee into this conversation.
  expect(screen.queryByTestId('chat-failure')).toBeNull();
  expect(screen.queryByText(/לא הגיע/)).toBeNull();
  mend();
  await say('הגיע');
  await waitFor(() => expect(saidIn(talkOf(trainee, 'אחרת'))).toEqual(['הגיע']));
  await settled();
  // The failed message stays unsent in its own conversation; mending the line and writing
  // elsewhere don't deliver it.
  expect(saidIn(talkOf(trainee, 'כאן'))).toEqual([]);
});

// Both ids belong to answers offered outside a running check-in, and both must travel as plain
// messages with the label as their text.
test.each([
  ['as any message, when its name is no answer to a check-in', 'Option-1'],
  ['as any message, when the check-in is over', 'light'],
])('a chosen answer is sent %s, and leaves alone what is being written', async (_, id) => {
  const trainee = traineeWith('joined', 'mealsToday');
  const { messages } = asked(trainee, [{ id, label: 'כמו תמיד' }]);
  await openChat(trainee, { mealId: trainee.meals[0]?.meal.id, nameHe: 'ארוחת בוקר' });
  const chip = await screen.findByLabelText('כמו תמיד');
  await write('ועוד מש');
  // Pressed twice on purpose: three messages in all are the question, one answer and the coach's
  // reply, so the second press sent nothing.
  await fireEvent.press(chip);
  await fireEvent.press(chip);
  await waitFor(() => expect(messages).toHaveLength(3));
  // The composer holds a meal at this time, yet the answer goes without it; the meal and the
  // unfinished words stay where they were.
  expect(messages[1]).toMatchObject({ content: 'כמו תמיד', attachedMeal: null });
  expect(composer()).toHaveProp('value', 'ועוד מש');
  expect(screen.getByLabelText('הסרת הארוחה מההודעה')).toBeOnTheScreen();
  await settled();
  expect(screen.queryByLabelText('כמו תמיד')).toBeNull();
});

test('a check-in begins when the chat is opened for it, and its answer leads to the workout', async () => {
  const trainee = traineeWith('joined', 'trainsToday');
  // Each call loses its answer once, so the app can't tell whether the service has acted.
  // Repeating the call must lead to the same check-in and not to a second one.
  spoil({ procedure: 'chat.startCheckIn', effect: { kind: 'loseAnswer' }, times: 1 });
  spoil({ procedure: 'chat.answerCheckIn', effect: { kind: 'loseAnswer' }, times: 1 });
  await openChat(trainee, { checkIn: 'short_night', date: todayOf(trainee), sleep: '9' });
  // The address counts sleep in half hours, so 9 is shown as 4.5 hours.
  expect(await screen.findByText(/4.5 שעות שינה/)).toBeOnTheScreen();
  await fireEvent.press(screen.getByLabelText('אימון קל יותר'));
  await waitFor(() => expect(mockRouter.dismissTo).toHaveBeenCalledWith('/training'));
  await settled();
  // One conversation with one answer shows that the repeated calls left nothing double.
  expect(begunBy(trainee).map(({ messages }) => saidIn(messages))).toEqual([['אימון קל יותר']]);
});

test('the word of the day begins a conversation of its own; a link from outside only fills the composer', async () => {
  const trainee = traineeWith('joined', 'talked');
  const app = await openChat(trainee, { todayMessage: 'לחצו כאן' });
  // The same parameter without a preceding todayMessageHref counts as a link from outside: it
  // becomes a quote in the composer and nothing is sent.
  expect(composer()).toHaveProp('value', '> לחצו כאן');
  await app.kill();

  // Called for its effect, since the address it returns isn't used. It is what lets the app
  // recognise the text as its own when the screen opens with it.
  todayMessageHref('יום טוב\nלזוז');
  spoil({ procedure: 'chat.list', effect: { kind: 'loseAnswer' }, times: 2 });
  await openChat(trainee, { todayMessage: 'יום טוב\nלזוז' });
  const begun = () => begunBy(trainee).map(({ messages }) => saidIn(messages));
  // Each line of the text gets its own quote mark. The single entry also shows that the lost list
  // answers caused no second conversation.
  await waitFor(() => expect(begun()).toEqual([['> יום טוב\n> לזוז']]));
  expect(await screen.findByLabelText('מהמסך ״היום״')).toBeOnTheScreen();
  await settled();
});

test('a new conversation is made once, although its answer got lost, and takes what is written meanwhile', async () => {
  const trainee = traineeWith('joined', 'talked');
  await openChat(trainee);
  // Waits until the earlier conversation is on screen, so the fault below meets the creation and
  // not the first loading.
  await screen.findAllByTestId('chat-user');
  spoil({ procedure: 'chat.create', effect: { kind: 'loseAnswer' }, times: 1 });
  await pressInHeader('שיחה חדשה');
  await say('נושא חדש');
  const begun = () => begunBy(trainee).map(({ messages }) => saidIn(messages));
  // Exactly one conversation, holding the words written while it was still being made.
  await waitFor(() => expect(begun()).toEqual([['נושא חדש']]));
  await settled();
});

test('what was written for a new conversation that couldn’t be made is sent to no other', async () => {
  const trainee = traineeWith('joined', 'talked');
  // Counts the messages before anything is tried, to compare with at the end.
  const said = trainee.chat.conversations.flatMap(({ messages }) => messages).length;
  await openChat(trainee);
  await screen.findAllByTestId('chat-user');
  // The two faults work together: the delay leaves time to write into the conversation that is
  // being made, and the failure then takes it away.
  spoil({ procedure: 'chat.create', effect: { kind: 'delay', ms: 300 } });
  spoil({ procedure: 'chat.create', effect: { kind: 'fail', status: 503, code: 'DOWN' } });
  await pressInHeader('שיחה חדשה');
  await say('נושא חדש');
  // The words come back to the composer, where the trainee can decide what to do with them.
  await waitFor(() => expect(composer()).toHaveProp('value', 'נושא חדש'));
  expect(screen.getByTestId('chat-failure')).toBeOnTheScreen();
  await screen.findAllByTestId('chat-user');
  // The earlier conversation is on screen again, but it must not have received the words meant for
  // the new one.
  expect(trainee.chat.conversations.flatMap(({ messages }) => messages)).toHaveLength(said);
});

test('a message that the service keeps comes back among those that came meanwhile', async () => {
  const trainee = traineeWith('joined');
  const conversation = openConversation(trainee, {
    kind: 'manual',
    title: 'שיחה',
    messages: [newMessage({ direction: 'in', content: 'ראשונה' })],
  });
  await openChat(trainee);
  const first = await screen.findByText(/ראשונה/);
  // The service refuses the removal, so the message that the app has taken off the screen must
  // return.
  spoil({ procedure: 'chat.removeMessage', effect: { kind: 'fail', status: 422, code: 'KEPT' } });
  // It is done once the trainee has said that they are sure.
  const removal = fireEvent(first, 'accessibilityAction', { nativeEvent: { actionName: 'delete' } });
  // Arrives while the question about deleting is still open. Its time comes from the service's
  // clock, so it belongs after the first message.
  conversation.messages.push(
    newMessage({ direction: 'out', content: 'שנייה', createdAt: clock.now().toISOString() }),
  );
  // The removal isn't awaited until the dialog is answered; awaiting it earlier would block the
  // test, because it ends only after the choice.
  await waitFor(() => expect(currentDialog()).toBeDefined());
  currentDialog()?.choose('confirm');
  await removal;
  await waitFor(() => expect(screen.getByTestId('chat-assistant')).toHaveTextContent(/שנייה/));
  await screen.findByText(/ראשונה/);
});

test('words go into the chat in which they were written, also when another one lies beneath it', async () => {
  const trainee = traineeWith('joined', 'talked');
  // A copy of the trainee's words so far; at the end the day's own conversations must still hold
  // exactly these.
  const said = saidIn(trainee.chat.conversations.flatMap(({ messages }) => messages));
  const { wrapper } = await openApp(trainee);
  const beneath = <ChatScreen params={{}} asSheet={false} />;
  const { rerender } = await render(beneath, { wrapper });
  await screen.findAllByTestId('chat-user');
  spoil({ procedure: 'chat.create', effect: { kind: 'delay', ms: 300 } });
  todayMessageHref('על המתכון');
  await rerender(
    <>
      {beneath}
      <ChatScreen params={{ todayMessage: 'על המתכון' }} asSheet={false} />
    </>,
  );
  // Two chats are rendered, so each label is found twice. The last match in the tree belongs to
  // the one on top.
  const composerOnTop = () => screen.getAllByTestId('chat-composer').at(-1) as ReturnType<typeof composer>;
  await fireEvent.changeText(composerOnTop(), 'כמה סוכר יש בו?');
  await fireEvent.press(screen.getAllByLabelText('שליחה').at(-1) as ReturnType<typeof composer>);
  const begun = () => begunBy(trainee).map(({ messages }) => saidIn(messages));
  // The quote and the question stand in the same new conversation, although the question was
  // written while that was still being made.
  await waitFor(() => expect(begun()).toEqual([['> על המתכון', 'כמה סוכר יש בו?']]));
  const daily = trainee.chat.conversations.filter(({ kind }) => kind !== 'manual');
  expect(saidIn(daily.flatMap(({ messages }) => messages))).toEqual(said);
});

test('a question that another screen brings leaves the trainee’s own words alone', async () => {
  const trainee = traineeWith('joined', 'talked');
  const app = await openChat(trainee);
  await write('אתמול אכ');
  await screen.unmount();
  // Opens the chat twice with the same address, as when a trainee leaves the page and comes back
  // to it.
  const ask = () =>
    render(<ChatScreen params={{ draft: 'מה עושים היום?' }} asSheet={false} />, { wrapper: app.wrapper });
  await ask();
  expect(composer()).toHaveProp('value', 'מה עושים היום?');
  await screen.unmount();
  await ask();
  await screen.findAllByTestId('chat-user');
  await send();
  // A single send brings the trainee's own words back. Had the second opening put the question
  // down again, a copy of it would stand here instead.
  expect(composer()).toHaveProp('value', 'אתמול אכ');
  await settled();
});

test('the word of the day is quoted nowhere when its conversation couldn’t be made', async () => {
  const trainee = traineeWith('joined', 'talked');
  todayMessageHref('יום טוב');
  // With its creation failing, the day's message has no conversation to go to; neither the
  // composer nor another conversation may take the quote.
  spoil({ procedure: 'chat.create', effect: { kind: 'fail', status: 503, code: 'DOWN' } });
  await openChat(trainee, { todayMessage: 'יום טוב' });
  await screen.findAllByTestId('chat-user');
  expect(screen.getByTestId('chat-failure')).toBeOnTheScreen();
  expect(composer()).toHaveProp('value', '');
  expect(begunBy(trainee)).toEqual([]);
});

test('a conversation that is opened while a new one is being made stays open; the new one gets its words', async () => {
  const trainee = traineeWith('joined');
  openConversation(trainee, {
    kind: 'manual',
    title: 'אחרת',
    messages: [newMessage({ direction: 'out', content: 'שלום משם' })],
  });
  await openChat(trainee);
  await screen.findByText(/שלום משם/);
  // The creation lasts 600 ms, which leaves time to write a message and to open the other
  // conversation before the new one exists.
  spoil({ procedure: 'chat.create', effect: { kind: 'delay', ms: 600 } });
  await pressInHeader('שיחה חדשה');
  await say('נושא חדש');
  // Pressed directly and not through pressInHeader, whose pause of 420 ms would use up most of
  // those 600.
  await fireEvent.press(screen.getByLabelText('כל השיחות'));
  await fireEvent.press(screen.getByText(/אחרת/));
  // The new conversation gets the words and an answer in the background, while the screen stays
  // with the one the trainee opened.
  await waitFor(() => expect(talkOf(trainee, 'שיחה חדשה')).toHaveLength(2));
  expect(await screen.findByText(/שלום משם/)).toBeOnTheScreen();
  expect(screen.queryByText(/נושא חדש/)).toBeNull();
  expect(saidIn(talkOf(trainee, 'אחרת'))).toEqual([]);
});

test('a chosen answer that can’t be delivered is kept, and reaches the check-in later', async () => {
  const trainee = traineeWith('joined', 'trainsToday');
  await openChat(trainee, { checkIn: 'short_night', date: todayOf(trainee), sleep: '9' });
  // Set once the check-in is asked for, so that only the answer fails. The failed answer remains
  // on screen as the trainee's message.
  spoil({ procedure: 'chat.answerCheckIn', effect: { kind: 'fail', status: 503, code: 'DOWN' } });
  await fireEvent.press(await screen.findByLabelText('אימון קל יותר'));
  await screen.findByTestId('chat-failure');
  expect(screen.getByTestId('chat-user')).toHaveTextContent(/אימון קל יותר/);
  mend();
  await fireEvent.press(screen.getByText(/לנסות שוב/));
  await waitFor(() => expect(mockRouter.dismissTo).toHaveBeenCalledWith('/training'));
  expect(begunBy(trainee).map(({ messages }) => saidIn(messages))).toEqual([['אימון קל יותר']]);
  // The retry delivers the message that was already shown and adds no second one beside it.
  expect(screen.getAllByTestId('chat-user')).toHaveLength(1);
});

test('a question keeps the meal that it is about, behind another answer and after a failure', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  const mealId = trainee.meals[0]?.meal.id;
  const { wrapper } = await openChat(trainee);
  // The first answer takes 200 ms longer, and the screen is left meanwhile, so the question about
  // the meal has to wait behind it.
  spoil({ procedure: 'chat.sendStream', effect: { kind: 'delay', ms: 200 }, times: 1 });
  await say('היי');
  await screen.unmount();
  const params = { mealId, nameHe: 'ארוחת בוקר' };
  await render(<ChatScreen params={params} asSheet={false} />, { wrapper });
  await say('משביע?');
  await waitFor(() => expect(talkOf(trainee)).toHaveLength(4));
  // Index 2, because the greeting and its answer come first. The meal was kept while the question
  // waited.
  expect(talkOf(trainee)[2]).toMatchObject({ content: 'משביע?', attachedMeal: { mealId } });
  await settled();
  await screen.unmount();

  await render(<ChatScreen params={params} asSheet={false} />, { wrapper });
  spoil({ procedure: 'chat.sendStream', effect: { kind: 'fail', status: 503, code: 'DOWN' } });
  await say('טעים?');
  await screen.findByTestId('chat-failure');
  // Closing the notice gives up on sending and puts the words and their meal back into the
  // composer together.
  await fireEvent.press(screen.getByLabelText('סגירת ההתראה'));
  expect(composer()).toHaveProp('value', 'טעים?');
  expect(screen.getByLabelText('הסרת הארוחה מההודעה')).toBeOnTheScreen();
  mend();
  await send();
  await waitFor(() => expect(talkOf(trainee)).toHaveLength(6));
  // The first four messages are followed by the question at 4 and its answer at 5; the failed
  // attempt left none.
  expect(talkOf(trainee)[4]).toMatchObject({ content: 'טעים?', attachedMeal: { mealId } });
  await settled();
});

test('a question from another page takes nothing with it of the meal that words begun before are about', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  const mealId = trainee.meals[0]?.meal.id;
  const isAboutMeal = () => screen.queryByLabelText('הסרת הארוחה מההודעה') !== null;
  // The list is late, so the question about the meal is still waiting when its screen is closed.
  spoil({ procedure: 'chat.list', effect: { kind: 'delay', ms: 300 } });
  const { wrapper } = await openChat(trainee, { mealId, nameHe: 'ארוחת בוקר' });
  await say('טעים?');
  await screen.unmount();
  await render(<ChatScreen params={{ draft: 'מה עם המים?' }} asSheet={false} />, { wrapper });
  await settled();
  // The new question is in front and shows no meal, although the words waiting behind it have one.
  expect(isAboutMeal()).toBe(false);
  await send();
  const question = { content: 'מה עם המים?', attachedMeal: null };
  await waitFor(() => expect(talkOf(trainee)[0]).toMatchObject(question));
  // Once the question has gone, the older words return to the composer with their own meal.
  expect(composer()).toHaveProp('value', 'טעים?');
  expect(isAboutMeal()).toBe(true);
});

test('words that were begun keep what they are about, behind each other and in an app that is killed', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  // The defaults only satisfy the types; the test needs two different meals to tell which words
  // belong to which.
  const [breakfast = '', lunch = ''] = trainee.meals.map(({ meal }) => meal.id);
  const question = newMessage({ direction: 'out', content: 'איך ישנת?' });
  openConversation(trainee, { kind: 'manual', title: 'שאלה', messages: [question] });
  const app = await openChat(trainee);
  await fireEvent(await screen.findByText(/איך ישנת/), 'accessibilityAction', {
    nativeEvent: { actionName: 'reply' },
  });
  await write('רע');
  // Each opening puts new words in front of the earlier ones. The last one brings lunch again
  // without writing, and must find the words already begun about it instead of an empty composer.
  for (const [mealId, text] of [
    [breakfast, 'משביע?'],
    [lunch, 'טעים?'],
    [lunch, ''],
  ]) {
    await screen.unmount();
    await render(<ChatScreen params={{ mealId, nameHe: 'ארוחה' }} asSheet={false} />, {
      wrapper: app.wrapper,
    });
    if (text) await write(text);
  }
  expect(composer()).toHaveProp('value', 'טעים?');

  const { wrapper } = await app.restart();
  await render(<ChatScreen params={{}} asSheet={false} />, { wrapper });
  await screen.findByText(/איך ישנת/);
  expect(composer()).toHaveProp('value', 'טעים?');
  // The second half of a double tap doesn't send what comes next.
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
  // The time stands still between the taps, so the second counts as part of the first. The first
  // sends the words about lunch; the second must not send those that take their place.
  await tap(screen.getByLabelText('שליחה'));
  await tap(screen.getByLabelText('שליחה'));
  for (const text of ['משביע?', 'רע']) {
    expect(composer()).toHaveProp('value', text);
    await send();
  }
  // The coach's question and three messages with an answer each make 1 + 3 * 2 = 7.
  await waitFor(() => expect(talkOf(trainee)).toHaveLength(7));
  await settled();
  // The drafts leave in reverse order, the latest first. The reply has no meal, and carries the
  // coach's words as a quote above its own.
  const said = talkOf(trainee).filter(({ direction }) => direction === 'in');
  expect(said.map(({ content, attachedMeal }) => [content, attachedMeal?.mealId])).toEqual([
    ['טעים?', lunch],
    ['משביע?', breakfast],
    ['> איך ישנת?\n\nרע', undefined],
  ]);
});

test('the address brings a question again until the trainee has made it theirs', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  const { wrapper } = await openChat(trainee, { mealId: trainee.meals[0]?.meal.id, nameHe: 'ארוחת בוקר' });
  await settled();
  // Opening alone leaves the address as it is, so coming back to it brings the meal again. The
  // first written words take the meal over, and it is then removed from the address.
  expect(mockNavigation.setParams).not.toHaveBeenCalled();
  await write('משביע?');
  expect(mockNavigation.setParams).toHaveBeenCalledWith(expect.objectContaining({ mealId: undefined }));
  // Without its words, nothing is left of it.
  await write('');
  // The next screen opens without parameters, so a meal shown there could only come from a draft
  // that was kept.
  await screen.unmount();
  await render(<ChatScreen params={{}} asSheet={false} />, { wrapper });
  expect(screen.queryByLabelText('הסרת הארוחה מההודעה')).toBeNull();
});

test('a message that is deleted while it waits for its answer isn’t sent again', async () => {
  const trainee = traineeWith('joined');
  await openChat(trainee);
  const effect = { kind: 'fail', status: 503, code: 'DOWN' } as const;
  // Fails once only: a later attempt would get through, so the message could really be sent again
  // if deleting it didn't stop that.
  spoil({ procedure: 'chat.sendStream', effect, times: 1 });
  await say('רגע');
  // The send id ties the waiting message to its copy on the service. The copy pushed below has the
  // same id, so the app can see that the two are one message.
  const sendId = outgoing.get().value[0]?.sendId;
  // The coach broke off over it.
  talkOf(trainee).push(newMessage({ direction: 'in', content: 'רגע', sendId }));
  await screen.findByTestId('chat-failure');
  const removal = fireEvent(screen.getByText(/רגע/), 'accessibilityAction', {
    nativeEvent: { actionName: 'delete' },
  });
  await waitFor(() => expect(currentDialog()).toBeDefined());
  currentDialog()?.choose('confirm');
  await removal;
  await settled();
  await say('היי');
  // Only the later message is left. Sending it has given the outbox its chance to send the deleted
  // one too.
  await waitFor(() => expect(saidIn(talkOf(trainee))).toEqual(['היי']));
  await settled();
  expect(screen.getAllByTestId('chat-user')).toHaveLength(1);
});

test.each([
  ['while the coach answers it', { kind: 'stall', after: 1 } as const],
  ['once it has been answered', { kind: 'delay', ms: 300 } as const],
])('a message that the trainee deletes %s is gone', async (_, effect) => {
  const trainee = traineeWith('joined');
  await openChat(trainee);
  spoil({ procedure: 'chat.sendStream', effect });
  await say('טעות');
  // Calls the handler without awaiting it, since the deletion goes on until the dialog has been
  // answered.
  screen.getByText(/טעות/).props.onAccessibilityAction({ nativeEvent: { actionName: 'delete' } });
  // Confirms only once the service holds the message, so the deletion has something to remove
  // there.
  await waitFor(() => expect(saidIn(talkOf(trainee))).toEqual(['טעות']));
  // In the stalled case the coach's answer doesn't finish, and waiting for quiet before the
  // deletion would never end.
  if (effect.kind === 'delay') await settled();
  currentDialog()?.choose('confirm');
  await waitFor(() => expect(saidIn(talkOf(trainee))).toEqual([]));
  await waitFor(() => expect(screen.queryByTestId('chat-user')).toBeNull());
  await settled();
});

test('a question about a meal that was corrected meanwhile is about the meal as it is now', async () => {
  const trainee = traineeWith('joined', 'mealsToday');
  const mealId = trainee.meals[0]?.meal.id ?? '';
  await openChat(trainee, { mealId, nameHe: 'ארוחת בוקר' });
  // The correction gives the meal a new id, while the open chat still has the old one from its
  // address.
  const corrected = replaceMeal(trainee, mealId, { name: 'שקשוקה' });
  // Tells the app that the old id now stands for the corrected meal; the question sent next has to
  // follow it to the new name.
  mealSuperseded(mealId, corrected?.id ?? '');
  await say('טעים?');
  await waitFor(() => expect(talkOf(trainee)[0]?.attachedMeal).toMatchObject({ title: 'שקשוקה' }));
  await settled();
});

test('what was written in a conversation that another phone has removed is the trainee’s again, in its order', async () => {
  const trainee = traineeWith('joined');
  asked(trainee, []);
  await openChat(trainee);
  await screen.findByText(/מה מתאים לך/);
  // Emptied on the service alone. The app still shows the conversation and learns of the removal
  // only by sending to it.
  trainee.chat.conversations = [];
  // The delay keeps the first message on its way while the second is written, so both have to come
  // back, and in the order they were sent.
  spoil({ procedure: 'chat.sendStream', effect: { kind: 'delay', ms: 300 } });
  await say('ראשון');
  await say('שני');
  await waitFor(() => expect(composer()).toHaveProp('value', 'ראשון\nשני'));
  await waitFor(() => expect(screen.queryByText(/מה מתאים לך/)).toBeNull());
});
